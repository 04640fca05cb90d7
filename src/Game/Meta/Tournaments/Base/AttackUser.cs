namespace Halvex.Game;

/// One line of a raid's report.
public class AttackUser : Component
{
    const int MostMetalTaken = 9;

    public Label nickname, metal;
    public Image countrycode;

    /// Shows a new raider, and tells what he took of the metal that was left.
    public int Raid(int left)
    {
        var raider = RivalRankUtils.RandomStranger();
        int loss = Math.Min(Random.Range(0, MostMetalTaken + 1), left);
        nickname.Text = raider.namealias;
        metal.SetNumber(loss, loss > 0 ? "-{0}" : "{0}");
        countrycode.ShowFlag(raider.countrycode);
        return loss;
    }
}
