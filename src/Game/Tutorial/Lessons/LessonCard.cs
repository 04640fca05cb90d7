namespace Halvex.Game;

/// A perk as its lesson explains it. Afterwards it flies down to the HUD.
public class LessonCard : Component
{
    const float ScaleOnArrival = 0.3f;

    public Image image, fill;
    public Label title, description;
    public KeyCap key;

    /// The local position at which it lands.
    public Vector3 target;

    public void Show(PerkCardGameUI button, Picture picture)
    {
        var perk = button.mydataperkcardinfo;
        (title.Say, description.Say, key.Key) = (perk.name, perk.description, PerkCardGameUI.KeyOf(perk));
        (image.Picture, fill.Fill) = (picture, button.valorPerk);
    }

    public void Fly(float share)
    {
        Transform.LocalPosition = target * share;
        Transform.LocalScale = new(float.Lerp(1, ScaleOnArrival, share));
    }
}
