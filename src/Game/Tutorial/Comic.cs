namespace Halvex.Game;

/// The story before the third chapter. Its animation halts on every page until a tap, and a drag tilts the page.
public class Comic : Component, IClick, IDrag, IPointerDown
{
    public const string SceneName = "comic";
    public const int Chapter = 3;

    const string NextScene = "room_Tren";
    const float DegreesPerPixel = 0.05f, LargestStep = 10, LargestTilt = 5;
    const float ReturnRate = 3;

    /// What is tilted.
    public Transform origin;
    public bool isFinal;

    Animator animatorcomic;
    SceneLoad? async;

    protected override void OnStarted() => animatorcomic = Get<Animator>()!;

    protected override void OnFrame()
    {
        // The mouse is a touch too.
        if (Input.Touches.Count == 0)
        {
            origin.LocalRotation = Quaternion.Mix(origin.LocalRotation, Quaternion.Identity, ReturnRate * Time.Delta);
            return;
        }

        var drag = Vector2.Zero;
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase != TouchPhase.Began) drag += Input.Touches[i].Delta * DegreesPerPixel;
        drag = Vector2.Clamp(drag, new(-LargestStep), new(LargestStep));
        var angles = (origin.LocalRotation * Quaternion.Euler(-drag.Y, drag.X, 0)).EulerAngles;
        origin.LocalRotation = Quaternion.Euler(Limited(angles.X), Limited(angles.Y), 0);
    }

    public void StopFromAnimator() => animatorcomic.Speed = 0;

    public void EndFromAnimator()
    {
        loadmission();
        StopFromAnimator();
        isFinal = true;
    }

    public void loadmission()
    {
        // Whoever has left for the map in this very frame stays on his way.
        if (MenuRoutes.IsLeaving) return;
        async = Scene.LoadAsync(NextScene);
        async.MaySwitch = false;
    }

    public void next_page()
    {
        if (isFinal) async?.MaySwitch = true;
        else animatorcomic.Speed = 1;
    }

    public void Leave() => Korvane.LoadSceneAsync(MenuRoutes.Map, saveToCloud: false);

    public void OnClick(Pointer pointer) => next_page();

    public void OnPointerDown(Pointer pointer) => Log.Info("OnPointer: " + pointer.Position);

    // Taking the drag keeps it from counting as a tap.
    public void OnDrag(Pointer pointer) => Log.Info("OnMove1 " + pointer.Delta);

    static float Limited(float angle) => Math.Clamp(Maths.DeltaAngle(0, angle), -LargestTilt, LargestTilt);
}
