/*
 * Checks what a mission puts on the screen: hour and weather, the night sight, the far camera and
 * the panels of the kill cameras. An object that the common level lacks is added with WriteLevel
 * before Open or Play, since Open writes the plain level only when there is none yet. The tests
 * then change a point or a control, let frames pass and read the cameras, effects and panels.
 */
namespace Halvex.Tests;

public class MissionPictureTests : MissionTest
{
    [Fact]
    public void A_mission_lays_its_hour_and_weather_over_the_scene_once_however_often_it_is_built()
    {
        WriteLevel(extras: """<object prefab="Hours/Noon"/>""");
        Open(Waves("1"), "<hour>Hours/Night</hour><weather>Weather/Rain</weather>");
        // The second build must not lay another rain or more lamps over the first, nor fall back
        // to the Noon that the level itself holds.
        Run.PreCreateMission();

        Assert.True(Atmosphere.At(default) is { Lamps: 1, Wet: 1 });
        Assert.Single(Scene.FindAll<Weather>());
    }

    [Theory]
    [InlineData("sniper", true, true)]
    [InlineData("sniper", false, false)]
    [InlineData("submachinegun", true, false)]
    public void The_night_sight_works_through_a_scope_at_a_point_that_has_it(string mode, bool pointHasIt, bool works)
    {
        Play(Waves("1"), $"<mode_player>{mode}</mode_player>");
        var sight = Scene.Find<PP_NightVision>();
        Player.myspawnplayer.EnabledNightVision = pointHasIt;
        Frames();
        Assert.Single(Camera.Main.Effects);

        Input.Press(Key.MouseRight);
        Seconds(1);
        Assert.Equal(works, Camera.Main.Effects.Contains(sight.material));
        // The component follows the weapon mode alone. Whether its effect reaches the camera
        // depends on the scope and the point as well.
        Assert.Equal(mode == "sniper", sight.Enabled);
    }

    [Fact]
    public void A_far_camera_takes_over_where_the_point_says_although_the_player_sets_the_far_plane_too()
    {
        WriteLevel(extras: """<object><Camera order="-1"/><SecondCameraClip firstCamera="#CameraPlayer"/></object>""");
        Play(Waves("1"));
        Player.myspawnplayer.SecondCamera_ClipNear = 35;
        Frames();

        var (near, far) = (Camera.Main, Scene.Find<SecondCameraClip>().Get<Camera>());
        // The near camera ends at 35 exactly where the far one begins, so no depth is drawn twice
        // or left out.
        Assert.Equal((true, 35, 35, 3000), (near.ClearsDepthOnly, near.Far, far.Near, far.Far));
        Assert.Equal(near.FieldOfView, far.FieldOfView);
    }

    [Fact]
    public void Two_kill_cameras_at_once_share_the_rigs_panels_and_give_them_back()
    {
        WriteLevel(extras: """<object prefab="KorvanePrefabs/DeathCam"/><object prefab="KorvanePrefabs/DeathCam"/>""");
        Play(Waves("1"));
        var (watchers, own) = (Scene.FindAll<DeathCam>(), Run.splitscreens[0].CameraObjLinked);
        watchers.ForEach(watcher => watcher.ActivateDeathCam());
        Seconds(0.5f);
        Assert.True(watchers.TrueForAll(watcher => watcher.DeathCamera.IsRunning) && Run.splitCanvas.isShowing);

        // By now both have ended: their cameras are gone, and the panel has the rig's own camera
        // back.
        Seconds(2);
        Assert.Equal([Camera.Main], Scene.FindAll<Camera>());
        Assert.Same(own, Run.splitscreens[0].CameraObjLinked);
    }

    [Fact]
    public void A_kill_camera_leaves_the_right_edge_to_an_offered_change_of_cover()
    {
        WriteLevel(extras: """<object prefab="KorvanePrefabs/DeathCam"/>""");
        Play(Waves("1"));
        Run.gameControls.btn_moveRight.Object.IsOn = true;
        Scene.Find<DeathCam>()!.ActivateDeathCam();
        Frames();
        // The offered move to the right keeps the first panel closed, and the view opens in the
        // second one.
        Assert.Equal([false, true], Run.splitscreens.Take(2).Select(panel => panel.Object.IsOn));
    }
}
