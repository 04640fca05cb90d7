/*
 * Shows one item on the strip and passes a press on to the screen. BuildStrip calls Fill once on a
 * new copy, for what stays the same; the screen's Refresh then calls UpdateChar whenever
 * ownership, choice or price may have changed. Fill must come first, since the other methods use
 * the item and the screen that it stores.
 */
namespace Halvex.Game;

/// A hero or a weapon on a strip of the equipment screen.
public class EquipmentTile : Component
{
    public Slab ground;
    public Image imagecharacter;
    public Label title;
    public Image icon_type;
    public SceneObject Lock;
    public Label cardstounlocktext;
    public Label price;
    public Image priceIcon;
    public Picture bulletsIcon, missionsIcon, videosIcon;
    public SceneObject selectedobj;
    public SceneObject equipped;
    public SceneObject newunlock_obj;

    SceneEquipmentController mycontroller;

    public Unlockable Item { get; private set; }

    public void Fill(SceneEquipmentController screen, Unlockable item)
    {
        (mycontroller, Item) = (screen, item);
        CardTones tones = item.Card != null ? CardTones.Of(item.Card) : CardTones.Hidden;
        (ground.Color, ground.To, ground.Border) = (Color.Lerp(tones.Main, tones.Dark, 0.35f), tones.Deep, tones.Main);
        imagecharacter.Picture = item.Face;
        icon_type.Picture = ModeBadge.IconOf(item.Mode);
        // The mark for a new unlock is recorded as seen as soon as it is shown, so the next time
        // the strip is built it is gone. Items that need no cards don't get it.
        if (item.Card == null || item.CardsNeeded == 0 || !LoadCartas.isNewCharacterOrWeaponUnlocked(item.Card)) return;

        newunlock_obj.IsOn = true;
        LoadCartas.SetCharacterOrWeaponUnlocked(item.Card);
    }

    public void UpdateChar(bool isShown)
    {
        title.Text = LoadLanguage.Upper(Item.Name);
        selectedobj.IsOn = isShown;
        equipped.IsOn = Item.IsOwned && Item.IsEquipped;
        Lock.IsOn = !Item.IsOwned;
        cardstounlocktext.Text = $"{Item.CardsHeld}/{Item.CardsNeeded}";
        // There is room for one price: bullets come before missions, and missions before videos.
        // An item at 500 bullets or 3 videos shows 500. If the amount is 0, the label is hidden.
        var (amount, icon) = Item.BulletPrice > 0 ? (Item.BulletPrice, bulletsIcon)
            : Item.MissionsNeeded > 0 ? (Item.MissionsNeeded, missionsIcon)
            : (Item.VideosLeft, videosIcon);
        price.Object.IsOn = amount > 0;
        price.SetNumber(amount);
        priceIcon.Picture = icon;
    }

    public void PressThis()
    {
        Ui.RestFocus(Get<Button>()!);
        mycontroller.Show(Item);
    }
}
