/*
 * Runs a repeating cycle on one timer, countertime: wait durationToActivate seconds, choose a
 * soldier, play the glint over him for GlintSeconds, start again. OnFrame drives the cycle, Choose
 * picks the soldier, and Show derives alpha, scale and place from the same timer. The timer and
 * enemylinked are cleared together at the end of a cycle, or sooner if the soldier dies or is
 * destroyed.
 */
namespace Halvex.Game;

/// Now and then, while the player is down, lets a glint flash over the soldier nearest to the middle of the view.
public class glint_maker : Component
{
    const float GlintSeconds = 2;

    static readonly Vector2 Middle = new(0.5f);

    /// The glint lies in the middle of this box when it is not moved.
    public Box panelmaster;

    public Group canvas_glint;
    public float durationToActivate = 3;

    /// In degrees a frame.
    public float speedRot = 1;

    public Curve animationAlpha = Curve.Parse("0 0, 0.3 1, 1 0");
    public Curve animationScale = Curve.Parse("0 0, 0.3 1, 1 0");
    public bool include_boss;

    float countertime;

    public EnemyController? enemylinked { get; private set; }

    protected override void OnStarted() => canvas_glint.Alpha = 0;

    protected override void OnFrame()
    {
        var mission = SceneController.instance.Live;
        var camera = HudView.Camera;
        if (camera == null || mission is not { isplayingmision: true, myplayercontrol.istercerapersona: true })
        {
            canvas_glint.Alpha = 0;
            // An interruption restarts the wait, but once a soldier is chosen the timer only
            // stands still, and his glint goes on from there.
            if (enemylinked is null) countertime = 0;
            return;
        }

        countertime += Time.Delta;
        // If nobody qualifies, the choice is tried again each frame until the cycle ends. With a
        // wait of 3, a soldier first found at 4 seconds starts at progress 0.5 and gets only the
        // second half of the glint.
        if (enemylinked is null && countertime > durationToActivate) enemylinked = Choose(mission, camera);
        if (enemylinked != null) Show(camera);
        bool hasLostHim = enemylinked is { IsDestroyed: true } or { isDead: true };
        if (countertime <= durationToActivate + GlintSeconds && !hasLostHim) return;
        canvas_glint.Alpha = countertime = 0;
        enemylinked = null;
    }

    void Show(Camera camera)
    {
        float progress = Maths.Clamp01((countertime - durationToActivate) / GlintSeconds);
        // Clamped, so the glint stops at the panel's edge when the soldier is outside the view.
        var seenAt = Vector2.Clamp(SeenAt(enemylinked!, camera).XY, Vector2.Zero, Vector2.One);
        var glint = canvas_glint.Transform;
        canvas_glint.Alpha = animationAlpha.Evaluate(progress);
        glint.LocalScale = new Vector3(animationScale.Evaluate(progress));
        glint.LocalPosition = ((seenAt - Middle) * panelmaster.Size).WithZ(0);
        glint.Rotate(Vector3.Forward * PerFrame.Step(speedRot));
    }

    EnemyController? Choose(SceneController mission, Camera camera)
    {
        EnemyController? chosen = null;
        float best = float.MaxValue;
        // Ordinary soldiers come from the current list only, bosses from the wider one. One who is
        // in both is weighed twice, which changes nothing because only a strictly better score
        // replaces the choice.
        foreach (var soldier in mission.map_enemies_OleadaActual) Weigh(soldier);
        foreach (var soldier in mission.map_enemies)
            if (include_boss && soldier.isBoss) Weigh(soldier);
        return chosen;

        void Weigh(EnemyController soldier)
        {
            if (soldier.Live is not { isActivo: true, isDead: false, IsClimbing: false }) return;
            Vector3 seen = SeenAt(soldier, camera);
            if (seen.Z <= 0) return;
            // Measured in shares of the view, not pixels: a soldier at (0.6, 0.5) scores 0.1 and
            // beats one at (0.5, 0.8), who scores 0.3.
            float score = Vector2.Distance(seen.XY, Middle);
            if (score < best) (chosen, best) = (soldier, score);
        }
    }

    static Vector3 SeenAt(EnemyController soldier, Camera camera) => camera.WorldToViewport(soldier.Spine2.Position);
}
