namespace Halvex.Game;

/// Chooses the mark that a bullet leaves by the surface that it hit. A mark's z axis is the surface's normal.
public static class BulletHoles
{
    public enum Superficie { concrete, glass, wood, metal, arena, snow, water, glass_mech }

    public const string Folder = "Prefabs/splatters/";

    /// What a mark calls the part of it that stays on the surface.
    const string HoleName = "Hole";

    /// Whoever asks first fixes the variant for the rest of the run.
    static SceneObject? resource_concrete;

    /// The template for a surface's tag; an unknown one is concrete.
    public static SceneObject? createdbulletHole(string? tag) => Template(tag switch
    {
        "water" => Superficie.water,
        "arena" or "sand" => Superficie.arena,
        "snow" => Superficie.snow,
        "wood" => Superficie.wood,
        "metal" => Superficie.metal,
        "glass_mech" => Superficie.glass_mech,
        "glass" => Superficie.glass,
        _ => Superficie.concrete,
    });

    public static SceneObject? createdbulletHole(
        Vector3 puntoImpacto, Quaternion anguloParticulas, Superficie tiposuperficie, Transform? parentoobj = null)
    {
        var mark = Template(tiposuperficie)?.Copy(puntoImpacto, anguloParticulas);
        mark?.Transform.Parent = parentoobj;
        return mark;
    }

    /// The template for what the player's shot hit.
    public static SceneObject? GetSplat(int layer, string? tag) => layer switch
    {
        Layers.Enemies when tag == "metal" => Template(Superficie.metal),
        Layers.Enemies when tag == "radiation" => Resources.Load<SceneObject>(Folder + "bloodsplatter_radiation"),
        Layers.Enemies => Resources.Load<SceneObject>(Folder + "bloodsplatter"),
        Layers.Glass => Template(Superficie.glass),
        Layers.SeeThrough => Concrete(isPlain: false),
        Layers.Metal => Template(Superficie.metal),
        _ => createdbulletHole(tag),
    };

    /// Hides the holes in a surface that is gone, which would otherwise hang in the air.
    public static void WipeFrom(Transform surface)
    {
        foreach (var mark in surface.Children) mark.Find(HoleName)?.Object.IsOn = false;
    }

    static SceneObject? Template(Superficie surface) => surface == Superficie.concrete
        ? Concrete(isPlain: GameOptions.Graphics != GameOptions.HighGraphics)
        : Resources.Load<SceneObject>(surface switch
        {
            Superficie.glass => Folder + "bulletholeglass",
            Superficie.wood => Folder + "bulletwood",
            Superficie.metal => Folder + "bulletholeMetal",
            Superficie.arena => Folder + "arena",
            Superficie.snow => Folder + "bulletholesnow",
            Superficie.water => Folder + "bulletholewater",
            _ => Folder + "bulletholeglass_mech",
        });

    static SceneObject? Concrete(bool isPlain) =>
        resource_concrete ??= Resources.Load<SceneObject>(Folder + (isPlain ? "bulletholeconcrete_low" : "bulletholeconcrete"));
}
