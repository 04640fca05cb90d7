namespace Halvex.Game;

/// What the parts of the HUD that point into the world have in common.
static class HudView
{
    /// Of a raised scope, as a share of the screen's height.
    const float LensRadius = 0.42f;

    /// What the player looks through: the camera behind his hero, or that of the drone that he flies.
    public static Camera? Camera => SceneController.instance.Live?.myplayercontrol.Live?.AimCamera.Live;

    /// The one behind his hero.
    public static Camera? HeroCamera => CameraPlayerLinks.instance.Live?.CamaraPlayerLocal_cam.Live;

    public static DataCharacter? Hero => SceneController.instance.Live?.Hero;

    /// Another camera shows something that matters.
    public static bool IsCutaway => SceneController.instance.Live?.myplayercontrol.Live is { IsInCutaway: true };

    public static bool IsMissionEnding => SceneController.instance.Live is { IsEnding: true };

    /// Whether this point is in the picture, and within the lens while he looks through a scope.
    public static bool Shows(Vector3 point)
    {
        if (Camera?.WorldToViewport(point) is not { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 } seen) return false;
        return SceneController.instance.myplayercontrol is not { scope_activated: true }
            || Ui.FromViewport(seen.XY).Length() < LensRadius * Ui.Size.Y;
    }

    /// Whether two things on the screen overlap, by their middles and the room that these need between them.
    public static bool AreTouching(Vector2 one, Vector2 other, Vector2 room) => Vector2.LessThanAll(Vector2.Abs(one - other), room);

    /// The angles that turn a picture which points right into a direction on the screen.
    public static Vector3 Towards(Vector2 direction) => new(0, 0, MathF.Atan2(direction.Y, direction.X) * Maths.Rad2Deg);
}
