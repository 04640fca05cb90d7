/*
 * Copies a civilian's mission entry into plain fields, element by element. A read with a second
 * argument passes the field's initial value as the default, so changing that initialiser also
 * changes what entries lacking the element get. Identity, wave, turn, speed and start settings are
 * required, while most behaviour flags are optional.
 */
namespace Halvex.Game;

/// A civilian as the mission file describes it; `CaminoFuga` is the escape route.
public class CivilData
{
    public int Id;
    public string prefab_name;
    public int oleada_asignada;
    public int turno_en_oleada;
    public List<string> inital_Path = [];
    public float speed_interpoints;
    public List<string> CaminoFuga = [];
    public bool isInitialRun;
    public float DelayStart;
    public bool StartOnIntro;
    public bool puedeHuir = true;
    public bool isalertZombie;
    public bool IsLoopingWay = true;
    public bool isCanvasVisible;
    public int damageobjetive = 10;
    public bool PlayerNoDamage;
    public bool IsEnemy;

    /// <summary>
    /// Leaves the initial values for a caller to fill in; prefab_name is then null and both paths
    /// are empty lists.
    /// </summary>
    public CivilData() { }

    public CivilData(MissionElement node)
    {
        Id = node.RequiredAttribute<int>("id");
        prefab_name = node.Required<string>("prefab");
        oleada_asignada = node.Required<int>("oleada");
        turno_en_oleada = node.Required<int>("turno");
        inital_Path = node.Names("inital_Path");
        speed_interpoints = node.Required<float>("speed_interpoints");
        CaminoFuga = node.Names("CaminoFuga");
        isInitialRun = node.Required<bool>("isInitialRun");
        DelayStart = node.Required<float>("DelayStart");
        StartOnIntro = node.Plain<bool>("StartOnIntro");
        puedeHuir = node.Plain("puedeHuir", puedeHuir);
        isalertZombie = node.Plain<bool>("isalertZombie");
        IsLoopingWay = node.Plain("IsLoopingWay", IsLoopingWay);
        isCanvasVisible = node.Plain<bool>("isCanvasVisible");
        // The element is spelled with a capital O, unlike the field, so a rename here must leave
        // the string alone.
        damageobjetive = node.Plain("damageObjetive", damageobjetive);
        PlayerNoDamage = node.Plain<bool>("PlayerNoDamage");
        IsEnemy = node.Plain<bool>("is_enemy");
    }
}
