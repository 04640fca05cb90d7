namespace Halvex.Engine;

/// How much smaller than the window the 3D picture is drawn. It follows the graphics level, and gives way a little
/// more while the machine cannot keep the game fluent.
sealed class PictureScale
{
    const float Step = 0.05f;
    const float MostGivenWay = 0.25f;
    const float SecondsPerVerdict = 1;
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
        seconds += MathF.Min(workSeconds, 2 * SlowFrame);
        if (seconds < SecondsPerVerdict) return;

        // By the majority of frames, so that one stall while a scene loads changes nothing.
        if (slowFrames > frames * 0.5f) givenWay = MathF.Min(givenWay + Step, MostGivenWay);
        else if (easyFrames > frames * 0.75f) givenWay = MathF.Max(givenWay - Step, 0);
        seconds = frames = slowFrames = easyFrames = 0;
    }
}
