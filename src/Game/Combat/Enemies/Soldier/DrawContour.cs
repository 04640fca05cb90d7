namespace Halvex.Game;

/// Outlines a soldier who has stayed near the crosshair for a moment, to show the player where to shoot.
public class DrawContour : Component
{
    const float CheckInterval = 0.1f;
    const float FadeTime = 0.5f;
    const float LoopHintTime = 2;

    /// Without it, the figure's body.
    public Renderer? _renderer;
    public Color ContourColor = Color.White;
    public float finalAlpha = 0.5f;

    /// Squared distances from `center`, in viewport units: under the crosshair, and the margin beyond it that re-arms the loop.
    public float FarThresholdSqr = 0.05f;
    public float NearThresholdSqr = 0.01f;
    public Vector2 center = new(0.5f, 0.5f);

    /// Whether the hint waits `nearTime` and then stays, or flashes each time the crosshair comes by.
    public bool showOnce = true;
    public float nearTime = 0.5f;

    public bool hinting;
    public bool showhint;

    PlayerControl player;
    float opacity;

    float DistanceSqr => Camera.Main == null
        ? float.MaxValue
        : Vector2.DistanceSquared(Camera.Main.WorldToViewport(Transform.Position).XY, center);

    // Not only at the first start: a spawner brings the same soldier back.
    protected override void OnEnabled()
    {
        _renderer ??= GetInChildren<SkinnedMeshRenderer>();
        hinting = showhint = false;
        StopAllRoutines();
        StartRoutine(Hint());
    }

    public void forceDie()
    {
        StopAllRoutines();
        if (opacity > 0) Paint(0);
        Enabled = false;
    }

    IEnumerator Hint()
    {
        while (SceneController.instance.Live is not { isplayingmision: true }) yield return Wait.Seconds(1);
        player = SceneController.instance.myplayercontrol;
        if (player.hasdrone || player.hasbazooka) yield break;
        yield return showOnce ? showHintOnce() : showHintLoop();
    }

    IEnumerator showHintOnce()
    {
        float dwell = nearTime;
        while (true)
        {
            yield return Wait.Seconds(CheckInterval);
            bool isUnderCrosshair = DistanceSqr < FarThresholdSqr;
            bool isReady = player.hasfrancotirador ? player.CanShoot() : !player.isMovingBetweenSpawns;
            dwell = isUnderCrosshair && isReady ? dwell - CheckInterval : nearTime;
            if (dwell <= 0) showhint = true;

            bool hasRisen = !player.hasfrancotirador && !player.istercerapersona;
            bool isWanted = isUnderCrosshair && !hasRisen;
            if (isWanted && showhint && !hinting) yield return ShowhintAnim();
            else if (!isWanted && hinting) yield return HidehintAnim();
        }
    }

    IEnumerator showHintLoop()
    {
        while (true)
        {
            if (DistanceSqr > FarThresholdSqr + NearThresholdSqr) showhint = true;
            if (showhint && DistanceSqr < FarThresholdSqr)
            {
                yield return ShowhintAnim();
                yield return Wait.Seconds(LoopHintTime);
                yield return HidehintAnim();
            }
            yield return Wait.Seconds(CheckInterval);
        }
    }

    IEnumerator ShowhintAnim()
    {
        hinting = true;
        showhint = false;
        yield return FadeTo(finalAlpha);
    }

    IEnumerator HidehintAnim()
    {
        yield return FadeTo(0);
        hinting = false;
    }

    IEnumerator FadeTo(float wanted)
    {
        while (opacity != wanted)
        {
            Paint(Maths.MoveTowards(opacity, wanted, finalAlpha * Time.Delta / FadeTime));
            yield return null;
        }
    }

    void Paint(float alpha)
    {
        opacity = alpha;
        if (_renderer != null) _renderer.Material.Outline = ContourColor.WithAlpha(alpha);
    }
}
