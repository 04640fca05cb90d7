namespace Halvex.Game;

// The later lessons: perk cards, a grenade shot out of the air, and a change of cover. Each holds the fight until it is done.
public partial class TutorialController
{
    const float ThrowerChance = 0.9f;
    const float LongestGrenadeHunt = 8;
    const float SecondsBeforeMove = 12;

    public List<SceneObject> tut5_objs = [], tut5_ok = [];
    public Label tut5_title;
    public SceneObject tut5_step1, tut5_step2, btn_start;
    public List<Picture> perks_images = [];
    public List<LessonCard> perkcards = [];

    public SceneObject tut6_obj, tut6B_obj, tut7_obj;
    public KeyCap tut7_key;

    bool ismovingPerks;

    /// The key that the screen asks for while a lesson holds the fight.
    public Key? AwaitedKey { get; private set; }

    /// One that is still in a hand, or was dropped by the fallen, is not there to be shot out of the air.
    bool IsGrenadeComing =>
        mission.grenadesActivas.Exists(grenade => grenade.Live is { isLaunching: true, ScaresSoldiers: false });

    /// Holding the fight for it needs a player who can play a card.
    bool CanShowGrenade => player is { IsAtHisCover: true, IsFreeToAct: true, IsInCutaway: false } && IsGrenadeComing;

    public void PressTut5() => ismovingPerks = true;

    static void ChargeSlowMotion()
    {
        foreach (var perk in LoadCartas.myperks.perkslist.Where(perk => perk.isPerkSlowMotion))
            perk.Charges = MathF.Max(perk.Charges, MathF.Max(perk.MinporcentajeToApply, 1));
    }

    static bool IsThrower(EnemyController soldier) =>
        soldier.Live is { isDead: false, cover_Actual.Live.ProbabilityLaunchGrenades: >= ThrowerChance };

    IEnumerator CheckUsePerk()
    {
        yield return Wait.Seconds(0.15f);
        ChargeSlowMotion();
        mission.ShowPerkCards();
        if (mission.perkcardUIlist.Count < perkcards.Count)
        {
            CloseTutorial();
            yield break;
        }

        Show(tut5_objs, tut5_objs);
        Hold(true);
        tut5_title.Text = LoadLanguage.Format("These PERKs are available for", LoadLanguage.gettext(mission.Hero.name));
        foreach (var (card, button) in perkcards.Zip(mission.perkcardUIlist))
            card.Show(button, perks_images[button.mydataperkcardinfo.id - 1]);
        tut5_step1.IsOn = true;
        Metricas.AddTutorialEvent("perk_tutorial", 1);
        yield return Wait.Seconds(2);
        tut5_step2.IsOn = true;
        yield return Wait.Seconds(2.1f);
        btn_start.IsOn = true;

        yield return Wait.Until(() => ismovingPerks);
        for (float counter = 0; counter < 1; counter += 2 * Time.Delta)
        {
            foreach (var card in perkcards) card.Fly(counter);
            yield return null;
        }
        Metricas.AddTutorialEvent("perk_tutorial", 2);
        Show(tut5_objs, tut5_objs, isShown: false);
        Show(tut5_ok, tut5_ok);
        Hold(false);
        GoOnWith(6);
    }

    IEnumerator checkShootGrenade()
    {
        SavedData.SaveInt(StepKey, 7);
        if (!mission.HasPlayedPerk) ChargeSlowMotion();
        AllowAiming(false);
        var throwers = mission.map_enemies_OleadaActual.FindAll(IsThrower);
        foreach (var thrower in throwers)
        {
            (thrower.probabilidad_damageToPlayer, thrower.frecuencyShootMin, thrower.frecuencyShootMax) = (1, 0.25f, 0.5f);
            (thrower.cover_Actual!.FrecuencyLaunchGrenades, thrower.cover_Actual.ProbabilityLaunchGrenades) = (0.5f, 1);
        }
        var myenemygrenade = throwers.LastOrDefault();
        var mycovergrenade = myenemygrenade?.cover_Actual;

        yield return Wait.Until(() => CanShowGrenade || !mission.map_enemies_OleadaActual.Exists(IsThrower));
        // A quick player who beats the thrower first is shown the next grenade.
        if (!CanShowGrenade) AllowAiming(true);
        yield return Wait.Until(() => CanShowGrenade);
        yield return HuntGrenade(mycovergrenade);

        mycovergrenade.Live?.ProbabilityLaunchGrenades = 0;
        if (myenemygrenade.Live is { } calmed)
            (calmed.probabilidad_damageToPlayer, calmed.frecuencyShootMin, calmed.frecuencyShootMax) = (0.4f, 0.75f, 1.75f);
        CloseTutorial();
    }

    IEnumerator HuntGrenade(CoberturaEnemy? thrownFrom)
    {
        // Whoever has played a card before is asked for none.
        var slowMotion = mission.HasPlayedPerk ? null : mission.perkcardUIlist.Find(card =>
            card is { isDisabled: false, mydataperkcardinfo: { isPerkSlowMotion: true, IsCharged: true } });
        tut6_obj.IsOn = slowMotion != null;
        yield return Wait.Seconds(0.35f);
        AllowAiming(true);
        if (slowMotion != null && CanShowGrenade)
            yield return HoldUntil(PerkCardGameUI.KeyOf(slowMotion.mydataperkcardinfo), () => mission.HasPlayedPerk);

        (tut6_obj.IsOn, tut6B_obj.IsOn) = (false, true);
        thrownFrom.Live?.ProbabilityLaunchGrenades = 0;
        float end = player.UnpausedTime + LongestGrenadeHunt;
        yield return Wait.Until(() => !IsGrenadeComing || player.UnpausedTime >= end);
    }

    // It waits for the button and not for the offer, since the button is hidden under a scope.
    IEnumerator checkChangeCover()
    {
        Metricas.AddTutorialEvent("changeCover_tutorial", 1);
        Control? Offered() => !player.IsFreeToAct || player.IsInCutaway ? null
            : controls.btn_moveLeft.Object.IsOn ? Control.Left
            : controls.btn_moveRight.Object.IsOn ? Control.Right : null;

        StartRoutine(OfferMove());
        do
        {
            yield return Wait.Until(() => Offered() != null);
            yield return Wait.Seconds(0.35f);
        }
        while (Offered() == null || mission.isPaused);

        (tut7_obj.IsOn, tut7_key.Key) = (true, Controls.KeyOf(Offered()!.Value));
        player.aimIK.Weight = 0;
        yield return HoldUntil(tut7_key.Key, () => MissionTempData.ChangedCover);
        tut7_obj.IsOn = false;
        Metricas.AddTutorialEvent("changeCover_tutorial", 2);
        SavedData.SaveInt(StepKey, AllDone);
    }

    // A good shot neither loses his cover nor lets a grenade land, and would never be asked to move.
    IEnumerator OfferMove()
    {
        yield return MissionPause.Countdown(SecondsBeforeMove);
        yield return Wait.Until(() => player.IsAtHisCover
            && (player.myspawnplayer.nextSpawnPlayerLeft != null || player.myspawnplayer.nextSpawnPlayerRight != null));
        if (SavedData.LoadInt(StepKey, 0) == AllDone) yield break;
        player.CanMovingToLeftSpawn = player.myspawnplayer.nextSpawnPlayerLeft != null;
        player.CanMovingToRightSpawn = player.myspawnplayer.nextSpawnPlayerRight != null;
    }

    IEnumerator HoldUntil(Key asked, Func<bool> isDone)
    {
        if (isDone()) yield break;
        AwaitedKey = asked;
        Hold(true);
        yield return Wait.Until(isDone);
        AwaitedKey = null;
        Hold(false);
    }

    void AllowAiming(bool isAllowed)
    {
        if (ByPressure) touch?.Enabled = isAllowed;
        else controls.EnableAimBtn(isAllowed);
    }
}
