namespace Halvex.Game;

/// The perks that a hero can play, as a row of pictures. Its first child is their pattern, which may have room for a name.
public class PerkRow : Component
{
    public void Show(DataCharacter? hero)
    {
        Transform pattern = Transform.Children[0];
        foreach (Transform shown in Transform.Children.Skip(1).ToList()) shown.Object.Destroy();
        foreach (DataPerk perk in hero?.perkability_available ?? [])
        {
            Transform tile = pattern.Copy(Transform);
            tile.Object.IsOn = true;
            tile.Children[0].Get<Image>()!.Picture = perk.image_jpg_texture;
            if (tile.Children is [_, var caption]) caption.Get<Label>()!.Say = perk.name;
        }
    }
}
