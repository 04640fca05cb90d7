/*
 * Hangs nine curved sheets from a ledge at the full depth of Size, lets each fall to the ground
 * near the origin, and sets a ball of foam where it lands.
 */
namespace Halvex.Art;

/// Ribbons of white water that leap from a ledge behind the origin and land on it, in a bed of foam.
public class Waterfall : Prop
{
    const int Ribbons = 9;

    public Vector3 Size = new(3.4f, 9, 2.6f);

    public override void Build(Model model)
    {
        var dice = model.Dice;
        var water = new Paint("B4CCC8", Detail.GrainAlong, leaf: 0.5f);
        for (int ribbon = 0; ribbon < Ribbons; ribbon++)
        {
            float middle = (ribbon + 0.5f) / Ribbons - 0.5f;
            float leap = dice.Range(0.85f, 1.15f);
            // Time runs from 0 at the ledge to 1 at the foot, and the height drops with its
            // square, as in free fall. Strips are 0.16 wide but 0.11 apart, so neighbours overlap.
            Vector3 Arc(float across, float time) => Size * new Vector3(
                (middle + (across - 0.5f) * 0.16f) * (0.7f + 0.5f * time), 1 - time * time, 1 - time * leap);
            var paint = water.With(water.Color.Mix(Color.Hex("5F9694"), dice.Value));
            model.Sheets.Add(Solid.Sheet(1, 6, Arc, paint).Change((ref vertex) => vertex.Sway = 1 - vertex.Position.Y / Size.Y));

            var foam = Solid.Ball(dice.Range(0.45f, 0.8f), 6, 3, water with { Color = Color.White, Detail = Detail.Plain });
            model.Sheets.Add(foam.Move(Arc(0.5f, 1)).Change((ref vertex) => vertex.Sway = 1));
        }
    }
}
