namespace Halvex.Game;

/// Red arrows at the foot of the screen that point at whoever hit the player.
public class DamageLines : Component
{
    const int Lines = 10;
    const float FirstHitSeconds = 1.2f;
    const float RepeatedHitSeconds = 1.6f;
    const float FadeSeconds = 0.4f;

    /// Each hit makes its arrow start out, and fall back into place within this time.
    const float KickSeconds = 0.2f;
    const float KickScale = 1.35f;

    static readonly Vector2 playerOnScreen = new(0.5f, 0.15f);
    static readonly Vector3 AttackersMiddle = Vector3.Up;

    public static DamageLines? instance;

    /// Its picture points right.
    public Graphic damageline_template;

    readonly List<damagelineObj> damagelines_clones = [];

    public void UpdateDamage(Entity? _obj)
    {
        if (_obj == null) return;
        damagelineObj? free = null;
        foreach (damagelineObj line in damagelines_clones)
        {
            if (line.objcreator == _obj.Object)
            {
                // A burst would keep it out there.
                if (line.kick <= 0) line.kick = KickSeconds;
                line.time_left = RepeatedHitSeconds;
                return;
            }
            if (line.time_left <= 0) free ??= line;
        }
        if (free != null) (free.objcreator, free.time_left, free.kick) = (_obj.Object, FirstHitSeconds, KickSeconds);
    }

    /// For a hit that the cover takes: a guard in the picture shows himself by his shots.
    public void UpdateCoverDamage(Entity? _obj)
    {
        if (_obj != null && !HudView.Shows(_obj.Transform.Position + AttackersMiddle)) UpdateDamage(_obj);
    }

    protected override void OnCreated()
    {
        instance = this;
        for (int i = 0; i < Lines; i++)
            damagelines_clones.Add(new damagelineObj(damageline_template.Copy(damageline_template.Transform.Parent)));
        damageline_template.Object.IsOn = false;
    }

    protected override void OnAfterFrame()
    {
        Camera? camera = HudView.Camera;
        foreach (damagelineObj line in damagelines_clones)
        {
            line.time_left -= Time.Delta;
            line.kick = MathF.Max(line.kick - Time.Delta, 0);
            if (line.objcreator == null || line.time_left <= 0) (line.objcreator, line.time_left) = (null, 0);
            line.render.Enabled = line.objcreator != null && camera != null;
            if (line.render.Enabled) Point(line, camera!);
        }
    }

    void Point(damagelineObj line, Camera camera)
    {
        Vector3 seen = camera.WorldToViewport(line.objcreator!.Transform.Position);
        Vector2 way = (seen.XY - playerOnScreen) * Ui.Size / Transform.LocalScale.XY;
        line.render.Alpha = Maths.Clamp01(line.time_left / FadeSeconds);
        line.render.Transform.LocalScale = Vector3.One * Maths.Lerp(1, KickScale, line.kick / KickSeconds);
        line.render.Transform.LocalEulerAngles = HudView.Towards(seen.Z < 0 ? -way : way);
    }

    sealed class damagelineObj(Graphic picture)
    {
        public readonly Graphic render = picture;
        public SceneObject? objcreator;
        public float time_left;
        public float kick;
    }
}
