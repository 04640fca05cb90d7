/*
 * Leads the player from the mission preview to a simulated opponent and into the duel. UpdateInfo
 * picks the mission into sm and fills the player's side; StartPlay checks sm and runs
 * GetEnemyAndPlay, which asks the clock, takes a ticket, draws the opponent and counts down.
 * ShowStage switches the panels between these steps. The opponent reaches the mission through
 * TournamentMissionTempData, which is filled before the mission starts.
 */
namespace Halvex.Game;

/// Matchmaking: the player's card, a search, a recorded opponent, and the countdown to their duel.
public class selectOpponentMatchMaking : Component
{
    /// <summary>
    /// Opponent levels move in steps of 5, from 30 steps below the player to 19 above, as the upper
    /// bound is exclusive. At level 600 that spans 450 to 695, and a draw under 560 is raised to
    /// 560.
    /// </summary>
    const int LevelStep = 5, FewestSteps = -30, StepLimit = 20, LowestLevel = 560;
    const int RankLimit = 100, WeaponNumberLimit = 1000;
    const float ShortestSearch = 2, LongestSearch = 6, StartDelay = 0.2f;
    const int Countdown = 5;

    public UITournamentController UITournament;
    public SceneObject obj_vs, obj_preinfo, obj_searching, obj_opponent, obj_startin;
    public Label txt_startin, missionTitle;
    public Image UserCountry, YourCharacterImage, EnemyFlag, EnemyCharacterImage;
    public Label YourName, yourLevelCombat, yourRango, YourWeaponName;
    public Label EnemyName, EnemyCombatLevel, EnemyRango, EnemyWeaponName;
    public Group buttonplay_canvas;
    public Clip? foundSound, countSound;

    SceneMissionTournament? sm;
    bool ispressplay;

    protected override void OnStarted() => UpdateInfo();

    public void StartPlay()
    {
        if (ispressplay || !MatchStart.CanStart(sm)) return;
        // Set before the routine waits for the clock, so that a second press meanwhile starts no
        // second match.
        ispressplay = true;
        StartRoutine(GetEnemyAndPlay());
    }

    void UpdateInfo()
    {
        // The mission is chosen before its configuration is read; with none to play, a default
        // configuration fills the card.
        sm = MatchStart.SelectMission(byChance: true);
        var mission = sm == null ? new() : MLoadMission.missionconfigData;
        bool isSniper = mission.skin_player == MissionConfigData.list_skin_player.ChineseGirl;
        LoadCartas.UpdateActualCharacterDatabyMode();
        LoadCartas.UpdateActualWeaponsDatabyMode();

        YourCharacterImage.Picture =
            PictureOf(isSniper ? LoadCartas.myselectCharacter_sniper : LoadCartas.myselectCharacter_submachine);
        // A weapon must be selected here, whereas a missing character just leaves its picture
        // empty.
        YourWeaponName.Say = (isSniper ? LoadCartas.myselectWeapon_sniper : LoadCartas.myselectWeapon_submachine)!.weapon_name;
        YourName.Text = MatchHUD.PlayerName();
        yourLevelCombat.SetNumber(UITournament.actualLevelCombat);
        yourRango.Say = UITournament.CurrentTournament!.Rewards.KeyAt(UITournament.indexrank);
        UserCountry.ShowFlag(Korvane.Country);
        missionTitle.Say = mission.mission_title;
        ShowStage(obj_preinfo);
    }

    IEnumerator GetEnemyAndPlay()
    {
        // The answer overwrites the flag: an unreachable clock frees the button for another press,
        // before any ticket is spent or the stage has changed.
        yield return TournamentClock.Ask(this, response => ispressplay = response.IsReachable());
        if (!ispressplay) yield break;

        // A player without tickets plays all the same.
        var bar = CanvasUIUpper.Obtain();
        if (Korvane.player_tickets > 0) bar.ConsumeTickets(1);
        bar.hide_backButton();
        // The opponent is settled before the search is shown, so the wait that follows is for show
        // and cannot fail.
        var opponent = DrawOpponent();
        ShowStage(obj_searching);
        yield return Wait.Seconds(Random.Range(ShortestSearch, LongestSearch));

        ShowStage(obj_opponent);
        Sound.Play(foundSound);
        // Begin clears the scores and opponent of the match before. It does not touch your_rank,
        // which is therefore set separately.
        TournamentMissionTempData.Begin(opponent, type: 0, UITournament.CurrentTournament, UITournament.actualLevelCombat);
        TournamentMissionTempData.your_rank = UITournament.indexrank;
        // Runs from 5 down to 0, six passes: five of one second and a last one of 0.2, so 5.2
        // seconds. The first pass has no count sound, since foundSound has just been played.
        for (int left = Countdown; left >= 0; left--)
        {
            txt_startin.Text = $"{LoadLanguage.gettext("Start in")}... {left}";
            if (left < Countdown) Sound.Play(countSound);
            yield return Wait.Seconds(left > 0 ? 1 : StartDelay);
        }
        MatchStart.PlayTournament(sm!);
    }

    OpponentData DrawOpponent()
    {
        var stranger = RivalRankUtils.RandomStranger();
        var opponent = new OpponentData
        {
            name = stranger.namealias,
            countrycode = stranger.countrycode,
            icon_id = Random.Range(0, LoadOpponents.Icons),
            LevelCombat =
                Math.Max(UITournament.actualLevelCombat + LevelStep * Random.Range(FewestSteps, StepLimit), LowestLevel),
            match_enemydata = MatchMaking_enemydata.Select(UITournament.indexrank, sm!.mission),
        };
        EnemyName.Text = opponent.name;
        EnemyFlag.ShowFlag(opponent.countrycode);
        EnemyCharacterImage.Picture = PictureOf(LoadCartas.FindCharacter(opponent.match_enemydata.idchar));
        EnemyCombatLevel.SetNumber(opponent.LevelCombat);
        // This number and the weapon's are drawn for the labels alone and do not enter the
        // returned data.
        EnemyRango.SetNumber(Random.Range(1, RankLimit));
        EnemyWeaponName.SetNumber(Random.Range(1, WeaponNumberLimit));
        return opponent;
    }

    void ShowStage(SceneObject stage)
    {
        foreach (var panel in (SceneObject[])[obj_preinfo, obj_searching, obj_opponent]) panel.IsOn = panel == stage;
        (obj_vs.IsOn, obj_startin.IsOn) = (stage != obj_preinfo, stage == obj_opponent);
        buttonplay_canvas.Show(stage == obj_preinfo);
    }

    static Picture? PictureOf(DataCharacter? character) => character?.image_face_delayed?.Value;
}
