/*
 * Tests the storage layer under the saves: bytes and documents sent to the cloud and back, copying
 * downloads out, the developers' cloud made of plain files, and files or folders that are blocked
 * or held by another program. Where a test is about the way back from the cloud, it deletes the
 * local .gpg copy first, so that the content has to be downloaded.
 */
using System.Xml;
using System.Xml.Linq;
using static Halvex.Game.SynchronizationState;

namespace Halvex.Tests;

public class StorageTests : CloudTest
{
    /// <summary>
    /// Insists on exactly one answer within a second; a callback that is never called, or called
    /// twice, fails the test.
    /// </summary>
    static SynchronizationState Answer(Action<Action<SynchronizationState>> ask)
    {
        List<SynchronizationState> answers = [];
        ask(answers.Add);
        Seconds(1);
        return Assert.Single(answers);
    }

    [Fact]
    public void Bytes_that_are_no_text_come_back_from_the_cloud_unchanged()
    {
        // 0xFF never occurs in UTF-8, and 0xC3 must not be followed by 0x28. A detour through a
        // string would replace these bytes.
        byte[] bytes = [0xFF, 0, 0xC3, 0x28];
        StorageUtils.WriteAllBytesRemote("photo", bytes);
        Seconds(1);
        File.Delete(PathOf("photo.gpg"));
        Assert.Equal(SUCCESS, Answer(StorageUtils.SynchronizeRemoteData));
        Assert.Equal(bytes, StorageUtils.ReadAllBytesRemote("photo"));
        Assert.Equal(FAILED, Answer(callback => StorageUtils.SynchronizeFile("missing", callback)));
    }

    [Fact]
    public void A_document_goes_to_the_cloud_as_bytes_and_comes_back_whole()
    {
        XDocument game = new(SavedData.SerializeData([new("name", "string", "Zoë <&> 灯\nLía")]));
        SavedData.savebinary("copy.xml", game, remote: true);
        Seconds(1);
        File.Delete(PathOf("copy.xml.gpg"));
        Assert.Equal(SUCCESS, Answer(StorageUtils.SynchronizeRemoteData));
        Assert.True(XNode.DeepEquals(game.Root, SavedData.loadxmlfrombinary("copy.xml").Root));
        Assert.True(XNode.DeepEquals(game.Root, StorageForms.ParseXml(TextOf("copy.xml")).Root));
    }

    [Fact]
    public void Elements_nested_by_the_thousand_are_refused_before_they_can_exhaust_the_stack()
    {
        string nested = string.Concat([.. Enumerable.Repeat("<a>", 5000), .. Enumerable.Repeat("</a>", 5000)]);
        // An XmlException can be caught and handled like any damaged file, whereas a stack
        // overflow ends the process.
        Assert.Throws<XmlException>(() => StorageForms.ParseXml(nested));
    }

    [Fact]
    public void A_download_is_copied_out_once_and_a_failed_copy_does_not_count()
    {
        PutInCloud("users.json", "theirs");
        Answer(StorageUtils.SynchronizeRemoteData);
        bool CopyOut() => StorageUtils.RemoteStorage.OverwriteFile(PathOf("copy"), "users.json");

        Block("copy");
        Assert.False(CopyOut());
        Unblock("copy");
        // The tuple is evaluated from left to right: the first call copies the file, the second
        // finds nothing new and returns false. Had the blocked attempt counted, the first would be
        // false too.
        Assert.Equal((true, false, "theirs"), (CopyOut(), CopyOut(), TextOf("copy")));
    }

    [Fact]
    public void The_developers_cloud_needs_no_sign_in_and_keeps_plain_files()
    {
        // The restart leaves the sign-in behind, so the usual cloud fails until the setting
        // selects the other one.
        Relaunch();
        Assert.Equal(FAILED, Answer(StorageUtils.SynchronizeRemoteData));
        Settings.Set("cloud_storage", "editor");
        StorageUtils.InitRemoteStorage();

        string workingDirectory = Environment.CurrentDirectory;
        // The developers' cloud uses a path relative to the working directory. That directory
        // belongs to the whole process, so it is put back even when an assertion fails.
        Environment.CurrentDirectory = App.DataFolder;
        try
        {
            LoadCartas.initializeCards();
            Korvane.addgold(4);
            Assert.True(new CloudUpload().HasSucceeded);
            // The fifth coin comes after the upload, so taking the cloud's state must bring the
            // gold back to 4.
            Korvane.addgold(1);
            Assert.True(SavedGames.TakeFromCloud());
        }
        finally
        {
            Environment.CurrentDirectory = workingDirectory;
        }
        Assert.Equal(4, Korvane.gold());
        Assert.Contains("<datas>", TextOf("DataPlayer/Cloud/" + Progress));
    }

    [Fact]
    public void The_write_test_tells_a_folder_that_takes_no_files()
    {
        Assert.Equal((0, ""), (GPGStorageImpl.CheckStorageWritePermission(), TextOf("test")));
        Block("test");
        Assert.Equal(-2, GPGStorageImpl.CheckStorageWritePermission());
    }

    /// As a virus scanner or a synchroniser does.
    static void HoldForAMoment(string file)
    {
        var held = Lock(file);
        Task.Delay(200).ContinueWith(_ => held.Dispose());
    }

    [Fact]
    public void A_cloud_save_waits_for_a_file_that_another_program_holds_for_a_moment()
    {
        List<bool> outcomes = [];
        StorageUtils.RemoteFileWritten += (_, success) => outcomes.Add(success);
        // The first save creates both files; Lock can only open what exists.
        StorageUtils.WriteAllTextRemote("photo", "old");
        Seconds(1);
        HoldForAMoment("cloud/photo.save");
        StorageUtils.WriteAllTextRemote("photo", "new");
        HoldForAMoment("photo.gpg");
        Seconds(1);
        Assert.Equal([true, true], outcomes);
        Assert.Equal("new", InCloud("photo"));
    }

    [Fact]
    public void Settings_and_simulated_players_are_read_although_another_program_holds_their_files_for_a_moment()
    {
        Write("settings.ini", "website = https://example.org");
        SimulationFiles.WriteUsers("players");
        World.Reset();
        HoldForAMoment("settings.ini");
        Assert.Equal("https://example.org", Settings.Get("website"));
        HoldForAMoment("users.json");
        Assert.Equal("players", SimulationFiles.ReadUsers());
    }

    [Fact]
    public void A_data_folder_has_one_user_at_a_time()
    {
        // A second user is refused while the first holds the folder, but a lock file held for 200
        // milliseconds by a passing program is waited out.
        using (FolderLock.Take(App.DataFolder))
            Assert.Throws<CannotStartException>(() => FolderLock.Take(App.DataFolder));
        HoldForAMoment("lock");
        FolderLock.Take(App.DataFolder).Dispose();
    }
}
