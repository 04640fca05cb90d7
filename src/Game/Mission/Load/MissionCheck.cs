/*
 * Loads missions through MLoadMission, compares the names and numbers they hold with the game's
 * resources, text table, lists and scenes, and returns the mismatches as lines of text. Run makes
 * one check and hands it each path; Load opens the mission and Inspect goes through it, section by
 * section, adding to one shared list of problems. Each load replaces the static mission data in
 * MLoadMission, so a mission has to be inspected before the next is loaded. FindUnread goes
 * another way: it records which names the readers ask for and reports the elements left over.
 */
namespace Halvex.Game;

/// Finds what a mission file names and the game lacks. In play such names are skipped in silence,
/// and the mission gets easier or never ends.
public class MissionCheck
{
    /// An element whose text is a resource once the folder is put in front.
    static readonly (string Path, string Folder)[] ResourceNames =
    [
        ("Enemigos/Enemigo/prefab", "KorvanePrefabs/enemies/"),
        ("Enemigos/Enemigo/prefab_weapon", "KorvanePrefabs/weapons/"),
        ("Enemigos/Enemigo/JeepPrefab", "KorvanePrefabs/"),
        ("Civiles/Civil/prefab", "KorvanePrefabs/civiles/"),
        ("Mechs/Mech/prefab", "KorvanePrefabs/mechs/"),
        ("Drones/Drone/prefab", "KorvanePrefabs/drones/"),
        ("spiders/spider/prefab", "KorvanePrefabs/Spiders/"),
        ("Mutants/Mutant/prefab", "KorvanePrefabs/Mutants/"),
        ("custom_enemies/custom_enemy/prefab", "KorvanePrefabs/Enemies/"),
        ("Player/hour", ""),
        ("Player/weather", ""),
        ("Player/initialAudio", "KorvanePrefabs/AudioClips/voices/"),
    ];

    /// An element whose text is an object of the level, somewhere under the root.
    static readonly (string Element, string Root)[] LineNames =
    [
        ("JeepPath", "JeepPaths"),
        ("HelicopterPath", "helicopterPaths"),
        ("dronPath", "dronePlayerPaths"),
        ("initialpath", LevelCache.CoversRoot),
        ("patrolpath", LevelCache.CoversRoot),
    ];

    static readonly string[] TextKeys = ["Player/title", "Player/description", "Player/tip", "Objetivos/Objetivo/title"];
    static readonly string[] PlayerPoints = ["Player/SpawnPlayer", "Player/HelicopterSpawn", "Player/support_data/initial_spawn"];
    /// <summary>
    /// Bare element names, looked up at any depth by Anywhere, whereas the entries of PlayerPoints
    /// are full paths from the root for Filled.
    /// </summary>
    static readonly string[] RoutePoints = ["inital_Path", "second_Path", "third_Path", "Detected_Path", "CaminoFuga", "path"];

    readonly List<string> problems = [];
    readonly HashSet<string> keys = [.. LoadLanguage.ReadTable()!.Descendants("ID").Select(key => key.Value)];
    /// <summary>
    /// Scenes by name, kept for the whole run because several missions may share one; null for a
    /// name that is no scene.
    /// </summary>
    readonly Dictionary<string, SceneObject?> levels = [];
    /// <summary>
    /// Names the mission in problems that have no element to point at. Load sets it before anything
    /// can be reported.
    /// </summary>
    string file;
    MissionElement mission;

    /// Loads the missions and gives a line for each problem, with file, element and name.
    public static List<string> Run(params IEnumerable<string> paths)
    {
        var check = new MissionCheck();
        foreach (string path in paths) check.Load(path);
        // Messages built from an element carry its line, so one wrong name on two lines stays two
        // problems. Those with only the file name can coincide, and are merged here.
        return [.. check.problems.Distinct()];
    }

    /// What is written in these missions and no reader ever asks for: misspelt, most likely. Some names are read in a few
    /// missions only, so this needs them all.
    public static List<string> FindUnread(IEnumerable<string> paths)
    {
        // A set here makes every lookup in MissionElement record its name. One set serves all the
        // missions, so a name read in one counts as read in the others.
        MissionElement.Asked = [];
        try
        {
            List<MissionElement> missions = [];
            foreach (string path in paths)
            {
                MLoadMission.carga_mission(path);
                // The next load replaces xmlDoc, so each root is kept until all missions have been
                // read.
                missions.Add(MLoadMission.xmlDoc);
            }
            // The list has to be filled before the finally block runs, since Unread looks into
            // Asked and would meet null if it were evaluated later.
            return [.. missions.SelectMany(mission => mission.Unread()).Select(element => element.Fault("is read by nobody").Message)];
        }
        finally
        {
            // Stops the recording even when a mission fails to load; that exception still reaches
            // the caller.
            MissionElement.Asked = null;
        }
    }

    /// <summary>
    /// A file that is absent or breaks the rules costs one line, and the run goes on with the next
    /// path. Problems found before a failure are kept.
    /// </summary>
    void Load(string path)
    {
        file = Resources.FileAt(path)?.FileName ?? path;
        try
        {
            if (MLoadMission.carga_mission(path)) Inspect(MLoadMission.xmlDoc, MLoadMission.missionconfigData);
            else problems.Add($"{path}: there is no such file");
        }
        catch (MissionFileException failure)
        {
            problems.Add(failure.Message);
        }
    }

    SceneObject? LevelOf(string scene) =>
        levels[scene] = levels.GetValueOrDefault(scene) ?? (Scene.Exists(scene) ? Scene.Read(scene) : null);

    void Inspect(MissionElement root, MissionConfigData header)
    {
        // Filled and Anywhere search this field, so it must be set before the first of them is
        // called.
        mission = root;
        foreach (var (path, folder) in ResourceNames)
            Expect(Filled(path), name => Resources.Exists(folder + name), $"nothing in {folder}");
        Expect(TextKeys.SelectMany(Filled), keys.Contains, "no key of the text table");
        Expect(Filled("Player/Previous_mission"), IsKnownMission, "no mission");
        // A next_mission such as "menu" or "events" names a screen and would otherwise be reported
        // as a missing mission.
        if (header.HasNextMission) Expect(Filled("Player/next_mission"), IsKnownMission, "no mission");
        Expect(Filled("Player/movie").Concat(Filled("Player/movie_finish")), VideoPlayer.Has, "no film");
        InspectLoadout(header);
        InspectObjectives(header);
        InspectTurns(header);
        InspectCrews();
        if (header.mission_file_path.StartsWith(MLoadMission.Secondaries)) InspectSide(header);

        if (LevelOf(header.scene) is { } level) InspectLevel(level, header);
        else problems.Add($"{file}: <scene> \"{header.scene}\" is no scene");
    }

    /// The map reaches a side mission only through its line, and looks for it where its scene says.
    void InspectSide(MissionConfigData header)
    {
        // A scene at index 2 of Korvane.SCENES gives the folder Chapter3. For a scene outside that
        // list the result is the bare id, which never equals a full path, so the mission is
        // reported.
        string id = header.missionstring, expected = MLoadMission.build_secondary_missions_path(id, header.scene);
        if (header.mission_file_path != expected) problems.Add($"{file}: a side mission of {header.scene} belongs at {expected}");
        if (Campaign.FindSide(id) == null) problems.Add($"{file}: no line.xml that a chapter names holds {id}");
        if (!header.IsSecondaryMission) problems.Add($"{file}: <is_secondary_mission> is not True");
    }

    void InspectLoadout(MissionConfigData header)
    {
        var characters = Resources.Load<DataCharacters>("Data/character_list")!.characterslist;
        var weapons = Resources.Load<DataWeapons>("Data/weapons_list")!.weaponslist;
        // An id of 0 counts as no character imposed and is not looked up; the weapon below follows
        // the same rule.
        if (header.id_player_forced != 0 && !characters.Exists(character => character.id == header.id_player_forced))
            problems.Add($"{file}: <id_player_forced> \"{header.id_player_forced}\" is no character");
        if (header.id_weapon_forced != 0 && !weapons.Exists(weapon => weapon.id == header.id_weapon_forced))
            problems.Add($"{file}: <id_weapon_forced> \"{header.id_weapon_forced}\" is no weapon");
    }

    void InspectObjectives(MissionConfigData header)
    {
        int count = header.objetives.Count;
        if (count is < 1 or > MissionTempData.MostObjectives)
            problems.Add($"{file}: <Objetivos> holds {count} objectives; expected 1 to {MissionTempData.MostObjectives}");
        // An enum can hold a number that none of its names has, so the cast back to int shows what
        // was read.
        foreach (var objective in header.objetives.Where(objective => !Enum.IsDefined(objective.ObjType)))
            problems.Add($"{file}: <CheckerId> \"{(int)objective.ObjType}\" is no kind of objective");
    }

    void InspectTurns(MissionConfigData header)
    {
        // A wave without a list of its own uses that of wave 0; with neither, the count is 0.
        var table = header.enemiesDiedToNextTurno_enOleadaActual;
        var entries = MLoadMission.enemiesData.Select(soldier => (Wave: soldier.oleada_asignada, Turn: soldier.turno_en_oleada))
            .Concat(MLoadMission.FakeData.Select(marker => (Wave: marker.OleadaAsignada, Turn: marker.TurnoEnOleada)));
        foreach (var wave in entries.GroupBy(entry => entry.Wave, entry => entry.Turn))
        {
            int counts = (table.GetValueOrDefault(wave.Key) ?? table.GetValueOrDefault(0))?.Count ?? 0;
            // The last turn needs no entry, as nothing follows it. With turns 0, 1 and 2 the
            // highest is 2, so two entries are enough; with only one, turn 1 is reported.
            if (counts < wave.Max()) problems.Add($"{file}: <saltoTurnos> is missing for turn {counts} of wave {wave.Key}");
        }
    }

    /// Each path has one vehicle. A crew of a later turn would board the wreck of the first.
    void InspectCrews()
    {
        // Soldiers without a path are left out, or they would all be taken for one crew.
        foreach (var crew in MLoadMission.enemiesData.Where(soldier => soldier.JeepPath != "").GroupBy(soldier => soldier.JeepPath))
        {
            // Two soldiers in wave 1, turn 0 make one distinct pair and pass; one in turn 0 and
            // one in turn 1 make two pairs and are reported.
            if (crew.DistinctBy(soldier => (soldier.oleada_asignada, soldier.turno_en_oleada)).Count() > 1)
                problems.Add($"{file}: <JeepPath> \"{crew.Key}\" is taken in more than one turn");
        }
    }

    void InspectLevel(SceneObject level, MissionConfigData header)
    {
        var points = level.GetAllInChildren<SpawnPlayerValues>();
        var routes = LevelCache.PointsUnder(level.Transform.Find(LevelCache.CoversRoot)?.Object);
        Expect(PlayerPoints.SelectMany(Filled), In(points), "no point of the player");
        Expect(RoutePoints.SelectMany(Anywhere), In(routes), $"no point under {LevelCache.CoversRoot}");
        Expect(Anywhere("Covers_Preferentes"), In(level.GetAllInChildren<CoberturaEnemy>()), "no cover");
        Expect(Filled("spiders/spider/spawn"), In(level.GetAllInChildren<Transform>()), "no object of the scene");
        // A route may lie at any depth under its root. If the level lacks the root itself, every
        // name that belongs there is reported.
        foreach (var (element, root) in LineNames)
            Expect(Anywhere(element), name => level.Transform.Find(root)?.FindDeep(name) != null, $"no route under {root}");

        // A spawner set up for another mission does not count, even when its name matches.
        var spawners = level.GetAllInChildren<Spawner>().FindAll(spawner => spawner.mission == header.missionstring);
        foreach (var record in Anywhere("spawn").Where(element => element.Has("prefabs")))
        {
            Expect(record.Children("name"), In(spawners), "no spawner of this mission");
            // The children of prefabs may have any element name, so they are taken straight from
            // the XML. Their text is looked up as a whole resource path, with no folder put in
            // front.
            var templates = record.Child("prefabs")!.Xml.Elements().Select(name => new MissionElement(name));
            Expect(templates, Resources.Exists, "no resource");
        }

        // Null when no point has that name, which the check of PlayerPoints above reports. An
        // empty name is passed over there, so it gets its own line below.
        var start = points.Find(point => point.Name == header.SpawnPlayer);
        if (header.SpawnPlayer == "") problems.Add($"{file}: <SpawnPlayer> is missing");
        if (start != null && (!start.AutoNextSpawn || start.nextSpawnPlayerFront == null))
            problems.Add($"{file}: <SpawnPlayer> \"{start.Name}\" starts no intro; expected AutoNextSpawn and a front point");
    }

    /// A mission may lead to one that the campaign lists and this build does not hold yet.
    static bool IsKnownMission(string id) => MLoadMission.Exists(id) || MissionsData.Load().IndexOf(id) >= 0;

    /// <summary>
    /// Builds the set once and returns its lookup, so the things are not walked again for each
    /// name. Names must match exactly, including case.
    /// </summary>
    static Predicate<string> In(IEnumerable<Entity> things) => things.Select(thing => thing.Name).ToHashSet().Contains;

    IEnumerable<MissionElement> Filled(string path) => mission.Children(path).Where(element => element.Value != "");

    /// Names of a single character are placeholders.
    IEnumerable<MissionElement> Anywhere(string name) => mission.Xml.Descendants(name)
        .Where(element => element.Value.Length > 1)
        .Select(element => new MissionElement(element));

    /// <summary>
    /// Fault only builds the exception, whose message gives file and line; nothing is thrown. No
    /// elements means no problems, so an absent element goes unreported here.
    /// </summary>
    void Expect(IEnumerable<MissionElement> elements, Predicate<string> exists, string otherwise)
    {
        foreach (var element in elements.Where(element => !exists(element.Value)))
            problems.Add(element.Fault($"\"{element.Value}\" is {otherwise}").Message);
    }
}
