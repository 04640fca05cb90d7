namespace Halvex.Engine;

/// Something that cameras see. Disabling it hides it. A subclass that overrides OnEnabled or OnDisabled calls the base.
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> Shown = [];

    Material? ownMaterial;
    int place;

    /// Changing it changes every renderer that shares it.
    public Material? SharedMaterial { get; set; }

    /// This renderer's own copy, made at the first access.
    public Material Material
    {
        get
        {
            if (ownMaterial == null || ownMaterial != SharedMaterial) SharedMaterial = ownMaterial = Paint.Clone();
            return ownMaterial;
        }
        set => SharedMaterial = ownMaterial = value;
    }

    public bool CastsShadow { get; set; } = true;

    /// In the world.
    public abstract Bounds Bounds { get; }


    internal virtual Material Paint => SharedMaterial ?? Material.Default;

    protected internal override void OnEnabled()
    {
        place = Shown.Count;
        Shown.Add(this);
    }

    protected internal override void OnDisabled()
    {
        var last = Shown[place] = Shown[^1];
        last.place = place;
        Shown.RemoveAt(Shown.Count - 1);
    }
}
