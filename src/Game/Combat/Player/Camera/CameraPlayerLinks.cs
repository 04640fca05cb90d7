namespace Halvex.Game;

/// The player's camera rig: a root that stays with him and turns with his aim, and the camera that hangs behind it.
public class CameraPlayerLinks : Component
{
    public static CameraPlayerLinks instance;

    public Transform CamaraPlayerRoot;
    public Transform CamaraPlayerLocal;
    public Camera CamaraPlayerLocal_cam;

    /// The view through the scope: the model that trails the aim and jumps at a shot, its zoom wheel, and the blur round it.
    public SceneObject? CamaraSniperObj;
    public Transform? Scope3dtr, Scope3dRuedaObj, planoDesenfoque;
    public SceneObject? muzzle_flash_scope;

    /// For a demonstration through the player's own eyes, which no scene shows.
    public bool FPVDEMO;
    public Transform? CamaraPlayerFPV;

    /// The share of the camera's field of view that the scope leaves.
    public float ScopeFieldShare = 0.35f;

    /// Sets how far a camera sees from a point: the sky farthest, small things least far.
    public static void ClipFor(Camera camera, SpawnPlayerValues point)
    {
        camera.Far = point.Camera_ClippingFarSky;
        ReadOnlySpan<int> large = [Layers.Scenery, Layers.Enemies, Layers.Glass, Layers.DeadPlayer, Layers.Backdrop];
        ReadOnlySpan<int> small =
            [Layers.Props, Layers.Clutter, Layers.Metal, Layers.OffsetHole, Layers.Wreckage, Layers.Splinters];
        foreach (int layer in large) camera.LayerDistances[layer] = point.Camera_ClippingFar;
        foreach (int layer in small) camera.LayerDistances[layer] = point.Camera_ClippingFarObjects;
    }

    /// Gives the picture to a film's camera, which sees as far as the player's and has its look, but not its wounds.
    public static void TakeOver(Camera film, PlayerControl player)
    {
        ClipFor(film, player.myspawnplayer);
        var filter = film.Get<Orvath_LookupFilter>()!;
        if (player.myscenecontroller.mymegafilter.Live is { } look) filter.CopyLookFrom(look);
        filter.Grey_amount = filter.bubblemultiplier = 0;
        player.myscenecontroller.HideMessages();
        player.AimCamera.Enabled = false;
        film.Enabled = true;
    }

    /// The player sees for himself again, unless he poses for the end screen: the pose has a camera of its own.
    public static void GiveBack(Camera? playerView)
    {
        if (SceneController.instance.Live is not { IsShowingPose: true }) playerView.Live?.Enabled = true;
    }

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(instance, this)) instance = null!;
    }
}
