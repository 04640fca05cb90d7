/*
 * Puts a vaulted roof on four corner posts and furnishes the space under it with a sign, a bench
 * and a lit board. Positions along x are mostly shares of Length, so the furniture spreads out as
 * the shelter grows, while heights and depths stay fixed. Build makes the shapes, and OnCreated
 * adds the light that falls from under the roof.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The roof of a tram stop on its posts, with a bench and a lit timetable. It is open towards -z.
public class Shelter : Prop
{
    const float Height = 2.6f, Depth = 1.6f;

    public float Length = 4;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // The half sine leaves both long edges at Height, where the posts end, and lifts the
        // middle by 0.3.
        Vector3 Vault(float along, float across) =>
            new((along - 0.5f) * Length, Height + 0.3f * MathF.Sin(across * MathF.PI), (0.5f - across) * Depth);

        model.Add(Solid.Sheet(3, 5, Vault, Enamel(Steelwork.Teal)).WithBack(0.8f));
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * (Length / 2 - 0.1f), 0, z * (Depth / 2 - 0.05f));
            model.Add(Bar(foot, foot.WithY(Height), 0.055f, Ironwork));
        }
        model.Add(Block(new(Length, 0.3f, 0.06f), new(0, Height - 0.25f, -Depth / 2), Ironwork));
        model.Add(NeonLetters.Write("TRAM", height: 0.19f, Lit(Warm, 0.25f)).Move(0, Height - 0.2f, -Depth / 2 - 0.05f));
        for (int slat = 0; slat < 3; slat++)
        {
            model.Add(model.Plank(Length * 0.6f, 0.04f, 0.12f, Paints.Wood).Move(-Length * 0.14f, 0.46f, 0.2f + slat * 0.14f));
            model.Add(model.Plank(Length * 0.6f, 0.1f, 0.04f, Paints.Wood).Move(-Length * 0.14f, 0.6f + slat * 0.14f, 0.6f));
        }
        // The legs must stay under the bench, which spans -0.44 to 0.16 of Length.
        foreach (float share in (ReadOnlySpan<float>)[-0.38f, 0.1f])
            model.Add(Block(new(0.06f, 0.44f, 0.42f), new(Length * share, 0, 0.38f), Ironwork));
        var board = new Vector3(Length * 0.32f, 0.5f, Depth / 2 - 0.1f);
        model.Add(Block(new(1, 1.7f, 0.1f), board, Lit(Color.Hex("78A8A8"), 0.05f)));
        // The offset of -0.06 is just more than half the board's thickness, which keeps the lines
        // in front of it.
        for (int line = 1; line < 9; line++)
            model.Add(Panel(model.Dice.Range(0.5f, 0.8f), 0.05f, board + new Vector3(0, line * 0.18f, -0.06f), Ironwork));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Up * (Height - 0.3f), Color.Hex("C8F0F0"), brightness: 1.1f, reach: 6);
    }
}
