/*
 * Brings the two point sections of an exported mission into the open scene. Read makes three
 * passes in a fixed order: path points, covers, player points. Each entry is compared with the
 * scene by name and position, which decides whether an object is kept, moved, matched under
 * another name or created. The passes share the renamed map, which shows what this run has made or
 * matched and lets links between player points follow a changed name. The map is not cleared, so
 * each mission needs its own instance.
 */
using System.Reflection;

namespace Halvex.Game;

/// One run that merges the points of an exported mission into the open scene. What already stands in its place is left alone;
/// a point whose name is taken elsewhere gets "_2" appended.
class MissionImport(string tag)
{
    /// <summary>
    /// Compared with squared distances, so two points count as one place below 0.00001 units.
    /// </summary>
    const float SamePlaceSquared = 1e-10f;
    /// <summary>
    /// A plain distance, not a squared one, and used for path points only.
    /// </summary>
    const float Near = 0.15f;
    const string Twin = "_2";

    /// For a name in the file, the object that stands for it in the scene.
    readonly Dictionary<string, string> renamed = [];

    /// <summary>
    /// Path points must come before covers, because ReadCover turns a bare point made in the first
    /// pass into a cover.
    /// </summary>
    public void Read(MissionElement mission)
    {
        var enemyPoints = mission.RequiredChild("CoberturasEnemies");
        foreach (var point in enemyPoints.Children("puntoenemy")) ReadPathPoint(point);

        var covers = Scene.FindAll<CoberturaEnemy>();
        foreach (var cover in enemyPoints.Children("puntoenemy_covers")) ReadCover(cover, covers);

        // Last first, so that each link finds the point that it leads to.
        var playerPoints = Scene.FindAll<SpawnPlayerValues>();
        foreach (var point in mission.RequiredChild("SpawnsPlayers").Children("SpawnsPlayer").AsEnumerable().Reverse())
            ReadPlayerPoint(point, playerPoints);
    }

    void ReadPathPoint(MissionElement element)
    {
        string id = element.Required<string>("id");
        var position = Vector(element, "posx", "posy", "posz");
        var found = Find(LevelCache.CoversRoot, id);
        // A missing point gets the largest distance, so it fails the Near test and reaches the
        // creation branch; this is also why found cannot be null where the point is moved.
        float distance = found != null ? Vector3.Distance(found.Position, position) : float.MaxValue;

        if (IsAt(found, position))
        {
            Log.Info($"el punto {id} ya existe y coincide position!");
        }
        else if (distance <= Near)
        {
            Log.Warning($"el punto {id} ya existe y casi coinciden posicion! Distance: {distance}");
            // A drift of up to 0.15 is settled in favour of the file: a point 0.1 away is moved,
            // while one 2 units away stays and a twin is made.
            found!.Position = position;
        }
        else if (found == null || !renamed.ContainsKey(id))
        {
            // A second entry with the same id may find the distant old point again, but renamed
            // then holds the id, so no further twin is made.
            var point = Create(LevelCache.CoversRoot, id, isTaken: found != null, position);
            point.Add<drawgizmo>();
            Log.Info($"Creado el punto :{point.Name} con exito!!!");
        }
    }

    /// <summary>
    /// Unlike a path point, a cover that is slightly off is not moved but gets a twin. Covers that
    /// stood in the scene before keep their values.
    /// </summary>
    void ReadCover(MissionElement element, List<CoberturaEnemy> covers)
    {
        string id = element.Required<string>("id");
        var position = Vector(element, "posx", "posy", "posz");
        var found = Find(LevelCache.CoversRoot, id);

        if (IsAt(found, position))
        {
            // A soldier's path may end at a cover, which then has just been made as a bare point.
            if (renamed.ContainsKey(id) && found!.Get<CoberturaEnemy>() == null) MakeCover(found.Object, element);
            else Log.Info($"el punto cover {id} ya existe y coincide position!");
        }
        else if (found == null && covers.Find(cover => IsAt(cover.Transform, position)) is { } other)
        {
            Log.Info($"el punto cover {id} ya existe. El nombre no coincide pero coincide position con: {other.Name}");
            renamed.TryAdd(id, other.Name);
        }
        else if (found == null || !renamed.ContainsKey(id))
        {
            MakeCover(Create(LevelCache.CoversRoot, id, isTaken: found != null, position), element);
        }
    }

    /// <summary>
    /// Expects a point that has no CoberturaEnemy yet, either new or left bare by ReadPathPoint.
    /// </summary>
    void MakeCover(SceneObject point, MissionElement element)
    {
        var cover = point.Add<CoberturaEnemy>();
        cover.TagToShowOnScene = tag;
        cover.mission_asociada = [tag];
        cover.Oleada = element.Required<int>("oleada");
        ReadFields(element, cover, PointFields.Cover);
        Log.Info($"Creado el punto cover :{point.Name} con exito!!!");
    }

    void ReadPlayerPoint(MissionElement element, List<SpawnPlayerValues> points)
    {
        string name = element.Required<string>("Name");
        var position = Vector(element, "posX", "posY", "posZ");
        var namesake = points.Find(point => point.Name == name);

        if (namesake != null && IsAt(namesake.Transform, position))
        {
            Log.Info($"el spawnplayer {name} ya existe con misma nombre y misma posicion");
        }
        else if (namesake == null && points.Find(point => IsAt(point.Transform, position)) is { } other)
        {
            Log.Info($"el spawnplayer {name} ya existe con diferente nombre y misma posicion");
            // Links that name this point will lead to the other one, through the lookup in
            // MakePlayerPoint.
            renamed.TryAdd(name, other.Name);
        }
        else
        {
            string finding = namesake != null ? "ya existe con mismo nombre pero distinta posicion" : "no existe";
            Log.Info($"el spawnplayer {name} {finding}");
            MakePlayerPoint(Create(LevelCache.SpawnsRoot, name, isTaken: namesake != null, position), element);
        }
    }

    /// <summary>
    /// The rotation is set before the markers are made: they are children of the point, and a later
    /// turn would carry them along.
    /// </summary>
    void MakePlayerPoint(SceneObject holder, MissionElement element)
    {
        var point = holder.Add<SpawnPlayerValues>();
        point.TagToShowOnScene = tag;
        point.Transform.EulerAngles = Vector(element, "rotX", "rotY", "rotZ");
        point.defaultOffsetPlayer = Vector(element, "defaultOffsetPlayer_x", "defaultOffsetPlayer_y", "defaultOffsetPlayer_z");
        point.defaultOffsetPlayerZ_Aim = new(0, 0, element.Required<float>("defaultOffsetPlayerZ_Aim_z"));
        ReadFields(element, point, [.. PointFields.Zoom, .. PointFields.View, .. PointFields.FrontMove]);
        point.radioInfluencia = element.Required<float>("radioInfluencia");

        // The parent is only logged; the point stays under the spawns root.
        if (element.Child("ObjetoPadre") is { } parent) Log.Info("Objetopadre:" + parent.Value);
        string next = element.Plain("nextSpawnPlayerFront", "");
        // If "P" was taken and its new point became "P_2", the map turns a link to "P" into "P_2".
        // A name without an entry is looked up as it is.
        point.nextSpawnPlayerFront = Find(LevelCache.SpawnsRoot, renamed.GetValueOrDefault(next, next))?.Get<SpawnPlayerValues>();

        foreach (var (field, kind) in PointFields.Paths)
        {
            var nodes = element.Children($"{field.Name}/{kind}");
            field.SetValue(point, nodes.Select((node, index) => MakeMarker(holder, node, index)).ToList());
        }
    }

    /// <summary>
    /// Names run Finter0, Finter1 and so on, the pattern that PointsText also uses. A new kind in
    /// PointFields.Paths would need its own flag here.
    /// </summary>
    Transform MakeMarker(SceneObject point, MissionElement element, int index)
    {
        var marker = new SceneObject(element.Name + index, point.Transform).Add<interpoints>();
        marker.Transform.Position = Vector(element, "posX", "posY", "posZ");
        marker.TagToShowOnScene = tag;
        marker.isgreen = element.Name == "Finter";
        marker.isblue = element.Name == "FCam";
        marker.isyellow = element.Name == "FCamTarget";
        return marker.Transform;
    }

    SceneObject Create(string root, string name, bool isTaken, Vector3 position)
    {
        var container = Scene.FindObject(root) ?? throw new MissionFileException($"the scene has no object \"{root}\"");
        var point = new SceneObject(isTaken ? name + Twin : name, container.Transform);
        point.Transform.Position = position;
        // Even an unchanged name is entered, since later checks take the key as the sign that this
        // run has dealt with it.
        renamed.TryAdd(name, point.Name);
        return point;
    }

    static void ReadFields(MissionElement element, Component point, FieldInfo[] fields)
    {
        foreach (var field in fields) field.SetValue(point, ReadValue(element, PointFields.ElementName(field), field.FieldType));
    }

    /// <summary>
    /// A type without a case is read as a float, so listing a field of another type, such as
    /// string, needs a new case. A missing colour is tolerated, while the other values are
    /// required.
    /// </summary>
    static object? ReadValue(MissionElement element, string name, Type type)
    {
        if (type == typeof(Color)) return ReadColor(element.Child(name));
        if (type == typeof(Curve)) return ReadCurve(element.RequiredChild(name));
        if (type == typeof(bool)) return element.Required<bool>(name);
        if (type == typeof(int)) return element.Required<int>(name);
        return element.Required<float>(name);
    }

    /// <summary>
    /// "FF8000" is read, but "#FF8000" has seven characters and gives the default colour, as a
    /// missing element does.
    /// </summary>
    static Color ReadColor(MissionElement? element) =>
        element is { Value: { Length: 6 or 8 } hex } && hex.All(char.IsAsciiHexDigit) ? Color.Hex(hex) : default;

    static Curve? ReadCurve(MissionElement element) =>
        element.Has("keyframe") ? new(element.Children("keyframe").Select(ReadKey)) : null;

    static CurveKey ReadKey(MissionElement key) => new(
        key.Required<float>("time"),
        key.Required<float>("value"),
        key.Required<float>("inTangent"),
        key.Required<float>("outTangent"));

    static Transform? Find(string root, string name) => Scene.FindObject(root)?.Transform.FindDeep(name);

    /// <summary>
    /// Null counts as not in place, so callers can pass the result of a failed lookup.
    /// </summary>
    static bool IsAt(Transform? point, Vector3 position) =>
        point != null && Vector3.DistanceSquared(point.Position, position) < SamePlaceSquared;

    static Vector3 Vector(MissionElement element, string x, string y, string z) =>
        new(element.Required<float>(x), element.Required<float>(y), element.Required<float>(z));
}
