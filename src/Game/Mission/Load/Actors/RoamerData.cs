/*
 * Reads the elements that drones, mechs and mutants have in common, so that each subclass reads
 * only its own. A subclass passes its node to this constructor, which finishes before the
 * subclass's body starts. A default changed here therefore reaches all three kinds.
 */
namespace Halvex.Game;

/// What the records of drones, mechs and mutants share: their turn, their route, their senses and their strength.
public abstract class RoamerData
{
    public int Id;
    public string prefab_name;
    public int oleada_asignada;
    public int turno_en_oleada;
    public int grupoCobertura;
    public bool isBoss;
    public bool IsInitialActivo;
    public float retardoStart;
    public bool IsLoopingWay;
    public List<string> inital_Path = [];
    public float Radio_Alerta_Front = 10;
    public float Radio_Alerta_Back = 3;
    public float Radio_Alerta_otherEnemies = 20;
    public float Potencia_damageToPlayer = 20;
    public float Probabilidad_damageToPlayer = 0.5f;
    public float Damage_Objetive = 300;

    /// <summary>
    /// Lets a subclass be built without a node, keeping the initial values.
    /// </summary>
    protected RoamerData() { }

    /// <summary>
    /// A required element added here becomes required in drone, mech and mutant entries alike.
    /// </summary>
    protected RoamerData(MissionElement node)
    {
        Id = node.RequiredAttribute<int>("id");
        prefab_name = node.Required<string>("prefab");
        oleada_asignada = node.Required<int>("oleada");
        turno_en_oleada = node.Required<int>("turno");
        grupoCobertura = node.Required<int>("grupoCobertura");
        isBoss = node.Plain<bool>("isBoss");
        IsInitialActivo = node.Required<bool>("IsInitialActivo");
        retardoStart = node.Plain<float>("retardo");
        IsLoopingWay = node.Required<bool>("IsLoopingWay");
        inital_Path = node.Names("inital_Path");
        // From here on each read passes the field's initial value, so an entry without the element
        // keeps, for example, a front radius of 10.
        Radio_Alerta_Front = node.Plain("Radio_Alerta_Front", Radio_Alerta_Front);
        Radio_Alerta_Back = node.Plain("Radio_Alerta_Back", Radio_Alerta_Back);
        Radio_Alerta_otherEnemies = node.Plain("Radio_Alerta_otherEnemies", Radio_Alerta_otherEnemies);
        Potencia_damageToPlayer = node.Plain("Potencia_damageToPlayer", Potencia_damageToPlayer);
        Probabilidad_damageToPlayer = node.Plain("Probabilidad_damageToPlayer", Probabilidad_damageToPlayer);
        Damage_Objetive = node.Plain("Damage_Objetive", Damage_Objetive);
    }
}
