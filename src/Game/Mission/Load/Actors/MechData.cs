/*
 * Adds a mech's parts to the shared roamer fields: for each of three cannons, the sensor and the
 * cabin, one damage figure and one flag for starting damaged. RoamerData's constructor reads its
 * share of the same node first. Figures missing from the entry keep their initial values.
 */
namespace Halvex.Game;

/// A walking mech as the mission file describes it.
public class MechData : RoamerData
{
    /// <summary>
    /// True unless the entry says otherwise, where a drone's mark starts out false.
    /// </summary>
    public bool hasTargetMark = true;
    /// <summary>
    /// Further routes beside the inital_Path that the base class reads.
    /// </summary>
    public List<string> second_Path = [];
    public List<string> third_Path = [];
    public float damage_canonLeft = 100;
    public float damage_canonRight = 100;
    public float damage_canonCentral = 100;
    public float damage_sensor = 100;
    public float damage_cabina = 100;
    public bool isInitialLeftDamaged;
    public bool isInitialRightDamaged;
    public bool isInitialCentralDamaged;
    public bool isInitialCabinaDamaged;
    public bool isInitialSensorDamaged;
    /// <summary>
    /// As a factor, 1 leaves the shake unchanged.
    /// </summary>
    public float multiplier_Shake = 1;

    public MechData() { }

    /// <summary>
    /// C# runs the field initialisers before either constructor body, so the defaults passed below
    /// are already in place.
    /// </summary>
    public MechData(MissionElement node) : base(node)
    {
        hasTargetMark = node.Plain("hasTargetMark", hasTargetMark);
        second_Path = node.Names("second_Path");
        third_Path = node.Names("third_Path");
        damage_canonLeft = node.Plain("damage_canonLeft", damage_canonLeft);
        damage_canonRight = node.Plain("damage_canonRight", damage_canonRight);
        damage_canonCentral = node.Plain("damage_canonCentral", damage_canonCentral);
        damage_sensor = node.Plain("damage_sensor", damage_sensor);
        damage_cabina = node.Plain("damage_cabina", damage_cabina);
        isInitialLeftDamaged = node.Plain<bool>("isInitialLeftDamaged");
        isInitialRightDamaged = node.Plain<bool>("isInitialRightDamaged");
        isInitialCentralDamaged = node.Plain<bool>("isInitialCentralDamaged");
        isInitialCabinaDamaged = node.Plain<bool>("isInitialCabinaDamaged");
        isInitialSensorDamaged = node.Plain<bool>("isInitialSensorDamaged");
        multiplier_Shake = node.Plain("multiplier_Shake", multiplier_Shake);
    }
}
