/*
 * Draws one stat of a weapon: Show takes the present and next values from a WeaponLevels, colours
 * the bar's segments and writes the text through Format.
 */
namespace Halvex.Game;

/// One number of a weapon as ten segments, with what the next level adds in green.
public class WeaponStatUI : Component
{
    public WeaponLevels.Stat stat;
    public SteppingBar Bar;
    public Label value;

    public void Show(WeaponLevels levels, bool showsNext)
    {
        float now = levels.Value(stat), next = showsNext ? levels.NextValue(stat) : now;
        // With 4 filled and 2 steps, segments 0 to 3 are white, 4 and 5 green; equal values add
        // none.
        int filled = levels.Filled(stat), reached = filled + (next != now ? levels.Steps(stat) : 0);
        foreach (var (index, segment) in Bar.steps.Index())
        {
            segment.Enabled = index < reached;
            segment.Color = index < filled ? Color.White : Palette.LightGreen;
        }
        value.Text = Format(now) + (next != now ? $" <color=verde_claro>› {Format(next)}</color>" : "");
    }

    /// <summary>
    /// Cadency is inverted, so 0.25 is shown as a rate of 4.
    /// </summary>
    string Format(float number) => stat switch
    {
        WeaponLevels.Stat.ReloadTime => LoadLanguage.Format("{0} s", number.ToString("0.0", LoadLanguage.Culture)),
        WeaponLevels.Stat.Cadency => LoadLanguage.Format("{0}/s", (1 / number).ToString("0.0", LoadLanguage.Culture)),
        _ => $"{number:0}",
    };
}
