/*
 * Stacks three flat sheets, each smaller and one Thickness higher than the last, so the middle one
 * shows as a border 0.1 wide. Emblems lie one step above them, which keeps the surfaces from
 * coinciding.
 */
namespace Halvex.Art;

/// A carpet with a border and a row of the Guard's signs, rolled out along z.
public class Rug : Prop
{
    const float Thickness = 0.01f;

    public Vector2 Size = new(2.4f, 6);
    public Color Color = Color.Hex("8C3428");
    public Color Border = Color.Hex("B08F45");

    public override void Build(Model model)
    {
        var wool = new Paint(Color, Detail.Burlap);
        AddLayer(model, inset: 0, height: 1, wool);
        AddLayer(model, inset: 0.12f, height: 2, wool.With(Border));
        AddLayer(model, inset: 0.22f, height: 3, wool);
        // A length of 5 gives emblems at -1.3 and 0.6; one of 2 gives none.
        for (float z = 1.2f - Size.Y / 2; z < Size.Y / 2 - 1; z += 1.9f)
        {
            model.Add(Banner.Emblem(0.7f, wool.With(Border)).Turn(-90, 180, 0).Move(0, 4 * Thickness, z));
        }
    }

    void AddLayer(Model model, float inset, int height, Paint paint)
    {
        Vector3 Pile(float along, float across) =>
            new((across - 0.5f) * (Size.X - 2 * inset), height * Thickness, (along - 0.5f) * (Size.Y - 2 * inset));
        model.Add(Solid.Sheet((int)Size.Y + 1, 1, Pile, paint));
    }
}
