using System.Globalization;
using System.Xml.Linq;

namespace Halvex.Game;

/// A match that somebody once played: when he scored, and how many of his kills were head shots.
public class MatchMaking_enemydata
{
    const string TablePath = "Data/tournaments/matchmaking_data";
    const float UnreadableHeadshots = 0.45f;

    public string mission = "";

    /// The rank from which the record is used.
    public int level;
    public List<float> shoot_times = [4.3f, 8.1f, 10.3f, 14.4f, 15.3f, 18, 21.1f, 24.3f];
    public float percentage_headshots = 0.25f;
    public int idchar;
    public int idweapon;

    /// A record of this mission for this rank; else the first for the rank; else a built-in one.
    public static MatchMaking_enemydata Select(int mylevel, string mission)
    {
        var allowed = LoadAllEnemiesData().FindAll(row => row.level <= Math.Max(mylevel, 0));
        var ofMission = allowed.FindAll(row => row.mission == mission);
        return ofMission.Count > 0 ? Random.Pick(ofMission) : allowed.FirstOrDefault() ?? new()
        {
            level = mylevel,
            idchar = LoadCartas.myselectCharacter_submachine?.id ?? 1,
            idweapon = LoadCartas.myselectWeapon_submachine?.id ?? 1,
        };
    }

    public static List<MatchMaking_enemydata> LoadAllEnemiesData() =>
        [.. (Resources.FileAt(TablePath)?.ReadXml().Elements("element") ?? []).Select(Read).OfType<MatchMaking_enemydata>()];

    static MatchMaking_enemydata? Read(XElement row)
    {
        if (Number("level") is { } level && Number("idchar") is { } character && Number("idweapon") is { } weapon)
        {
            return new()
            {
                level = (int)level,
                mission = Text("mission"),
                idchar = (int)character,
                idweapon = (int)weapon,
                shoot_times = [.. Text("timer").Split('_').Select(Parse).OfType<float>()],
                percentage_headshots = Number("headshots") ?? UnreadableHeadshots,
            };
        }
        Log.Warning($"{TablePath}: a row without its numbers is skipped: {row.Value}");
        return null;

        string Text(string child) => row.Element(child)?.Value ?? "";

        float? Number(string child) => Parse(Text(child));
    }

    static float? Parse(string text) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out float number) ? number : null;
}
