/*
 * Builds a word of neon on a board, down a two-sided blade or on an open frame, and casts its
 * colour on the street. Size follows from the text, the height and the mount; Build, AddFrame and
 * OnCreated all measure by it, so changing its margins moves board, posts and light together. A
 * framed sign takes its own path through AddFrame and gets no board.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A word in glowing tube, which lights the street before it.
public class NeonSign : Prop
{
    /// Flat on a wall; one letter under the other, to be read from both sides; or free on a frame, `Legs` above its foot.
    public enum Mounts { Board, Blade, Frame }

    public string Text = "BAR";
    public float Height = 0.6f;
    public Color Color = Color.Hex("FF4E9A");
    public Mounts Mount;
    public float Legs = 0.5f;

    protected override string SurfaceTag => "metal";

    Paint Tube => Lit(Color, glow: 0.2f);

    /// <summary>
    /// BAR at 0.6 gives a board of 1.94 by 0.96, or a blade of 0.84 by 2.58.
    /// </summary>
    Vector2 Size => Height * (Mount == Mounts.Blade
        ? new Vector2(1.4f, Text.Length * 1.3f + 0.4f)
        : new Vector2(NeonLetters.WidthOf(Text) + 0.7f, 1.6f));

    public override void Build(Model model)
    {
        if (Mount == Mounts.Frame)
        {
            AddFrame(model);
            return;
        }

        const float Thickness = 0.16f;
        model.Add(Block(new(Size, Thickness), Vector3.Zero, new Paint(Color.Shade(0.13f))));
        var face = new Shape();
        // Lines are stacked from the bottom up, so a blade's letters are reversed to be read
        // downwards: for BAR, R comes first and stands lowest.
        string[] lines = Mount == Mounts.Blade ? [.. Text.Reverse().Select(letter => $"{letter}")] : [Text];
        for (int i = 0; i < lines.Length; i++)
            face.Add(NeonLetters.Write(lines[i], Height, Tube).Move(0, Height * (0.3f + 1.3f * i), 0));
        foreach (float y in (ReadOnlySpan<float>)[0, Size.Y - 0.04f])
            face.Add(Panel(Size.X, 0.04f, new(0, y, 0), Lit(Warm, 0.2f)));
        // 0.112 from the middle is just clear of the board's surface at 0.08.
        model.Add(face.Move(0, 0, -Thickness * 0.7f));
        // The half turn is made on a copy, so the first face stays as it is and both sides read
        // the right way round.
        if (Mount == Mounts.Blade) model.Add(face.Copy().Turn(0, 180, 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The light hangs 0.8 before the sign, and only a framed one is raised by its Legs.
        var middle = new Vector3(0, Size.Y / 2 + (Mount == Mounts.Frame ? Legs : 0), -0.8f);
        this.Shine(middle, Color, brightness: 1.7f, reach: 5.5f + 2 * Height, halo: 0.7f);
    }

    void AddFrame(Model model)
    {
        model.Sheets.Add(NeonLetters.Write(Text, Height, Tube).Move(0, Legs, 0));
        // The added 1 keeps the number of spans above zero, as the posts are spaced by dividing by
        // it. BAR gets 4 spans and so 5 posts.
        int spans = (int)(Size.X / Height) + 1;
        float top = Legs + Height;
        for (int i = 0; i <= spans; i++)
        {
            var foot = new Vector3(Size.X * (i / (float)spans - 0.5f), 0, 0.12f);
            model.Add(Bar(foot, foot.WithY(top), 0.045f, Ironwork));
            // A strut from behind to 0.85 of the post's height, out of sight of the street.
            model.Add(Bar(foot.WithZ(top * 0.35f), foot.WithY(top * 0.85f), 0.035f, Ironwork));
        }
        foreach (float y in (ReadOnlySpan<float>)[Legs, top])
            model.Add(Bar(new(-Size.X / 2, y, 0.12f), new(Size.X / 2, y, 0.12f), radius: 0.04f, Ironwork));
    }
}
