namespace Halvex.Game;

/// Answers a key that can do nothing just now, with a knock and a few words under the crosshair.
public class RefusalHint : Component
{
    const float ShownSeconds = 1.1f;
    const float FadeSeconds = 0.3f;
    const float KnockVolume = 0.5f;

    public Label words;
    public Clip? knock;

    float left;

    public void Say(string key)
    {
        // A run or a film shows plainly enough that it is not the player's turn.
        if (SceneController.instance.Live is not { IsEnding: false, myplayercontrol.franjas_activas: false }) return;
        words.Say = key;
        left = ShownSeconds;
        Sound.Play(knock, KnockVolume);
    }

    protected override void OnAfterFrame()
    {
        left -= Time.UnscaledDelta;
        words.Alpha = Maths.Clamp01(left / FadeSeconds);
    }
}
