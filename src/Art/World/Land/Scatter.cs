namespace Halvex.Art;

/// Sows the prop on the same object over the terrain. Where each one falls depends on the prop's seed alone.
public class Scatter : Component
{
    public const int Variants = 6;

    static readonly float[] ShadowShares = [0.65f, 0.85f, 1, 1.2f];

    /// How many to 100 square metres.
    public float Density = 5;

    /// From and to how far outside the open ground they grow; negative is inside.
    public Vector2 Wild = new(0, 10);

    /// From and to how high above the water. What grows below it floats.
    public Vector2 AboveWater = new(0.35f, 100);

    public Vector2 Scale = new(0.75f, 1.25f);

    /// The room that each needs from trails and from what was placed by hand.
    public float Room = 0.5f;

    /// 0 for an even spread, 1 for tight groups with nothing between them.
    public float Grouping = 0.4f;

    /// Where a crown's shadow falls from its foot. Nearly all that would darken a clearing are left out.
    public Vector3 Shadow;

    /// They stand so far off that the far shape is the only one needed.
    public bool IsDistant;

    public Prop Pattern => Get<Prop>() ?? throw new InvalidOperationException($"{this} has no prop to scatter.");

    internal IEnumerable<(Matrix4x4 Place, int Variant)> Sow(Site site)
    {
        var dice = new Dice(Pattern.Seed);
        var area = site.Terrain.Area;
        float spacing = MathF.Sqrt(100 / Density);
        for (float z = area.Y; z < area.Max.Y - spacing; z += spacing)
        {
            for (float x = area.X; x < area.Max.X - spacing; x += spacing)
            {
                var place = new Vector3(x + dice.Value * spacing, 0, z + dice.Value * spacing);
                if (!Thrives(site, place, dice.Value)) continue;
                place.Y = MathF.Max(site.Terrain.HeightAt(place), site.Terrain.WaterLevel);
                var turned = Matrix4x4.CreateScale(dice.Range(Scale.X, Scale.Y)) * Matrix4x4.CreateRotationY(dice.Angle);
                yield return (turned * Matrix4x4.CreateTranslation(place), dice.Below(Variants));
            }
        }
    }

    /// Gives the trunks and boulders near the route their colliders.
    internal void Block(Site site)
    {
        if (IsDistant || Pattern.Sight != Sight.Full) return;
        // A box well inside a round thing does better than one that stops bullets in the air beside it.
        var block = Pattern.Hull()?.Bounds is { } round
            ? round with { Size = round.Size * 0.7f }
            : Pattern.Blocks().FirstOrDefault();
        if (block == default) return;
        foreach (var (place, _) in Sow(site))
        {
            var size = block.Size * place.Y.Length();
            Object.Attach(new BoxCollider { Center = Vector3.Transform(block.Center, place), Size = size });
        }
    }

    bool Thrives(Site site, Vector3 place, float luck)
    {
        var (height, wild, offTrail) = site.Terrain.Relief.At(place);
        float aboveWater = height - site.Terrain.WaterLevel;
        if (wild < Wild.X || wild > Wild.Y || offTrail < Room) return false;
        if (aboveWater < AboveWater.X || aboveWater > AboveWater.Y) return false;
        if (Noise.At(place * 0.3f + Vector3.UnitY * Pattern.Seed) + 1.1f < Grouping * (1 + luck * 0.5f)) return false;
        if (Shadow != Vector3.Zero && ShadowShares.Any(share => WantsSun(site, place + Shadow * share, luck))) return false;
        return site.IsFree(place, Room);
    }

    /// A few trees may dapple a clearing, and any may shade a trail, but none a vista.
    static bool WantsSun(Site site, Vector3 place, float luck)
    {
        const float SparedShare = 0.08f;
        const float WiderThanTrails = -1.6f;
        return site.IsInVista(place) || (luck > SparedShare && site.Terrain.Relief.At(place).Wild < WiderThanTrails);
    }
}
