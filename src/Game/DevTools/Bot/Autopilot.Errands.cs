namespace Halvex.Game;

// How it uses its cards, and what it collects and buys between two fights. It presses what a player would, and never pays in
// the store.
public partial class Autopilot
{
    const int RareCrate = (int)MarketController._tipoPremio.Rare;

    /// So many bullets stay for the next fight. Later ones take more.
    static int Reserve => 40 + 20 * Campaign.CurrentChapter().id;

    /// No shot reaches the player while a card runs, whichever it is. The healing one comes first in the row. A grenade would
    /// have to be aimed.
    void PlayCard()
    {
        var card = mission.perkcardUIlist.Find(card => card is { isPressed: false, isDisabled: false, valorPerk: >= 1 }
            && !card.mydataperkcardinfo.isPerkGrenade && !mission.WouldBeWasted(card.mydataperkcardinfo));
        if (card != null) TapNowAndThen(PerkCardGameUI.KeyOf(card.mydataperkcardinfo));
    }

    /// False when there is nothing to be had on this screen.
    bool RunErrand()
    {
        if (Scene.Find<SceneEquipmentController>() is { } equipment)
        {
            TapNowAndThen(KeyFor(equipment));
            return true;
        }
        if (Errands().FirstOrDefault(button => button is { IsReachable: true }) is { } wanted)
        {
            nextTap = Time.Real + TapInterval;
            Ui.Click(wanted);
            return true;
        }
        return false;
    }

    /// The first that can be pressed comes next: what lies on this screen, then the doors that lead to more.
    static IEnumerable<Widget?> Errands()
    {
        // A won mission pays more for a video.
        if (Korvane.bulletsGamblit < Reserve) yield return Scene.Find<CanvasUIFinal>()?.btn_bulletbyvideo;
        yield return Scene.Find<CrateStackUI>()?.ClaimBt.Get<Button>();
        foreach (var task in Scene.FindAll<DailyRewardItemUI>()) yield return task.ClaimBt;
        foreach (var crate in Scene.FindAll<EpisodioUI>().SelectMany(chapter => chapter.RewardBt)) yield return crate;
        var league = Scene.Find<ExampleRankingOffline>();
        yield return league?.buttonGetReward;
        yield return league?.buttonNotReward.Get<Button>();

        bool canBuyCrate = Korvane.gold() >= Korvane.coste_5_cofre_rare_gold;
        if (canBuyCrate) yield return Scene.Find<MarketController>()?.offers[RareCrate].Transform.Find("Buy")!.Get<Button>();

        var skill = SkillToRaise();
        if (skill != null && Scene.FindAll<SkillUI>().Find(tile => tile.mycartadata == skill) is { } tile)
            yield return (tile.IsOpen ? tile.obj_btn_upgrade_money : tile.Object).Get<Button>();

        if (CanvasUIUpper.instance is not { } bar) yield break;
        if (bar.AchievementsNotification.IsOn) yield return bar.btn_logros.Get<Button>();
        bool wantsMarket = bar.notif_chest.IsOn || (canBuyCrate && bar.btn_perkcards.IsOpen);
        if (wantsMarket) yield return bar.btn_perkcards.Get<Button>();
        if (skill != null && bar.btn_equipo.IsOpen) yield return bar.btn_equipo.Get<Button>();
        if (CanvasUIInicio.instance is not { beforeFight.IsOn: true } panel) yield break;
        if (panel.notificationRanking.IsOn) yield return panel.buttonLeague.Get<Button>();
        if (panel.abilities.Object.IsOn)
        {
            foreach (var ability in panel.abilities.lista_btn_mejoras.Where(ability => ability.IsAffordable))
                yield return ability.mycanvas.Get<Button>();
        }
        if (Wish() is not { } wish) yield break;
        var shortcut = wish.Character != null ? panel.buttonHeroes : panel.buttonWeapons;
        if (!shortcut.icon_lock.IsOn) yield return shortcut.Get<Button>();
    }

    /// The lowest level is the cheapest.
    static DataCard? SkillToRaise() => Milestone.SkillsByTaste
        .Where(card => !LoadCartas.IsUpgradeWaiting(card)
            && LoadCartas.CheckCardsSuficientesToMejorar(card, out int price) && price <= Korvane.monedas())
        .MinBy(card => LoadCartas.GetCombinedDataCard(card).level);

    /// On to the next of the strip, the offer for the one that is shown, or out.
    static Key KeyFor(SceneEquipmentController equipment) => Wish() switch
    {
        { } wish when equipment.Shown == wish => Key.Space,
        { } wish when (equipment.Shown.Character == null) == (wish.Character == null) => Key.Right,
        _ => Key.Enter,
    };

    /// The newest hero that it owns; else the weapon that it would choose, improve or buy, whichever is cheapest.
    static Unlockable? Wish()
    {
        var mode = MissionBriefing.ModeOf(MLoadMission.missionconfigData);
        if (mode > modeplayer.mode_player.sniper) return null;

        var hero = LoadCartas.mycharacters.characterslist.Select(Unlockable.Of).Last(hero => hero.Mode == mode && hero.IsOwned);
        if (!hero.IsEquipped) return hero;

        var weapons = LoadCartas.myweapons.weaponslist.Where(weapon => weapon.isAvailable).Select(Unlockable.Of)
            .Where(weapon => weapon.Mode == mode)
            .OrderBy(weapon => weapon.BulletPrice).ThenBy(DamageWhenNew).ToList();
        var best = weapons.Last(weapon => weapon.IsOwned);
        if (!best.IsEquipped) return best;

        var levels = new WeaponLevels(best.Weapon!);
        var better = weapons.Find(weapon => weapon.BulletPrice > best.BulletPrice && DamageWhenNew(weapon) > DamageWhenNew(best));
        bool isImproved = levels.HasNext && !(better?.BulletPrice < levels.NextPrice);
        int price = isImproved ? levels.NextPrice : better?.BulletPrice ?? int.MaxValue;
        return price > Korvane.bulletsGamblit - Reserve ? null : isImproved ? best : better;
    }

    static float DamageWhenNew(Unlockable item) => item.Weapon!.WeaponParameters.WeaponParams.damageInit;
}
