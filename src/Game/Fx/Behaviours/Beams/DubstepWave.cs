namespace Halvex.Game;

/// Sends a shock wave over the picture from where it is.
public class DubstepWave : Component
{
    public float Delay;
    public float Radius = 3.8f;
    public float Time = 5;
    public float Amplitude = 0.04f;

    protected override void OnStarted() => StartRoutine(Send());

    IEnumerator Send()
    {
        yield return Wait.Seconds(Delay);
        SceneController.instance.Live?.mymegafilter.Live?.StartShockWave(Transform.Position, Radius, Time, Amplitude);
    }
}
