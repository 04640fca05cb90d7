namespace Halvex.Game;

/// Saves the picture far larger than the window at a key, and under night sight a second one without it.
public class takescreenshot : Component
{
    const int Magnification = 8;

    public List<SceneObject?> hiddetocapture = [];

    /// That of the main camera when empty.
    public PP_NightVision? nightvision;
    public Key key = Key.P;

    /// Notes for whoever films; nothing reads them.
    public Camera? CameraRef, CameraFollow;
    public float FieldOfViewOffset;
    public Vector3 offsetpos, offsetrot;

    int indicecaoutner;
    Routine? capturing;

    protected override void OnFrame()
    {
        if (Input.WentDown(key) && capturing is null or { IsDone: true }) capturing = StartRoutine(Capture());
    }

    // A picture is drawn after its frame, so each state is held into the next one.
    IEnumerator Capture()
    {
        List<SceneObject?> hidden = [.. hiddetocapture, Scene.Find<ExhibitSign>()?.Object];
        hidden.SwitchAll(false);
        Save(++indicecaoutner, ".png");
        yield return null;

        indicecaoutner++;
        if ((nightvision ?? Camera.Main?.Get<PP_NightVision>()) is { Enabled: true, isActivo: true } sight)
        {
            sight.Enabled = false;
            Save(indicecaoutner, "_nonight.png");
            yield return null;
            sight.Live?.Enabled = true;
        }
        hidden.SwitchAll(true);
    }

    static void Save(int number, string ending) =>
        Screen.Capture($"Screenshots/capture_{Clock.Now.Ticks}_{number}_{Random.Fx.Range(0, 10_000)}{ending}", Magnification);
}
