namespace Halvex.Game;

/// Nobody reads a bar in the corner during a fight: near the end it turns red, and the heart can be heard.
public class LowHealthWarning : Component
{
    const float WarnsBelow = 0.3f;
    const float BeatsPerSecond = 1.4f;

    public Image life;
    public Graphic glow;
    public SoundSource heartbeat;

    protected override void OnAfterFrame()
    {
        bool isFighting = SceneController.instance.Live is { isplayingmision: true, isPaused: false, IsEnding: false };
        bool isLow = life.Fill < WarnsBelow;
        bool warns = isFighting && isLow && life.Fill > 0;
        life.Color = isLow ? Palette.Red : Palette.LightGreen;
        glow.Alpha = warns ? Maths.PingPong(2 * BeatsPerSecond * Time.UnscaledNow, 1) : 0;

        if (warns && !heartbeat.IsPlaying) heartbeat.Play();
        if (!warns && heartbeat.IsPlaying) heartbeat.Stop();
    }
}
