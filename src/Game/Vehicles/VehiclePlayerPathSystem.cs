namespace Halvex.Game;

/// The jeep that carries the player: it drives one of its paths in a set time.
public class VehiclePlayerPathSystem : Component
{
    /// Each one's children are the markers of a path; `pointsPathIdActivo` counts them from 1.
    public Transform[] pointsPath = [];
    public int pointsPathIdActivo = 1;
    public bool isLoopingWay;

    // Seconds: where on the path it starts, how far it has come, and what the whole path takes.
    public float OffsetPathInitial;
    public float countertime;
    public float counterTotal = 40;
    public float masterSpeed = 1;

    public Transform? vehiclePlayer;
    public SoundSource? myaudiosource;
    public bool isActivo;

    RidePath? path;

    float Driven => countertime / counterTotal;

    public void Starting2()
    {
        path = RidePath.Under(pointsPath[pointsPathIdActivo - 1], isLoopingWay);
        if (path == null) return;

        countertime = OffsetPathInitial;
        vehiclePlayer.Position = path.At(Driven);
        vehiclePlayer.Rotation = path.Heading(Driven);
        myaudiosource?.Play();
        isActivo = true;
    }

    public void Stopping()
    {
        isActivo = false;
        myaudiosource?.Stop();
    }

    public void HardStop() => Stopping();

    protected override void OnFrame()
    {
        if (!isActivo || CombatClock.IsPaused) return;

        countertime += masterSpeed * Time.Delta;
        if (Driven >= 1 && isLoopingWay) countertime = 0;
        else if (Driven >= 1) Stopping();

        vehiclePlayer.Position = Vector3.Mix(vehiclePlayer.Position, path.At(Driven), 6 * Time.Delta);
        vehiclePlayer.Rotation = Quaternion.Mix(vehiclePlayer.Rotation, path.Heading(Driven), 2.5f * Time.Delta);
    }
}
