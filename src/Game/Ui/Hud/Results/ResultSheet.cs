/*
 * Fills the end screen's account of a run in one call to Show, made by CanvasUIFinal once the
 * result is known. The hero, rows, numbers and texts are set at once, while AwardStars lights the
 * earned stars later as a routine. A loss recolours the sheet and picks one piece of advice; a win
 * leaves those colours alone and names the next mission. The numbers come from MissionTempData,
 * which must still hold the finished run.
 */
namespace Halvex.Game;

/// What the end screen tells about the run: the hero, the stars one by one, the objectives and some numbers.
public class ResultSheet : Component
{
    const float FirstStarAfter = 0.9f;
    const float BetweenStars = 0.3f;

    public Figure hero;
    public Rays rays;
    public Label title;

    /// From left to right, the middle one larger. As many show as there are objectives; an event's win earns them all.
    public SceneObject[] stars = [];
    public SceneObject firstStarOnly;
    public ResultRow[] rows = [];
    public Label timeText, killsText, headshotsText, accuracyText;
    public Label advice, nextMission;
    public Clip? starSound;

    /// Offered only to one who fell: against an alarm it would not help.
    public SceneObject invulnerable;

    /// The hero is a painted portrait, unless his pose stands behind the screen; then a veil keeps the words readable.
    public SceneObject[] painted = [];
    public SceneObject besidePose;

    public void Show(List<MissionObjetive> objectives, bool isWon, int earned)
    {
        ShowHero();
        if (!isWon) ShowLoss(objectives);
        // Rows beyond the last objective receive null and hide themselves.
        for (int i = 0; i < rows.Length; i++) rows[i].Show(objectives.ElementAtOrDefault(i), isWon);
        firstStarOnly.IsOn = isWon && Korvane.MODE_DIOS;
        // A win in god mode arrives with zero stars, yet one is lit beside its own mark.
        if (firstStarOnly.IsOn) earned = 1;
        ShowNumbers();
        if (isWon) ShowNext();
        // One objective uses the middle star, two the outer ones, any other count the whole array,
        // so stars needs at least three entries. Take stops at what is offered: an event's three
        // stars with one objective light one.
        SceneObject[] offered = objectives.Count switch { 1 => [stars[1]], 2 => [stars[0], stars[2]], _ => stars };
        foreach (SceneObject star in stars) star.IsOn = offered.Contains(star);
        StartRoutine(AwardStars(offered.Take(earned)));
    }

    void ShowHero()
    {
        besidePose.IsOn = SceneController.instance.Live is { IsShowingPose: true };
        foreach (SceneObject part in painted) part.IsOn = !besidePose.IsOn;
        hero.Picture = HudView.Hero?.image_face_delayed?.Value;
    }

    void ShowLoss(List<MissionObjetive> objectives)
    {
        rays.Color = Palette.Red.WithAlpha(0.25f);
        (hero.Color, hero.Rim) = (Color.Hex("9AA3B8"), Palette.Red);
        title.To = Palette.Red;
        var player = SceneController.instance.Live?.myplayercontrol.Live;
        invulnerable.IsOn = player is { isDead: true };
        // The first match wins, so an empty stock of bullets outranks the way the player fell.
        // Past the four tests on a dead player, the remaining advice is for runs lost while he
        // lived.
        advice.Say = Korvane.bulletsGamblit < 1 ? "ADVICE_BULLETS"
            : player is { isDead: true, hasdrone: true } ? "ADVICE_DRONE"
            : player is { isDead: true, WeaponControl: PlayerTurrentSmartObject } ? "ADVICE_GUN"
            : player is { isDead: true } ? AdviceAgainst(player.lastOrigenDamage, player.myspawnplayer.HasNeighbour)
            : objectives.Count == 0 ? "ADVICE_COVER"
            : SceneController.instance.Live is { IsLostByAlarm: true } ? "ADVICE_ALARM"
            : SceneController.instance.Live is { IsLostByBystanders: true } ? "ADVICE_BYSTANDERS"
            : "ADVICE_OBJECTIVE";
    }

    /// <summary>
    /// Advice to change cover makes sense only if there is another one, hence the two versions.
    /// </summary>
    static string AdviceAgainst(PlayerControl.origenDamage killer, bool hasOtherCover) => killer switch
    {
        PlayerControl.origenDamage.zombie => "ADVICE_DAZED",
        PlayerControl.origenDamage.granada or PlayerControl.origenDamage.explosion =>
            hasOtherCover ? "ADVICE_BLAST" : "ADVICE_BLAST_ONLY_COVER",
        _ => hasOtherCover ? "ADVICE_COVER" : "ADVICE_ONLY_COVER",
    };

    void ShowNext()
    {
        // An event's mission leads back to its event.
        if (MLoadMission.missionconfigData is { IsEventMission: true }) return;
        // With no next mission, or one that cannot be played yet, the label keeps its text.
        if (Campaign.Next(MissionTempData.isModeHard) is not { IsPlayable: true } next) return;
        string name = $"{Campaign.NumberOf(next.MissionString)} {LoadLanguage.gettext(next.MissionString + "_title")}";
        nextMission.Text = string.Format(LoadLanguage.gettext("Next: {0}"), name);
    }

    void ShowNumbers()
    {
        // Rounded up before it is split, so that 124.2 seconds become 125 and read 2:05.
        int seconds = Maths.CeilToInt(MissionTempData.tiempojuego);
        int shots = MissionTempData.disparos_Certeros + MissionTempData.disparos_Fallidos;
        timeText.Text = $"{seconds / 60}:{seconds % 60:00}";
        killsText.SetNumber(MissionTempData.enemiesDied);
        headshotsText.SetNumber(MissionTempData.headshots);
        accuracyText.SetNumber(ObjetivesManager.Percent(MissionTempData.disparos_Certeros, shots), LoadLanguage.PercentFormat);
    }

    IEnumerator AwardStars(IEnumerable<SceneObject> earned)
    {
        // Real time, so a slowed game does not delay them: three stars light at 0.9, 1.2 and 1.5
        // seconds.
        yield return Wait.RealSeconds(FirstStarAfter);
        foreach (SceneObject star in earned)
        {
            // Each star needs a child named "Earned"; without it the routine breaks off here.
            star.Transform.Find("Earned")!.Object.IsOn = true;
            Sound.Play(starSound, 1);
            yield return Wait.RealSeconds(BetweenStars);
        }
    }
}
