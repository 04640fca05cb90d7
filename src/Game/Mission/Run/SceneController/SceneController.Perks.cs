/*
 * Offers the hero's perks as cards, applies the one that is played, and shows a row for each
 * upgrade that changes something. OfferPerks picks the perks and has ShowPerkCards lay them out a
 * second later. ActivatePerkCard takes the charge; an instant perk is then applied and ended
 * within that call, while a timed one stays in force as CheckPerkApplied applies it again and
 * again with the share of its time used up, until EndPerk undoes it. The played card stays in
 * dataperkactive, which CheckPerkApplied and EndPerk read, so neither may run before a card was
 * played.
 */
namespace Halvex.Game;

// Perk cards, and the rows that tell of the team's upgrades.
public partial class SceneController
{
    const int HealingPerk = 1, DamagePerk = 2, FreeKillPerk = 3, SlowMotionPerk = 4, GrenadePerk = 5;
    const int FirstStepWithPerks = 6, UsualCards = 3;
    const float FirstCardOffset = -250, CardSpacing = 125;
    const float PerkDamage = 1.5f, PerkTimeScale = 0.2f, LongestSlowMotion = 15;
    const float FreeKillUntil = 0.2f, FreeKillDelay = 2.5f;
    const float SecondsOfPerkName = 2, SecondsPerUpgradeRow = 2;

    public readonly List<DataPerk> perksList = [];
    public readonly List<PerkCardGameUI> perkcardUIlist = [];
    public PerkCardGameUI dataperkactive;

    /// A card is being applied, and no other can be played.
    public bool isPerkApplied;

    /// A perk with a running time is in use; shots and blasts pass the player by meanwhile.
    public bool isPerkTimeActive;

    readonly List<SceneObject> mejorasOBJlist = [];
    /// <summary>
    /// Life at the moment a card is played, and what was missing from full life then. The healing
    /// is reckoned from these two, not from the current life.
    /// </summary>
    float startlife, addedlife;
    int index_showskill;
    SceneObject? barrelFire;

    // The free kill and the healing's sparkle come once in a scene.
    bool enemiesdied, isPArticlesHealthApplied;

    /// Since the cards were laid out; it outlasts the perk.
    public bool HasPlayedPerk { get; private set; }

    public void ShowPerkCards()
    {
        foreach (var old in perkcardUIlist) old.Object.Destroy();
        perkcardUIlist.Clear();
        // A longer row grows to the left, since the screen ends on its right.
        int extraCards = Math.Max(perksList.Count - UsualCards, 0);
        // With five cards, two are extra: the row moves 250 to the left, and the last card, at
        // -250 + 4 * 125 = 250, lands on 0, just where the last of three stands. The position is
        // set and not added to, so laying the cards out again does not shift the row further.
        Hud.PerkCardTemplate.Transform.Parent!.LocalPosition = Vector3.Left * extraCards * CardSpacing;
        foreach (var (index, perk) in perksList.Index())
        {
            var card = Hud.PerkCardTemplate.CopyBeside(new(FirstCardOffset + index * CardSpacing, 0));
            card.myscenecontroller = this;
            // Adds the distance from this card to the last one: of three cards the first gets 250,
            // the second 125 and the last 0.
            card.targetOffsetPos += Vector3.Right * (perksList.Count - 1 - index) * CardSpacing;
            card.UpdateInfo(perk, MathF.Truncate(perk.Charges), index);
            perkcardUIlist.Add(card);

            bool isReady = perk.Charges > 0 && perk.IsCharged;
            if (!isReady) card.Temporal_deactivate();
            if (index == 0) MissionTempData.Perk1Ready = isReady;
            else if (index == 1) MissionTempData.Perk2Ready = isReady;
            else MissionTempData.Perk3Ready = isReady;
        }
        if (perkcardUIlist.Count > 0) Hud.PerkCardsCanvasGroup!.Object.IsOn = true;
        isPerkApplied = HasPlayedPerk = false;
    }

    public void RefreshPerkCards()
    {
        foreach (var card in perkcardUIlist) card.RefreshInfo();
    }

    /// False when the card is refused, and so costs nothing.
    public bool ActivatePerkCard(PerkCardGameUI cardperktoactivate)
    {
        if (myplayercontrol.Live is not { isDead: false } player || IsEnding) return false;
        Log.Info("Press Activate Perk:  " + cardperktoactivate.Name);
        var perk = cardperktoactivate.mydataperkcardinfo;
        // Both refusals must come before the charge is taken below. isPerkApplied also keeps a
        // second card from overwriting dataperkactive while a timed perk still needs it.
        if (isPerkApplied || WouldBeWasted(perk)) return false;

        (isPerkApplied, HasPlayedPerk, dataperkactive) = (true, true, cardperktoactivate);
        PerkFactor.ResetPerkValues();
        (startlife, addedlife) = (player.actual_life, player.initial_life - player.actual_life);
        isPerkTimeActive = perk.tiempoConsumo > 0;
        // Charges can hold a fraction, so 0.4 would fall to -0.6 without the floor at zero.
        perk.Charges = MathF.Max(perk.Charges - 1, 0);
        // The others stay off while this perk runs; EndPerk turns the charged ones on again.
        foreach (var card in perkcardUIlist)
            if (card != cardperktoactivate) card.Temporal_deactivate();

        // The band is timed on the game's clock, which the slow motion is about to stretch.
        float shown = SecondsOfPerkName * (perk.id == SlowMotionPerk ? PerkTimeScale : 1);
        // For the slow motion, shown is 2 * 0.2 = 0.4 game seconds, which take 2 real seconds at a
        // time scale of 0.2.
        UpdateMensajeUpper(LoadLanguage.Upper(perk.name), shown, Korvane._color(Korvane.enumcolores.negro), hasPriority: true);
        Sound.Play(perk.Sound);
        CountPerkUse(cardperktoactivate);
        if (isPerkTimeActive) return true;

        // An instant healing passes 1 and so restores the full life at once. The others pass 0,
        // which also keeps the free kill below its limit of FreeKillUntil.
        ApplyPerk(perk, consumed: perk.id == HealingPerk ? 1 : 0);
        EndPerk();
        return true;
    }

    public void DamageToEnemyRandom()
    {
        if (FindFairGame() is not { } target) return;

        var kill = Resources.Spawn<InstantKill>("KorvanePrefabs/Instantkill")!;
        (kill.timetoAction, kill.target, kill.myplayer) = (FreeKillDelay, target, myplayercontrol);
        kill.playercam = Scene.Find<CameraPlayerLinks>()!.CamaraPlayerLocal;
    }

    /// Somebody whom the free kill can fell, if there is one.
    public EnemyController? FindFairGame()
    {
        const int Picks = 11;
        var soldiers = map_enemies_OleadaActual;
        // An empty list has to be turned away here, since the random picks below would index into
        // it.
        if (soldiers.Count == 0 || IsEnding) return null;
        var picks = Enumerable.Range(0, Picks).Select(_ => soldiers[Random.Range(0, soldiers.Count)]);
        // The random picks come first so that the victim varies; the whole list follows so that a
        // lone fair target is still found. With one fair soldier among four, eleven picks all miss
        // about 4 times in 100 (0.75 to the 11th). The sequence is lazy and stops at the first
        // match.
        return picks.Concat(soldiers).FirstOrDefault(IsFairGame);
    }

    /// For a later mission, since it works once in each.
    public static void ReturnFreeKill() => LoadCartas.myperks.perkslist.Find(perk => perk.id == FreeKillPerk)!.Charges++;

    /// For the rest of the mission, however many cards are left.
    public bool IsSpent(DataPerk perk) => perk.id == FreeKillPerk && enemiesdied;

    /// <summary>
    /// The free kill needs a living soldier of the current wave who is neither boss nor clone;
    /// machines are not in that list. Other perks pass unconditionally.
    /// </summary>
    public bool WouldBeWasted(DataPerk perk) =>
        IsSpent(perk) || (perk.id == FreeKillPerk && !map_enemies_OleadaActual.Exists(IsFairGame));

    /// <summary>
    /// Goes through the rows once, despite its name: of three rows the first shows at once, the
    /// second after 2 seconds and the third after 4. Then the index returns to 0 and no further
    /// call is scheduled, so the last row stays on.
    /// </summary>
    public void ShowLoopSkillsUI()
    {
        if (mejorasOBJlist.Count == 0) return;
        foreach (var (index, row) in mejorasOBJlist.Index()) row.IsOn = index == index_showskill;
        if (++index_showskill < mejorasOBJlist.Count) Invoke(nameof(ShowLoopSkillsUI), SecondsPerUpgradeRow);
        else index_showskill = 0;
    }

    static bool IsFairGame(EnemyController? soldier) => soldier.Live is { IsAlive: true, isBoss: false, isClone: false };

    static void CountPerkUse(PerkCardGameUI card)
    {
        const int SixthUse = 5;
        int uses = SavedData.LoadInt("perk_uses", 0);
        // uses is the count before this card, so 0 means the first use and 5 the sixth. Those two
        // send an event, with step 3 and step 4.
        if (uses is 0 or SixthUse) Metricas.AddTutorialEvent("perk_tutorial", uses == 0 ? 3 : 4);
        SavedData.SaveInt("perk_uses", uses + 1);
        DailyRewardUtils.AddDailyValue("DAILY_REWARDS_PERKS", 1);
        MissionTempData.idPerksUsed.Add($"{card.mydataperkcardinfo.id}");
        MissionTempData.batteryLevelPerkUsed = card.valorPerk;
    }

    void OfferPerks()
    {
        PerkFactor.ResetPerkValues();
        if (Mission.IsMissionTournament && Korvane.isUserNewMatchMaking) return;
        fillPerkCards();
        // tutID holds the step saved before this mission began, so AdvanceTutorial must have run.
        // Below step 6 the list is filled but no cards appear.
        if (tutID >= FirstStepWithPerks) Invoke(nameof(ShowPerkCards), 1);
    }

    void fillPerkCards()
    {
        perksList.Clear();
        // The cards keep the order of perkslist, not that of the hero's own list. The entries are
        // the shared DataPerk objects, so a charge spent in the mission is gone from perkslist
        // too. An unknown hero leaves the list empty.
        if (LoadCartas.mycharacters.characterslist.Find(hero => hero.id == myplayercontrol.characterPlayerID) is { } character)
            perksList.AddRange(LoadCartas.myperks.perkslist.Where(character.perkability_available.Contains));
        Korvane.CurrentPerks = perksList;
    }

    void CheckPerkApplied()
    {
        if (dataperkactive.isPerkConsumedTime || IsEnding || myplayercontrol.isDead) EndPerk();
        else ApplyPerk(dataperkactive.mydataperkcardinfo, dataperkactive.porcentagePerkConsumedTime);
    }

    /// <summary>
    /// A timed perk comes through here many times, so each effect must bear repeating: life is set
    /// from a fixed start, and flags or ??= guard what may be spawned once.
    /// </summary>
    void ApplyPerk(DataPerk perk, float consumed)
    {
        switch (perk.id)
        {
            case HealingPerk:
                // With 40 of 100 life at the start, addedlife is 60, and a share of 0.5 gives 40 +
                // 30 = 70.
                myplayercontrol.actual_life = startlife + Maths.Clamp01(consumed) * addedlife;
                if (!isPArticlesHealthApplied) Resources.Spawn("KorvanePrefabs/PerkSaludParticles", myplayercontrol.Transform);
                isPArticlesHealthApplied = true;
                break;
            case DamagePerk:
                PerkFactor.PerkFactorDamage = PerkDamage;
                barrelFire ??= Resources.Spawn("KorvanePrefabs/PerkBarrelFire", myplayercontrol.muzzle_spawn);
                break;
            // The flag is set before the kill is launched, so a repeated call cannot launch
            // another, and IsSpent refuses the card from then on.
            case FreeKillPerk when consumed < FreeKillUntil && !enemiesdied:
                enemiesdied = true;
                DamageToEnemyRandom();
                break;
            case SlowMotionPerk:
                mymegafilter?.isMotionBlur = true;
                TIMESCALING.instance!.ActivateSlowMotion(PerkTimeScale, delay: 0, LongestSlowMotion);
                // The inverse of the time scale, 1 / 0.2 = 5, so that the two multiply to 1.
                myplayercontrol.SlowMotionSpeed = 1 / PerkTimeScale;
                break;
            case GrenadePerk:
                myplayercontrol.Action_Grenade();
                dataperkactive.ActivateLaunchGrenade();
                break;
        }
    }

    /// <summary>
    /// Resets the effects of the perks without asking which one ran, apart from the grenade, whose
    /// launch has to be closed on the card that opened it.
    /// </summary>
    void EndPerk()
    {
        if (dataperkactive.mydataperkcardinfo.id == GrenadePerk)
        {
            myplayercontrol.StartGrenade();
            dataperkactive.DeactivateLaunchGrenade();
        }
        isPerkTimeActive = isPerkApplied = false;
        TIMESCALING.instance.Live?.StopSlowMotion();
        myplayercontrol.SlowMotionSpeed = 1;
        mymegafilter?.isMotionBlur = false;
        barrelFire.Live?.Destroy();
        // Must be null again, or the ??= in ApplyPerk would not spawn a fire for the next damage
        // perk.
        barrelFire = null;
        PerkFactor.ResetPerkValues();
        // One that is still cooling down comes back by itself.
        foreach (var card in perkcardUIlist)
            if (!card.isPressed && card.mydataperkcardinfo.IsCharged) card.Temporal_activate();
    }

    void ClearPerks()
    {
        // Comes before the lists are emptied, since EndPerk still uses the played card and walks
        // the others. An instant perk has already ended by itself.
        if (isPerkTimeActive) EndPerk();
        // A call still pending would lay the cards out again after they were cleared.
        CancelInvoke(nameof(ShowPerkCards));
        CancelInvoke(nameof(ShowLoopSkillsUI));
        foreach (var row in mejorasOBJlist.Concat(perkcardUIlist.Select(card => card.Object))) row.Destroy();
        mejorasOBJlist.Clear();
        perkcardUIlist.Clear();
        index_showskill = 0;
    }

    void ShowMejorasUI()
    {
        Hud.PanelSkillsCanvasGroup!.Object.IsOn = true;
        // A factor of 1 changes nothing and gets no row. Reload and piercing are also left out
        // when the weapon's own value is 0.
        foreach (var upgrade in LoadCartas.skillmejoras_Acumulated_global.Where(upgrade => upgrade.Factor != 1))
        {
            const int ReloadSkill = 2, PiercingSkill = 3;
            var weapon = myplayercontrol.CurrentWeapon;
            if (upgrade.skill_id == ReloadSkill && weapon.CalculateReloadTime() == 0) continue;
            if (upgrade.skill_id == PiercingSkill && weapon.CalculatePiercingDistance() == 0) continue;

            var row = Hud.skillUItemplate.CopyBeside(Vector2.Zero);
            // A shorter reload is the better one, so for that skill a rise does not count as
            // positive.
            row.UpdateBarGame(
                upgrade.skill.name, upgrade.Factor, ValueOf(upgrade), positiveisUP: upgrade.skill_id != ReloadSkill);
            mejorasOBJlist.Add(row.Object);
        }
        ShowLoopSkillsUI();
    }

    /// <summary>
    /// Skills 1 to 5 and 10 show the resulting value, while 6 to 9 show the change: a factor of
    /// 1.15 passes 0.15 to Percent. In the formats, the part after the semicolon is for negative
    /// numbers and prints them without their sign.
    /// </summary>
    string ValueOf(LoadCartas.AcumulatedSkillMejora upgrade)
    {
        var weapon = myplayercontrol.CurrentWeapon;
        return upgrade.skill_id switch
        {
            1 => $"{weapon.CalculateClipSize():0;#}",
            2 => weapon.CalculateReloadTime().ToString("0.0s;#.#s", LoadLanguage.Culture),
            3 => weapon.CalculatePiercingDistance().ToString("0.0m;#.#m", LoadLanguage.Culture),
            4 => $"{weapon.CalculateDamage():0;#}",
            5 => CardTexts.Percent(weapon.CalculateCriticalRate()),
            6 or 7 or 8 or 9 => CardTexts.Percent(upgrade.Factor - 1),
            10 => $"{myplayercontrol.initial_life:0;#}",
            _ => upgrade.Factor.ToString("0.##;#.##", LoadLanguage.Culture),
        };
    }
}
