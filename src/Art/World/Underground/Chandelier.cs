/*
 * Builds two brass hoops, the upper one narrower, and sets globes evenly below the lower one. The
 * local On turns a share of the circle into a point on that hoop, and hoops, globes, bars and
 * chains are all placed from it. Lit decides both which globes glow and how strong the one light
 * is.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// An iron ring with nine globes, one for each town of the island, that hangs on three chains.
public class Chandelier : Prop
{
    const int Globes = 9;

    public float Radius = 3;
    public float Chains = 8;
    public Color Color = Amber;

    /// How many of the globes burn.
    public int Lit = Globes;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        Vector3 On(float share) => new(MathF.Cos(share * MathF.Tau) * Radius, 0, MathF.Sin(share * MathF.Tau) * Radius);
        var brass = new Paint("A87C3C", Detail.Metal, gloss: 0.5f);
        // The 37th point falls on the first again, which closes the hoop.
        model.Add(Solid.Tube([.. Enumerable.Range(0, 37).Select(i => On(i / 36f))], _ => 0.1f, model.Sides(6), brass));
        model.Add(Solid.Tube([.. Enumerable.Range(0, 37).Select(i => On(i / 36f) * 0.82f + Vector3.Up * 0.4f)], _ =>
            0.05f, 4, brass));
        for (int i = 0; i < Globes; i++)
        {
            var place = On(i / (float)Globes);
            bool burns = i < Lit;
            model.Add(Solid.Ball(0.3f, model.Sides(12), rings: 7, burns ? Townwork.Lit(Color, 0.32f) : DarkGlass)
                .Move(place + Vector3.Down * 0.42f));
            model.Add(Solid.Cylinder(0.16f, 0.1f, 0.16f, sides: 8, Iron).Move(place + Vector3.Down * 0.2f));
            model.Add(Bar(place, place * 0.82f + Vector3.Up * 0.4f, 0.04f, brass));
            // Globes 0, 3 and 6 carry the chains, a third of a turn apart, which lean inwards as
            // they rise.
            if (i % 3 == 0) model.Add(Bar(place, place * 0.15f + Vector3.Up * Chains, 0.045f, Iron));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // One light stands for all the globes: nine give a brightness of 5, none gives no light.
        if (Lit > 0) this.Shine(Vector3.Down * 0.9f, Color, brightness: 0.5f + 0.5f * Lit, reach: 16, halo: 0);
    }
}
