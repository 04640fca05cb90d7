namespace Halvex.Game;

/// Scenery that a minigun boss shoots to pieces with one long burst.
public class MinigunObjetive : Component
{
    const float FirstBlast = 0.5f, FirstReveal = 0.35f, Between = 0.15f;

    /// The wave from which he may choose it.
    public int indexOleada;

    public ObjectAnimation? myanimation;
    public CombineChildren? mycombine;
    public AnimationBreakAir[] piecesToBreak = [];

    /// Where the explosions go off, and what is revealed, one after the other.
    public Transform[] explosions_refs = [];
    public SceneObject?[] objsToShow = [];

    /// Called when the last explosion has gone off.
    public MethodCall? OnBroken;

    /// What the boss has to say to it, a key of the text table.
    public string Speaker = "", Remark = "";

    /// With a subject, the camera cuts away to it at the first explosion: for a target behind the player.
    public Transform? Subject;
    public CutawayShot Shot = new();

    public SceneObject? preloadExplosion;
    public bool isAnimated;

    public void StartAnimation()
    {
        if (isAnimated) return;

        isAnimated = true;
        myanimation.Live?.Enabled = true;
        mycombine.Live?.UncombineChildrens();
        StartRoutine(Explode());
        StartRoutine(Reveal());
        foreach (var piece in piecesToBreak) piece.Live?.Activar();
    }

    protected override void OnCreated() => preloadExplosion ??= Resources.Load<SceneObject>("Prefabs/splatters/explosionFX");

    IEnumerator Explode()
    {
        yield return Wait.Seconds(FirstBlast);
        if (Subject != null) Cutaway.Show(Subject, Shot);
        foreach (var point in explosions_refs)
        {
            preloadExplosion?.Copy(point.Position, Quaternion.Identity, point).Name = "explosion_train";
            yield return Wait.Seconds(Between);
        }
        OnBroken?.Invoke();
        if (Remark != "") SceneController.instance.Live?.Hud.radio.Interrupt(Speaker, Remark);
    }

    IEnumerator Reveal()
    {
        yield return Wait.Seconds(FirstReveal);
        foreach (var shown in objsToShow)
        {
            shown.Live?.IsOn = true;
            yield return Wait.Seconds(Between);
        }
    }
}
