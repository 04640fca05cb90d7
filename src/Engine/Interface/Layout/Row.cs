/*
 * Places the members from zero in one pass, which yields the used width, then shifts them by an
 * offset that needs that width.
 */
namespace Halvex.Engine;

/// Children from left to right, centred in height.
public class Row : Layout
{
    private protected override Vector2 Place(Vector2 room)
    {
        Vector2 used = Vector2.Zero;
        float next = 0;
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            if (Member(i) is not { } box) continue;
            Vector2 size = box.SizeWithin(room);
            box.Slot = new Vector2(next, (room.Y - size.Y) / 2);
            used = new Vector2(next + size.X, MathF.Max(used.Y, size.Y));
            next += size.X + Gap;
        }

        // Room 100, Pad 10, used 50 and AlignShare 0.5 give 10 + 30 * 0.5 = 25.
        float start = Pad + (room.X - 2 * Pad - used.X) * AlignShare;
        for (int i = 0; i < Transform.Children.Count; i++)
            Member(i)?.Slot.X += start;
        return used;
    }
}
