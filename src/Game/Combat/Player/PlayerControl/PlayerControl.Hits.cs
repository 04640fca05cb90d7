namespace Halvex.Game;

// What becomes of a shot: its hits one after another, or the final-shot camera.
public partial class PlayerControl
{
    /// The mission's last shot is in the air.
    public bool lanzarbalafinal;

    readonly HashSet<EnemyController> temp_enemiesdied = [];
    int temp_muertesporcargador;

    public void ApplyHits(WeaponShootResult? result, float delayStart)
    {
        if (result is { Hits.Count: > 0 }) StartRoutine(applyHits(result, delayStart));
    }

    IEnumerator applyHits(WeaponShootResult result, float delayStart)
    {
        yield return CombatClock.Wait(delayStart);
        foreach (var record in result.Hits)
        {
            yield return CombatClock.Wait(record.delayToApply);
            bool isHurt = record.Foe.Live is Enemy { IsAlive: true } foe && foe.IsHurtAt(record.hit.Collider.Object);
            record.ApplyAsBullet(AimView.Forward);
            ImpactMarks.Leave(record, ObjetoPadre);
            if (isHurt) ConfirmHit(record);
        }
        CheckResultShoot(result.Enemies);
    }

    /// A hit is heard at the player's ear, however far away it lands; a head shot rings. A soldier's death brings its own sounds.
    void ConfirmHit(HitData record)
    {
        if (record.Foe is Enemy { IsAlive: true }) Sound.Play(Resources.Load<Clip>("Sounds/ui/hit"));
        else if (record.Foe is not EnemyController) Sound.Play(Resources.Load<Clip>("Sounds/ui/kill"));
        if (!record.IsHeadshot) return;

        if (record.Foe is not EnemyController { isDead: true }) Sound.Play(Resources.Load<Clip>("Sounds/impact/headshot"));
        int missing = CurrentWeapon.CalculateClipSize() - CurrentWeapon.CurrentClip;
        CurrentWeapon.CurrentClip += Math.Clamp(missing, 0, PerkFactor.PerkFactorBulletsHeadshot);
        ShowClip();
    }

    void CheckResultShoot(List<EnemyController> enemies)
    {
        int kills = enemies.Count(enemy => enemy.isDead && temp_enemiesdied.Add(enemy));
        if (isFrontAssault) MissionTempData.num_muertos_duranteFrontAssault += kills;
        KillCount.Note(kills);
        if (kills > 1) myscenecontroller.Live?.UpdateKillStreak(false, kills > 2, kills == 2);
    }

    /// A new clip counts from here.
    public void UpdateDeathsByClips()
    {
        NoteDeathsByClip();
        temp_muertesporcargador = MissionTempData.enemiesDied;
    }

    /// Keeps the mission's record of kills with one clip; with each kill, so that the objective counts along.
    public void NoteDeathsByClip() => MissionTempData.num_muertos_por_cargador =
        Math.Max(MissionTempData.num_muertos_por_cargador, MissionTempData.enemiesDied - temp_muertesporcargador);

    /// False when this shot is an ordinary one.
    bool PlayFinalCutscene(WeaponShootResult result)
    {
        bool isWorthIt = hasfrancotirador || (Mission is { hasDisparoFinalAssault: true } && result.Enemies.Count > 0);
        if (!isWorthIt || !result.PredictsKill || myscenecontroller.Live is not { isfinalmision: false }) return false;
        if (!myscenecontroller.IsMainObjetiveAccomplishedAfterShooting(result)) return false;

        string path = hasfrancotirador ? "KorvanePrefabs/DisparoFinal" : "KorvanePrefabs/DisparoFinalSCARL";
        if (Resources.Load<DisparoFinal>(path) is not { } template) return false;

        lanzarbalafinal = true;
        end_disparar();
        CancelInvoke(nameof(end_levantarse));
        DesactivarScope();
        hide_muzzleFlash();
        hide_CanvasUIPlayer();
        Hud?.HideMovementHud();
        Hud?.franja_downCanvasGroup.Alpha = 1;
        template.Copy(getMuzzlePosition(), Quaternion.Identity).Play(this, result.Hits);
        return true;
    }

    /// The final shot did not end the mission after all.
    public void ResumeAfterFinalShot()
    {
        lanzarbalafinal = false;
        show_CanvasUIPlayer();
        Hud?.ShowMovementHUD();
        if (!LevantadoForzado || hasfrancotirador) end_levantarse();
    }
}
