/*
 * Builds the XML document of one mission from its header, soldiers and civilians. Write is the
 * entry and gets its sections as elements, arrays or lazy sequences, which XElement flattens while
 * skipping nulls. Optional values rely on that: If and Unless return null for what is to be left
 * out. Points are looked up by name in the open scene, so the mission's scene has to be loaded
 * first, and a failed lookup raises a MissionFileException. MissionImport reads the two point
 * sections back, so their element names must match what it asks for.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Halvex.Game;

/// Writes a mission's header, soldiers and civilians with the points of the open scene that they use.
static class MissionExport
{
    /// <summary>
    /// The lazy Select calls run while the XElement constructors take in their content, so a failed
    /// lookup throws out of Write and no partial document is returned. Civiles is left out for a
    /// mission without civilians, whereas the other sections are written even when empty.
    /// </summary>
    public static XDocument Write(string id, MissionConfigData header, List<EnemyData> soldiers, List<CivilData> civilians) =>
        new(new XElement("mission",
            new XElement("Player", Header(id, header)),
            new XElement("Objetivos", header.objetives.Select(Objective)),
            new XElement("Enemigos", soldiers.Select(Soldier)),
            civilians.Count > 0 ? new XElement("Civiles", civilians.Select(Civilian)) : null,
            new XElement("CoberturasEnemies", soldiers.Select(PointsOf)),
            new XElement("SpawnsPlayers", Route(header.SpawnPlayer).Select(PlayerPoint))));

    /// <summary>
    /// Some element names differ from the field they carry, such as dronPath from dronePath, so
    /// renaming a field must not change the string. A value dropped by Unless can be recovered only
    /// by a reader that assumes the same usual value, so both have to change together.
    /// FollowCamMultiplier is dropped for 0 as well as 1, while 1.5 is written.
    /// </summary>
    static object?[] Header(string id, MissionConfigData header) =>
    [
        Value("originalfilename", id),
        Value("capitulo", header.capitulo_id),
        Value("mision", header.mission_id),
        Value("scene", header.scene),
        Value("title", header.mission_title),
        Value("description", header.mission_description),
        Value("prefab_player", header.prefab_player_name),
        Value("mode_player", header.mode_player),
        Value("inicio_en_alerta", header.isInitialDetectado),
        Value("CombatLevel", header.CombatLevel),
        Value("energyNeeded", header.energyneeded),
        Value("isReplaying", header.isReplaying),
        Value("isFinalBossMission", header.isFinalBossMission),
        Unless(true, "Zbuffer3person", header.Zbuffer3person),
        Unless(true, "Zbuffer1person", header.Zbuffer1person),
        Value("SpawnPlayer", header.SpawnPlayer),
        If(header.HelicopterPath != "",
            Value("HelicopterPath", header.HelicopterPath),
            Value("HelicopterSpawn", header.HelicopterSpawn),
            Value("HelicopterSpeed", header.HelicopterSpeed),
            Value("HelicopterPos", header.HelicopterPos)),
        If(header.dronePath != "",
            Value("dronPath", header.dronePath),
            Value("dronSpeed", header.dronePathSpeed),
            Value("dronePathSpawn", header.dronePathSpawn)),
        Unless(false, "IsMissionApoyo", header.IsMissionApoyo),
        Unless(false, "IsMissionTournament", header.IsMissionTournament),
        Unless("", "Previous_mission", header.Previous_mission),
        Value("next_mission", header.next_mission),
        Unless(MissionConfigData.DefaultFoV, "FoV", header.FoV),
        Unless(MissionConfigData.DefaultCameraOffset.Z, "defaultOffsetPlayerZ", header.defaultOffsetPlayerZ),
        Unless(MissionConfigData.DefaultCameraOffset.Y, "defaultOffsetPlayerY", header.defaultOffsetPlayerY),
        Unless(MissionConfigData.DefaultCameraOffset.X, "defaultOffsetPlayerX", header.defaultOffsetPlayerX),
        If(header.FollowCamMultiplier is not (0 or 1), Value("FollowCamMultiplier", header.FollowCamMultiplier)),
        Value("DepthProfundidad", header.DepthProfundidad),
        If(header.JeepPlayerPath != 0,
            Value("JeepPlayerPath", header.JeepPlayerPath),
            Value("JeepPlayerTime", header.JeepPlayerTime),
            Value("JeepPlayerLoop", header.JeepPlayerLoop)),
        Value("OffsetPathInitial", header.OffsetPathInitial),
        Value("RailOffsetPathInitial", header.RailOffsetPathInitial),
        Value("RailPathTime", header.RailPathTime),
        Unless("", "initialAudio", header.initialAudio),
        Unless("", "movie", header.movie),
        Unless("", "movie_finish", header.movie_finish),
        Unless("", "hour", header.hour),
        Unless("", "weather", header.weather),
    ];

    /// <summary>
    /// The cast writes ObjType as its number, so changing the numeric values changes what existing
    /// files mean.
    /// </summary>
    static XElement Objective(MissionObjetive objective) => new("Objetivo",
        Value("title", objective.Name),
        Value("CheckerId", (int)objective.ObjType),
        Value("Value", objective.Value));

    /// <summary>
    /// A list becomes one element per entry under the same name, so an inital_Path of three names
    /// gives three inital_Path elements in list order, and an empty list gives none. Each tour has
    /// its own tourpath element, which keeps its paths apart from those of the next tour. The
    /// arrays from Manner and Jeep are flattened, so their values sit directly under Enemigo.
    /// </summary>
    static XElement Soldier(EnemyData soldier) => new("Enemigo",
        new XAttribute("id", soldier.Id),
        Value("prefab", soldier.prefab_name),
        Value("prefab_weapon", soldier.prefab_weapon),
        Value("oleada", soldier.oleada_asignada),
        Value("turno", soldier.turno_en_oleada),
        Value("grupoCobertura", soldier.grupoCobertura),
        Value("isinitialclimbing", soldier.isinitialclimbing),
        Value("IsInitialWalking", soldier.IsInitialWalking),
        Value("IsLoopingWay", soldier.IsLoopingWay),
        Value("IsMovingToCoverOnShoot", soldier.IsMovingToCoverOnShoot),
        Value("IsChangeCoverOnDestroy", soldier.IsChangeCoverOnDestroy),
        Each("inital_Path", soldier.inital_Path),
        Value("speed_interpoints", soldier.speed_interpoints),
        Value("Speed_Between_Covers", soldier.SpeedBetweenCovers),
        Each("Covers_Preferentes", soldier.Covers_Preferentes),
        Unless(false, "isBoss", soldier.isBoss),
        soldier.tourpath_list.Select(tour => new XElement("tourpath", Each("path", tour.path))),
        Manner(soldier),
        Jeep(soldier),
        Unless(false, "hasTargetMark", soldier.hasTargetMark),
        Unless(false, "JeephasTargetMark", soldier.JeephasTargetMark));

    /// <summary>
    /// The usual values take the field's type through T: for a float field the 10 becomes 10f
    /// before the comparison, so 10 is left out and 12.5 is written. Entries that use Value have no
    /// usual value and are written for each soldier.
    /// </summary>
    static object?[] Manner(EnemyData soldier) =>
    [
        Unless(false, "IsSniper", soldier.IsSniper),
        Unless(10, "Radio_Alerta_Front", soldier.Radio_Alerta_Front),
        Unless(3, "Radio_Alerta_Back", soldier.Radio_Alerta_Back),
        Unless(20, "Radio_Alerta_otherEnemies", soldier.Radio_Alerta_otherEnemies),
        Unless(0, "IsLoopingWayFirstPath", soldier.IsLoopingWayFirstPath),
        Unless(false, "parentnullondie", soldier.parentnullondie),
        Unless(false, "canShootOnWalking", soldier.canShootOnWalking),
        Unless(false, "showOnStart", soldier.showOnStart),
        Unless(0, "ForceHideOnTime", soldier.ForceHideOnTime),
        Value("frecuencyShootMin", soldier.frecuencyShootMin),
        Value("frecuencyShootMax", soldier.frecuencyShootMax),
        Unless(1, "frecuencyShootDurationMin", soldier.frecuencyShootDurationMin),
        Unless(3, "frecuencyShootDurationMax", soldier.frecuencyShootDurationMax),
        Value("Potencia_damageToPlayer", soldier.Potencia_damageToPlayer),
        Value("Probabilidad_damageToPlayer", soldier.Probabilidad_damageToPlayer),
        Value("Damage_Objetive", soldier.Damage_Objetive),
        Value("retardo", soldier.retardoStart),
        Unless(0.5f, "node_radius", soldier.nodeRadius),
    ];

    /// <summary>
    /// The first group stands or falls with JeepPath, which must be neither null nor empty. The
    /// four values after it do not depend on the path and can appear without it.
    /// </summary>
    static object?[] Jeep(EnemyData soldier) =>
    [
        If(!string.IsNullOrEmpty(soldier.JeepPath),
            Value("JeepPath", soldier.JeepPath),
            Value("JeepActor", soldier.JeepActor),
            Value("JeepTime", soldier.JeepTime),
            Value("JeepTimeLag", soldier.JeepTimeLag),
            Value("JeepTimeOffsetStart", soldier.JeepTimeOffsetStart),
            Value("JeepExplodeOnDieEnemies", soldier.JeepExplodeOnDieEnemies)),
        Unless(false, "JeepissincronizedToPlayerPath", soldier.JeepissincronizedToPlayerPath),
        Unless(false, "JeepissincronizedToPlayerPos", soldier.JeepissincronizedToPlayerPos),
        Unless(0, "JeepSincronizedToPlayerPosOffset", soldier.JeepissincronizedToPlayerPos_offset),
        Unless(false, "JeepisWayLoop", soldier.JeepisWayLoop),
    ];

    static XElement Civilian(CivilData civilian) => new("Civil",
        new XAttribute("id", civilian.Id),
        Value("prefab", civilian.prefab_name),
        Value("oleada", civilian.oleada_asignada),
        Value("turno", civilian.turno_en_oleada),
        Each("inital_Path", civilian.inital_Path),
        Value("speed_interpoints", civilian.speed_interpoints),
        Each("CaminoFuga", civilian.CaminoFuga),
        Value("isInitialRun", civilian.isInitialRun),
        Value("DelayStart", civilian.DelayStart));

    /// <summary>
    /// A point that several soldiers name is written once per mention, and the import recognises
    /// the repeats by their id. Names in inital_Path are looked up as plain transforms, so a cover
    /// used in a path is written there as a bare point, and its cover values come only through
    /// Covers_Preferentes.
    /// </summary>
    static IEnumerable<XElement> PointsOf(EnemyData soldier)
    {
        foreach (string name in soldier.inital_Path)
            yield return EnemyPoint("puntoenemy", Find<Transform>(LevelCache.CoversRoot, name));
        foreach (string name in soldier.Covers_Preferentes)
        {
            // Asking for the component makes the lookup fail on a point that is no cover, since
            // the values below are read from it.
            var cover = Find<CoberturaEnemy>(LevelCache.CoversRoot, name);
            // PointFields.Cover does not list Oleada, so it is added by hand here and read by hand
            // in MissionImport.MakeCover.
            var wave = Value("oleada", cover.Oleada);
            yield return EnemyPoint("puntoenemy_covers", cover.Transform, wave, Fields(cover, PointFields.Cover));
        }
    }

    /// <summary>
    /// The name is stored both as an attribute and as a child element. Coordinates are rounded and
    /// spelled posx, posy and posz, while player points go through Vector, which writes posX, posY
    /// and posZ unrounded. The import asks for exactly these spellings.
    /// </summary>
    static XElement EnemyPoint(string kind, Transform point, params object[] values) => new(kind,
        new XAttribute("id", point.Name),
        Value("id", point.Name),
        Value("posx", MLoadMission.roundfloat(point.Position.X)),
        Value("posy", MLoadMission.roundfloat(point.Position.Y)),
        Value("posz", MLoadMission.roundfloat(point.Position.Z)),
        values);

    /// From the first point along the front links; a route that comes back to itself ends there.
    static List<SpawnPlayerValues> Route(string first)
    {
        List<SpawnPlayerValues> route = [];
        // Find throws if the first point is missing, so the route has at least one entry.
        var point = Find<SpawnPlayerValues>(LevelCache.SpawnsRoot, first);
        // Contains ends a circular route: links from A to B to C and back to B give A, B, C, where
        // the walk would otherwise never stop. The order matters, because the import goes through
        // it backwards.
        for (; point != null && !route.Contains(point); point = point.nextSpawnPlayerFront) route.Add(point);
        return route;
    }

    /// <summary>
    /// Only Z of the aiming offset is stored, and the import fills X and Y with 0. The front move
    /// values are written even for a point that leads nowhere, and the import requires them; only
    /// the link and its paths depend on nextSpawnPlayerFront. The paths come from a lazy Select, so
    /// they are not read when If drops them.
    /// </summary>
    static XElement PlayerPoint(SpawnPlayerValues point) => new("SpawnsPlayer",
        Value("Name", point.Name),
        Vector("pos", point.Transform.Position),
        Vector("rot", point.Transform.EulerAngles),
        Fields(point, PointFields.Zoom),
        Value("defaultOffsetPlayer_x", point.defaultOffsetPlayer.X),
        Value("defaultOffsetPlayer_y", point.defaultOffsetPlayer.Y),
        Value("defaultOffsetPlayer_z", point.defaultOffsetPlayer.Z),
        Value("defaultOffsetPlayerZ_Aim_z", point.defaultOffsetPlayerZ_Aim.Z),
        Fields(point, PointFields.View),
        Unless(null, "ObjetoPadre", point.ObjetoPadre.Live?.Name),
        Fields(point, PointFields.FrontMove),
        If(point.nextSpawnPlayerFront != null,
            Value("nextSpawnPlayerFront", point.nextSpawnPlayerFront.Live?.Name),
            PointFields.Paths.Select(path => PathOf(point, path.Field, path.Point))),
        Value("radioInfluencia", point.radioInfluencia));

    /// <summary>
    /// The element is named after the field and its children after the kind of path, which is how
    /// the import finds them again. The field must hold a list; an empty one gives an empty
    /// element.
    /// </summary>
    static XElement PathOf(SpawnPlayerValues point, FieldInfo field, string nodeName) => new(field.Name,
        ((List<Transform>)field.GetValue(point)!).Select(node => new XElement(nodeName, Vector("pos", node.Position))));

    /// <summary>
    /// A missing root, an unknown name and an object without a T all end in the same exception, so
    /// callers need no null check.
    /// </summary>
    static T Find<T>(string root, string name) where T : class =>
        Scene.FindObject(root)?.Transform.FindDeep(name)?.Get<T>()
        ?? throw new MissionFileException($"the scene has no {typeof(T).Name} \"{name}\" under {root}");

    /// <summary>
    /// A null curve still gets its empty "_Keys" element, because the import requires that child
    /// and reads one without keyframes as null. The component must be of the type that declares the
    /// fields, as reflection reads them from it.
    /// </summary>
    static IEnumerable<XElement> Fields(Component point, FieldInfo[] fields) => fields.Select(field =>
        field.FieldType == typeof(Curve)
            ? AddAnimationCurveKeys((Curve?)field.GetValue(point), new XElement(PointFields.ElementName(field)))
            : Value(field.Name, field.GetValue(point)));

    static XElement AddAnimationCurveKeys(Curve? mycurve, XElement elemToAppend)
    {
        // For a null curve the argument is null, which Add ignores.
        elemToAppend.Add(mycurve?.Keys.Select(Keyframe));
        return elemToAppend;
    }

    /// <summary>
    /// The tangentMode is a constant that the import does not read; the other four values are what
    /// makes up a key there.
    /// </summary>
    static XElement Keyframe(CurveKey key) => new("keyframe",
        Value("time", key.Time),
        Value("value", key.Value),
        Value("inTangent", key.InTangent),
        Value("outTangent", key.OutTangent),
        Value("tangentMode", 0));

    static XElement[] Vector(string name, Vector3 vector) =>
        [Value(name + "X", vector.X), Value(name + "Y", vector.Y), Value(name + "Z", vector.Z)];

    static IEnumerable<XElement> Each(string name, List<string> values) => values.Select(value => Value(name, value));

    /// <summary>
    /// Arguments are evaluated before the call, so the condition decides whether the elements are
    /// kept, not whether they are built.
    /// </summary>
    static object[]? If(bool condition, params object[] elements) => condition ? elements : null;

    /// <summary>
    /// Equals accepts null on both sides, so a missing parent name compared with a usual value of
    /// null is left out.
    /// </summary>
    static XElement? Unless<T>(T usual, string name, T value) => Equals(usual, value) ? null : Value(name, value);

    /// <summary>
    /// Invariant formatting writes 1.5 with a point even where the machine's culture uses a comma.
    /// A null value gives an element with empty text rather than no element.
    /// </summary>
    static XElement Value(string name, object? value) =>
        new(name, value is Color color ? color.ToHex() : FormattableString.Invariant($"{value}"));
}
