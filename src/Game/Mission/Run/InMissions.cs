namespace Halvex.Game;

/// Dresses a place by mission: its object is there only in the listed missions, or in all but them.
/// Props under it must be loose, or they are baked into the landscape for all missions alike.
public class InMissions : Component
{
    public List<string> Only = [];
    public List<string> Except = [];

    public static void Dress(string mission)
    {
        var dressings = Scene.FindAll<InMissions>(includeOff: true);
        foreach (var dressing in dressings) dressing.Object.IsOn = dressing.BelongsTo(mission);
        if (dressings.Count == 0) return;

        foreach (var point in Scene.FindAll<SpawnPlayerValues>()) point.FindCoverPieces();
    }

    bool BelongsTo(string mission) => (Only.Count == 0 || Only.Contains(mission)) && !Except.Contains(mission);
}
