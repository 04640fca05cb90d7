namespace Halvex.Engine;

/// Something that cameras see. Disabling it hides it. A subclass that overrides OnEnabled or OnDisabled calls the base.
public abstract class Renderer : Component
{
    static readonly Roster<Renderer> All = new();

    List<Renderer>? listedIn;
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

    /// Among see-through things of one queue, a higher one is drawn over a lower one whatever their distances.
    public int SortingOrder { get; set; }

    /// In the world.
    public abstract Bounds Bounds { get; }

    /// It is shown, and in the view of some camera. Something else may hide it.
    public bool IsVisible
    {
        get
        {
            for (int i = 0; IsRunning && i < Camera.Running.Count; i++)
                if (new View(Camera.Running[i]).Sees(Object.Layer, Bounds)) return true;
            return false;
        }
    }

    internal static List<Renderer> Shown => All.Seen;

    internal virtual Material Paint => SharedMaterial ?? Material.Default;

    /// Tells a component when the renderer of its object is seen after a frame in which it was not.
    internal static void Watch(Component listener)
    {
        if (listener.Get<Renderer>() is not { IsVisible: true }) return;
        bool wasSeen = listener.SeenInFrame == Time.Frame - 1;
        listener.SeenInFrame = Time.Frame;
        if (!wasSeen) listener.OnBecameVisible();
    }

    protected internal override void OnEnabled()
    {
        listedIn = All.Of(this);
        place = listedIn.Count;
        listedIn.Add(this);
    }

    protected internal override void OnDisabled()
    {
        var last = listedIn![place] = listedIn[^1];
        last.place = place;
        listedIn.RemoveAt(listedIn.Count - 1);
        listedIn = null;
    }
}
