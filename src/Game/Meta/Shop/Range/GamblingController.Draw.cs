namespace Halvex.Game;

// What a round holds. Its outcome is drawn before the shot, and the skull grows likelier with what there is to lose.
public partial class GamblingController
{
    public record GamblingRewardsData(bool isdead, int valor);

    const int SpecialEvery = 5;
    const int PercentPerSpecial = 10;
    const int PrizeWeight = 40;

    /// Up to these winnings no skull is drawn.
    const int SafeWinnings = 50;
    const decimal WeightPerBullet = 0.15m, WeightPerRound = 0.25m;
    const int Mercy = 15, Grudge = 5, MostWeight = 120;
    const int ManyBullets = 101;

    static readonly int[] Prizes = [5, 5, 6, 7, 8, 10, 10, 15, 15];

    public int MAX_LEVEL = 50;

    readonly List<GamblingRewardsData> candidates = [], rewards = [];
    int id_candidate_selected;
    int gamblisto;
    int num_videos;

    public int level_counter { get; private set; }

    int special_level_counter => level_counter / SpecialEvery;

    public int CalculateEquivalentBalas() => rewards.Sum(reward => reward.valor);

    /// Against 40 for each of the three prizes.
    public static int SkullWeight(int round, int won, int revivals, int gamblisto)
    {
        if (round < 2 || won <= SafeWinnings) return 0;

        int weight = (int)Math.Round(won * WeightPerBullet + round * WeightPerRound) + 1;
        weight += Grudge * Math.Max(gamblisto, 0) - Mercy * revivals;
        if (Korvane.bulletsGamblit >= ManyBullets) weight += Grudge;
        if (Korvane.hasSpendGoldToPlayGambling) weight -= Mercy;
        return Math.Clamp(weight, 0, MostWeight);
    }

    static bool IsSpecial(int round) => round % SpecialEvery == 0;

    /// False when the last round has been played.
    bool GenerateCandidates()
    {
        if (++level_counter > MAX_LEVEL) return false;

        candidates.Clear();
        if (!IsSpecial(level_counter)) candidates.Add(new(isdead: true, valor: 0));
        while (candidates.Count < dianas.Count) candidates.Add(new(isdead: false, DrawPrize()));
        MiscUtils.Shuffle(candidates);

        float skull = SkullWeight(level_counter, CalculateEquivalentBalas(), num_videos, gamblisto);
        id_candidate_selected = Korvane.WeightedChoice([.. candidates.Select(one => one.isdead ? skull : PrizeWeight)]);
        return true;
    }

    int DrawPrize()
    {
        int prize = Random.Pick(Prizes) * (100 + PercentPerSpecial * special_level_counter) / 100;
        return IsSpecial(level_counter) ? 2 * prize : prize;
    }
}
