namespace Halvex.Engine;

/// Places the children that are on, one after the other. It is worked out whenever somebody asks, so never out of date.
public abstract class Layout : Component, IMeasured
{
    public float Gap = 12;
    public float Pad;
    public Align Align;

    protected float AlignShare => (int)Align / 2f;

    Vector2 IMeasured.Measure(Vector2 known) => Place(known) + new Vector2(2 * Pad);

    /// None when the object has no layout, and its children place themselves.
    internal static Layout? Arrange(SceneObject parent, Vector2 size)
    {
        if (parent.Get<Layout>() is not { Enabled: true } layout) return null;
        layout.Place(size);
        return layout;
    }

    /// What a child may span in a layout of this size.
    internal virtual Vector2 RoomIn(Vector2 size) => size;

    /// Gives each child its slot and returns the size of them all.
    private protected abstract Vector2 Place(Vector2 room);

    private protected Box? Member(int index)
    {
        SceneObject child = Transform.Children[index].Object;
        return child.IsOn ? Box.Of(child) : null;
    }
}
