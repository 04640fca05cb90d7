/*
 * Measures what the player's camera shows: its field of view, height, fog and blur. Zoom and fog
 * change gradually, so the tests wait for the value to settle, through SettledField or a plain
 * wait, before they compare. Results are mostly ratios or differences against a value measured in
 * the same test, which keeps them free of the game's own settings.
 */
namespace Halvex.Tests;

public class ViewTests : RangeTest
{
    static Camera Lens => Player.CamaraPlayerCam;

    static float SettledField()
    {
        Seconds(1);
        return Lens.FieldOfView;
    }

    /// <summary>
    /// A share of 0 is the x2 view and 1 is the x4 view. Light pressure stays at the first, 1.625
    /// lies halfway, and 9 goes no further than the second.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1.625f, 0.5f)]
    [InlineData(9, 1)]
    public void Pressure_zooms_between_the_scopes_two_views(float pressure, float share)
    {
        StartWith("Lintu");
        Player.Action_Francotirador_Zoom(pressure);
        float pressed = SettledField();
        Assert.True(Player.scope_activated);

        Player.Action_Francotirador_Zoom_x2();
        float wide = SettledField();
        Player.Action_Francotirador_Zoom_x4();

        // The last SettledField runs only here, after the switch to x4, so it gives the narrow
        // end. The share is how much of the way from wide to narrow the pressed view had gone.
        Assert.Equal(share, (wide - pressed) / (wide - SettledField()), 0.02f);
    }

    [Fact]
    public void A_trailer_cycles_through_six_zooms_without_the_scopes_frame()
    {
        StartWith("Lintu");
        Korvane.MODE_TRAILER = true;
        Player.Action_Francotirador_Zoom_x2();
        float plain = SettledField();
        Assert.False(CameraPlayerLinks.instance!.CamaraSniperObj.IsOn);

        // Each tap moves one step on, and factors are relative to the x2 view measured first.
        // Above 1 the view is wider than that. The sixth tap returns to the start.
        foreach (float factor in new[] { 0.5f, 8, 6, 4, 2, 1 })
        {
            Input.Tap(Key.Z);
            Assert.Equal(factor, SettledField() / plain, 0.02f);
        }
    }

    [Fact]
    public void A_scopes_own_camera_starts_narrow()
    {
        var scope = Place("""<object><Camera/><CamSniperAspectRatio mycam="#."/></object>""");

        Assert.Equal(4.5f, scope.Get<Camera>()!.FieldOfView);
    }

    [Fact]
    public void A_tall_character_lifts_the_camera_by_his_own_offset()
    {
        StartWith();
        Player.show_message_duckandcover = true;
        Seconds(1);
        float before = View.Position.Y;

        // The height is taken before and after with nothing else changed, so the difference is the
        // offset alone.
        Player.mydatacharacter = new DataCharacter { extraoffsetCam = Vector3.Up * 0.3f };
        Seconds(1);

        Assert.Equal(0.3f, View.Position.Y - before, 0.02f);
    }

    [Fact]
    public void A_points_fog_shows_only_in_the_view_for_which_the_mission_wants_depth()
    {
        StartWith("Lintu", "Zbuffer1person=False");
        // Strength 1 with a clear tint is the neutral state, which the view must show before the
        // point has any fog of its own.
        Assert.Equal((1, 0), (Lens.Fog, Lens.FogTint.A));
        Player.myspawnplayer.DepthFogEspesor = 2 * Orvath_LookupFilter.UsualFog;
        Player.myspawnplayer.ChangeFogColor = true;
        Player.myspawnplayer.FogColor = Color.White;
        Seconds(3);
        Assert.Equal(2, Lens.Fog, 0.02f);
        Assert.Equal(1, Lens.FogTint.A, 0.02f);

        Rise();
        // Read without a further wait: once he is aiming, the fog must be gone, not fading. On
        // release it may take up to 3 seconds to return.
        Assert.Equal((1, 0), (Lens.Fog, Lens.FogTint.A));

        Input.Release(Key.MouseRight);
        Until(() => Lens.Fog > 1.9f, within: 3);
    }

    /// <summary>
    /// The fog is 2 in every row, while the blur of 0.8 survives only at the highest level.
    /// </summary>
    [Theory]
    [InlineData(GameOptions.HighGraphics, 0.8f)]
    [InlineData(GameOptions.MediumGraphics, 0)]
    [InlineData(GameOptions.LowGraphics, 0)]
    public void A_points_fog_shows_at_all_graphics_levels_and_its_blur_at_the_highest_before_and_after_a_pause(
        int graphics, float blur)
    {
        GameOptions.Graphics = graphics;
        StartWith();
        (Player.myspawnplayer.DepthFogEspesor, Player.myspawnplayer.blurProfundidad) = (2 * Orvath_LookupFilter.UsualFog, 0.8f);
        Seconds(10);
        AssertPicture();

        var pause = Scene.Find<PauseMenu>()!;
        // Frames run after both calls, so that the pause can change the picture and the resume can
        // put it back before it is checked again.
        pause.PauseGame();
        Frames(2);
        pause.GotoResume();
        Frames(2);
        AssertPicture();

        void AssertPicture()
        {
            Assert.Equal(2, Lens.Fog, 0.02f);
            Assert.Equal(blur, Lens.FarBlur, 0.02f);
        }
    }
}
