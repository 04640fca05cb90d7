namespace Halvex.Game;

/// Gives a stand-in, such as a prop's broken twin, the shade of the thing whose place it takes.
public class CopyLightmapCoords : Component
{
    public MeshRenderer CopyFrom;

    /// The renderers under both are paired in their order too.
    public bool recursive;

    protected override void OnCreated()
    {
        Get<MeshRenderer>()?.SkyShare = CopyFrom.SkyShare;
        if (!recursive) return;
        var theirs = CopyFrom.GetAllInChildren<MeshRenderer>(includeOff: true);
        foreach (var (own, their) in GetAllInChildren<MeshRenderer>(includeOff: true).Zip(theirs)) own.SkyShare = their.SkyShare;
    }
}
