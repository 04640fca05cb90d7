namespace Halvex.Game;

/// Lets a vehicle that keeps close to the player draw ahead of him or drop back, by how far it has come.
public class changeSincronizedToPlayerPosOnTime : Component
{
    const float Rate = 0.5f;

    public JeepControllerAni myjeep;

    /// Rising running times, and the offset that holds after each. A time without an offset is passed over.
    public List<float> runningTimes_id = [];
    public List<float> runningTimes_values = [];

    float targetoffset;

    protected override void OnFrame()
    {
        if (myjeep.Live is not { isActivo: true }) return;
        for (int i = 0; i < Math.Min(runningTimes_id.Count, runningTimes_values.Count); i++)
            if (runningTimes_id[i] < myjeep.runningTimeCar) targetoffset = runningTimes_values[i];
        myjeep.isSincronizedToPlayerPos_offset =
            Maths.Lerp(myjeep.isSincronizedToPlayerPos_offset, targetoffset, Rate * Time.Delta);
    }
}
