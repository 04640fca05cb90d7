/*
 * Checks how the game starts: the command line options, and the editions and milestones that
 * prepare a player's state. Some tests start a whole run through GameRun and look at its exit code
 * or report. Others use Launch, which relaunches, sets the pending edition and milestone and then
 * enters the hub, where they take effect. Progress is carried from one launch to the next through
 * the saved game.
 */
using Halvex.Desktop;

namespace Halvex.Tests;

public class LaunchTests : WorldTest
{
    static void Launch(string? edition = null, string? won = null)
    {
        // The pending values must be set after the relaunch and before Startup.Enter.
        Relaunch();
        (Startup.PendingEdition, Startup.PendingMilestone) = (Edition.Find(edition), Milestone.After(won));
        Startup.Enter(MenuRoutes.Hub, null);
        Frames(2);
    }

    /// <summary>
    /// An unknown name, a malformed value, an empty value and a negative count are all refused,
    /// with a message that begins with the option. A catalogue's name is no mission either.
    /// </summary>
    [Theory]
    [InlineData("--mission", "mission_selva_77")]
    [InlineData("--mission", "MissionsDataCatalogue")]
    [InlineData("--scene", "moon")]
    [InlineData("--exhibit", "moon")]
    [InlineData("--won", "mission_selva_77")]
    [InlineData("--edition", "gold")]
    [InlineData("--clock", "noonish")]
    [InlineData("--data", "")]
    [InlineData("--frames", "-1")]
    [InlineData("--fly", "")]
    public void A_bad_option_is_refused_by_its_name(string option, string value) =>
        Assert.StartsWith(option, Assert.Throws<FormatException>(() => Options.Parse([option, value])).Message);

    [Fact]
    public void A_bad_option_ends_the_program_with_code_2() => Assert.Equal(2, GameRun.Start("--mission", "moon").ExitCode);

    [Fact]
    public void A_usual_start_takes_edition_milestone_clock_and_graphics_level()
    {
        // Saved before the run starts, so that the run finds it.
        Prefs.SetInt("hx_privacy", 1);
        Prefs.Save();
        var run = GameRun.Start(
            "--edition", "plus", "--won", "mission_selva_3", "--clock", "2031-01-05 12:00", "--quality", "0", "--frames", "90");

        // The milestone names the last mission won, so the run goes on with the one after it.
        Assert.Equal("mission_selva_4", run.AssertClean()["mission"]);
        Assert.True(Korvane.isUserWithbuild156_Subscriptions);
        Assert.Equal(GameOptions.LowGraphics, GameOptions.Graphics);
        Assert.Equal(2031, SavedData.GetCurrentSaveDate()?.Year);
    }

    [Fact]
    public void A_mission_outside_the_usual_folder_starts_with_the_hero_and_weapon_of_its_side_line()
    {
        const string Folder = "missions/Secondaries/Chapter77/";
        Resources.AddText(Folder + "stray", Resources.FileAt("missions/mission_selva_3").Text);
        Resources.AddText(Folder + "line", """
            <SecondaryMissions><missions>
              <mission MissionFile="stray" Character="Data/character_list/Sana" Weapon="Data/weapons_list/Nevra"/>
            </missions></SecondaryMissions>
            """);
        // The mission is given by its bare name, without the folder. Hero and weapon come from the
        // entry in the side line's file, not from the copied mission.
        Startup.Enter(null, Options.Parse(["--mission", "stray"]).Mission);
        Seconds(1);

        Assert.Equal(("stray", "Sana"), (Startup.Mission, SceneController.instance.Hero.Name));
        Assert.Equal(120, SceneController.instance.myplayercontrol.CurrentWeapon.WeaponParams.damage);
    }

    [Fact]
    public void An_edition_takes_away_the_gates_of_the_one_before_and_none_of_the_gains()
    {
        Launch("trials");
        Assert.True(Korvane.isUserWithABTest_BigBalance03 && Korvane.isUserWithABTest_FeaturedHero);
        Assert.Equal(2, Prefs.GetInt("allow_freebullets"));
        Korvane.addscraps(500);
        // Without saving, the scraps would not outlast the relaunch.
        Korvane.savegame(saveToCloud: false);

        Launch("veteran");
        Assert.False(Korvane.abtest_newrateus || Korvane.isUserWithABTest_GroupB || Korvane.isUserWithNewRank);
        Assert.False(SavedData.HasData("countrycode"));
        Assert.Equal(1, Prefs.GetInt("allow_freebullets"));
        // The scraps earned under the first edition are still there, while the gates checked above
        // are gone.
        Assert.Equal((500, 2, 3), (Korvane.scrap(), SavedData.LoadInt("frc"), ActiveCardList.myactivePerkCards.Count));
        Korvane.quitascraps(450);
        Korvane.savegame(saveToCloud: false);

        Launch("veteran");
        // 500 - 450 = 50: entering the same edition again does not give back what was spent.
        Assert.Equal(50, Korvane.scrap());
        Launch("season");
        // A launch without an edition keeps what the season edition set up.
        Launch();
        Assert.True(Korvane.isUserBattlePassAllowed && MLoadMission.IsCleared("mission_8"));
    }

    [Fact]
    public void Every_edition_opens_the_hub_late_in_the_campaign()
    {
        foreach (string edition in Edition.Names)
        {
            Launch(edition, won: "mission_nieve_1");
            Seconds(2);
            Assert.Equal(edition, SavedData.LoadString("edition"));
            // The loop applies the same milestone for each edition to saved data that outlasts a
            // launch, and the win must still be counted once.
            Assert.Equal(1, MissionResults.Wins("mission_8", isHard: false));
        }
    }

    [Fact]
    public void A_milestone_wins_the_campaign_so_far_and_equips_the_player()
    {
        Launch(won: "mission_7");
        // The second launch has no milestone of its own, so all that follows has to come from the
        // saved game.
        Relaunch();
        Startup.Enter(null, "mission_selva_4");
        Seconds(1);
        var milestone = Milestone.After("mission_7");
        var weapon = LoadCartas.myselectWeapon_submachine;

        Assert.Equal((true, false), (MLoadMission.IsCleared("mission_7"), MLoadMission.IsCleared("mission_8")));
        // The campaign's next mission is stored as an index into the mission list, so the name is
        // looked up first.
        Assert.Equal(
            (MissionsData.Load().IndexOf("mission_8"), milestone.Bullets), (Korvane.zs_nextmissionID, Korvane.bulletsGamblit));
        Assert.Equal((milestone.Weapon, true), (weapon.id, Unlockable.Of(weapon).IsOwned));
        // Compared on the weapon in the hero's hands, so levels and equipment have both been
        // applied.
        Assert.Equal(milestone.Damage, SceneController.instance.myplayercontrol.CurrentWeapon.WeaponParams.damage);
        Assert.True(new WeaponLevels(weapon).Level > 0);
        Assert.True(LoadCartas.ActualLevelCombat > 500 + milestone.SkillLevels);
    }
}
