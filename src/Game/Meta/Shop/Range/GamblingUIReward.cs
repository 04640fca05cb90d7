/*
 * Shows a card through its own small picture or, if it has one, through an extra object placed
 * over the icon. SetData chooses the card, and UpdateData later changes only the number.
 */
namespace Halvex.Game;

/// A card's small picture with a number beside it.
public class GamblingUIReward : Component
{
    const float ExtraScale = 0.9f;

    static readonly Vector3 ExtraPlace = new(4, -17, 0);

    public Image icon_image;
    public Label valuetext;

    SceneObject? aditionalPrefabObj;

    public DataCard? datacard { get; private set; }

    public void SetData(DataCard? mycard, int valor)
    {
        valuetext.SetNumber(valor);
        // Without a card only the number changes; the earlier picture and datacard stay.
        if (mycard == null) return;

        datacard = mycard;
        icon_image.Picture = TextureSpriteManager.GetSpriteFromAsset(mycard.minicard_jpg_texture_delayed) ?? icon_image.Picture;
        aditionalPrefabObj.Live?.Destroy();
        aditionalPrefabObj = mycard.showaditionalprefab?.Copy(icon_image.Transform);
        aditionalPrefabObj?.Transform.LocalPosition = ExtraPlace;
        aditionalPrefabObj?.Transform.LocalScale = new(ExtraScale);
        // Only the image is switched off, not its object, since the extra object hangs beneath it.
        icon_image.Enabled = aditionalPrefabObj == null;
    }

    public void UpdateData(DataCard? mycard, int newvalor)
    {
        // A number meant for another card is ignored. Null matches as long as no card was set.
        if (mycard == datacard) valuetext.SetNumber(newvalor);
    }
}
