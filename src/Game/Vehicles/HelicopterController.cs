namespace Halvex.Game;

/// The helicopter in whose door the player sits.
public class HelicopterController : FlyingRide
{
    const float RotorStep = -33;

    public string pathName = "";

    /// The seats, and the player's point that rides on one of them.
    public Transform[] spawnpos = [];
    public SpawnPlayerValues? myspawnplayer;
    public Transform? rotor_up;
    public SoundSource? myaudio;

    public void PosicionarHelicoptero() => PlaceOn(Scene.FindObject("helicopterPaths/" + pathName));

    public void ActivarHelicoptero() => isActivo = true;

    public void stop_helicopter() => myaudio?.Stop();

    public bool hasOneLoop() => counterLoops > 0;

    protected override void OnFrame()
    {
        if (!isActivo) return;
        Fly(Time.Delta);
        rotor_up?.Rotate(Vector3.Up * PerFrame.Step(RotorStep));
    }
}
