/*
 * Builds the lantern's shape in Build and its light in OnCreated. Both place it by Foot, which is
 * the origin without a Post and a point under the arm with one, so glass and light stay together.
 * The light reads Post and Color once, at creation.
 */
namespace Halvex.Art;

/// A glowing glass in an iron cage; on a post, it hangs from an arm.
public class Lantern : Prop
{
    const float Height = 0.36f;
    const float Brightness = 3.2f, Reach = 6.5f, Halo = 1.5f;

    public float Post;
    public Color Color = Paints.Flame.Color;

    /// <summary>
    /// The hood's tip is 0.44 above this foot, at Post - 0.12, where the sloping arm passes at x =
    /// 0.45.
    /// </summary>
    Vector3 Foot => Post > 0 ? new Vector3(0.45f, Post - Height - 0.2f, 0) : Vector3.Zero;

    public override void Build(Model model)
    {
        int sides = model.Sides(6);
        model.Add(Solid.Cylinder(0.1f, 0.09f, 0.04f, sides, Paints.Iron).Move(Foot));
        Vector2[] glass = [new(0.07f, 0.04f), new(0.105f, 0.15f), new(0.07f, 0.27f)];
        model.Add(Solid.Lathe(glass, sides, Paints.Flame.With(Color)).Move(Foot));
        Vector2[] hood = [new(0, 0.27f), new(0.12f, 0.27f), new(0.02f, Height), new(0.01f, Height + 0.08f)];
        model.Add(Solid.Lathe(hood, sides, Paints.Iron).Move(Foot));
        if (Post <= 0) return;
        model.Add(model.Pole(new(0, -0.5f, 0), new(0, Post, 0), 0.055f, Paints.DarkWood));
        model.Add(model.Pole(new(-0.15f, Post - 0.18f, 0), new(0.58f, Post - 0.1f, 0), 0.03f, Paints.DarkWood));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsPattern) return;
        var flame = new SceneObject("Flame", Transform);
        flame.Transform.LocalPosition = Foot + Vector3.Up * (Height / 2);
        // Squaring the colour deepens it: a channel of 1 gives 3.2, one of 0.5 only 0.8.
        flame.Attach(new Lamp { Light = Color.Rgb * Color.Rgb * Brightness, Radius = Reach, Halo = Halo, IsFixed = true });
    }

    public override IEnumerable<Bounds> Blocks() => [Post > 0 ? Standing(0.1f, Post, 0.1f) : Standing(0.22f, Height, 0.22f)];
}
