namespace Halvex.Game;

/// A level's notes on where its light probes should lie, kept beside its group of them.
public class LightProbeGenerator : Component
{
    public class LightProbeArea
    {
        public Bounds ProbeVolume;
        public Vector3 Subdivisions = new(5);
        public int RandomCount;
    }

    public LightProbeGroup? LightProbes;
    public List<LightProbeArea> LightProbeVolumes = [];

    protected override void OnCreated() => LightProbes ??= Get<LightProbeGroup>();
}
