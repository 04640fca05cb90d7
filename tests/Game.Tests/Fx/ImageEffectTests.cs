/*
 * Drives the camera filter through flashes, shock waves, the loss of its lookup texture and a
 * screenshot. The constructor builds one camera and lets it run, so each test begins with a filter
 * already at work.
 */
namespace Halvex.Tests;

public class ImageEffectTests : WorldTest
{
    readonly Orvath_LookupFilter filter;

    public ImageEffectTests()
    {
        var camera = Place("""<object><Camera/><Orvath_LookupFilter lookupTexture="Lookups/Jungle"/></object>""");
        filter = camera.Get<Orvath_LookupFilter>();
        Frames();
    }

    [Fact]
    public void A_flash_keeps_its_shape_in_slow_motion_and_a_bloom_flash_is_not_restarted()
    {
        Time.Scale = 0.1f;
        filter.Fogonazo(1, 1);
        filter.FogonazoBloom(1, 2);
        Seconds(0.25f);
        Assert.Equal(1, filter.material.GetFloat("_AmountEffect"), 0.01);

        // This call comes while the first bloom flash is running and must change nothing: the
        // intensity still reads 1 at 0.5 s and rests at 0.42 by 1.1 s.
        filter.FogonazoBloom(5, 9);
        Seconds(0.25f);
        Assert.Equal(0.5, filter.Fx_amount, 0.01);
        Assert.Equal(1, filter.Bloom_intensity, 0.01);
        Seconds(0.6f);
        Assert.Equal((0, 0.42f), (filter.Fx_amount, filter.Bloom_intensity));
    }

    /// <summary>
    /// A blast to the side or behind falls back to height 0. The amplitude grows with distance,
    /// from 0.8 at 10 to 1.6 at 80.
    /// </summary>
    [Theory]
    [InlineData("0 0 10", 0.5f, 0.8f)]
    [InlineData("0 0 80", 0.5f, 1.6f)]
    [InlineData("30 0 10", 0, 0.8f)]
    [InlineData("0 0 -10", 0, 0.8f)]
    public void A_shock_wave_is_centred_on_its_blast_or_at_the_bottom_and_a_second_one_is_ignored(
        string at, float centreY, float amplitude)
    {
        filter.StartShockWave(Values.Parse<Vector3>(at), 3.8f, 5, 1);
        filter.StartShockWave(new(1, 1, 5), 1, 1, 9);
        Assert.Equal((new Vector2(0.5f, centreY), amplitude), (filter.VectorCenterWave, filter.AmplitudeWave));
        Seconds(5.1f);
        Assert.False(filter.isShockWaving);
    }

    [Fact]
    public void Without_a_lookup_the_camera_has_no_effect()
    {
        Assert.Single(filter.thiscamera.Effects);
        filter.lookupTexture = null;
        Frames();
        Assert.Empty(filter.thiscamera.Effects);
    }

    [Fact]
    public void A_screenshot_gives_the_time_scale_back()
    {
        // Half speed is used so that a capture which merely reset the scale to 1 would be caught.
        Time.Scale = 0.5f;
        filter.StartRoutine(filter.CaptureScreenshot());
        Frames(3);
        Assert.Equal((false, 0.5f), (filter.iscapturing, Time.Scale));
    }
}
