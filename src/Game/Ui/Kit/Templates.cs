namespace Halvex.Game;

/// For lists whose rows or tiles a screen copies from one that it holds.
public static class Templates
{
    /// A copy beside the template, switched on; the template itself is hidden.
    public static T CopyBeside<T>(this T template, Vector2 offset) where T : Component
    {
        template.Object.IsOn = false;
        var copy = template.Copy(template.Transform.Parent);
        copy.Transform.LocalPosition = template.Transform.LocalPosition + new Vector3(offset, 0);
        copy.Object.IsOn = true;
        return copy;
    }
}
