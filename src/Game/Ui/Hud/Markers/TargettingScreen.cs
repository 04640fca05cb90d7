/*
 * Lends a fixed pool of spinning pictures to the entities that callers name. OnCreated fills the
 * pool from the template. CreateTargetting and DestroyTargetting only write a marker's target and
 * flag, and OnAfterFrame then frees, places or hides each picture.
 */
namespace Halvex.Game;

/// Spinning markers over what the player should notice, five at most.
public class TargettingScreen : Component
{
    const int Markers = 5;
    const float DegreesPerSecond = 20;
    const float ShownBehindCamera = 1;

    public static TargettingScreen? instance;

    public Graphic Targetting_template;

    readonly List<TargettingObj> Targetting_clones = [];

    /// Does nothing when all markers are in use.
    public void CreateTargetting(Entity _obj)
    {
        // An entity that already has a marker gets that one again, so calling twice for it takes
        // no second place in the pool.
        if (_obj == null || (MarkerOf(_obj) ?? FreeMarker()) is not { } marker) return;
        (marker.objcreator, marker.isActive) = (_obj.Object, true);
    }

    public void DestroyTargetting(Entity _obj) => MarkerOf(_obj)?.isActive = false;

    protected override void OnCreated()
    {
        instance = this;
        for (int i = 0; i < Markers; i++)
            Targetting_clones.Add(new TargettingObj(Targetting_template.Copy(Targetting_template.Transform.Parent)));
        Targetting_template.Object.IsOn = false;
    }

    protected override void OnDestroyed()
    {
        // If a newer screen has already put itself here, destroying the old one must not wipe it.
        if (ReferenceEquals(instance, this)) instance = null;
    }

    protected override void OnAfterFrame()
    {
        Camera? camera = HudView.IsMissionEnding ? null : HudView.Camera;
        foreach (TargettingObj marker in Targetting_clones)
        {
            if (marker.objcreator == null || !marker.isActive) (marker.objcreator, marker.isActive) = (null, false);
            // Without a camera the pictures are hidden but keep their targets, so they come back
            // with it. Place is tested last because it reads the target, which only an active
            // marker is sure to have.
            marker.render.Enabled = camera != null && marker.isActive && Place(marker, camera);
        }
    }

    /// False when its object is off the screen.
    static bool Place(TargettingObj marker, Camera camera)
    {
        Vector3 seen = camera.WorldToViewport(marker.objcreator!.Transform.Position);
        // Turns a share of the camera's rectangle into a share of the screen: with Viewport.Min.X
        // 0.25 and Size.X 0.5, a seen X of 0.2 becomes 0.35.
        Vector2 onScreen = camera.Viewport.Min + seen.XY * camera.Viewport.Size;
        marker.render.Transform.LocalPosition = new Vector3(Ui.FromViewport(onScreen), 0);
        marker.render.Transform.LocalEulerAngles = new Vector3(0, 0, Time.Now * DegreesPerSecond);
        return seen is { Z: >= -ShownBehindCamera, X: >= 0 and <= 1, Y: >= 0 and <= 1 };
    }

    TargettingObj? MarkerOf(Entity? target)
    {
        foreach (TargettingObj marker in Targetting_clones)
        {
            if (target != null && marker.objcreator == target.Object) return marker;
        }
        return null;
    }

    TargettingObj? FreeMarker() => Targetting_clones.Find(static marker => !marker.isActive);

    sealed class TargettingObj(Graphic picture)
    {
        public readonly Graphic render = picture;
        public SceneObject? objcreator;
        public bool isActive;
    }
}
