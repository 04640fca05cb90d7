/*
 * Supplies the level, the mission texts and the controls with which the mission tests play. Waves,
 * Squad, Objectives and Counts each return one section as text. Sections are joined with + and
 * given to Open, which wraps them with MissionText, stores the result as the mission Id and enters
 * Level. Play does the same and presses start, after which Kill and KillPlayer act on the fight
 * and Verdict waits for its end. Waiting is done by stepping frames, so the time that these
 * helpers let pass also runs on the mission clock.
 */
using System.Xml.Linq;

namespace Halvex.Tests;

/// A small level with the real rig, player and soldiers, and missions written on the spot.
public abstract class MissionTest : WorldTest
{
    /// <summary>
    /// Besides naming the mission's text, it is the prefix of its saved keys and ties the cover
    /// named Wall to this mission.
    /// </summary>
    protected const string Id = "test_mission";
    protected const string Level = "test_range";

    protected static SceneController Run => SceneController.instance;
    protected static PlayerControl Player => Run.myplayercontrol;
    /// <summary>
    /// A new list at each read, so after a kill Standing[0] is the next living soldier. Those who
    /// are not active yet are left out.
    /// </summary>
    protected static List<EnemyController> Standing => Run.map_enemies.FindAll(soldier => soldier.isActivo && !soldier.isDead);
    protected static (int Wave, int Turn) Stage => (Run.id_oleada_actual, Run.turnoEnOleadaActual);

    /// `atCover` goes on the first cover of the player, `extras` anywhere in the level.
    protected static void WriteLevel(string atCover = "", string extras = "") => Resources.AddText("Scenes/" + Level, $"""
        <scene index="20">
          <object prefab="KorvanePrefabs/MissionRig"/>
          <object name="Ground" at="0 -0.5 0"><BoxCollider size="200 1 200"/></object>
          <object name="SpawnsPlayer">
            <object name="Entry" at="0 0 -3">
              <SpawnPlayerValues AutoNextSpawn="true" nextSpawnPlayerFront="#First" TimeCamera="0.5" TimeTargetCamera="0.5"
                timeRunningMercenario="0.5" nextSpawnPlayerFront_CameraPoints="#Eye" TimeCameraCurve="0 0, 1 1"/>
              <object name="Eye" at="0 3 -2"/>
            </object>
            <object name="First" turn="0 10 0">
              <SpawnPlayerValues FoV="40" defaultOffsetPlayer="1 2 -4" nextSpawnPlayerFront="#Second" nextSpawnPlayerRight="#Side"
                TimeCamera="0.5" TimeTargetCamera="0.5" timeRunningMercenario="0.5" timeRunningMercenarioRight="0.5"/>
              {atCover}
            </object>
            <object name="Side" at="3 0 0"><SpawnPlayerValues/></object>
            <object name="Second" at="0 0 3"><SpawnPlayerValues isCoverUp="true" FogColor="336699"/></object>
          </object>
          <object name="CoberturasEnemies">
            <object name="Far">
              <object name="Post" at="1.25 0 60"/>
              <object name="Wall" at="4 0 60"><CoberturaEnemy mission_asociada="{Id}" grupoCobertura="2"/></object>
            </object>
          </object>
          {extras}
        </scene>
        """);

    /// The root's children besides the header; a section that is not given is empty, the main objective is to beat the squad.
    protected static string MissionText(string sections = "", string header = "") => $"""
        <mission>
          <Player>
            {header}
            <scene>{Level}</scene><capitulo>1</capitulo><CombatLevel>500</CombatLevel><SpawnPlayer>Entry</SpawnPlayer>
            <prefab_player>Player_American</prefab_player><mode_player>submachinegun</mode_player><title>Mission</title>
          </Player>
          {sections}
          {(sections.Contains("<Objetivos") ? "" : Objectives((MissionObjetiveTypes.ENEMIES_KILLED, 0)))}
          <ConfigEnemigos/>
        </mission>
        """;

    /// <summary>
    /// The first objective is the main one and the others are the stars beside it. XElement writes
    /// numbers independently of the system's language, so 0.5 never becomes 0,5.
    /// </summary>
    protected static string Objectives(params (MissionObjetiveTypes Kind, float Value)[] objectives) => Section("Objetivos",
        objectives.Select(objective => new XElement("Objetivo",
            new XElement("title", "Mission"),
            new XElement("CheckerId", (int)objective.Kind),
            new XElement("Value", objective.Value)).ToString()));

    /// A harmless soldier who stands far off.
    protected static string Soldier(int wave, int turn, string more = "") => $"""
        <Enemigo id="1">
          {more}
          <prefab>Rifleman</prefab><oleada>{wave}</oleada><turno>{turn}</turno><grupoCobertura>0</grupoCobertura>
          <isinitialclimbing>False</isinitialclimbing><IsInitialWalking>False</IsInitialWalking><IsLoopingWay>False</IsLoopingWay>
          <IsMovingToCoverOnShoot>False</IsMovingToCoverOnShoot><IsChangeCoverOnDestroy>False</IsChangeCoverOnDestroy>
          <speed_interpoints>1</speed_interpoints><inital_Path>Post</inital_Path>
          <Damage_Objetive>100</Damage_Objetive><Probabilidad_damageToPlayer>0</Probabilidad_damageToPlayer>
        </Enemigo>
        """;

    /// <summary>
    /// Takes single soldiers as well as a whole sequence, which is how Waves calls it. The plan "3
    /// 2|1" arrives as six soldiers: three for wave 0, turn 0, two for wave 0, turn 1, and one for
    /// wave 1, turn 0.
    /// </summary>
    protected static string Squad(params IEnumerable<string> soldiers) => Section("Enemigos", soldiers);

    /// Waves are separated by "|", and each number is the size of a turn: "3 2|1".
    protected static string Waves(string plan) => Squad(plan.Split('|').SelectMany((turns, wave) =>
        turns.Split(' ').SelectMany((size, turn) => Enumerable.Repeat(Soldier(wave, turn), int.Parse(size)))));

    /// <summary>
    /// Writes one entry per number and keeps their order: Counts(0, 1, 2) gives two entries for
    /// wave 0, holding 1 and 2.
    /// </summary>
    protected static string Counts(int wave, params int[] kills) =>
        Section("ConfigEnemigos", kills.Select(count => $"<saltoTurnos wave=\"{wave}\">{count}</saltoTurnos>"));

    protected static void Open(string sections, string header = "")
    {
        // A level that the test has written beforehand is kept. The mission text, in contrast, is
        // replaced at each call, so one test can open several missions.
        if (!Scene.Exists(Level)) WriteLevel();
        Resources.AddText("missions/" + Id, MissionText(sections, header));
        Startup.Enter(Level, Id);
        Frames();
    }

    protected static void Play(string sections, string header = "")
    {
        Open(sections, header);
        PressStart();
    }

    protected static void PressStart()
    {
        // An ended mission is excluded, so that after a replay the start is pressed on the new
        // round and not while the old one is still closing.
        Until(() => Run is { isShowCanvas: true, isfinalmision: false });
        Run.uiinicial.PressStart();
        Seconds(0.5f);
        Assert.True(Run.isplayingmision);
    }

    /// One after the other, with time for the next turn to enter.
    protected static void Kill(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            // The next turn may not have entered yet. If nobody comes at all, Until fails the test
            // instead of letting the index below run out of range.
            Until(() => Standing.Count > 0);
            Standing[0].KillEnemy();
            Seconds(0.4f);
        }
    }

    protected static void KillPlayer() => Player.Kill(PlayerControl.origenDamage.explosion, Vector3.Back, Vector3.Zero);

    protected static string Verdict()
    {
        // A mission can end on either of two screens. Waiting for just one of them would run into
        // the time limit where the other opens.
        Until(() => Run.uifinal != null || Scene.Find<MatchResultScreen>() != null);
        return Run.Outcome;
    }

    protected static void Until(Func<bool> condition, float seconds = 10)
    {
        // The condition is tested before the first frame, so one that already holds costs no time.
        // The limit is counted in game time, one FrameTime per step, and not by the real clock.
        for (float waited = 0; !condition(); waited += FrameTime)
        {
            Assert.True(waited < seconds, $"Still waiting after {seconds} s");
            Frames();
        }
    }

    /// <summary>
    /// The children are already XML and go in unescaped.
    /// </summary>
    static string Section(string name, IEnumerable<string> children) => $"<{name}>{string.Concat(children)}</{name}>";
}
