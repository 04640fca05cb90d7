namespace Halvex.Tests;

public class TwoDevicesTests : SaveTest
{
    readonly string cloud = Directory.CreateTempSubdirectory("halvex-cloud-").FullName;

    static AppExitManager Manager => AppExitManager.instance;

    /// Another machine has played up to the fourth mission and uploaded; this one has never run the game.
    public TwoDevicesTests()
    {
        Launch();
        RunUntil(() => HasArrived);
        Korvane.addgold(50);
        Korvane.Set_zs_nextmissionID(3);
        SavedData.SaveBool("multidevice", true);
        Korvane.LoadSceneOperationData.MaySwitch = false;
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        Array.ForEach(Directory.GetFiles(App.DataFolder), File.Delete);
    }

    static bool HasArrived => Korvane.LoadSceneOperationData != null;

    void Launch()
    {
        Relaunch();
        Settings.Set("cloud_folder", cloud);
        Prefs.SetInt("hx_privacy", 1);
        Startup.Enter(null, null);
        RunUntil(() => Scene.Name == "intro");
    }

    static void Answer(DialogModal dialog, bool second)
    {
        RunUntil(() => dialog.IsOpen);
        (second ? dialog.button2 : dialog.button1).Press();
    }

    [Theory]
    [InlineData(true, 50, "mission_selva_4")]
    [InlineData(false, 0, "mission_selva_1")]
    public void A_new_device_asks_once_which_game_goes_on(bool takesCloud, int gold, string mission)
    {
        Launch();
        Answer(Manager.ReplaceDialog, second: !takesCloud);
        Answer(Manager.ModalDialog, second: false);
        Answer(Manager.ReplaceDialog, second: takesCloud);
        Answer(Manager.ModalDialog, second: true);
        RunUntil(() => HasArrived);
        Assert.Equal((gold, mission), (Korvane.gold(), Korvane.mission_load));

        Korvane.LoadSceneOperationData.MaySwitch = false;
        Seconds(1);
        Launch();
        RunUntil(() => HasArrived);
        Assert.Equal((gold, mission), (Korvane.gold(), Korvane.mission_load));
    }

    [Fact]
    public void A_cloud_that_could_not_be_read_is_not_written_over()
    {
        Launch();
        CloudSaves.Service.Answers = Answers.Badly;
        RunUntil(() => Manager.Error.IsOpen);
        Assert.False(StorageUtils.IsCloudStorageAvailable());
    }

    public override void Dispose()
    {
        Directory.Delete(cloud, recursive: true);
        base.Dispose();
    }
}
