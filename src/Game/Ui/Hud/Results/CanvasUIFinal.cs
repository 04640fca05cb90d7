/*
 * Closes a mission in two calls that must come in order: UpdateValues judges the run, pays, saves
 * and fills the labels, then ShowCanvas sets when the fade begins. From there OnFrame moves the
 * canvas towards TargetAlpha and calls Arrive at full view. EndCanvas turns the same fade round,
 * and at zero the object is destroyed. The iscompleted and totalstars found by the first call
 * steer the later ones.
 */
namespace Halvex.Game;

/// The screen that closes a mission. It pays and saves the moment it gets the result, before anything of it is seen.
public partial class CanvasUIFinal : Component
{
    const float FadeRate = 5.5f;
    const int AllStars = 3;
    const float CountSeconds = 1;

    public Group mycanvas;
    public Label resultadoText, txt_secondtitle;
    public SceneObject hardMark;
    public Button btn_continue, btn_retry;
    public SceneObject btn_team, btn_market;
    public SceneObject obj_bullets_winner, obj_bullets_loser;
    public Label txt_bullets_winner, txt_yourbullets;
    public CanvasAnimation? countPulse;
    public ResultSheet sheet;
    public EndScreenOffers offers;

    bool wasplayedOnHard, partidaGuardada;
    bool isActivo, HasDestroy;
    float TargetAlpha, timetoshow;
    Routine? counting;

    public bool iscompleted { get; private set; }

    public int totalstars { get; private set; }

    static MissionConfigData Mission => MLoadMission.missionconfigData;

    static CanvasUIUpper UpperUI => CanvasUIUpper.Obtain();

    public void UpdateValues(List<MissionObjetive> objetives, PlayerControl.origenDamage lastDamage)
    {
        wasplayedOnHard = MissionTempData.isModeHard;
        iscompleted = objetives is [{ Accomplished: true }, ..];
        // The first objective alone decides the win, and an empty list is a loss. True, false,
        // true makes two stars; false, true, true is a loss with none.
        totalstars = iscompleted && !Korvane.MODE_DIOS ? objetives.Count(objective => objective.Accomplished) : 0;
        if (!iscompleted && !Korvane.MODE_DIOS) Log.Info("ORIGEN MUERTE:" + lastDamage);

        // Must precede ShowResult, which hands the sheet the totalstars that an event's win raises
        // here.
        CountHappyMoments();
        CheckGuardarAlSalir();
        ShowResult(objetives);
        // A retry is mortal again, and earns stars.
        GodMode.End();
    }

    /// Fades in after so many real seconds.
    public void ShowCanvas(float timetoshow)
    {
        // Turns the delay into a moment on the real clock, which OnFrame compares with Time.Real.
        this.timetoshow = Time.Real + timetoshow;
        (isActivo, TargetAlpha, Object.IsOn) = (true, 1, true);
        UpperUI.CleanUI();
        UpperUI.hide_backButton();
        UpdateYourBullets();
        if (!iscompleted) return;
        CountUp(Korvane.bulletsByWin);
        StartRoutine(waitToPressVideo());
    }

    public void EndCanvas() => (HasDestroy, TargetAlpha, mycanvas.Reacts) = (true, 0, false);

    public void CheckGuardarAlSalir()
    {
        // The flag lets one call through, so a second one on the way out does not pay a win again.
        if (!partidaGuardada) GuardarDatosPartida();
    }

    public void UpdateYourBullets() => txt_yourbullets.SetNumber(Korvane.bulletsGamblit);

    /// Experience as a boost would multiply it. A mission pays none.
    public static void printXPText(int xp, Label label) =>
        label.Text = Korvane.XPMultiplier > 1 ? $"{xp} x{Korvane.XPMultiplier} XP" : $"{xp} XP";

    protected override void OnCreated() => mycanvas.Show(false);

    protected override void OnFrame()
    {
        // Resting on the target ends the fade, so Arrive runs once. HasDestroy goes on even at
        // zero, where the object still has to be destroyed.
        if (!isActivo || Time.Real < timetoshow || mycanvas.Alpha == TargetAlpha && !HasDestroy) return;
        float alpha = Maths.Lerp(mycanvas.Alpha, TargetAlpha, FadeRate * Time.UnscaledDelta);
        // Each lerp covers a share of what is left, so the last 0.02 is skipped to make the exact
        // comparisons hold. At 60 frames a second a step is about 9%, and the fade-in takes some
        // 41 frames.
        mycanvas.Alpha = MathF.Abs(alpha - TargetAlpha) < 0.02f ? TargetAlpha : alpha;

        if (mycanvas.Alpha == 1) Arrive();
        else if (HasDestroy && mycanvas.Alpha == 0) Object.Destroy();
    }

    void GuardarDatosPartida()
    {
        partidaGuardada = true;
        if (SceneController.instance.Live is not { IsResultSaved: true }) SaveStep(iscompleted);
    }

    /// Moves the campaign on after a win, and saves. Hard mode has a progress of its own.
    public static void SaveStep(bool iscompleted)
    {
        // Read before it moves on, so that a win and a loss at step 7 both report 8 to
        // mission_end.
        int step = Korvane.zs_nextmissionID;
        if (iscompleted)
        {
            // At step 7, winning the mission with index 7 gives 8, while replaying index 3 moves
            // nothing. Without a mission list the step stays too. The bullets are paid either way.
            bool isDue = !MissionTempData.isModeHard && MissionsData.Load()?.IndexOf(Mission.missionstring) == step;
            if (isDue) Korvane.Set_zs_nextmissionID(step + 1);
            Korvane.AddBulletsGamblit(Korvane.bulletsByWin);
            FirebaseMetrics.ftue_landmark(step);
        }
        FirebaseMetrics.mission_end(step + 1, iscompleted);
        SavedData.saveAllDataLocal();
    }

    /// They decide when the game may ask for a rating.
    void CountHappyMoments()
    {
        if (!iscompleted) Korvane.rateus_happysituations = 0;
        if (!iscompleted || Korvane.MODE_DIOS) return;

        // Tested before an event's win is given its three stars, so those do not make a run
        // perfect. An event adds one more, for two or three in total.
        bool isPerfectFirstRun = totalstars == AllStars && !SavedData.HasData(Mission.missionstring + "_isplayed");
        Korvane.rateus_happysituations += isPerfectFirstRun ? 2 : 1;
        if (!Mission.IsEventMission) return;
        totalstars = AllStars;
        Korvane.rateus_happysituations++;
    }

    void ShowResult(List<MissionObjetive> objetives)
    {
        UpperUI.HideTwoPerks();
        UpperUI.HideEventTokens();
        UpperUI.temporalDisabled(iscompleted);
        resultadoText.Say = iscompleted ? "MISSION COMPLETED!" : "MISSION FAILED!";
        txt_secondtitle.Say = iscompleted ? Mission.mission_title : "";
        hardMark.IsOn = wasplayedOnHard;
        txt_bullets_winner.Text = iscompleted ? "+" + Korvane.bulletsByWin : "0";
        btn_continue.Object.IsOn = obj_bullets_winner.IsOn = gameobject_bulletbyvideo.IsOn = iscompleted;
        btn_retry.Object.IsOn = obj_bullets_loser.IsOn = !iscompleted;
        (btn_team.IsOn, btn_market.IsOn) = (MenuRoutes.IsTeamOpen, MenuRoutes.IsMarketOpen);
        if (GodMode.Price() is > 0 and var cost) godModePrice?.SetNumber(cost);
        else godModePrice?.Say = "FREE";
        if (!iscompleted) ShowRetryPrice();
        sheet.Show(objetives, iscompleted, totalstars);
    }

    /// Only now do the buttons work, so that the fight's last click chooses nothing. The fight need not be drawn any more.
    void Arrive()
    {
        mycanvas.Show(true);
        HudView.HeroCamera?.Enabled = false;
        HideDisparoFinal();
        offers.Show(iscompleted, totalstars);
    }

    static void HideDisparoFinal() => Scene.Find<DisparoFinal>()?.MainCam.Live?.Enabled = false;

    void CountUp(int added)
    {
        StopRoutine(counting);
        counting = StartRoutine(animation_sumarBullets(added, Korvane.bulletsGamblit));
    }

    IEnumerator animation_sumarBullets(int cantidad_add, int cantidad_final)
    {
        // Alpha scales the speed, so the count waits while the screen is invisible. The balance
        // already holds the reward: with 12 now and 5 won, it starts at 7 and shows 9 half way.
        for (float share = 0; share < 1; share += mycanvas.Alpha * Time.UnscaledDelta / CountSeconds)
        {
            txt_yourbullets.SetNumber(cantidad_final - cantidad_add + Maths.FloorToInt(share * cantidad_add));
            yield return null;
        }
        UpdateYourBullets();
        countPulse?.Starting();
    }
}
