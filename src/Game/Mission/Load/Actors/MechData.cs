namespace Halvex.Game;

/// A walking mech as the mission file describes it.
public class MechData
{
    public int Id;
    public string prefab_name;
    public int oleada_asignada;
    public int turno_en_oleada;
    public int grupoCobertura;
    public bool isBoss;
    public bool hasTargetMark = true;
    public bool IsInitialActivo;
    public bool IsLoopingWay;
    public float retardoStart;
    public List<string> inital_Path = [];
    public List<string> second_Path = [];
    public List<string> third_Path = [];
    public float Radio_Alerta_Front = 10;
    public float Radio_Alerta_Back = 3;
    public float Radio_Alerta_otherEnemies = 20;
    public float Potencia_damageToPlayer = 20;
    public float Probabilidad_damageToPlayer = 0.5f;
    public float Damage_Objetive = 300;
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
    public float multiplier_Shake = 1;

    public MechData() { }

    public MechData(MissionElement node)
    {
        Id = node.RequiredAttribute<int>("id");
        prefab_name = node.Required<string>("prefab");
        oleada_asignada = node.Required<int>("oleada");
        turno_en_oleada = node.Required<int>("turno");
        grupoCobertura = node.Required<int>("grupoCobertura");
        isBoss = node.Plain<bool>("isBoss");
        hasTargetMark = node.Plain("hasTargetMark", hasTargetMark);
        IsInitialActivo = node.Required<bool>("IsInitialActivo");
        IsLoopingWay = node.Required<bool>("IsLoopingWay");
        retardoStart = node.Plain<float>("retardo");
        inital_Path = node.Names("inital_Path");
        second_Path = node.Names("second_Path");
        third_Path = node.Names("third_Path");
        Radio_Alerta_Front = node.Plain("Radio_Alerta_Front", Radio_Alerta_Front);
        Radio_Alerta_Back = node.Plain("Radio_Alerta_Back", Radio_Alerta_Back);
        Radio_Alerta_otherEnemies = node.Plain("Radio_Alerta_otherEnemies", Radio_Alerta_otherEnemies);
        Potencia_damageToPlayer = node.Plain("Potencia_damageToPlayer", Potencia_damageToPlayer);
        Probabilidad_damageToPlayer = node.Plain("Probabilidad_damageToPlayer", Probabilidad_damageToPlayer);
        Damage_Objetive = node.Plain("Damage_Objetive", Damage_Objetive);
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
