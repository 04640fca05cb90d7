/*
 * Checks what the engine keeps on or asks of the device: preferences, the settings file,
 * purchases, the cloud folder and links. Tests write files into App.DataFolder before the first
 * read, or call World.Reset to play a restart, so that values must come from disk and not from
 * memory.
 */
namespace Halvex.Tests;

public class DeviceTests : WorldTest
{
    [Fact]
    public void Preferences_keep_their_types_over_a_restart()
    {
        Prefs.SetInt("count", 3);
        Prefs.SetFloat("share", 2);
        Prefs.SetString("name", "3");
        Prefs.SetInt("gone", 1);
        Prefs.Delete("gone");
        App.ShutDown();
        World.Reset();

        Assert.Equal((3, 2f, "3"), (Prefs.GetInt("count"), Prefs.GetFloat("share"), Prefs.GetString("name")));
        // A name read as another type gives the default: the text "3" is not turned into a number,
        // nor the float 2 into an int.
        Assert.Equal((-1, -1, false), (Prefs.GetInt("name", -1), Prefs.GetInt("share", -1), Prefs.Has("gone")));
    }

    [Fact]
    public void What_the_game_writes_when_it_is_minimised_is_on_disk_at_once()
    {
        new SceneObject().Add<Saver>();
        // There is no ShutDown here, so the value can only have been saved by the pause itself.
        App.SetPaused(true);
        World.Reset();
        Assert.Equal(1, Prefs.GetInt("paused"));
    }

    sealed class Saver : Component
    {
        protected override void OnAppPause(bool isPaused) => Prefs.SetInt("paused", 1);
    }

    /// <summary>
    /// Text that breaks off, a value of the wrong type and a root that is no object all lead to the
    /// caller's default.
    /// </summary>
    [Theory]
    [InlineData("{\"int\": {\"count\"")]
    [InlineData("{\"int\": {\"count\": \"three\"}}")]
    [InlineData("[]")]
    public void Damaged_preferences_count_as_none(string text)
    {
        File.WriteAllText(Path.Combine(App.DataFolder, "prefs.json"), text);
        Assert.Equal(7, Prefs.GetInt("count", 7));
    }

    /// <summary>
    /// 99999999999 is too large for an int and 1e99 for a float. In the int rows the text has two
    /// "int" sections, and consent in the second must still be found.
    /// </summary>
    [Theory]
    [InlineData("int", "\"three\"")]
    [InlineData("int", "99999999999")]
    [InlineData("int", "1x")]
    [InlineData("float", "1e99")]
    public void A_bad_preference_costs_only_itself(string type, string value)
    {
        File.WriteAllText(Path.Combine(App.DataFolder, "prefs.json"), $$$"""
            {"{{{type}}}": {"bad": {{{value}}}}, "int": {"consent": 1}, "string": {"name": "say \"a\": 2"}}
            """);
        Assert.Equal((false, 1), (Prefs.Has("bad"), Prefs.GetInt("consent")));
        Assert.Equal("say \"a\": 2", Prefs.GetString("name"));
    }

    /// <summary>
    /// The opening quote is never closed, as every later one is escaped. A search that starts again
    /// at each quote would take quadratic time. It runs as a task because the timeout needs an
    /// asynchronous test.
    /// </summary>
    [Fact(Timeout = 20_000)]
    public Task A_copy_from_elsewhere_that_is_full_of_quotes_takes_no_time() =>
        Task.Run(() => Prefs.Import("\"" + string.Concat(Enumerable.Repeat("\\\"", 100_000)), []));

    /// <summary>
    /// The numbers are what has come after one second and after the late delay on top: null for no
    /// answer, 0 for a refusal, 1 for a receipt. The commented line in the file must not count.
    /// </summary>
    [Theory]
    [InlineData("well", 1, 1)]
    [InlineData("badly", 0, 0)]
    [InlineData("late", null, 1)]
    [InlineData("never", null, null)]
    public void A_service_answers_as_the_settings_file_says(string how, int? receiptsSoon, int? receiptsInTheEnd)
    {
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.ini"), $"# purchases = never\n purchases = {how}\n");
        int? receipts = null;
        Purchases.Buy("gold", receipt => receipts = receipt == null ? 0 : 1);
        Scene.Find<StoreSheet>()!.Pay();
        // Even a good answer never comes from within Pay.
        Assert.Null(receipts);
        Seconds(1);
        Assert.Equal(receiptsSoon, receipts);
        World.Step(Service.LateDelay);
        Assert.Equal(receiptsInTheEnd, receipts);
    }

    [Theory]
    [InlineData("/home/My Cloud")]
    [InlineData("\"/home/My Cloud\"")]
    public void The_clouds_folder_may_be_named_with_quotes(string setting)
    {
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.ini"), $"cloud_folder = {setting}\n");
        Assert.Equal("/home/My Cloud", CloudSaves.Folder);
    }

    [Theory]
    [InlineData("https://example.org/a b?c=1", true)]
    [InlineData("mailto:post@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("example.org; reboot", false)]
    public void Only_web_and_mail_addresses_are_opened(string address, bool isOpened)
    {
        Links.Open(address);
        Assert.Equal(isOpened, Links.LastOpened != null);
    }
}
