namespace Halvex.Game;

/// An energy wall that collapses when the switch that feeds it is destroyed.
public class DestructibleShieldWall : Component
{
    const float CollapseSeconds = 0.5f;

    public DestructionSimple? destruible;

    /// It shrinks towards its origin, which belongs at its foot.
    public SceneObject shieldobj;

    public List<SceneObject?> HideOnActivate = [];
    public List<SceneObject?> ShowOnActivate = [];

    /// 0 keeps the wall's height, 1 flattens it.
    public Curve animationcurve = Curve.Linear(0, 0, 1, 1);

    bool isCollapsing;

    public void OnSwitchDestroyed()
    {
        if (isCollapsing) return;
        isCollapsing = true;
        HideOnActivate.SwitchAll(false);
        ShowOnActivate.SwitchAll(true);
        StartRoutine(Collapse());
    }

    IEnumerator Collapse()
    {
        var whole = shieldobj.Transform.LocalScale;
        for (float done = 0; done < 1;)
        {
            done = Maths.Clamp01(done + Time.Delta / CollapseSeconds);
            shieldobj.Transform.LocalScale = whole.WithY(whole.Y * (1 - animationcurve.Evaluate(done)));
            yield return null;
        }

        shieldobj.IsOn = false;
        if (destruible == null) yield break;
        destruible.Enabled = false;
        destruible.isDamaged = true;
    }
}
