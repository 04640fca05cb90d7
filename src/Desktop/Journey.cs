using System.Globalization;
using Halvex.Game;

namespace Halvex.Desktop;

/// One player's way through the campaign, a chapter a day. Prints a line for each mission that he wins: what it took, and
/// what he then holds.
sealed class Journey
{
    const string Columns = "{0,-24}{1,5}{2,9:0.0}{3,9}{4,8}{5,8:0}{6,8}{7,9}{8,7}{9,6}{10,8}";

    int triesBefore;
    double secondsBefore;

    public Journey() =>
        Write("mission", "tries", "minutes", "level", "weapon", "damage", "skills", "bullets", "coins", "gold", "energy");

    /// After the end of a fight.
    public void Continue(PlayRecord play)
    {
        if (Startup.Outcome != "won") return;

        var weapon = LoadCartas.myselectWeapon_submachine!;
        Write(Startup.Mission, play.Won + play.Lost - triesBefore, (play.Seconds - secondsBefore) / 60,
            LoadCartas.ActualLevelCombat, weapon.id, new WeaponLevels(weapon).Value(WeaponLevels.Stat.Damage),
            Milestone.SkillsByTaste.Sum(card => LoadCartas.GetCombinedDataCard(card).level),
            Korvane.bulletsGamblit, Korvane.monedas(), Korvane.gold(), Korvane.player_energy);
        (triesBefore, secondsBefore) = (play.Won + play.Lost, play.Seconds);

        // Crates, gifts and energy come while he is away.
        bool endsChapter = Campaign.Chapters.Exists(chapter => Campaign.LastMissionOf(chapter) == Startup.Mission);
        if (endsChapter) Clock.UtcNow += TimeSpan.FromDays(1);
    }

    static void Write(params object[] columns) =>
        Console.WriteLine(string.Format(CultureInfo.InvariantCulture, Columns, columns));
}
