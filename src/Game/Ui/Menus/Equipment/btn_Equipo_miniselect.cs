namespace Halvex.Game;

/// One of the dots under the hero: it tells whether a hero is owned, and shows him when it is pressed.
public class btn_Equipo_miniselect : Component
{
    public SceneObject circle_bg, circle_select, circle_locked;

    SceneEquipmentController EquipmentController;
    Unlockable item;

    public void Fill(SceneEquipmentController screen, Unlockable shownByIt) => (EquipmentController, item) = (screen, shownByIt);

    public void UpdateIcon(Unlockable shown)
    {
        circle_bg.IsOn = item.IsOwned;
        circle_locked.IsOn = !item.IsOwned;
        circle_select.IsOn = item == shown;
    }

    public void SelectThisCharacter() => EquipmentController.Show(item);
}
