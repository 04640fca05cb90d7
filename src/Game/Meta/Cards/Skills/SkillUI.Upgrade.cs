/*
 * Starts a skill's level-up and brings it to its end. Press_Upgrade_by_Money charges the price and
 * sets the wait going; CountDown, on a one-second timer that UpdateInfo starts, then redraws the
 * time and the gold price until no time is left. Gold ends the wait at once, and a video shortens
 * it. Both endings meet in MejoraNivelCartaNow, and Changed redraws the tile and tells its
 * listeners after a start or an end.
 */
namespace Halvex.Game;

// The level-up of a skill: started for money, and ended by time, by gold or by videos.
public partial class SkillUI
{
    /// The price in gold that is shown, and so the one that is charged.
    int real_gold_needed;
    bool isRequestingVideo;

    /// <summary>
    /// The MissionsC price wins if a player is in both test groups. A current entry for the card is
    /// taken for granted.
    /// </summary>
    int FullGoldPrice
    {
        get
        {
            DataMejora level = LoadCartas.CurrentEntry(mycartadata)!;
            return Korvane.isUserWithABTest_MissionsC ? level.OroNecesario_C
                : Korvane.isUserWithABTest_BigBalance01 ? level.OroNecesario_B
                : level.OroNecesario;
        }
    }

    public void Press_Upgrade_by_Money()
    {
        if (!CanBeUpgraded) return;

        OnPressUpgrade?.Invoke();
        int money = Korvane.monedas();
        if (LoadCartas.CheckCardPendingCompleteUpdate() >= Korvane.NUM_CARDS_TOUPGRADE_ATTIME)
        {
            const string Reason = "THERE IS ANOTHER SKILL UPGRADING. WAIT OR COMPLETE IT NOW";
            StartRoutine(AppExitManager.instance.ShowError("LOCKED", Reason));
            return;
        }
        if (money < money_needed)
        {
            // Resuming calls this method afresh, so the balance and the number of running upgrades
            // are checked again before anything is charged.
            canvasuiconvertgoldtocash.Show(money_needed - money, "skill", resume: Press_Upgrade_by_Money);
            return;
        }

        CanvasUIUpper.Obtain().QuitaMoney(money_needed);
        Metricas.AddTransaction("levelUp", "skill", "PURCHASE", Trade(Paid.Money(money_needed), "levelUp"));
        // Passes the balance from before the charge, since money was read ahead of QuitaMoney.
        LoadCartas.SetInitialUpgrade(mycartadata, money_needed, money);
        Changed();
    }

    public void Press_Upgrade_by_Gold()
    {
        if (!LoadCartas.IsUpgradeWaiting(mycartadata)) return;

        int gold = Korvane.gold();
        if (gold < real_gold_needed)
        {
            CanvasUIUpper.Obtain().OfferMissingGold(real_gold_needed - gold);
            return;
        }
        CanvasUIUpper.Obtain().QuitaGold(real_gold_needed);
        MejoraNivelCartaNow(isByGold: true, gold);
    }

    public void RequestVideo()
    {
        if (isRequestingVideo || AppExitManager.IsNativePopupOnForeground) return;

        isRequestingVideo = true;
        Korvane.Ads_LastClick = "VideoPerSkill";
        // The flag must be set by now, as the text follows it. It falls again in VideoCallback,
        // and until then further presses are dropped.
        CheckTextVideoTime();
        RewardedVideo.Ask("ReduceUpgrade", VideoCallback, source: "hability", mayPromote: true);
    }

    public void CountDown()
    {
        // Without a countdown the tile is redrawn, and UpdateInfo stops the timer unless the
        // level-up still waits.
        if (!LoadCartas.UpdateTimeCountdownOro(mycombinedcartadata, out long timeleft, out _)) Changed();
        else if (timeleft <= 0) MejoraNivelCartaNow(isByGold: false);
        else ShowTimeLeft();
    }

    void ShowTimeLeft()
    {
        LoadCartas.UpdateTimeCountdownOro(mycombinedcartadata, out long timeleft, out long originaltime);
        // With 900 of 3600 seconds left and a full price of 100, the share is 0.25, the image is
        // filled to 0.75 and the price is 26. The added 1 keeps the price above zero to the end.
        float shareLeft = originaltime > 0 ? Maths.Clamp01((float)timeleft / originaltime) : 0;
        countdown_time_image_fill.Fill = 1 - shareLeft;
        real_gold_needed = Maths.FloorToInt(shareLeft * FullGoldPrice) + 1;
        prize_upgrade_gold.SetNumber(real_gold_needed);
        CheckTextVideoTime();

        // A subscriber sees the wait that he is spared, and his own beside it.
        bool isPremium = countdown_time_receive_premium_txt.Object.IsOn = Korvane.IsPremiumSubscriptionActive;
        countdown_time_receive_txt.Text = ConvertTime.convertLongToTimeString(isPremium ? 2 * timeleft : timeleft);
        countdown_time_receive_premium_txt.Text = ConvertTime.convertLongToTimeString(timeleft);
    }

    void CheckTextVideoTime()
    {
        LoadCartas.UpdateTimeCountdownOro(mycartadata, out long timeleft);
        request_video_text.Say = isRequestingVideo ? "REQUESTING VIDEO"
            : timeleft <= Korvane.SECONDS_COMPLETE_UPDATE_BY_VIDEO ? "REDUCE_TIME"
            : Korvane.isUserWithABTest_MissionsC ? "REDUCE_TIME_50"
            : "REDUCE_TIME_25";
    }

    /// The video counts also when the player has left the screen meanwhile.
    void VideoCallback(bool success)
    {
        isRequestingVideo = false;
        this.Live?.CheckTextVideoTime();
        if (!success)
        {
            MenuRoutes.Toast("VIDEO_FAILED");
            return;
        }

        // The daily count rises even if the level-up ended while the video played.
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_VIDEOADS, 1);
        if (!LoadCartas.UpdateTimeCountdownOro(mycartadata, out long timeleft)) return;

        bool isLong = timeleft > Korvane.SECONDS_COMPLETE_UPDATE_BY_VIDEO;
        if (isLong) Metricas.AddTransaction("recolect", "skill", "PURCHASE", Trade(Paid.Video(), "upgrade_time"));
        // With 3600 seconds left and a lower limit, MissionsC players save 1800 and others 900; a
        // wait within the limit goes whole. CheckTextVideoTime announces the same cuts, so both
        // must change together.
        LoadCartas.ShortenUpgrade(mycartadata, isLong ? timeleft / (Korvane.isUserWithABTest_MissionsC ? 2 : 4) : timeleft);
        this.Live?.CountDown();
    }

    void MejoraNivelCartaNow(bool isByGold, int goldbefore = 0)
    {
        // Listeners hear of the end before the level is raised; SkillChanged follows only after.
        OnUpgradeCompleted?.Invoke();
        LoadCartas.MejoraNivelCartaNow(mycartadata, isByGold, isByGold ? real_gold_needed : 0, goldbefore);
        if (isByGold) Metricas.AddTransaction("recolect", "skill", "PURCHASE", Trade(Paid.Gold(real_gold_needed), "recolect"));
        else Metricas.AddReward("skill", "recolect", Trade(null, "recolect"));
        obj_upgrade_gold_completed.Replay();
        Changed();
    }

    void Changed()
    {
        UpdateInfo();
        SkillChanged?.Invoke();
    }

    MyTransaction Trade(TradeCurrency? paid, string type) =>
        new() { paid = paid, items = [new() { name = mycartadata.name, type = type, quantity = 1 }] };
}
