namespace Halvex.Art;

/// The bone that carries a hat. Knocked off, it tumbles by itself and the hat's part of the mesh goes with it.
public class LooseHat : Component
{
    const float Gravity = 9.81f;
    const float RestingHeight = 0.07f;
    const float Bounce = 0.35f;
    const float LeastBounce = 1;
    const float Spin = 620;

    bool isOff;
    Vector3 place;
    Quaternion turn;
    Vector3 velocity;
    Vector3 spinAxis;
    float ground;

    /// No physics body is spent on it, so it stops no bullet either.
    public void KnockOff(Vector3 push, float groundHeight)
    {
        if (isOff) return;
        isOff = true;
        place = Transform.Position;
        turn = Transform.Rotation;
        velocity = push;
        ground = groundHeight + RestingHeight;
        spinAxis = (Vector3.Cross(Vector3.Up, push).Normalized + Random.Fx.InUnitSphere * 0.6f).Normalized;
    }

    public void PutBack()
    {
        isOff = false;
        Transform.SetLocal(Outfit.HatAboveHead, Quaternion.Identity);
    }

    // It stays a child of the head, to be hidden and destroyed with the figure, and so has to be put in its place last.
    protected override void OnAfterFrame()
    {
        if (!isOff) return;
        if (velocity != Vector3.Zero) Fly(Time.Delta);
        else turn = Quaternion.RotateTowards(turn, Quaternion.FromTo(turn * Vector3.Up, Vector3.Up) * turn, Spin * Time.Delta);
        Transform.SetPose(place, turn);
    }

    void Fly(float delta)
    {
        velocity.Y -= Gravity * delta;
        place += velocity * delta;
        turn = Quaternion.AngleAxis(Spin * delta, spinAxis) * turn;
        if (place.Y > ground || velocity.Y > 0) return;

        place.Y = ground;
        velocity = -velocity.Y * Bounce < LeastBounce ? Vector3.Zero : velocity.WithY(-velocity.Y) * Bounce;
    }
}
