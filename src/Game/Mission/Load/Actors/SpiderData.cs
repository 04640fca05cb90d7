/*
 * Reads a spider robot's mission entry, including a list of its parts, each built from its own
 * node. It repeats many of the roamer fields but does not inherit from RoamerData, so a change
 * there does not reach spiders. For three values, the speed and two of the damage figures, the
 * default used in reading differs from the field's initial value.
 */
namespace Halvex.Game;

/// A spider robot as the mission file describes it.
public class SpiderData
{
    public int Id;
    public string prefab_name;
    public int oleada_asignada;
    public int turno_en_oleada;
    public int grupoCobertura;
    public bool IsBoss;
    public bool HasTargetMark;
    /// <summary>
    /// Holds only for a spider made without a node; one read from an entry without a speed gets 3.
    /// </summary>
    public float Speed = 12;
    public bool IsInitialActivo;
    public float IdleTime;
    public string Spawn;
    public string InitalPath;
    public string PatrolPath;
    public int Loops;
    public float Radio_Alerta_Front = 10;
    public float Radio_Alerta_Back = 3;
    public float Radio_Alerta_otherEnemies = 20;
    public float Potencia_damageToPlayer = 30;
    public float Probabilidad_damageToPlayer = 0.5f;
    public float Damage_Objetive = 100;
    public bool AttachGround;
    public List<SpiderPartData> Parts = [];
    public float RailgunDamage = 200;
    public float RailgunTime = 7;
    public int InitialState;
    public bool PausedOnIntro = true;

    public SpiderData() { }

    public SpiderData(MissionElement node)
    {
        Id = node.RequiredAttribute<int>("id");
        prefab_name = node.Required<string>("prefab");
        oleada_asignada = node.Required<int>("oleada");
        turno_en_oleada = node.Required<int>("turno");
        IsBoss = node.Plain<bool>("isBoss");
        HasTargetMark = node.Plain<bool>("hasTargetMark");
        // Passes 3 and not the field, so changing the initial 12 does not affect missions.
        Speed = node.Plain("speed", 3f);
        IsInitialActivo = node.Required<bool>("isactivo");
        IdleTime = node.Plain<float>("idletime");
        // The spawn is required, while the two paths below may be left out.
        Spawn = node.Required<string>("spawn");
        InitalPath = node.Plain<string>("initialpath");
        PatrolPath = node.Plain<string>("patrolpath");
        Radio_Alerta_Front = node.Plain("Radio_Alerta_Front", Radio_Alerta_Front);
        Radio_Alerta_Back = node.Plain("Radio_Alerta_Back", Radio_Alerta_Back);
        Radio_Alerta_otherEnemies = node.Plain("Radio_Alerta_otherEnemies", Radio_Alerta_otherEnemies);
        // An entry without this element gets 20, not the initial 30.
        Potencia_damageToPlayer = node.Plain("Potencia_damageToPlayer", 20f);
        Probabilidad_damageToPlayer = node.Plain("Probabilidad_damageToPlayer", Probabilidad_damageToPlayer);
        // Likewise 300 here, against an initial 100.
        Damage_Objetive = node.Plain("Damage_Objetive", 300f);
        AttachGround = node.Plain<bool>("attachground");
        // Makes one record for each part inside the parts element, in file order; with no such
        // nodes the list is empty.
        Parts = node.Children("parts/part").ConvertAll(part => new SpiderPartData(part));
        RailgunDamage = node.Soft("railgundamage", RailgunDamage);
        RailgunTime = node.Soft("railguntime", RailgunTime);
        InitialState = node.Plain<int>("initialstate");
        PausedOnIntro = node.Plain("pausedOnIntro", PausedOnIntro);
    }
}
