namespace Halvex.Game;

/// The mountains' boss and each of his doubles. They act alike, so that only the shadow tells: none of them kneels, and all
/// laugh together, each at his own pitch. At every change the real one also calls his next ushers and changes the light.
public class Mimo : Component
{
    const float LaughSeconds = 1.6f;

    static readonly Interval Pitch = new(0.75f, 1.4f);

    public Clip? Laughter;

    /// What the entrance looks at, since a camera on him would give him away.
    public string StageView = "";

    EnemyController soldier;
    BossEvent? fight;

    /// His entrance, whose camera is under way by now; his fall is shown on himself.
    public void RaiseTheCurtain()
    {
        fight!.Subject = soldier.Head;
        LaughTogether();
    }

    public void BeginNextAct()
    {
        SceneController.instance.ForceNextTurn();
        Scene.Find<StageLights>()?.BeginNextAct();
        LaughTogether();
    }

    protected override void OnCreated()
    {
        (soldier, fight) = (Get<EnemyController>()!, Get<BossEvent>());
        if (StageView != "") fight?.Subject = Scene.FindObject(StageView)?.Transform!;
    }

    protected override void OnAfterFrame()
    {
        if (soldier.IsAlive) soldier.anim.SetBool("IsCover", false);
    }

    static void LaughTogether()
    {
        foreach (var actor in Scene.FindAll<Mimo>()) actor.StartRoutine(actor.Laugh());
    }

    IEnumerator Laugh()
    {
        yield return Wait.Seconds(Random.Fx.Range(0, LaughSeconds / 3));
        var voice = Get<SoundSource>()!;
        voice.Pitch = Random.Fx.Range(Pitch.Min, Pitch.Max);
        voice.PlayOnce(Laughter);
        soldier.anim.SetBool("Roaring", true);
        yield return Wait.Seconds(LaughSeconds);
        soldier.anim.SetBool("Roaring", false);
    }
}
