namespace Halvex.Game;

/// The helicopter in whose door the player sits.
public class HelicopterController : FlyingRide
{
    const string Pilot = "KorvanePrefabs/Players/Nuri";
    const float RotorStep = -33;
    const float EngineVolume = 0.5f;

    /// A child of the scene's "helicopterPaths".
    public string pathName = "";

    /// The seats, and the player's point that rides on one of them.
    public Transform[] spawnpos = [];
    public SpawnPlayerValues myspawnplayer;
    public Transform? pilotSeat;
    public Transform? rotor_up;
    public SoundSource? myaudio;

    /// The exhaust, which would drift through the player's view once he plays.
    public SceneObject? humillo;

    public void PosicionarHelicoptero() => PlaceOn(Scene.FindObject("helicopterPaths/" + pathName));

    public void PosicionarHelicoptero(SceneObject? rootpath, float newspeed)
    {
        Speed = newspeed;
        if (rootpath != null) PlaceOn(rootpath);
        else PosicionarHelicoptero();
    }

    public void ActivarHelicoptero()
    {
        isActivo = true;
        if (myaudio is { IsPlaying: false }) start_audio();
    }

    public void start_helicopter_game() => humillo?.IsOn = false;

    public void start_audio()
    {
        myaudio?.Volume = EngineVolume;
        myaudio?.Play();
    }

    public void pause_audio() => myaudio?.Pause();

    public void stop_helicopter() => myaudio?.Stop();

    public bool hasOneLoop() => counterLoops > 0;

    protected override void OnStarted() => PlayerIAApoyo.SeatDriver(Pilot, pilotSeat);

    protected override void OnFrame()
    {
        if (!isActivo)
        {
            stop_helicopter();
            return;
        }
        Fly(Time.Delta);
        rotor_up?.Rotate(Vector3.Up * PerFrame.Step(RotorStep));
    }
}
