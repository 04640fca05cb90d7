namespace Halvex.Game;

/// Red marks at the foot of the screen that point at whoever hit the player.
public class DamageLines : Component
{
    const int Lines = 10;
    const float FirstHitSeconds = 0.5f;
    const float RepeatedHitSeconds = 1;

    static readonly Vector2 playerOnScreen = new(0.5f, 0.15f);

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
                line.time_left = RepeatedHitSeconds;
                return;
            }
            if (line.time_left <= 0) free ??= line;
        }
        if (free != null) (free.objcreator, free.time_left) = (_obj.Object, FirstHitSeconds);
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
            if (line.objcreator == null || line.time_left <= 0) (line.objcreator, line.time_left) = (null, 0);
            line.render.Enabled = line.objcreator != null && camera != null;
            if (line.render.Enabled) Point(line, camera);
        }
    }

    static void Point(damagelineObj line, Camera camera)
    {
        Vector3 seen = camera.WorldToViewport(line.objcreator.Transform.Position);
        Vector2 way = (seen.XY - playerOnScreen) * Ui.Size;
        line.render.Alpha = line.time_left;
        line.render.Transform.LocalEulerAngles = HudView.Towards(seen.Z < 0 ? -way : way);
    }

    sealed class damagelineObj(Graphic picture)
    {
        public readonly Graphic render = picture;
        public SceneObject? objcreator;
        public float time_left;
    }
}
