namespace Halvex.Game;

/// Paces a minigun boss over the waves of his mission: he cannot lose his health faster than they advance, falls back by one
/// cover for each, and once in each turns a long burst on the scenery.
public class BossEnemyMinigun : Component
{
    const float LongBurst = 3, MarkDelay = 3;
    const float HealStep = 5;
    const int LastShieldedStep = 6;

    public EnemyController myenemy;

    /// For each step, the seconds before its long burst. A step without an entry has none.
    public float[] timesToShootLongOnchangeCover = [];

    /// Shown while he heals, waits for the next wave, or has yet to turn on the scenery; nothing hurts him then.
    public SceneObject? shield;

    /// The wave that he is ready for, and the place of his cover in the row.
    public int idUltimaOleada, idcover;

    /// A long burst is running.
    public bool isShooting;

    List<CoberturaEnemy> covers = [];
    List<MinigunObjetive> newobjetivoShoot = [];
    Transform lastobjetivePlayer;
    float lastProbabilidadAcierto;
    float countertime, countertimeShooting, countertimetargetMark;
    bool shootlongonetime, hasTargetMarkCreated;

    /// There is something left for this step's long burst.
    bool hasTarget;

    static SceneController? Mission => SceneController.instance.Live;

    MinigunObjetive? NextTarget =>
        newobjetivoShoot.FindLast(target => !target.isAnimated && target.indexOleada <= idUltimaOleada);

    public void ShootLong()
    {
        if (NextTarget is not { } target) return;

        (isShooting, countertimeShooting) = (true, 0);
        (lastobjetivePlayer, lastProbabilidadAcierto) = (myenemy.objetivoPlayer, myenemy.probabilidad_damageToPlayer);
        (myenemy.objetivoPlayer, myenemy.probabilidad_damageToPlayer) = (target.Transform, 0);
        myenemy.anim.SetBool("MGShootLong", true);

        // His own burst must not end before this one.
        myenemy.CancelInvoke(nameof(myenemy.Stop_Shooting));
        target.StartAnimation();
    }

    public void EndShootLong()
    {
        (isShooting, countertime) = (false, 0);
        (myenemy.objetivoPlayer, myenemy.probabilidad_damageToPlayer) = (lastobjetivePlayer, lastProbabilidadAcierto);
        myenemy.anim.SetBool("MGShootLong", false);
        myenemy.Stop_Shooting();
    }

    public void ChangeCover()
    {
        if (idcover >= covers.Count - 1) return;

        var next = covers[++idcover];
        myenemy.LeaveCover();
        myenemy.InitialPath = [myenemy.Transform, .. WayTo(next), next.Transform];
        myenemy.covers = myenemy.coversPreferentes = [next];
        myenemy.ResetToinitialParameters();
        myenemy.RecalculateInitialPath();
        RemoveMark();
    }

    protected override void OnStarted()
    {
        covers = myenemy.coversPreferentes;
        myenemy.coversPreferentes = [.. covers.Take(1)];
        newobjetivoShoot = Scene.FindAll<MinigunObjetive>();
    }

    protected override void OnFrame()
    {
        if (myenemy.isDead) RemoveMark();
        if (!myenemy.IsAlive || Mission is not { isplayingmision: true, isPaused: false } mission) return;

        if (isShooting && (countertimeShooting += Time.Delta) >= LongBurst) EndShootLong();

        int wave = mission.id_oleada_actual;
        bool isHealing = myenemy.damage / myenemy.damage_objetive >= (wave + 2f) / mission.total_oleadas;
        if (isHealing) myenemy.damage -= PerFrame.Step(HealStep);

        bool isWaveSpent = mission.EnemiesDiedCounter_enOleadaActual + 1 >= mission.total_enemigos_enOleadaActual;
        if (idUltimaOleada < wave || (idUltimaOleada == wave && (isHealing || isWaveSpent))) Step();

        bool isAboutToSaw = hasTarget && !shootlongonetime && idUltimaOleada == wave;
        bool isShielded = shield != null && idUltimaOleada <= LastShieldedStep && (isHealing || idcover > wave || isAboutToSaw);
        shield?.IsOn = isShielded;
        Get<BossEvent>()?.IsShielded = isShielded;
        if (idUltimaOleada != wave) return;

        if (!hasTargetMarkCreated && (countertimetargetMark += Time.Delta) >= MarkDelay) ShowMark();
        countertime += Time.Delta;
        if (IsLongBurstDue(mission.myplayercontrol))
        {
            shootlongonetime = true;
            ShootLong();
        }
    }

    /// It waits for the player, who may still be on what it would cut loose.
    bool IsLongBurstDue(PlayerControl player) => !isShooting && !shootlongonetime
        && idUltimaOleada < timesToShootLongOnchangeCover.Length && countertime > timesToShootLongOnchangeCover[idUltimaOleada]
        && myenemy.isShooting && myenemy.anim.GetFloat("IsAimIK") >= 1 && player is { IsAtHisCover: true, IsInCutaway: false };

    /// His covers lie further apart than a soldier can search, so the level names the way: CoverWay1, CoverWay2, ...
    static IEnumerable<Transform> WayTo(CoberturaEnemy cover)
    {
        for (int i = 1; Mission?.FindPathPoint($"{cover.Name}Way{i}") is { } point; i++) yield return point;
    }

    void Step()
    {
        if (isShooting) EndShootLong();
        (countertime, shootlongonetime) = (0, false);
        idUltimaOleada++;
        hasTarget = idUltimaOleada < timesToShootLongOnchangeCover.Length && NextTarget != null;
        ChangeCover();
    }

    void ShowMark()
    {
        hasTargetMarkCreated = true;
        TargettingScreen.instance.Live?.CreateTargetting(myenemy.Head.Object);
    }

    void RemoveMark()
    {
        if (hasTargetMarkCreated) TargettingScreen.instance.Live?.DestroyTargetting(myenemy.Head.Object);
        (hasTargetMarkCreated, countertimetargetMark) = (false, 0);
    }
}
