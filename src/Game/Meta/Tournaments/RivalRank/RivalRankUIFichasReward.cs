namespace Halvex.Game;

/// A strip with the card of every place of the rival rank.
public class RivalRankUIFichasReward : Component
{
    const float Pitch = 250;

    public RivalRankUIFichaReward fichaTemplate;
    public Box content;

    protected override void OnStarted()
    {
        var rewards = RivalRankUtils.GetleaderboardSimData().Rewards;
        foreach (var (place, reward) in rewards.Index())
            fichaTemplate.CopyBeside(new(Pitch * place, 0)).UpdateValues(place, reward.cartas_probables);
        content.Width = Pitch * rewards.Count;
    }
}
