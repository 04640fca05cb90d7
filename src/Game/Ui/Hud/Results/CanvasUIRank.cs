/*
 * Rank points wait in saved data under IncrementKey until Show books them: Book adds them to the
 * player's points, pays for the rank-ups and saves. Then subiendoRank replays the gain in Steps
 * steps from initial_rankpoints, changing just what is seen. Both take their steps from PointsAt
 * and their ranks from RankAt, so a change to either affects the pay as well as the picture.
 * PressContinue, also reached by the back key, closes the overlay.
 */
namespace Halvex.Game;

/// The overlay that fills the rank bar and shows what each new rank pays. Points and pay are saved together before it
/// starts, so it may be left at any moment.
public class CanvasUIRank : Component, IBackButtonHandler
{
    const string IncrementKey = "incremento_rankpoints";
    const int Steps = 30;
    const float StepSeconds = 0.05f, BeforeReward = 0.1f, AfterReward = 0.4f;

    public Label ActualRankText;
    public Label RewardsPointsText;
    public Label nextpointstorankText;
    public Label RewardGoldCantidadText;
    public Label RewardEnergyCantidadText;
    public Image rank_fillimage;
    public SceneObject recompensa_canvas;
    public SceneObject effect_rankUP;
    public SceneObject levelcombat_obj;
    public Button btcontinue;
    public Clip? fillSound;
    public bool DestroyOnContinue = true;

    CanvasUIUpper UIUpper;
    int initial_rankpoints, puntos_incremento;

    public int BacksCounter { get; set; }

    /// <summary>
    /// Gains add up until the next Show: 20 and then 15 wait as 35.
    /// </summary>
    public static void AddIncrement(int points) => SavedData.SaveInt(IncrementKey, SavedData.LoadInt(IncrementKey, 0) + points);

    /// Takes over the points that wait. While it is still open, it shows the earlier ones again with them.
    public void Show()
    {
        UIUpper = CanvasUIUpper.Obtain();
        UIUpper.temporalDisabled(true);
        UIUpper.show_backButton(this, doshowback: false);
        // A fresh opening notes the starting points before Book raises them. If the overlay is
        // still on, the old start stays and puntos_incremento grows, so the bar replays the whole
        // gain.
        if (!Object.IsOn) (initial_rankpoints, puntos_incremento) = (Korvane.player_RankPoints, 0);
        Book(SavedData.LoadInt(IncrementKey, 0));

        Object.IsOn = true;
        btcontinue.Object.IsOn = recompensa_canvas.IsOn = false;
        levelcombat_obj.IsOn = !Korvane.isUserWithABTest_BigBalance01;
        RewardsPointsText.Text = $"+{puntos_incremento}";
        // Ends a filling that still runs, or two routines would write the same bar and labels.
        StopAllRoutines();
        StartRoutine(subiendoRank());
    }

    public void PressContinue()
    {
        UIUpper.Dismiss(this);
        UIUpper.temporalDisabled(CanvasUIRecompensa.IsOpen);
        UIUpper.UpdateValues();
        // After a loss it would begin the same mission again.
        if (Scene.Find<CanvasUIFinal>() is { iscompleted: true } won) won.PressContinue();
        // If kept, the object is switched off, which makes the next Show start from the current
        // points.
        if (DestroyOnContinue) Object.Destroy();
        else Object.IsOn = false;
    }

    public bool CanHandleBack() => true;

    public void OnBack() => PressContinue();

    static int RankAt(int points) => (int)Korvane.CalculateRangoByPoints(points);

    /// <summary>
    /// Multiplies before dividing, in long against overflow, so that the last step lands exactly on
    /// the sum. From 100 with 50 to add, step 1 gives 101, step 15 gives 125 and step 30 gives 150.
    /// </summary>
    static int PointsAt(int step, int from, int increment) => from + (int)((long)increment * step / Steps);

    void Book(int increment)
    {
        int from = Korvane.player_RankPoints;
        // Counts the steps that end in a higher rank than they began, as the animation does. A
        // step that crosses two thresholds counts once.
        int rankUps = Enumerable.Range(0, Steps)
            .Count(step => RankAt(PointsAt(step + 1, from, increment)) > RankAt(PointsAt(step, from, increment)));
        puntos_incremento += increment;
        SavedData.SaveInt(IncrementKey, 0);
        Korvane.player_RankPoints = from + increment;
        if (rankUps > 0) Pay(rankUps * Korvane.num_gold_RankUp, rankUps * Korvane.num_energy_RankUp);
        Korvane.savegame(saveToCloud: true);
    }

    static void Pay(int gold, int energy)
    {
        Korvane.addgold(gold);
        Refill.Energy.Add(energy);
        Metricas.AddGold("SUBIDA RANGO", gold);
        Metricas.AddLevelUpMetric();
        // Gold and energy are given by now; without a mission just the reward report is left out.
        if (MLoadMission.missionconfigData is not { } mission) return;

        List<TradeCurrency> pay = [Paid.Gold(gold), new() { name = "Energy", type = "GRIND", quantity = energy }];
        Metricas.AddReward("mission", mission.missionstring, new MyTransaction { currencies = pay });
    }

    IEnumerator subiendoRank()
    {
        int rank = RankAt(initial_rankpoints), rankUps = 0;
        bool isAtTop = rank >= Korvane.getRank.Count - 1;
        // At the top rank one pass at the final points is enough. Otherwise 31 passes of 0.05
        // seconds take about 1.6 seconds, and each rank-up lengthens its own pass to half a
        // second.
        for (int step = isAtTop ? Steps : 0; step <= Steps; step++)
        {
            int points = PointsAt(step, initial_rankpoints, puntos_incremento);
            ShowPoints(points, rank);
            Sound.Play(fillSound, pitch: 1 + rank_fillimage.Fill);
            if (RankAt(points) <= rank)
            {
                yield return Wait.RealSeconds(StepSeconds);
                continue;
            }

            rank = RankAt(points);
            yield return Wait.RealSeconds(BeforeReward);
            // The same points a second time, now against the new rank: the first drawing showed
            // the old rank with 0 points to go, this one begins the next bar.
            ShowPoints(points, rank);
            AcumulateRewards(++rankUps);
            yield return Wait.RealSeconds(AfterReward);
        }
        btcontinue.Object.IsOn = true;
        UIUpper.UpdateValues();
    }

    /// The last rank has no next one, and a full bar.
    void ShowPoints(int points, int rank)
    {
        List<int> thresholds = Korvane.getRank;
        bool hasNext = rank + 1 < thresholds.Count;
        ActualRankText.SetNumber(rank);
        // Progress between two thresholds: 150 points between 100 and 200 fill half the bar.
        rank_fillimage.Fill = hasNext ? Maths.InverseLerp(thresholds[rank], thresholds[rank + 1], points) : 1;
        nextpointstorankText.Text =
            hasNext ? $"{Math.Max(thresholds[rank + 1] - points, 0)} {LoadLanguage.gettext("XP points to next rank")}" : "";
        UIUpper.ShowRank(rank, rank_fillimage.Fill);
    }

    void AcumulateRewards(int rankUps)
    {
        // The total so far, not the latest rank's share: the second rank-up shows twice the gold.
        RewardGoldCantidadText.SetNumber(rankUps * Korvane.num_gold_RankUp, "+{0}");
        RewardEnergyCantidadText.SetNumber(rankUps * Korvane.num_energy_RankUp, "+{0}");
        recompensa_canvas.IsOn = true;
        effect_rankUP.Replay();
    }
}
