/*
 * Places children left to right and returns their extent without Pad, which Measure adds.
 */
namespace Halvex.Engine;

/// Children in rows of so many.
public class Grid : Layout
{
    public int Columns = 2;

    private protected override Vector2 Place(Vector2 room)
    {
        Vector2 used = Vector2.Zero;
        Vector2 next = Vector2.Zero;
        int placed = 0;
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            if (Member(i) is not { } box) continue;
            Vector2 size = box.SizeWithin(room);
            box.Slot = next + new Vector2(Pad);
            used = Vector2.Max(used, next + size);
            next.X += size.X + Gap;
            // A new row starts below the lowest child so far; Columns below 1 counts as 1.
            if (++placed % Math.Max(1, Columns) == 0) next = new Vector2(0, used.Y + Gap);
        }
        return used;
    }
}
