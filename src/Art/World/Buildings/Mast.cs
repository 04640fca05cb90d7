/*
 * Storeys of red and cream are stacked until Height is reached, each with three legs and three
 * slanting braces, and a dish and a lamp are added after. Leg gives the point on a leg at any
 * height, so the storeys join without gaps.
 */
namespace Halvex.Art;

/// A three-legged radio mast in red and white, with a dish and a warning light.
public class Mast : Prop
{
    const float Storey = 1.3f;

    public float Height = 10;

    public override void Build(Model model)
    {
        // The legs stand 0.6 from the middle at the foot and close in to 0.15 at Height.
        Vector3 Leg(int leg, float y) => Foliage.Sprout(leg * MathF.Tau / 3, 0) * (0.6f - 0.45f * y / Height) + Vector3.UnitY * y;

        for (int storey = 0; storey * Storey < Height; storey++)
        {
            var paint = new Paint(storey % 2 == 0 ? Paints.GuardRed : Paints.Cream, Detail.Metal, Gloss: 0.2f);
            float low = storey * Storey;
            // The last storey is cut short: for a height of 10 it runs from 9.1 to 10.
            float high = MathF.Min(low + Storey, Height);
            for (int leg = 0; leg < 3; leg++)
            {
                model.Add(Solid.Tube([Leg(leg, low), Leg(leg, high)], _ => 0.04f, 4, paint));
                // For leg 2 the brace ends on leg 3, a full turn round and so the same as leg 0.
                model.Add(Solid.Tube([Leg(leg, low), Leg(leg + 1, high)], _ => 0.022f, 3, paint));
            }
        }
        Vector2[] bowl = [new(0, 0), new(0.4f, 0.07f), new(0.7f, 0.24f)];
        var dish = Solid.Lathe(bowl, model.Sides(12), Paints.Steel.With(Paints.Cream)).WithBack();
        dish.Add(Solid.Cylinder(0.02f, 0.035f, 0.55f, sides: 4, Paints.Iron));
        model.Add(dish.Turn(-70, 25, 0).Move(0, Height * 0.58f, -0.4f));
        model.Add(Solid.Ball(0.14f, sides: 6, rings: 4, new Paint("FF5A3A", glow: 0.7f)).Move(0, Height + 0.1f, 0));
    }
}
