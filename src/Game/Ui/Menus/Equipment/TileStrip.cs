namespace Halvex.Game;

/// A row of tiles without an end: it is dragged or wheeled, coasts, and what leaves at one side comes in at the other.
/// Tiles that all fit into its box stand still in the middle.
public class TileStrip : Component, IDrag
{
    const float Pitch = 146;
    const float Friction = 3, SlowestSpeed = 6;
    const float ArrowSpeed = 900, WheelSpeed = Pitch * Friction;
    const float CentringPerSecond = 12;

    float offset, speed;
    Transform? centred;

    public bool isDragging { get; private set; }

    float Length => Transform.Children.Count * Pitch;
    bool Scrolls => Length > Box.Of(this).Width;

    /// With 1 the later tiles come in, with -1 the earlier ones.
    public void Push(int direction) => (speed, centred) = (-direction * ArrowSpeed, null);

    public void Centre(Transform tile, bool atOnce)
    {
        (speed, centred) = (0, tile);
        if (atOnce) Move(-PlaceOf(tile.SiblingIndex));
    }

    public void OnDragBegin(Pointer pointer) => (isDragging, speed, centred) = (true, 0, null);

    public void OnDrag(Pointer pointer)
    {
        Move(pointer.Delta.X);
        if (Time.UnscaledDelta > 0) speed = pointer.Delta.X / Time.UnscaledDelta;
    }

    public void OnDragEnd(Pointer pointer) => isDragging = false;

    public void OnWheel(float notches) => (speed, centred) = (speed + notches * WheelSpeed, null);

    protected override void OnFrame()
    {
        // A hand that rests before it lets go throws nothing.
        speed *= 1 - Maths.Clamp01((isDragging ? 10 : 1) * Friction * Time.UnscaledDelta);
        if (MathF.Abs(speed) < SlowestSpeed) speed = 0;
        if (centred != null) Move(-PlaceOf(centred.SiblingIndex) * Maths.Clamp01(CentringPerSecond * Time.UnscaledDelta));
        else if (!isDragging) Move(speed * Time.UnscaledDelta);
    }

    void Move(float units)
    {
        offset += units;
        for (int i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].LocalPosition = new(MathF.Round(PlaceOf(i)), 0, 0);
    }

    float PlaceOf(int index) =>
        Scrolls ? Maths.Repeat(index * Pitch + offset + Length / 2, Length) - Length / 2 : (index + 0.5f) * Pitch - Length / 2;
}
