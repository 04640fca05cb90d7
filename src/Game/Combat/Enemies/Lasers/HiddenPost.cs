namespace Halvex.Game;

/// Waits under the floor and rises through a hatch when its enemy comes in.
public class HiddenPost : Component
{
    // Both are off until then.
    public SceneObject Hatch;
    public Transform Post;
    public float Height = 2.2f;
    public float Seconds = 1.4f;
    public Clip? Motor;

    public void Rise() => StartRoutine(Emerge());

    IEnumerator Emerge()
    {
        Hatch.IsOn = Post.Object.IsOn = true;
        Sound.PlayAt(Motor, Transform.Position);
        for (float left = Seconds; left > 0; left -= Time.Delta)
        {
            Post.LocalPosition = Vector3.Down * (Height * (1 - EaseFunction.easeOutCubic(0, 1, 1 - left / Seconds)));
            yield return null;
        }
        Post.LocalPosition = Vector3.Zero;
    }
}
