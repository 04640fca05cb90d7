namespace Halvex.Game;

/// Where the card screens meet the lessons: they call the tour of the menus in, and sell nothing while a first lesson runs.
public static class MenuLessons
{
    public const int TourOver = 999;
    const int LastStepWithoutOffers = 1;

    static SceneObject? tour;

    public static int TourStep => SavedData.LoadInt("tutorialMenuActivated", 0);

    public static bool BlocksOffers =>
        SavedData.LoadInt("tutorialActivated", -1) is >= 0 and <= LastStepWithoutOffers
        || (tour != null && TourStep <= LastStepWithoutOffers);

    public static void StartTour() => tour = Resources.Spawn("KorvanePrefabs/CanvasUITutMenus");
}
