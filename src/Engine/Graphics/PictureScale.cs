namespace Halvex.Engine;

/// How much smaller than the window the 3D picture is drawn. It follows the graphics level, and gives way a little
/// more while the machine cannot keep the game fluent.
sealed class PictureScale
{
    const float Step = 0.05f, MostGivenWay = 0.25f, SecondsPerVerdict = 1;
    const float SlowFrame = 1 / 29f, EasyFrame = 1 / 38f;

    static readonly float[] ByQuality = [0.7f, 0.85f, 1];

    float givenWay, seconds;
    int frames, slowFrames, easyFrames;

    public float Value => ByQuality[Screen.Quality] * (1 - givenWay);

    public void Adapt(float workSeconds)
    {
        frames++;
        if (workSeconds > SlowFrame) slowFrames++;
        if (workSeconds < EasyFrame) easyFrames++;
        if ((seconds += MathF.Min(workSeconds, 2 * SlowFrame)) < SecondsPerVerdict) return;

        // By the majority of frames, so that one stall while a scene loads changes nothing.
        float change = slowFrames * 2 > frames ? Step : easyFrames * 4 > frames * 3 ? -Step : 0;
        givenWay = Math.Clamp(givenWay + change, 0, MostGivenWay);
        (seconds, frames, slowFrames, easyFrames) = (0, 0, 0, 0);
    }
}
