namespace Halvex.Game;

/// The place of an attribution service. The game uses none; its tokens are settings, and empty unless somebody sets them.
public class AdjustInit : Component
{
    public string AndroidToken = "";
    public string iOSToken = "";
    public string AndroidEventToken = "";
    public string iOSEventToken = "";

    protected override void OnCreated()
    {
        AndroidToken = Settings.Get("attribution_android");
        iOSToken = Settings.Get("attribution_ios");
        AndroidEventToken = Settings.Get("attribution_android_event");
        iOSEventToken = Settings.Get("attribution_ios_event");
    }
}
