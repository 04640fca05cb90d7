namespace Halvex.Game;

/// Who or what is shown: the name, on its plate where there is one, the way to fight, and the line of its card.
public class ItemHeading : Component
{
    public Label name_text;
    public Image name_image;
    public ModeBadge mode;
    public Label description;

    public void Show(Unlockable item)
    {
        name_image.Picture = TextureSpriteManager.GetSpriteFromAsset(item.Character?.image_naming);
        name_image.Object.IsOn = name_image.Picture != null;
        name_text.Object.IsOn = name_image.Picture == null;
        name_text.Text = LoadLanguage.Upper(item.Name);
        description.Say = item.Description;
        mode.Show(item.Mode);
    }
}
