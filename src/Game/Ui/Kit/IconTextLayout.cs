namespace Halvex.Game;

/// Keeps an icon and a centred text side by side, the pair centred on a reference.
public class IconTextLayout : Component
{
    public Box positionReference;
    public Image icon;
    public Label text;
    public float spacing;

    protected override void OnFrame()
    {
        icon.Box.Center = text.Box.Center = positionReference.Center;
        icon.Transform.LocalPosition += Vector3.Left * (text.PreferredWidth + spacing) / 2;
        text.Transform.LocalPosition += Vector3.Right * (icon.Box.Width + spacing) / 2;
    }
}
