/*
 * Plays the cloud's part with a simulated service that answers well, badly, late or never, and
 * checks what then stands in the cloud, in the local copies ending in .gpg and in the progress
 * file. Start sets a routine going and returns at once, so a test can move time with Skip or
 * Seconds and look in between; Finish runs it to its end. Synchronising only downloads a copy, and
 * a second call reads it or takes it into the game. PutInCloud and InCloud go past StorageUtils
 * straight to CloudSaves, so they show the cloud itself and not the copy.
 */
using System.Diagnostics;
using System.Xml.Linq;
using static Halvex.Game.SynchronizationState;

namespace Halvex.Tests;

public class CloudSyncTests : CloudTest
{
    static CoroutineWrapper<SynchronizationState> Start(IEnumerator routine) => new(routine, NewOwner());

    /// <summary>
    /// Fails the test if the routine has not ended within RunUntil's ten seconds, so a Result of
    /// SYNC is not returned by mistake.
    /// </summary>
    static SynchronizationState Finish(IEnumerator routine)
    {
        var sync = Start(routine);
        RunUntil(() => sync.Finished);
        return sync.Result;
    }

    [Fact]
    public void Cloud_saves_go_out_at_most_every_two_minutes()
    {
        // The index serves as the gold. The saves fall at about 0, 101 and 132 seconds, because
        // each round adds a second of its own. The second comes too soon after the first, so the
        // cloud keeps 0; the third is past 120 seconds and brings 2.
        int[] inCloud = [.. new[] { 0, 100, 30 }.Select((wait, gold) =>
        {
            Skip(wait);
            SavedData.SaveInt("gold", gold);
            SavedData.saveAllDataRemote();
            Seconds(1);
            return (int)XElement.Parse(InCloud(Progress)).Elements().First(data => data.Attribute("id").Value == "gold");
        })];
        Assert.Equal([0, 0, 2], inCloud);
    }

    [Fact]
    public void What_a_later_version_sold_passes_through_this_one()
    {
        // Both names are put into the cloud's files as purchases, but this version knows only the
        // first. The unknown one has to be kept in the file without showing up in Prefs.
        const string Known = "weapon6purchased", Unknown = "weapon99purchased";
        Prefs.SetInt(Known, 1);
        SavedData.saveAllDataRemote();
        Seconds(1);
        foreach (string name in (string[])[Progress, Cards])
            PutInCloud(name, InCloud(name).Replace($"\"{Known}\":1", $"\"{Known}\":1,\"{Unknown}\":1"));
        Finish(StorageUtils.GetRemoteDataSynchronizationCoroutine());
        Assert.True(SavedGames.TakeFromCloud());

        Korvane.addgold(1);
        // Deleting the known purchase shows that the save is not just the downloaded text written
        // back: this name must vanish from the file while the unknown one stays.
        Prefs.Delete(Known);
        Korvane.savegame(saveToCloud: false);
        Assert.Equal((true, false, false), (TextOf(Progress).Contains(Unknown), TextOf(Progress).Contains(Known), Prefs.Has(Unknown)));
    }

    [Fact]
    public void A_version_whose_download_failed_is_fetched_again()
    {
        PutInCloud(Progress, "old");
        Finish(StorageUtils.SynchronizeFileCoroutine(Progress));
        PutInCloud(Progress, "new");

        // The cloud answers, but the copy cannot be written. If the version counted as fetched all
        // the same, the next synchronisation would skip it and "old" would remain.
        Block(Progress + ".gpg");
        Assert.Equal(FAILED, Finish(StorageUtils.SynchronizeFileCoroutine(Progress)));
        Unblock(Progress + ".gpg");
        Assert.Equal(SUCCESS, Finish(StorageUtils.SynchronizeFileCoroutine(Progress)));
        Assert.Equal("new", StorageUtils.ReadAllTextRemote(Progress));
        Assert.Equal("Other PC", StorageUtils.GetRemoteFileOwner(Progress));
    }

    [Fact]
    public void After_a_failed_commit_the_cache_does_not_pass_for_the_cloud()
    {
        PutInCloud(Progress, "theirs");
        Finish(StorageUtils.SynchronizeFileCoroutine(Progress));
        // The commit of "mine" fails, so the cloud still has the version that was downloaded
        // before. Going by that version alone, a synchronisation would see nothing new and leave
        // "mine" to be read as the cloud's text.
        CloudSaves.Service.Answers = Answers.Badly;
        StorageUtils.WriteAllTextRemote(Progress, "mine");
        Seconds(1);

        CloudSaves.Service.Answers = Answers.Well;
        Finish(StorageUtils.SynchronizeFileCoroutine(Progress));
        Assert.Equal("theirs", StorageUtils.ReadAllTextRemote(Progress));
    }

    [Fact]
    public void Another_devices_game_that_comes_during_a_slow_save_stays()
    {
        CloudSaves.Service.Answers = Answers.Late;
        SavedData.saveAllDataRemote();
        Skip(40);
        // The other device's commit has to be answered promptly to get in before the slow save is
        // through. The second wait gives that save time to finish, and it must not overwrite
        // "theirs".
        CloudSaves.Service.Answers = Answers.Well;
        PutInCloud(Progress, "theirs");
        Skip(40);
        Assert.Equal("theirs", InCloud(Progress));
    }

    [Fact]
    public void A_cloud_that_hangs_holds_up_the_end_of_the_program_only_for_a_moment()
    {
        if (OperatingSystem.IsWindows()) return;
        AppExitManager.instance.Save();
        Directory.CreateDirectory(CloudSaves.Folder);
        // A pipe stands where the cloud keeps this file, so opening it blocks until the other end
        // is opened too.
        string pipe = Path.Combine(CloudSaves.Folder, Progress + ".save");
        Process.Start("mkfifo", [pipe]).WaitForExit();
        var time = Stopwatch.StartNew();
        App.ShutDown();
        // The lower bound proves that the shutdown really met the hanging cloud and waited for it,
        // the upper one that it gave up.
        Assert.InRange(time.Elapsed.TotalSeconds, 2.9, 5.9);

        // Whoever reads a pipe waits for somebody who writes.
        Process.Start("sh", ["-c", $": > '{pipe}'"]).WaitForExit();
    }

    [Fact]
    public void Two_files_at_once_each_get_their_own_result()
    {
        PutInCloud(Progress, "there");
        // Both routines are started before any frame runs, so they overlap. Only Progress is in
        // the cloud; a shared result would make the two answers equal.
        var present = Start(StorageUtils.SynchronizeFileCoroutine(Progress));
        var missing = Start(StorageUtils.SynchronizeFileCoroutine(Cards));
        Seconds(1);
        Assert.Equal((SUCCESS, FAILED), (present.Result, missing.Result));
    }

    [Fact]
    public void A_late_answer_completes_a_request_that_had_timed_out()
    {
        PutInCloud(Progress, ProgressWithGold(9));
        // The mode counts at the moment of the request, so this one stays late although the next
        // lines switch back.
        CloudSaves.Service.Answers = Answers.Late;
        var owner = NewOwner();
        var load = new CoroutineWrapper<SavedDataRequest>(SavedData.LoadRemoteData(owner), owner);
        CloudSaves.Service.Answers = Answers.Well;

        // At 19 seconds the request is still open, at 21 it has timed out, and by 37 the answer is
        // there. Filling the same request again then turns its code to 0 and gives it the state
        // with 9 gold.
        Skip(19);
        Assert.False(load.Finished);
        Skip(2);
        Assert.Equal(CloudRequest.TimedOut, load.Result.rc);

        Skip(16);
        SavedData.FillRemoteDataRequest(load.Result);
        Assert.Equal((0, 9), (load.Result.rc, SavedData.LoadInt("gold", 0, load.Result.state)));
    }

    [Fact]
    public void A_fetch_that_is_never_answered_holds_up_the_next_only_for_a_while()
    {
        PutInCloud(Cards, "cards");
        CloudSaves.Service.Answers = Answers.Never;
        // One step is enough to send the request; the routine is then dropped, as if its owner had
        // gone. The next fetch still waits at 29 seconds and has succeeded by 154.
        StorageUtils.GetRemoteDataSynchronizationCoroutine().MoveNext();
        CloudSaves.Service.Answers = Answers.Well;

        var next = Start(StorageUtils.GetRemoteDataSynchronizationCoroutine());
        Skip(29);
        Assert.Equal(SYNC, next.Result);
        Skip(125);
        Assert.Equal(SUCCESS, next.Result);
        Assert.True(StorageUtils.ExistsRemote(Cards));
    }

    [Fact]
    public void A_name_from_the_cloud_cannot_leave_the_data_folder()
    {
        PutInCloud("evil", "text");
        string stored = Directory.GetFiles(CloudSaves.Folder).Single();
        // With .gpg added, this path would end up directly in the data folder, where the search
        // below would find it.
        File.WriteAllText(stored, File.ReadAllText(stored).Replace("\"evil\"", "\"cloud/../escaped\""));

        Assert.Equal(SUCCESS, Finish(StorageUtils.GetRemoteDataSynchronizationCoroutine()));
        Assert.Empty(Directory.GetFiles(App.DataFolder, "*.gpg", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_link_in_the_clouds_folder_leads_no_save_into_another_file()
    {
        if (OperatingSystem.IsWindows()) return;
        Write("diary", "mine");
        Directory.CreateDirectory(CloudSaves.Folder);
        // A save is first written under the .part name. Written through the link, the text would
        // land in the diary.
        File.CreateSymbolicLink(Path.Combine(CloudSaves.Folder, "game.save.part"), PathOf("diary"));
        PutInCloud("game", "text");
        Assert.Equal(("mine", "text"), (TextOf("diary"), InCloud("game")));
    }

    [Fact]
    public void A_file_that_is_far_too_large_for_a_game_is_not_even_read()
    {
        PutInCloud("game", "text");
        // Extending the file keeps the valid save at its start, so it is the size that makes the
        // result empty.
        using (var file = File.OpenWrite(Path.Combine(CloudSaves.Folder, "game.save"))) file.SetLength(50_000_000);
        Assert.Equal("", InCloud("game"));
    }

    [Fact]
    public void An_overwrite_that_cannot_be_written_says_so()
    {
        PutInCloud("users.json", "theirs");
        Finish(StorageUtils.SynchronizeFileCoroutine("users.json"));
        // This blocks the target and not the downloaded copy, so the second attempt succeeds
        // without another download.
        Block("users.json");
        Assert.False(StorageUtils.OverwriteLocalFile("users.json"));
        Unblock("users.json");
        Assert.True(StorageUtils.OverwriteLocalFile("users.json"));
        Assert.Equal("theirs", TextOf("users.json"));
    }

    [Fact]
    public void The_notice_tells_each_file_in_turn_and_leaves()
    {
        var notice = AppExitManager.instance.GetAllInChildren<SyncingNotification>().Single(it => !it.Local);
        Frames();
        LoadCartas.initializeCards();
        Korvane.savegame(saveToCloud: true);

        RunUntil(() => notice.SuccessImg.Enabled && notice.ResultText.Text == "Progress");
        // Each result stays for about a second: the second file's follows the first, and then the
        // notice closes by itself.
        Seconds(1.1f);
        Assert.Equal("Cards", notice.ResultText.Text);
        Seconds(1.5f);
        Assert.False(notice.Root.IsOn);
    }
}
