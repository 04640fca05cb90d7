namespace Halvex.Game;

/// One side mission: its file, what opens it, where its button lies, and who must play it.
public class SecondaryMissionData
{
    public int MinNumStars;
    public string MissionToBeat = "";
    public string MissionFile = "";
    public Vector2 Offset;
    public float Perc;
    public float AngleInDegs;
    public DataCharacter? Character;
    public DataWeapon? Weapon;

    /// The face that the start panel shows for it.
    public Picture? Opponent;
}
