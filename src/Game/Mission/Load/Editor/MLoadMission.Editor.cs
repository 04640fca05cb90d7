namespace Halvex.Game;

// Exchange of a mission's points between levels, as text. Nothing in play uses it.
public static partial class MLoadMission
{
    public static string ExportFolder => Path.Combine(App.DataFolder, "Resources", "missions");

    public static string ExportPath(string indicemision) => Path.Combine(ExportFolder, indicemision + "_export.xml");

    /// Writes the loaded mission with the points of the open scene that it uses. Nothing is written when one is missing.
    public static void ExportMissionToFile(string indicemision)
    {
        var header = missionconfigData ?? throw new MissionFileException("there is no mission to export");
        var document = MissionExport.Write(indicemision, header, enemiesData, civilesData);
        Directory.CreateDirectory(ExportFolder);
        document.Save(ExportPath(indicemision));
        Log.Info($"Mission {indicemision} exportada con exito a:{ExportPath(indicemision)}");
    }

    /// Merges the points of an exported file into the open scene.
    public static void ImportMissionToScene(string indicemision)
    {
        if (!Open(defaultdirectorymissions + indicemision)) return;

        string tag = xmlDoc.Plain("Player/originalfilename", "");
        if (tag != "" && Exists(tag)) Log.Warning("Ya existe un archivo con ese nombre:" + tag);
        new MissionImport(tag).Read(xmlDoc);
    }

    /// To three decimals, halves to the even neighbour.
    public static float roundfloat(float valor) => MathF.Round(valor * 1000) / 1000;
}
