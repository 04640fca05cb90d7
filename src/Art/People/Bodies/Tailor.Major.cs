namespace Halvex.Art;

// What Major Bron wears to parade: a steel collar, medals made of spoons, and the drum that feeds his gun.
public sealed partial class Tailor
{
    static readonly Paint Silver = new("D5D9DC", Detail.Metal, 0.7f);

    Shape MakeSteelCollar()
    {
        Vector2[] section = [new(0.2f, 1.43f), new(0.15f, 1.5f), new(0.185f, 1.61f), new(0.165f, 1.61f), new(0.11f, 1.47f)];
        var collar = Solid.Lathe(section, sides: 8, MetalPaint).Turn(0, 22.5f, 0);
        for (int i = 0; isNear && i < 8; i++) collar.Add(Bead(0.013f, Brass).Move(0, 1.57f, 0.162f).Turn(0, i * 45, 0));
        return collar.Move(0, 0, -0.015f).Follow(Bone.Spine2);
    }

    Shape MakeSpoons()
    {
        var medal = Block(0.036f, 0.04f, 0.01f, AccentPaint)
            .Add(Block(0.011f, 0.075f, 0.008f, Silver).Move(0, -0.055f, 0))
            .Add(Bead(0.024f, Silver).Scale(1, 1.4f, 0.35f).Move(0, -0.11f, 0));
        var row = new Shape();
        foreach (float degrees in (ReadOnlySpan<float>)[-44, -29, -14, 14, 29, 44])
            row.Add(medal, On(Trunk, degrees, height: 1.38f, lift: 0.035f));
        return row.Follow(Bone.Spine2);
    }

    Shape MakeAmmoDrum()
    {
        var drum = Solid.Cylinder(0.19f, 0.19f, height: 0.62f, sides: 12, new Paint(look.Gear, Detail.Metal, 0.3f), bevel: 0.02f);
        foreach (float along in (ReadOnlySpan<float>)[0.08f, 0.49f])
            drum.Add(Solid.Cylinder(0.198f, 0.198f, height: 0.05f, sides: 12, Brass).Move(0, along, 0));
        return drum.Move(0, -0.31f, 0).Turn(0, 0, 90).Move(0, 1.34f, BackZ - 0.18f).Follow(Bone.Spine2);
    }
}
