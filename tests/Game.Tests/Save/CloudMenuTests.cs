/*
 * Checks that a saved game moves whole between this device, its backups and the cloud, and that a
 * failed move leaves the old one as it was. The constructor saves a small known game locally, and
 * Game reads back its gold and its copies of card 4. Tests go through the menu with Open and
 * Confirm, or call CloudUpload and SavedGames directly where the screen does not matter. Work in
 * the cloud takes time, so each step waits with RunUntil before its result is read. Relaunch then
 * separates what was written to disk from what is only in memory.
 */
namespace Halvex.Tests;

public class CloudMenuTests : CloudTest
{
    const string CloudCards = """<cartas><carta id="4" count="7" level="1"/></cartas>""";

    readonly CloudMenuUI menu;

    /// <summary>
    /// Leaves a game with 5 gold, 2 copies of card 4 and mission 3 next. It is saved on the device
    /// only, so the cloud holds nothing until a test puts something there. The menu is spawned
    /// last, when that game is complete.
    /// </summary>
    public CloudMenuTests()
    {
        introScript.RecordInstall();
        Korvane.addgold(5);
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(4), 2);
        Prefs.SetInt("zs_nextmissionID", 3);
        Korvane.savegame(saveToCloud: false);
        menu = Resources.Spawn<CloudMenuUI>("KorvanePrefabs/CanvasCloudMenu");
    }

    static AppExitManager Manager => AppExitManager.instance;

    static (int Gold, int Copies) Game => (Korvane.gold(), LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(4)).count);

    /// <summary>
    /// Showing the menu starts a connection, and its state is not settled before that ends.
    /// </summary>
    void Open()
    {
        menu.Show();
        RunUntil(() => !Manager.IsConnecting);
    }

    /// <summary>
    /// The second button is the one that agrees. The question must already be open when ask
    /// returns.
    /// </summary>
    static void Confirm(Action ask)
    {
        ask();
        Manager.ModalDialog.Button2_Click();
    }

    [Fact]
    public void The_switch_signs_in_and_an_upload_shows_up_on_the_clouds_side()
    {
        Account.SignOut();
        Open();
        Assert.True(menu.UnactiveImage.IsOn);

        Ui.Click(menu.CloudToogle);
        // With nothing uploaded yet, signing in has to end at the panel for a missing cloud game.
        RunUntil(() => menu.NotAvailableRoot.IsOn && !Manager.IsConnecting);
        Ui.Click(menu.UploadBt);
        RunUntil(() => Manager.ModalDialog.IsOpen);
        Manager.ModalDialog.Button2_Click();
        RunUntil(() => menu.DownloadState.Object.IsOn && !Manager.IsConnecting);

        Assert.Equal("5", menu.DownloadState.GoldText.Text);
        // Only what follows the first comment mark is compared, so the text ahead of it may differ
        // between the two files.
        Assert.Equal(TextOf(Cards).Split("-->")[1], InCloud(Cards).Split("-->")[1]);
    }

    [Theory]
    [InlineData(Answers.Badly)]
    [InlineData(Answers.Never)]
    public void An_upload_that_fails_frees_the_screen_and_says_so(Answers answers)
    {
        Open();
        CloudSaves.Service.Answers = answers;
        Confirm(menu.UploadCloudSave);
        // Both a bad answer and no answer at all must have ended in an error within these 21
        // seconds.
        Skip(21);
        Assert.True(Manager.Error.IsOpen);
        Assert.False(Manager.IsConnecting);
    }

    [Fact]
    public void An_upload_replaces_a_cloud_game_that_is_cut_short()
    {
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        string path = Path.Combine(CloudSaves.Folder, Progress + ".save");
        // Only the first 300 bytes are kept, so the cloud's file can no longer be read as a whole.
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..300]);
        Skip(150);
        Korvane.savegame(saveToCloud: true);
        Seconds(1);
        // An ordinary save leaves the broken file alone, as its length shows. Only the upload that
        // the player confirms may replace it.
        Assert.Equal(300, new FileInfo(path).Length);
        Open();
        Confirm(menu.UploadCloudSave);
        RunUntil(() => menu.DownloadState.Object.IsOn && !Manager.IsConnecting);
        Assert.Equal("5", menu.DownloadState.GoldText.Text);
    }

    [Fact]
    public void The_clouds_game_has_its_own_cards_whatever_lies_beside_it()
    {
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        PutInCloud(Cards, CloudCards);
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(4), 1);
        Open();
        Confirm(menu.DownloadCloudSave);
        RunUntil(() => menu.ReloadScene);
        // Three counts compete: 2 in the uploaded game, 3 on the device and 7 in the separate
        // cards file. The 2 must win, since those cards belong to the downloaded game.
        Assert.Equal((5, 2), Game);
    }

    [Fact]
    public void A_download_replaces_the_game_and_leaves_the_old_one_in_the_backups()
    {
        PutInCloud(Progress, ProgressWithGold(99));
        PutInCloud(Cards, CloudCards);
        Open();
        Confirm(menu.DownloadCloudSave);
        RunUntil(() => menu.ReloadScene);
        Assert.Equal((99, 7), Game);

        Relaunch();
        // Reading the game again after a relaunch shows that the download reached the disk.
        Assert.Equal((99, 7), Game);
        // Progress and cards are separate files with separate backups, so both have to be restored
        // to get one matching game.
        SavedData.RestoreFromBackup();
        LoadCartas.RestoreFromBackup();
        Assert.Equal((5, 2), Game);

        // The next backup must not be the end of it.
        string oldGame = TextOf(Progress + ".bk");
        SavedData.CreateBackup();
        // A new backup moves the previous one to a second place instead of writing over it, so the
        // replaced game survives one more round.
        Assert.Equal(oldGame, TextOf(Progress + ".bk.old"));
    }

    /// <summary>
    /// The rows fail at different points: no cards at all, progress that is not valid XML, a card
    /// id that is not a number, and sound data with the cards file blocked. The last matters most,
    /// because progress must not change when the cards cannot follow.
    /// </summary>
    [Theory]
    [InlineData("<datas/>", null, null)]
    [InlineData("<datas", CloudCards, null)]
    [InlineData("<datas/>", """<cartas><carta id="x"/></cartas>""", null)]
    [InlineData("<datas/>", CloudCards, Cards)]
    public void A_download_that_goes_wrong_changes_nothing_and_offers_a_retry(string progress, string? cards, string? blocked)
    {
        PutInCloud(Progress, progress);
        if (cards != null) PutInCloud(Cards, cards);
        if (blocked != null) Block(blocked);
        Open();
        Confirm(menu.DownloadCloudSave);
        RunUntil(() => Manager.ModalDialog.IsOpen);

        Assert.Equal("LOADING FAILED", Manager.ModalDialog.Title.Text);
        Assert.False(Manager.IsConnecting);
        Assert.Equal(3, Korvane.zs_nextmissionID);
        // Checked in memory first and then again from disk, as a half-written download would only
        // show after a relaunch.
        Relaunch();
        Assert.Equal((5, 2), Game);
        Assert.Equal(3, Korvane.zs_nextmissionID);
    }

    [Fact]
    public void What_was_bought_and_chosen_goes_and_comes_with_its_game()
    {
        const modeplayer.mode_player Assault = 0;
        var hero = LoadCartas.mycharacters.characterslist
            .Last(one => one is { tipoPlayer: Assault, numBulletsToUnlock: > 0 });
        var weapon = LoadCartas.myweapons.weaponslist
            .First(one => one is { tipoPlayer: Assault, numBulletsToUnlock: > 0 });
        var levels = new WeaponLevels(weapon);
        // Takes a snapshot of everything bought or chosen as one tuple, so that a single
        // comparison covers it. The two updates come first, because the selected character and
        // weapon must be those of the game now loaded.
        var (dated, offer) = (DataEventsList.Load().list_events[0], DataEventsList.Load().list_events[0].eventShopTokenItems[0]);
        (bool, bool, int, float, int, int, int, bool, int, bool) Equipment()
        {
            LoadCartas.UpdateActualCharacterDatabyMode();
            LoadCartas.UpdateActualWeaponsDatabyMode();
            return (
                Unlockable.Of(hero).IsOwned, Unlockable.Of(weapon).IsOwned,
                levels.Level, levels.Value(WeaponLevels.Stat.Damage),
                LoadCartas.SelectedCharacter(Assault).id, LoadCartas.SelectedWeapon(Assault).id, FreeBullets.ClaimsTaken,
                dated.IsSold(offer), MetalBase.Metal, MetalBase.HasRewardWaiting);
        }

        var starters = Equipment();
        // Exactly the price of both, so neither purchase can fail for want of bullets.
        Korvane.AddBulletsGamblit(hero.numBulletsToUnlock + weapon.numBulletsToUnlock);
        Assert.True(Unlockable.Of(hero).Buy() && Unlockable.Of(weapon).Buy());
        levels.Raise();
        FreeBullets.ClaimNextRung();
        dated.MarkSold(offer);
        MetalBase.Metal = 400;
        MetalBase.TakeReward(1);
        var bought = Equipment();
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);

        // The new game must match the starting snapshot, and the cloud's must bring back every
        // purchase. This shows that nothing leaks from one to the other in either direction.
        Assert.True(SavedGames.StartAnew());
        Assert.Equal(starters, Equipment());
        Assert.True(SavedGames.TakeFromCloud());
        Assert.Equal(bought, Equipment());

        // This cloud game has gold but no purchases. Taking it must remove what the present game
        // owns, not merge the two.
        PutInCloud(Progress, ProgressWithGold(99));
        Open();
        Assert.True(SavedGames.TakeFromCloud());
        Assert.Equal(starters, Equipment());
    }

    [Theory]
    [InlineData("new game", true)]
    [InlineData("new game", false)]
    [InlineData("another game from another device", true)]
    [InlineData("this game from another device", true)]
    [InlineData("own copy", true)]
    public void Only_another_game_begins_a_league_season_without_the_points_and_the_prize_of_the_last(string next, bool isLeagueInUse)
    {
        int begun = SavedData.LoadInt(introScript.InstallDateKey);
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        if (next.EndsWith("another device"))
        {
            // Both games name another device, but only one has a different install date. That
            // date, one less than here, is what makes it another game; a different device alone
            // does not.
            PutInCloud(Progress, $"""
                <datas><data id="install_date">{(next.StartsWith("this") ? begun : begun - 1)}</data>
                <data id="DEVICEID_SESSION_KEY">other</data><data id="TIMESTAMP_SESSION_KEY">1</data></datas>
                """);
            Open();
        }
        RankingDontDestroyData.instance.UpdateTop();
        Prefs.SetInt("scoreplayer", 70);
        // Two days end the first season, in which the player had 70 points. Its result is now
        // pending, and the new season stands at 30.
        Skip(2 * 86400);
        RankingDontDestroyData.instance.UpdateTop();
        Prefs.SetInt("scoreplayer", 30);
        Assert.NotNull(RankingDontDestroyData.LoadPendingResult());
        // The switch must also work when no league object is in the scene to be told about it.
        if (!isLeagueInUse) RankingDontDestroyData.instance.Object.Destroy();

        bool isKept = next is "this game from another device" or "own copy";
        Assert.True(next == "new game" ? SavedGames.StartAnew() : SavedGames.TakeFromCloud());
        RankingDontDestroyData.instance.UpdateTop();
        Assert.Equal(isKept, RankingDontDestroyData.LoadPendingResult() != null);
        // The same game keeps its 30 points and its waiting prize. Any other begins at 0 with no
        // prize.
        Assert.Equal(isKept ? 30 : 0, RankingDontDestroyData.instance.Season.FindPlayer().score);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_game_has_the_bullets_of_whoever_has_bought_the_bottomless_box(bool isFromCloud)
    {
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        // Set after the upload, so the cloud's copy does not know of the purchase. It belongs to
        // the buyer and must reach the other game all the same.
        Prefs.SetInt("noads", 1);
        Assert.True(isFromCloud ? SavedGames.TakeFromCloud() : SavedGames.StartAnew());
        Relaunch();
        // The bullets are checked after the first-install step, which may add a few; hence the
        // small range above a million.
        introScript.RecordInstall();
        Assert.InRange(Korvane.bulletsGamblit, 1_000_000, 1_000_100);
    }

    [Fact]
    public void Settings_of_this_device_outlast_its_game_and_win_over_those_that_another_game_brings()
    {
        (int, bool, float) Settings() =>
            (GameOptions.Graphics, SavedData.LoadBool("music", true), Korvane.factor_sensibilidad_touch);

        (GameOptions.Graphics, GameOptions.Sensitivity) = (GameOptions.LowGraphics, 2);
        SavedData.SaveBool("music", false);
        // The uploaded game holds the low graphics setting. The device then changes to medium, so
        // the later download brings an older value that must lose.
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        Assert.True(SavedGames.StartAnew());
        Assert.Equal((GameOptions.LowGraphics, false, 2), Settings());

        GameOptions.Graphics = GameOptions.MediumGraphics;
        Assert.True(SavedGames.TakeFromCloud());
        Assert.Equal((GameOptions.MediumGraphics, false, 2), Settings());
    }

    [Fact]
    public void Closing_the_screen_while_it_connects_takes_the_panel_away()
    {
        Open();
        menu.CloudToogle_Change(true);
        // One second is meant to fall within the connection, so that Hide interrupts it. The test
        // then rests on the wait: both flags have to clear without the menu.
        Seconds(1);
        menu.Hide();
        RunUntil(() => !Manager.IsConnecting && !Manager.isCheckingCoherence);
    }

    [Fact]
    public void A_new_game_is_a_first_install_and_the_old_game_never_comes_back_by_itself()
    {
        SavedData.File.LastTimeBackup = LoadCartas.File.LastTimeBackup = 1;
        Skip(100);
        Open();
        Confirm(menu.ResetGame);
        Assert.Equal("intro", Scene.PendingLoad.Name);

        // Killed before the new game's first save, it would find only the backups.
        File.Delete(PathOf(Progress));
        Relaunch();
        // True means that this counts as a first install, although the old game's backups are
        // still on the disk.
        Assert.True(introScript.RecordInstall());
        Assert.Equal((0, 0), Game);
        Assert.Equal(0, Korvane.zs_nextmissionID);
        // The old game is kept in the backups with its 5 gold and 2 cards, though the relaunch did
        // not load it.
        string oldGame = TextOf(Progress + ".bk");
        Assert.Contains("""<data id="gold" type="int">5<""", oldGame);
        Assert.Contains("""id="4" count="2" """, TextOf(Cards + ".bk"));

        SavedData.CreateBackup();
        Assert.Equal(oldGame, TextOf(Progress + ".bk.old"));
        // With the main file damaged, loading can succeed only from a backup. The one made just
        // above is the new game's, and the old game has moved to the second place.
        Write(Progress, "damaged");
        Assert.Equal(SaveFile.Loaded, SavedData.LoadAllData());
    }
}
