namespace Halvex.Game;

// Level-ups of skill cards, which take time and run on while the game is closed.
public static partial class LoadCartas
{
    public const int MAX_FREE_UPDATES = 1;

    const string FreeUpgradesKey = "fucards";
    const string UpgradesDoneKey = "skillsimproved";

    public static readonly List<DataCard> listCards_PendingCompleteUpdate = [];

    /// The combat level that the top bar still shows, until it has told of the level-ups that were finished since.
    public static int? LevelLastTold;

    public static bool CheckCardsSuficientesToMejorar(DataCard card, out int moneyneeded)
    {
        CombinedDataCards record = GetCombinedDataCard(card);
        moneyneeded = 0;
        if (UnlocksSomething(card) || LevelEntry(card, record.level) is not { } entry) return false;

        moneyneeded = Korvane.isUserWithABTest_BigBalance01 ? entry.MoneyNecesario_B : entry.MoneyNecesario;
        UpdateCombinedCard(record);
        bool hasNextLevel = record.level < card.nivelesMejora.Count - 1;
        return hasNextLevel && record.num_cards_actual_thislevel >= record.num_cards_needed_thislevel;
    }

    /// Starts the wait; the caller has taken the money.
    public static void SetInitialUpgrade(DataCard card, int costmoney, int actualmoney)
    {
        SavedData.VAR_SET_LONG_CARD_UPGRADENITIALTIMESTAMP(card.id, card.id, ConvertTime.convert_seconds_timenow());
        SavedData.VAR_SET_BOOL_CARD_WAITTOUPGRADE(card.id, card.id, true);
        if (!listCards_PendingCompleteUpdate.Contains(card)) listCards_PendingCompleteUpdate.Add(card);
        Metricas.Add_UpgradeCard(card, costmoney, actualmoney);
        SaveUpgrade();
    }

    public static bool IsUpgradeWaiting(DataCard card) => SavedData.VAR_GET_BOOL_CARD_WAITTOUPGRADE(card.id, card.id);

    /// Whether a level-up waits, and the seconds to go: 0 or less when it is over.
    public static bool UpdateTimeCountdownOro(DataCard card, out long timeleft)
    {
        timeleft = WaitingTime(card, LevelCard(card), freeUpgradeSeconds: 1) - SecondsWaited(card);
        return IsUpgradeWaiting(card);
    }

    /// The same for progress bars, which show the free first level-up a second longer.
    public static bool UpdateTimeCountdownOro(CombinedDataCards record, out long timeleft, out long originaltime)
    {
        originaltime = WaitingTime(record.datacard, record.level, freeUpgradeSeconds: 2);
        timeleft = originaltime - SecondsWaited(record.datacard);
        return IsUpgradeWaiting(record.datacard);
    }

    /// Raises the level, also when no level-up was started; only a wait that still runs holds it back, and gold skips that.
    public static void MejoraNivelCartaNow(DataCard card, bool isbygold, int goldneeded = 0, int goldbefore = 0)
    {
        CombinedDataCards record = GetCombinedDataCard(card);
        if (!isbygold)
        {
            if (UpdateTimeCountdownOro(card, out long timeleft) && timeleft > 0) return;
            if (IsFreeUpgrade(record.level)) SavedData.SaveInt(FreeUpgradesKey, SavedData.LoadInt(FreeUpgradesKey, 0) + 1);
        }
        record.level = ClampLevel(card, record.level + 1);
        UpdateCombinedCard(record);
        ForgetUpgrade(card);
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_UPGRADES_VARIABLE, 1);

        int done = SavedData.LoadInt(UpgradesDoneKey, 0);
        if (done is 1 or 5) Metricas.AddTutorialEvent("skill_tutorial", done == 1 ? 3 : 4);
        SavedData.SaveInt(UpgradesDoneKey, done + 1);
        SaveUpgrade();
    }

    public static void ShortenUpgrade(DataCard card, long seconds)
    {
        SavedData.VAR_SET_LONG_CARD_UPGRADENITIALTIMESTAMP(card.id, card.id, UpgradeStart(card) - seconds);
        SaveUpgrade();
    }

    /// Grants every level-up whose time is over and tells how many there were.
    public static int CompleteFinishedUpgrades()
    {
        int completed = 0, before = ActualLevelCombat;
        CheckCardPendingCompleteUpdate();
        foreach (DataCard card in listCards_PendingCompleteUpdate.ToArray())
        {
            if (!UpdateTimeCountdownOro(card, out long timeleft) || timeleft > 0) continue;
            if (!CheckCardsSuficientesToMejorar(card, out _))
            {
                RemoveResidualMejoras(card);
                continue;
            }
            MejoraNivelCartaNow(card, isbygold: false);
            var item = new TradeItem { name = card.name, type = "recolect", quantity = 1 };
            Metricas.AddReward("skill", "recolect", new MyTransaction { items = [item] });
            completed++;
        }
        if (completed > 0) LevelLastTold ??= before;
        return completed;
    }

    public static int CheckCardPendingCompleteUpdate()
    {
        if (listCards_PendingCompleteUpdate.Count == 0)
            listCards_PendingCompleteUpdate.AddRange(allyourcards.Select(record => record.datacard).Where(IsUpgradeWaiting));
        return listCards_PendingCompleteUpdate.Count;
    }

    public static int NCardsUpgradedPendingTime() =>
        allyourcards.Count(record => UpdateTimeCountdownOro(record.datacard, out long timeleft) && timeleft > 0);

    public static void RemoveResidualMejoras(DataCard card)
    {
        ForgetUpgrade(card);
        Log.Warning($"RemoveResidualMejoras:{card.name}");
    }

    static long UpgradeStart(DataCard card) => SavedData.VAR_GET_LONG_CARD_UPGRADENITIALTIMESTAMP(card.id, card.id);

    static bool IsFreeUpgrade(int level) => level == 0 && SavedData.LoadInt(FreeUpgradesKey, 0) < MAX_FREE_UPDATES;

    static long SecondsWaited(DataCard card) => ConvertTime.diference_inseconds_to_timenow(UpgradeStart(card));

    static int WaitingTime(DataCard card, int level, int freeUpgradeSeconds)
    {
        int seconds = LevelEntry(card, level) switch
        {
            _ when TemporalBoostsManager.IsBoostActive(VIPRewardData.VipRewardType.NO_SKILLS_TIMES) => 1,
            _ when IsFreeUpgrade(level) => freeUpgradeSeconds,
            null => 0,
            var entry when Korvane.isUserWithABTest_MissionsC => entry.TiempoMejora_C,
            var entry when Korvane.isUserWithABTest_BigBalance01 => entry.TiempoMejora_B,
            var entry => entry.TiempoMejora,
        };
        return Korvane.IsPremiumSubscriptionActive ? (seconds + 1) / 2 : seconds;
    }

    static void ForgetUpgrade(DataCard card)
    {
        SavedData.VAR_DELETE_LONG_CARD_UPGRADENITIALTIMESTAMP(card.id, card.id);
        SavedData.VAR_DELETE_BOOL_CARD_WAITTOUPGRADE(card.id, card.id);
        listCards_PendingCompleteUpdate.Remove(card);
    }

    /// Money lives in the progress file and the level in the card file: both go to disk together.
    static void SaveUpgrade()
    {
        ActiveCardList.SaveInfoToDisk();
        SavedData.saveAllDataRemote();
        Save_TusCartas();
    }
}
