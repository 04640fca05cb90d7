/*
 * Gives card and shop tests a common start, with the menu tour marked as over, and shorthands to
 * own cards, open missions and press buttons. The constants are card ids as the catalogue lists
 * them.
 */
namespace Halvex.Tests;

/// A player with a collection, in the menus.
public abstract class CardTest : ShopTest
{
    protected const int FirmGrip = 4, SharpEye = 5, Dako = 105, Dorrin = 205, SecondWind = 301, FernGate = 401, Coins = 991;

    protected CardTest() => SavedData.SaveInt(TutorialMenusController.StepKey, TutorialMenusController.TourOver);

    /// <summary>
    /// Searches anew at each use and is null while no reward canvas is in the scene.
    /// </summary>
    protected static CanvasUIRecompensa? Rewards => Scene.Find<CanvasUIRecompensa>();
    protected static CratesData Crates => Resources.Load<CratesData>("Data/crates");

    protected static DataCard Card(int id) => LoadCartas.FindCard(id);

    protected static int Copies(int id) => LoadCartas.GetCombinedDataCard(Card(id)).count;

    protected static void Give(int id, int copies) => LoadCartas.AddSpecificCard(Card(id), copies);

    protected static void OpenDoors()
    {
        foreach (int mission in (int[])[4, 5, 7, 8]) SavedData.SaveInt($"mission_{mission}_obj_0", 1);
    }

    /// Puts the player into experiment groups.
    protected static void Join(params string[] flags)
    {
        SavedData.SaveInt("idbuild", 278);
        foreach (string flag in flags) SavedData.SaveBool(flag, true);
    }

    /// <summary>
    /// Time has to pass after the click before a test looks at what it set off.
    /// </summary>
    protected static void Click(Component element)
    {
        Ui.Click(element);
        Seconds(0.4f);
    }
}
