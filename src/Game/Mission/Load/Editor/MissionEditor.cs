/*
 * Shows a mission's points as coloured dots and lets the author export, import, save or clear
 * them. On start it loads the mission, copies the covers and spawns roots out of its level into
 * the open scene, and notes where each point stands. The public actions all run through Try, which
 * reports the outcome in the status label and redraws the plan. WriteSceneText compares the scene
 * with the places noted at the start.
 */
namespace Halvex.Game;

/// The level author's desk: a plan of a mission's points from above, with export and import.
/// Reached with "--scene mission_editor --mission ID".
public class MissionEditor : Component
{
    public const string SceneName = "mission_editor";

    const float RunDotScale = 0.3f;

    public Label heading;
    public Label status;

    /// The exported file to merge, of this mission or any other.
    public InputField file;
    /// <summary>
    /// Its size sets the scale of the drawing, and the marks become its children.
    /// </summary>
    public Box plan;
    /// <summary>
    /// The pattern for all marks; each copy is switched on after it is placed.
    /// </summary>
    public Graphic dot;
    public Color pathColor;
    public Color coverColor;
    public Color playerColor;

    static readonly string[] Roots = [LevelCache.CoversRoot, LevelCache.SpawnsRoot];

    readonly List<Graphic> dots = [];
    /// <summary>
    /// Position of each point just after the level was opened. Clear does not reset it, so points
    /// imported after a clear count as added.
    /// </summary>
    Dictionary<Transform, Vector3> levelsOwn = [];
    string mission = "";

    string SceneTextPath => Path.Combine(MLoadMission.ExportFolder, mission + "_points.xml");

    protected override void OnStarted()
    {
        mission = heading.Text = Korvane.mission_load;
        // The id is taken once and the shared field emptied.
        Korvane.mission_load = "";
        file.Text = MLoadMission.ExportPath(mission);
        Try(OpenLevel, "The level's points are open.");
        // Has to run before any import, or merged points would pass for the level's own.
        levelsOwn = Points().ToDictionary(point => point, point => point.Position);
    }

    /// <summary>
    /// The message is built before the step runs, but shown only if the step returns without
    /// failing.
    /// </summary>
    public void Export() => Try(() => MLoadMission.ExportMissionToFile(mission), "Written: " + MLoadMission.ExportPath(mission));

    public void Import() => Try(ImportExportedFile, "Merged: " + file.Text);

    /// The points that imports have added or moved.
    public void WriteSceneText() => Try(SaveMergedPoints, "Written: " + SceneTextPath);

    public void Clear() => Try(EmptyRoots, "The scene is empty.");

    void OpenLevel()
    {
        // Must come first: loading fills missionconfigData, from which the scene's name is read.
        if (!MLoadMission.carga_mission(mission, 0))
            throw new MissionFileException("there is no such mission; name one with --mission");
        string scene = MLoadMission.missionconfigData.scene;
        var level = Scene.Read(scene) ?? throw new MissionFileException($"there is no scene \"{scene}\"");
        // A root that the level lacks is replaced by an empty one, so that later lookups by name
        // still find it.
        foreach (string root in Roots) (level.Transform.Find(root)?.Object.Copy() ?? new SceneObject(root)).Name = root;
    }

    static void EmptyRoots()
    {
        foreach (string root in Roots)
        {
            Scene.FindObject(root)?.Destroy();
            // An empty root takes the old one's place under the same name, ready for the next
            // import.
            _ = new SceneObject(root);
        }
    }

    void ImportExportedFile()
    {
        string id = mission + "_import";
        // Path.Combine returns its second argument alone when that is a full path, so the field
        // takes either a full path or a bare file name from the export folder.
        string text = File.ReadAllText(Path.Combine(MLoadMission.ExportFolder, file.Text));
        // The import opens missions by id from the resources, so the text is registered there
        // first. The suffix gives mission "12" the id "12_import", apart from its own entry.
        Resources.AddText(MLoadMission.defaultdirectorymissions + id, text);
        MLoadMission.ImportMissionToScene(id);
    }

    void SaveMergedPoints()
    {
        Directory.CreateDirectory(MLoadMission.ExportFolder);
        // Keeps points that are new or stand elsewhere than at the start. Points that have been
        // removed are not recorded.
        var merged = Points().Where(point => !levelsOwn.TryGetValue(point, out var place) || place != point.Position);
        File.WriteAllText(SceneTextPath, PointsText.Of(merged) + "\n");
    }

    static List<Transform> Points() =>
    [
        .. LevelCache.PointsUnder(Scene.FindObject(LevelCache.CoversRoot)),
        .. Scene.FindAll<SpawnPlayerValues>().Select(point => point.Transform),
    ];

    void Try(Action step, string success)
    {
        try
        {
            step();
            status.Text = success;
        }
        catch (Exception failure) when (failure is MissionFileException or IOException or UnauthorizedAccessException)
        {
            status.Text = failure.Message;
            Log.Error($"[MissionEditor] {mission}: {failure.Message}");
        }
        // Also runs after a caught failure, since the step may have changed the scene before it
        // stopped. Other kinds of exception pass through and skip it.
        DrawPlan();
    }

    void DrawPlan()
    {
        dots.ForEach(old => old.Object.Destroy());
        dots.Clear();
        var points = Points();
        // Aggregate throws on an empty sequence, so this check must come before the bounds. The
        // old dots are already gone, which leaves the plan blank.
        if (points.Count == 0) return;

        var low = points.Select(point => FromAbove(point.Position)).Aggregate(Vector2.Min);
        var high = points.Select(point => FromAbove(point.Position)).Aggregate(Vector2.Max);
        // A span below 1 counts as 1, so a single point causes no division by zero. A plan of 800
        // by 400 and a span of 200 by 50 give 4 and 8; Plot uses the smaller, 4, for both axes to
        // keep the proportions.
        var fit = plan.Size / Vector2.Max(high - low, Vector2.One);
        foreach (var place in Scene.FindAll<SpawnPlayerValues>().SelectMany(RunFrom)) Plot(place, playerColor, RunDotScale);
        foreach (var point in points) Plot(point.Position, ColorOf(point), 1);

        void Plot(Vector3 place, Color color, float scale)
        {
            var mark = dot.Copy(plan.Transform);
            // Measured from the middle of the bounds, so that the middle falls on the plan's
            // origin.
            mark.Transform.LocalPosition = new((FromAbove(place) - (low + high) / 2) * MathF.Min(fit.X, fit.Y), 0);
            mark.Transform.LocalScale = new(scale);
            mark.Color = color;
            mark.Object.IsOn = true;
            dots.Add(mark);
        }
    }

    /// The player's way to the front point.
    static List<Vector3> RunFrom(SpawnPlayerValues point)
    {
        if (point.nextSpawnPlayerFront is not { } next) return [];
        var between = point.nextSpawnPlayerFront_interpoints.Select(marker => marker.Position);
        // The curve needs both ends, so the point itself and the next one enclose the markers.
        List<Vector3> way = [point.Transform.Position, .. between, next.Transform.Position];
        return point.RunsThroughInterpoints ? SpawnPlayerValues.DrawCurved(way) : SpawnPlayerValues.DrawCurved2(way);
    }

    /// <summary>
    /// A player's point is recognised first, even if it is also a cover; whatever is neither counts
    /// as a path point.
    /// </summary>
    Color ColorOf(Transform point) =>
        point.Get<SpawnPlayerValues>() != null ? playerColor : point.Get<CoberturaEnemy>() != null ? coverColor : pathColor;

    // Levels run along z and the screen is wide, so forward is to the right.
    static Vector2 FromAbove(Vector3 place) => new(place.Z, -place.X);
}
