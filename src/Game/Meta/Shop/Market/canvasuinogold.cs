namespace Halvex.Game;

/// Tells how much gold is missing and offers the way to the shop.
public class canvasuinogold : MenuPopup
{
    public Label title;

    public static void Show(int goldneeded) =>
        Resources.Spawn<canvasuinogold>("KorvanePrefabs/CanvasUINotGold")!.UpdateInfo(goldneeded);

    public void UpdateInfo(int goldneeded)
    {
        Open(Object.Destroy);
        title.Text = LoadLanguage.Format("Gold, would you like to go to the store?", goldneeded);
    }

    public void Confirm()
    {
        Close();
        CanvasUIUpper.Obtain().OpenGoldProducts();
    }
}
