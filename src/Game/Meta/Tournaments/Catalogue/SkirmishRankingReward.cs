namespace Halvex.Game;

/// A set of cards that ranks pay, and how their lists show it.
public class SkirmishRankingReward : Record
{
    public string name = "";
    public Picture? Icon;
    public Color Color = Color.White;
    public List<DataCard> cards = [];
}
