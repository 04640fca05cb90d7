using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// A warning that points at its threat from a ring round the crosshair, and fades as the player turns to it.
public class alarmsignui : Component
{
    // Distances from the centre, as shares of the screen.
    const float RingRadius = 0.25f;
    const float GoneWithin = 0.2f;
    const float GrenadeFadesWithin = 0.4f;

    const float BetweenBlinks = 0.4f;
    const float FadesPerSecond = 8;

    static readonly Vector2 middle = new(0.5f);

    public EnemyController? enemylinked;
    public GrenadeController? grenadelinked;
    public alarmsignuiController alarmcontroller;
    public Group mycanvasgroup;
    public Image arrow;
    public Image? counterfilled;

    [MemberNotNullWhen(true, nameof(enemylinked))]
    bool WarnsOfEnemy => enemylinked != null && !enemylinked.isDead && (enemylinked.civilian != null
        ? !enemylinked.civilian.isDead
        : SceneController.instance.Live?.estadoescena != SceneController.EstadosEscena.detectado);

    protected override void OnAfterFrame()
    {
        if (WarnsOfEnemy)
        {
            FollowEnemy();
        }
        else if (grenadelinked != null && !grenadelinked.isExplotada)
        {
            FollowGrenade();
        }
        else
        {
            alarmcontroller.HideAlarm(this);
            Object.Destroy();
        }
    }

    void FollowEnemy()
    {
        PointAt(enemylinked!.Spine2.Transform.Position);
        counterfilled?.Fill = 1 - enemylinked.alarm_t_filled;

        // A guard who is seen has his own sign above him.
        float opacity = HudView.Shows(enemylinked.Head.Position) ? 0 : 1;
        mycanvasgroup.Alpha = Maths.MoveTowards(mycanvasgroup.Alpha, opacity, FadesPerSecond * Time.UnscaledDelta);
    }

    void FollowGrenade()
    {
        float distance = PointAt(grenadelinked!.Transform.Position);
        bool isFar = distance > GrenadeFadesWithin;
        float blink = grenadelinked.grenadeAdd_renderer.Live is { Enabled: false } ? BetweenBlinks : 1;
        mycanvasgroup.Alpha = (isFar ? 1 : Fading(distance, 5, 2)) * blink;
        arrow.Alpha = isFar ? 1 : Fading(distance, 3, 10);
    }

    static float Fading(float distance, float rise, float fall) => rise * distance - fall * (GoneWithin - distance);

    /// Returns how far from the centre the threat is seen.
    float PointAt(Vector3 threat)
    {
        if (HudView.Camera is not { } camera) return 0;
        Vector3 seen = camera.WorldToViewport(threat);
        Vector2 offset = Vector2.Clamp(seen.XY, Vector2.Zero, Vector2.One) - middle;
        float distance = Vector2.Distance(seen.XY, middle);

        // The projection mirrors what lies behind the camera, where a grenade at the player's feet often does.
        if (seen.Z < 0) (offset, distance) = (-offset, 1);
        if (distance >= RingRadius && offset != Vector2.Zero) offset = Vector2.Normalize(offset) * RingRadius;

        Vector2 place = offset * Ui.Size;
        Transform.LocalPosition = new Vector3(place, 0);
        arrow.Transform.LocalEulerAngles = HudView.Towards(place);
        return distance;
    }
}
