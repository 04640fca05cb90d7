/*
 * Plays through the equipment screen: unlocking, choosing and upgrading weapons and heroes, and
 * what the screen tells about the mission it was opened for. It is reached in two ways, as the
 * scene "Characters" or on top of a waiting mission through OpenOverReplay, and leaving it differs
 * accordingly. The static properties look up the current screen, mission and rifle on each read,
 * so they follow scene changes. Balances, language and the requested section are set before the
 * scene is entered. Waits in seconds let transitions finish before the next press.
 */
using static Halvex.Game.WeaponLevels;

namespace Halvex.Tests;

public class EquipmentTests : CardTest
{
    static SceneEquipmentController Screen => Scene.Find<SceneEquipmentController>();
    static SceneController Mission => SceneController.instance;
    static string Rifle => LoadCartas.SelectedWeapon(modeplayer.mode_player.submachinegun).Name;

    static DataWeapon Weapon(string name) => Resources.Load<DataWeapon>("Data/weapons_list/" + name);

    /// <summary>
    /// Adds the difference to the present balance, which may be negative, so the result is exact
    /// whatever the player had.
    /// </summary>
    static void SetBullets(int bullets) => Korvane.AddBulletsGamblit(bullets - Korvane.bulletsGamblit);

    static void Show(string weapon)
    {
        Screen.Show(Unlockable.Of(Weapon(weapon)));
        Seconds(0.6f);
    }

    static void WaitForPanel()
    {
        // Asks once a second for up to 20 seconds. The pattern also fails on null, so a mission
        // that is still loading counts as not ready. Running out of time raises nothing here; the
        // checks that follow would notice.
        for (int second = 0; second < 20 && Mission.Live is not { isShowCanvas: true }; second++) Seconds(1);
        Seconds(0.6f);
    }

    /// A mission that is played again, and so is not the one that the campaign would start.
    static void OpenOverReplay()
    {
        // The campaign stands at mission_selva_3 while mission_selva_1 is loaded, so a restart
        // that picked the campaign's next mission would show up by its name.
        Reach("mission_selva_3");
        // Enough for the one upgrade that a test buys from here.
        SetBullets(100);
        Prefs.SetInt("showoffer", 99);
        Korvane.mission_load = "mission_selva_1";
        Enter("scene_selva");
        WaitForPanel();
        CanvasUIInicio.instance.OpenWeapons();
        Seconds(1);
    }

    /// <summary>
    /// Dorrin costs 90 bullets: 89 buy nothing, and 95 leave 5. A purchase also equips the weapon,
    /// otherwise Kesu stays.
    /// </summary>
    [Theory]
    [InlineData(89, 89, "Kesu")]
    [InlineData(95, 5, "Dorrin")]
    public void After_a_kill_the_player_has_either_the_bullets_or_the_weapon(int bullets, int left, string rifle)
    {
        SetBullets(bullets);
        // Written out before the purchase, so that the restart finds this balance even if nothing
        // is bought.
        Prefs.Save();
        Enter("Characters");
        Show("Dorrin");

        Click("ForBullets");
        // A second request right after the click must not change the outcome.
        Screen.PressUnlockWeaponByBullets();
        Restart();

        Assert.Equal((left, rifle, rifle == "Dorrin"), (Korvane.bulletsGamblit, Rifle, Unlockable.Of(Weapon("Dorrin")).IsOwned));
    }

    [Fact]
    public void A_locked_weapon_says_how_it_opens_and_cannot_be_chosen()
    {
        Enter("Characters");
        Show("Zirra");

        // Choosing is tried by key and by direct call, and both must leave Kesu equipped.
        Tap(Key.Space);
        Screen.PressSelectCharacterOrWeapon();

        Assert.Equal("Kesu", Rifle);
        Assert.Contains("17", Screen.txt_select_thisweapon_byMission.Text);
        Assert.Contains("0/5", Screen.cardstounlocktext_infounlock.Text);
    }

    [Fact]
    public void Missions_and_cards_unlock_and_the_second_round_of_the_campaign_takes_nothing_back()
    {
        Unlockable byMission = Unlockable.Of(Weapon("Viluk")), byCards = Unlockable.Of(Weapon("Dorrin"));
        // Four copies are one short of the five that open Dorrin.
        Give(Dorrin, 4);
        Assert.Equal((false, false), (byMission.IsOwned, byCards.IsOwned));

        Give(Dorrin, 1);
        // An index equal to the number of missions wraps to 0. Viluk has to count as owned even
        // though the index now lies before its mission.
        Korvane.Set_zs_nextmissionID(MissionsData.Load().MissionsList.Count);

        Assert.Equal((0, true, true), (Korvane.zs_nextmissionID, byMission.IsOwned, byCards.IsOwned));
    }

    [Fact]
    public void A_video_counts_for_its_weapon_when_another_is_shown_meanwhile_and_the_last_one_equips()
    {
        // With 3 stored, a single further video is enough to unlock Peldo.
        Prefs.SetInt("unlock_peldo", 3);
        Enter("Characters");
        Show("Peldo");

        Click("ForVideos");
        // Shown while the video is still running. The reward has to go to the weapon it was
        // started for, and the screen must not jump back to it.
        Show("Zirra");
        Seconds(5);

        Assert.Equal(("Peldo", "Zirra"), (Rifle, Screen.Shown.Name));
    }

    [Fact]
    public void The_keys_go_round_the_heroes_and_leave_no_figures_behind()
    {
        Korvane.openEquipment = SceneEquipmentController.Characters;
        Enter("Characters");

        Tap(Key.Left);
        Assert.Equal("Sana", Screen.Shown.Name);
        // The first step returns from Sana to the hero shown at the start, and the other two go on
        // to Bruno.
        for (int presses = 0; presses < 3; presses++) Tap(Key.Right);

        Assert.Equal("Bruno", Screen.Shown.Name);
        // After four changes a single figure may be left, so each change has to remove the one
        // before.
        Assert.Single(Scene.FindAll<AnimCharacterMenu>());
    }

    [Fact]
    public void The_strip_coasts_after_the_wheel_wraps_and_comes_to_rest()
    {
        Korvane.openEquipment = SceneEquipmentController.Characters;
        Enter("Characters");
        Transform tile = Screen.strip.Transform.Children[0];
        // The pointer is placed over the strip before the wheel turns, so that the scrolling goes
        // to it.
        Input.MoveMouse(Box.Of(Screen.strip).ScreenCenter);
        Frames(2);

        Input.Scroll(-7);
        Seconds(0.1f);
        // The tile has moved to the left here. Later it lies at a positive position although the
        // strip did not turn back, because it wrapped round to the other end.
        Assert.InRange(tile.LocalPosition.X, -600, -100);
        Seconds(3);
        float rest = tile.LocalPosition.X;
        Seconds(1);

        Assert.InRange(rest, 100, 730);
        // Exact equality is meant: once at rest, the strip may not creep even slightly.
        Assert.Equal(rest, tile.LocalPosition.X);
    }

    [Fact]
    public void Each_level_goes_a_tenth_of_the_way_to_the_best_and_the_last_is_the_last()
    {
        var levels = new WeaponLevels(Weapon("Kesu"));
        SetBullets(1000);
        Enter("Characters");

        // Seven presses buy five levels. The last two take no bullets, so 1000 falls by 150, the
        // price of the five together.
        for (int presses = 0; presses < 7; presses++) Tap(Key.Space);
        Restart();

        // The object was made before the purchases and the restart, so Level has to read the
        // stored state.
        Assert.Equal((5, 850), (levels.Level, Korvane.bulletsGamblit));
        Stat[] stats = [Stat.Damage, Stat.ClipSize, Stat.ReloadTime, Stat.Cadency];
        // Five levels of a tenth each make half the way to the best value. Rounding to three
        // places removes the float error, which would otherwise keep 0.12 from matching.
        Assert.Equal([58, 26, 1.9, 0.12], stats.Select(stat => Math.Round(levels.Value(stat), 3)));
    }

    [Fact]
    public void Too_few_bullets_bring_a_notice_whose_button_brings_the_upgrade_back()
    {
        // One bullet below 20 is already too few for the first level.
        SetBullets(19);
        Enter("Characters");

        Click("Sale/Upgrade");
        // The upgrade button is hidden while the notice is open and has to be reachable again
        // after it closes.
        Assert.False(Screen.WeaponStatsPanel.panelButtopnUpgrade.IsOn);
        Click("NoBullets/Close");

        Assert.True(ButtonAt("Sale/Upgrade").IsReachable);
        Assert.Equal((0, 19), (new WeaponLevels(Weapon("Kesu")).Level, Korvane.bulletsGamblit));
    }

    [Fact]
    public void An_upgrade_is_felt_in_the_fight_that_waits_behind_the_screen()
    {
        OpenOverReplay();
        SceneController before = Mission;
        (float, float, float, float) Numbers()
        {
            // Read through the mission at each call, so old and new numbers come from the weapon
            // then in the player's hands.
            var now = Mission.myplayercontrol.CurrentWeapon.WeaponParams;
            return (now.damage, now.reloadTime, now.clipSize, now.cadency);
        }
        var old = Numbers();

        Click("Sale/Upgrade");
        Click("Panels/Done");

        // The same controller shows that the upgrade reached the running fight without loading the
        // mission again.
        Assert.Same(before, Mission);
        Assert.NotEqual(old, Numbers());
        // With the equipment screen already closed by Done, Escape now leaves the mission itself.
        Tap(Key.Escape);
        Assert.NotEqual("scene_selva", Scene.Name);
    }

    [Fact]
    public void Escape_leads_back_to_the_start_panel()
    {
        OpenOverReplay();
        var before = Mission;

        Tap(Key.Escape);

        Assert.Same(before, Mission);
        // The equipment screen is gone, and the start panel of the untouched mission is back.
        Assert.Equal((false, true), (Screen.Live != null, CanvasUIInicio.instance.beforeFight.IsOn));
    }

    [Fact]
    public void Another_weapon_starts_the_same_mission_again_with_it()
    {
        OpenOverReplay();
        Show("Viluk");

        Click("Select");
        Tap(Key.Escape);
        // Unlike an upgrade, a changed weapon loads the mission anew, so its panel has to be
        // awaited again.
        WaitForPanel();

        Assert.Equal(("mission_selva_1", "Viluk"), (Mission.mission_name, Mission.myplayercontrol.mydataweapon.Name));
    }

    [Fact]
    public void A_hero_of_another_class_is_said_to_stay_behind()
    {
        OpenOverReplay();
        // The loadout keeps naming TOMO, who will fight, while the strip moves on to Rika; the
        // notice appears for that difference.
        Screen.OpenCharacters();
        (string, bool) Told() => (Screen.missionLoadout.heroName.Text, Screen.otherClass.Object.IsOn);

        Assert.Equal(("TOMO", false), Told());
        Tap(Key.Right);

        Assert.Equal("Rika", Screen.Shown.Name);
        Assert.Equal(("TOMO", true), Told());
    }

    [Theory]
    [InlineData("mission_selva_3", "Kesu Viluk Dorrin Zirra Ombrak Peldo Torvak Yarel")]
    [InlineData("mission_3", "Gombro GombroTwo Plokka Sirelo")]
    [InlineData("mission_7", "Bizik Veppo")]
    public void The_main_strip_shows_what_the_mission_is_fought_with_and_rifles_from_the_hub(string mission, string weapons)
    {
        // Tiles for heroes have no weapon and give an empty name, so they would spoil the string.
        // The order of the tiles counts too.
        static string OnStrip() => string.Join(' ', Scene.FindAll<EquipmentTile>().Select(tile => tile.Item.Weapon?.Name));
        Reach("mission_8");
        Enter(MenuRoutes.Map);
        var map = Scene.Find<CanvasUIMissions>();
        map.SelectMission(map.MissionUIs.Single(node => node.missionstring == mission));
        Seconds(1);
        Click("Heroes");
        Screen.OpenWeapons();
        Assert.Equal(weapons, OnStrip());

        // The mission chosen on the map must not carry over: from the hub the same slot offers
        // rifles again.
        Enter(MenuRoutes.Hub);
        Scene.Find<MainMenuController>().GotoCustomizeTeam(SceneEquipmentController.MainSlot);
        Seconds(1);
        Assert.StartsWith("Kesu", OnStrip());
    }

    [Fact]
    public void A_mission_that_brings_its_own_weapon_says_so()
    {
        Reach("mission_trendesierto_4");
        Give(214, 5);
        Enter(MenuRoutes.Map);
        Click("mission_trendesierto_5");
        Assert.Equal("GOMBRO TWO", Scene.Find<MissionLoadout>().weaponName.Text);

        MLoadMission.carga_mission("mission_trendesierto_5", 0);
        // The slot and the kind of weapon are requested before the scene is entered, because the
        // screen opens by that request.
        SceneEquipmentController.Ask(SceneEquipmentController.MainSlot, modeplayer.mode_player.bazooka);
        Enter("Characters");
        Show("Plokka");

        Click("Select");

        // The choice is saved for bazookas, yet the notice names Gombro Two, which this mission
        // brings along.
        Assert.Equal("Plokka", LoadCartas.SelectedWeapon(modeplayer.mode_player.bazooka).Name);
        Assert.EndsWith("Gombro Two", Screen.otherClass.Text);
        Assert.True(Screen.otherClass.Object.IsActive);
    }

    [Fact]
    public void A_double_click_beside_the_chosen_hero_shows_that_one()
    {
        SceneEquipmentController.Ask(SceneEquipmentController.Characters);
        Enter("Characters");
        // The place is worked out once, so both clicks hit the same point even if the first one
        // sets the strip moving.
        ClickFast(Box.Of(Scene.FindAll<EquipmentTile>().Find(tile => tile.Item.Name == "Rika")), times: 2);
        Assert.Equal("Rika", Screen.Shown.Name);
    }

    [Fact]
    public void A_mission_that_brings_its_own_hero_says_so()
    {
        MLoadMission.carga_mission("mission_4", 0);
        SceneEquipmentController.Ask(SceneEquipmentController.Characters);
        Enter("Characters");
        // The screen opens on the mission's own hero, so there is nothing to warn about until
        // another one is shown.
        Assert.Equal(("Nuri", false), (Screen.Shown.Name, Screen.otherClass.Object.IsOn));

        Screen.Show(Unlockable.Of(LoadCartas.FindCharacter(1)));

        Assert.EndsWith("Nuri", Screen.otherClass.Text);
        Assert.True(Screen.otherClass.Object.IsActive);
    }

    [Fact]
    public void What_was_bought_for_bullets_is_not_new_at_the_next_visit()
    {
        // Exactly the price of Dorrin.
        SetBullets(90);
        Enter("Characters");
        Show("Dorrin");
        Click("ForBullets");

        Enter("Characters");

        Assert.DoesNotContain(Scene.FindAll<EquipmentTile>(), tile => tile.newunlock_obj.IsOn);
    }

    [Fact]
    public void Decimals_are_written_as_the_language_does()
    {
        // Set before the scene is entered, since the texts are written as the screen is built.
        LoadLanguage.change_language_to("de");
        Enter("Characters");

        Assert.Equal("2,2 s", Screen.WeaponStatsPanel.stats[1].value.Text);
    }

    [Fact]
    public void The_closer_look_only_closes()
    {
        Korvane.openEquipment = SceneEquipmentController.Characters;
        Enter("Characters");
        Click("Closer");
        Assert.NotNull(Scene.Find<CanvasUINuevoPersonaje>());

        Tap(Key.Enter);
        // Here the presentation returns to the same screen, whereas after a reward it leads on to
        // the team. Escape then leaves for the hub.
        Assert.Equal(("Characters", null), (Scene.Name, Scene.Find<CanvasUINuevoPersonaje>()));
        Tap(Key.Escape);

        Assert.Equal(MenuRoutes.Hub, Scene.Name);
    }
}
