/*
 * Shows the state of MetalBase and changes it through rewards, which a video doubles, and through
 * raids, which take metal. Each change ends in LoadBase, which reads the figures back from
 * MetalBase, so the labels hold no state of their own. The screen calls LoadBase early while
 * opening and LoadAttack at the very end. A raid puts its report in place of the battle button
 * until BackToMenu closes it.
 */
namespace Halvex.Game;

// The base under the panels: how far it is built, what that pays, and the raids that it suffered while the player was away.
public partial class UITournamentController
{
    const int MostRowDraws = 30;
    const int TestMetal = 100;

    public BaseManagerView baseManager;
    public Image im_progress;
    public Label text_level_base, text_metal_user, text_bullet, text_progress_rewards, text_button_rewards;
    public SceneObject lock_rewards, buttonRewards;
    public Button buttonDobleRewards;
    public List<AttackUser> attacks = [];
    public SceneObject panelAttack, panelButtonBattle;

    public void LoadBase()
    {
        // This makes LoadBase more than a redraw: each call also drops the metal held in the
        // mission's temporary data.
        TournamentMissionTempData.Metal = 0;
        im_progress.Fill = (float)MetalBase.Level / MetalBase.FullLevel;
        text_level_base.SetNumber(MetalBase.Level, LoadLanguage.PercentFormat);
        text_metal_user.SetNumber(MetalBase.Metal);
        text_bullet.SetNumber(Korvane.bulletsGamblit);
        checkRewards();
        baseManager.LoadData(MetalBase.Level);
    }

    public void Rewards() => TakeReward(times: 1);

    public void PressVideo()
    {
        // Stays unusable until VideoCallback answers, so that a second press cannot start another
        // video.
        buttonDobleRewards.Usable = false;
        StartRoutine(RewardedVideo.Show("endextraammo", VideoCallback));
    }

    /// Closes the report of a raid; without one, leaves for the campaign.
    public void BackToMenu()
    {
        if (panelAttack.IsOn) ShowReport(false);
        else MenuRoutes.Go(Korvane.SCREENS.intro, "intro");
    }

    // These three are for the developer's panel only.
    public void AddAtackUser() => Suffer(attacks);

    public void AddMetalBase()
    {
        MetalBase.Metal += TestMetal;
        LoadBase();
    }

    public void Restart()
    {
        MetalBase.TearDown();
        LoadBase();
    }

    /// <summary>
    /// Without a next reward both the button and the lock are hidden. One that is not reached yet
    /// shows both, with the button unusable. One that waits drops the lock, frees the button and
    /// brings up the doubling one.
    /// </summary>
    void checkRewards()
    {
        var next = MetalBase.NextReward;
        lock_rewards.IsOn = next != null && !MetalBase.HasRewardWaiting;
        buttonRewards.IsOn = next != null;
        buttonRewards.Get<Button>()!.Usable = buttonDobleRewards.Object.IsOn = MetalBase.HasRewardWaiting;
        text_button_rewards.Text = $"{next?.Bullets}";
        text_progress_rewards.Text = next == null
            ? LoadLanguage.gettext("NEXTLEVELPROGRESSEND")
            : LoadLanguage.Format("NEXTLEVELPROGRESS", LoadLanguage.Percent(next.Value.Level));
    }

    void TakeReward(int times)
    {
        SavePoint.After(() => MetalBase.TakeReward(times));
        LoadBase();
    }

    void VideoCallback(bool success)
    {
        buttonDobleRewards.Usable = true;
        if (!success)
        {
            MenuRoutes.Toast("VIDEO_FAILED");
            return;
        }
        TakeReward(times: 2);
        CanvasUIRecompensaTournament.PutOffInterstitial();
    }

    void LoadAttack()
    {
        if (!RankingDontDestroyData.IsAttackBase()) return;
        int count = Math.Min(Prefs.GetInt("attackbase", 0), attacks.Count);
        if (count < 1) return;

        HashSet<AttackUser> raiders = [];
        // The set swallows repeats, so reaching count can take more draws than count. The cap ends
        // the loop in any case, if need be with fewer raiders.
        for (int draw = 0; draw < MostRowDraws && raiders.Count < count; draw++) raiders.Add(Random.Pick(attacks));
        RankingDontDestroyData.RestartAttacks();
        Suffer(raiders);
    }

    void Suffer(ICollection<AttackUser> raiders)
    {
        attacks.ForEach(row => row.Object.IsOn = raiders.Contains(row));
        // Each raider is given what the earlier ones left: if the first takes 20 of 100, the
        // second Raid gets 80.
        foreach (var row in raiders) MetalBase.Metal -= row.Raid(MetalBase.Metal);
        ShowReport(true);
        LoadBase();
    }

    void ShowReport(bool isShown)
    {
        panelAttack.IsOn = isShown;
        panelButtonBattle.IsOn = baseManager.mappointflag.Object.IsOn = !isShown;
    }
}
