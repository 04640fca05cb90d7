namespace Halvex.Game;

/// One line of a raid's report.
public class AttackUser : Component
{
    const int MostMetalTaken = 9;

    public Label nickname, metal;
    public Image countrycode;

    /// Shows a new raider, and tells what he took.
    public int Raid()
    {
        var raider = RivalRankUtils.RandomStranger();
        int loss = Random.Range(0, MostMetalTaken + 1);
        nickname.Text = raider.namealias;
        metal.SetNumber(loss, loss > 0 ? "-{0}" : "{0}");
        countrycode.ShowFlag(raider.countrycode);
        return loss;
    }
}
