namespace Halvex.Engine;

/// Children from the top down.
public class Column : Layout
{
    /// Lower rows start further left, so that stacked slabs share one slanted edge.
    public bool Lean;

    internal override Vector2 RoomIn(Vector2 size) => size - new Vector2(2 * Pad);

    private protected override Vector2 Place(Vector2 room)
    {
        Vector2 used = Vector2.Zero;
        float next = 0;
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            if (Member(i) is not { } box) continue;
            Vector2 size = box.SizeWithin(RoomIn(room));
            float x = Pad + (room.X - 2 * Pad - size.X) * AlignShare;
            box.Slot = new Vector2(Lean ? x - next * Painter.Lean : x, Pad + next);
            used = new Vector2(MathF.Max(used.X, size.X), next + size.Y);
            next += size.Y + Gap;
        }
        return used;
    }
}
