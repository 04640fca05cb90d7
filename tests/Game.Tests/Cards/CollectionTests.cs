/*
 * Covers what the player does with a card collection: levelling up over time, unlocking, choosing
 * characters and weapons, and the boosts, perks and abilities that feed TeamFactor. Clock.UtcNow
 * is set to a fixed morning and moved by hand, so waits can be tested to the second. TeamFactor is
 * a computed state: after the clock, a level or an ability has changed, the tests call Recalculate
 * before they read it.
 */
namespace Halvex.Tests;

public class CollectionTests : WorldTest
{
    static DataCard FirmGrip => LoadCartas.FindCard(4);

    public CollectionTests() => Clock.UtcNow = new DateTime(2030, 5, 1, 9, 0, 0);

    /// <summary>
    /// The level is set directly and the copies are added before the wait starts; whether they
    /// suffice is decided when the wait is over.
    /// </summary>
    static void StartUpgrade(int fromLevel, int copies)
    {
        LoadCartas.GetCombinedDataCard(FirmGrip).level = fromLevel;
        LoadCartas.AddSpecificCard(FirmGrip, copies);
        LoadCartas.SetInitialUpgrade(FirmGrip, 0, 0);
    }

    [Fact]
    public void A_level_up_runs_on_while_the_game_is_closed_and_is_granted_once()
    {
        StartUpgrade(fromLevel: 2, copies: 10);
        int combatLevel = LoadCartas.ActualLevelCombat;

        Relaunch();
        // Going from level 2 to 3 takes five minutes: one second before the end nothing is
        // granted, and exactly at the end it is.
        Clock.UtcNow = new DateTime(2030, 5, 1, 9, 4, 59);
        LoadCartas.initializeCards();
        Assert.Equal(0, LoadCartas.CompleteFinishedUpgrades());

        Clock.UtcNow = new DateTime(2030, 5, 1, 9, 5, 0);
        Assert.Equal(1, LoadCartas.CompleteFinishedUpgrades());
        // A second call finds nothing left to grant, so calling it repeatedly does not raise the
        // level again.
        Assert.Equal(0, LoadCartas.CompleteFinishedUpgrades());

        // There is no explicit save before this relaunch, so granting the level must have stored
        // it.
        Relaunch();
        Assert.Equal((3, combatLevel + 1), (LoadCartas.LevelCard(FirmGrip), LoadCartas.ActualLevelCombat));
    }

    [Fact]
    public void A_wait_without_enough_copies_is_dropped_and_no_longer_counts_as_running()
    {
        // Level 3 needs 10 copies in total, so 9 fall one short. The hour that passes is far
        // longer than the wait, which leaves the copies as the only obstacle.
        StartUpgrade(fromLevel: 2, copies: 9);
        Clock.UtcNow += TimeSpan.FromHours(1);

        Assert.Equal(0, LoadCartas.CompleteFinishedUpgrades());
        Assert.Equal((2, 0), (LoadCartas.LevelCard(FirmGrip), LoadCartas.CheckCardPendingCompleteUpdate()));
    }

    [Fact]
    public void Only_the_very_first_level_up_is_free_of_waiting()
    {
        StartUpgrade(fromLevel: 0, copies: 2);
        Clock.UtcNow += TimeSpan.FromSeconds(1);
        Assert.Equal(1, LoadCartas.CompleteFinishedUpgrades());

        // Another card, also at its first level-up, now has to wait 60 seconds: the free one is
        // granted once for the collection, not once per card.
        LoadCartas.SetInitialUpgrade(LoadCartas.FindCard(1), 0, 0);
        LoadCartas.UpdateTimeCountdownOro(LoadCartas.FindCard(1), out long left);
        Assert.Equal(60, left);
    }

    [Fact]
    public void A_card_at_its_last_level_is_never_ready()
    {
        // Level 10 is the last, so even 1000 copies must not make the card count as upgradable.
        LoadCartas.GetCombinedDataCard(FirmGrip).level = 10;
        LoadCartas.AddSpecificCard(FirmGrip, 1000);

        Assert.False(LoadCartas.CheckCardsSuficientesToMejorar(FirmGrip, out _));
        Assert.Equal(0, LoadCartas.numcardsAvailableToUpgrade());
    }

    [Fact]
    public void A_character_is_announced_once_and_a_weapon_until_it_has_been_shown()
    {
        DataCard dako = LoadCartas.FindCard(105), dorrin = LoadCartas.FindCard(205);
        // Nine copies are one too few for this character; the tenth unlocks it.
        LoadCartas.AddSpecificCard(dako, 9);
        Assert.False(LoadCartas.isNewCharacterOrWeaponUnlocked(dako));

        LoadCartas.AddSpecificCard(dako);
        LoadCartas.AddSpecificCard(dorrin, 5);

        DataCard[] asked = [dako, dako, dorrin, dorrin];
        // Asking has a side effect for a character: the first question uses up the announcement,
        // so the order of this array matters. The weapon keeps answering true.
        Assert.Equal([true, false, true, true], asked.Select(LoadCartas.isNewCharacterOrWeaponUnlocked));
    }

    [Fact]
    public void Stored_choices_that_name_nothing_fall_back()
    {
        // None of the ids 99, 17 and 27 may come through; each mode still has to end up with a
        // character and a weapon that exist.
        SavedData.SaveInt("id_selectedplayer_sniper", 99);
        Prefs.SetInt("id_selectedweapon_submachine", 17);
        Prefs.SetInt("id_selectedweapon_sniper", 27);
        LoadCartas.SetActualCharacter(LoadCartas.GetActualCharacterDatabyId(5));

        LoadCartas.UpdateActualCharacterDatabyMode();
        LoadCartas.UpdateActualWeaponsDatabyMode();

        modeplayer.mode_player[] modes = Enum.GetValues<modeplayer.mode_player>();
        Assert.Equal([5, 5, 3, 4], modes.Select(mode => LoadCartas.SelectedCharacter(mode).id));
        Assert.Equal([1, 26, 3, 4], modes.Select(mode => LoadCartas.SelectedWeapon(mode).id));
    }

    [Fact]
    public void The_end_of_a_boost_leaves_the_skills_in_force()
    {
        LoadCartas.GetCombinedDataCard(FirmGrip).level = 5;
        LoadCartas.UpdateActualCharacterDatabyMode();
        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Damage);

        TimedBoost.Accept();
        Assert.Equal(10, TeamFactor.TeamFactorDamage);

        // The boost ends by the clock, but the factor is a stored value and follows when it is
        // recalculated.
        Clock.UtcNow += TimedBoost.Duration;
        TeamFactor.Recalculate();
        // Level 5 brings 5 * 0.03 = 0.15, and with the further 0.02 the factor is 1.17, no longer
        // the 10 of the boost.
        Assert.Equal(1 + 5 * 0.03f + 0.02f, TeamFactor.TeamFactorDamage, 0.001f);
    }

    [Fact]
    public void A_used_up_perk_does_not_come_back()
    {
        ActiveCardList.AddPerkCard(LoadCartas.FindCard(301));
        ActiveCardList.SaveInfoToDisk();

        // The perk was saved beforehand and is not saved again here, so using it up has to reach
        // the disk by itself, or loading would bring it back.
        ActiveCardList.RemoveTimeToPerk(0, 1000);
        ActiveCardList.LoadInfoFromDisk();

        Assert.Empty(ActiveCardList.myactivePerkCards);
    }

    [Fact]
    public void An_ability_picked_on_the_start_panel_is_added_to_the_skills_outweighs_a_boost_and_lasts_one_mission()
    {
        LoadCartas.GetCombinedDataCard(FirmGrip).level = 5;
        Abilities.Apply_Abilitiy(Abilities.list_abilities.Single(ability => ability.type == type_ability.DAMAGE));

        TeamFactor.Recalculate();
        // The skill at level 5 gives 1.15 and the ability adds 5 to it; it does not multiply.
        Assert.Equal(6.15f, TeamFactor.TeamFactorDamage, precision: 3);

        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Capacity);
        TimedBoost.Accept();
        // The boost doubles the clip but leaves the damage at 6.15. The value is rounded because a
        // tuple is compared without tolerance.
        Assert.Equal((6.15f, 2), (MathF.Round(TeamFactor.TeamFactorDamage, 3), TeamFactor.TeamFactorextraclipbullets));
        // The boost has to run out as well, so that the last check sees the skill alone.
        Clock.UtcNow += TimedBoost.Duration;

        Abilities.ForgetChosen();
        TeamFactor.Recalculate();
        Assert.Equal(1.15f, TeamFactor.TeamFactorDamage, precision: 3);
    }

    /// <summary>
    /// The ability costs 100: 150 coins leave 50 and double the clip, while 50 coins stay untouched
    /// and the factor remains 1.
    /// </summary>
    [Theory]
    [InlineData(150, 50, 2)]
    [InlineData(50, 50, 1)]
    public void An_ability_is_handed_over_only_for_its_price(int coins, int coinsLeft, float clipFactor)
    {
        Korvane.addcoins(coins);
        var button = Resources.Spawn<buttonAbility>("Ui/Menus/Ability");
        button.UpdateInfo(Abilities.list_abilities[0]);

        button.PressAbility();
        TeamFactor.Recalculate();

        Assert.Equal((coinsLeft, clipFactor), (Korvane.monedas(), TeamFactor.TeamFactorextraclipbullets));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void A_squad_card_is_locked_until_the_one_before_it_has_its_level(int levelBefore, bool isLocked)
    {
        List<DataCard> defence = LoadCartas.myequipo.habilidades_defensa_cards;
        // The third card asks for level 3 of the second, so level 2 locks it and level 3 opens it.
        // The card before it is reported in either case.
        LoadCartas.myequipo.habilidades_defensa_levelpreviouscard_unlock[2] = 3;
        defence[2].character_owned = LoadCartas.GetActualCharacterDatabyId(1);
        LoadCartas.GetCombinedDataCard(defence[1]).level = levelBefore;

        var state = LoadCartas.checkIfSkillCardIsLocked(defence[2]);

        Assert.Equal((isLocked, defence[1]), (state.islocked, state.previouscardskill));
    }

    [Fact]
    public void A_card_knows_the_missions_that_can_give_it_and_files_that_are_missing_are_no_error()
    {
        var missions = LoadCartas.GetListMissions_FromCard(FirmGrip.id);
        Assert.Equal(Enumerable.Range(1, 6).Select(n => $"mission_selva_{n}"), missions.Take(6));
        Assert.All(missions, mission => Assert.True(Campaign.Find(mission).IsPlayable));
        // A card without missions yields null, not an empty list, so callers have to check for it.
        Assert.Null(LoadCartas.GetListMissions_FromCard(412));
    }
}
