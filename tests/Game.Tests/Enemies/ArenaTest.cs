/*
 * Builds a small mission out of text and runs it for the tests derived from it. Point, Cover,
 * Wall, Soldier and Civilian append markup to string fields; Start puts these into a scene and a
 * mission resource, enters the mission and waits until the first soldier is active. Whatever
 * describes the mission must therefore be set before Start, and the mission's actors are read
 * after it. From then on Until lets game time pass and Shoot deals damage directly.
 */
using System.Runtime.CompilerServices;
using Zone = Halvex.Game.EnemyBodyParameter.partesCuerpo;

namespace Halvex.Tests;

/// A mission on a bare field. The player stands at the origin, facing +z, with a wall at his back.
public abstract class ArenaTest : WorldTest
{
    string points = "", scenery = "", soldiers = "", civilians = "";
    /// <summary>
    /// Points, soldiers and civilians share this counter, so a number is not used twice, but ids
    /// have gaps: one point and then one soldier give P1 and id 2.
    /// </summary>
    int count;

    /// The player's points; he begins at "Start".
    protected string PlayerPoints { get; set; } = """
        <object name="Start"><SpawnPlayerValues FoV="40" pitch_min="-20" pitch_max="20" yaw_min="-70" yaw_max="70"
          defaultOffsetPlayer="1 1.8 -1" defaultOffsetPlayerZ_Aim="1 1.8 -1"/></object>
        """;

    /// Settings of the mission's header, as "element=value" pairs.
    protected string Header { get; set; } = "mode_player=submachinegun";
    protected string Objective { get; set; } = "CheckerId=0 Value=0";

    /// Further sections of the mission's file.
    protected string MoreActors { get; set; } = "";
    /// <summary>
    /// Set it to false before Start to have none but the test's own soldiers; at least one is then
    /// needed, since Start waits for Soldiers[0].
    /// </summary>
    protected bool HasSentry { get; set; } = true;

    protected static SceneController Mission => SceneController.instance;
    protected static PlayerControl Player => Mission.myplayercontrol;
    /// <summary>
    /// Soldiers come in the order in which the test added them, with the sentry last, and tests
    /// address them by index.
    /// </summary>
    protected static List<EnemyController> Soldiers => Mission.map_enemies;
    protected static bool IsDetected => Mission.estadoescena == SceneController.EstadosEscena.detectado;

    /// A point of a route at "x z"; the result is its element for a record.
    protected string Point(string at, float heading = 180, string element = "inital_Path")
    {
        // As the first call, "4 20" becomes P1 at "4 0 20". The default heading of 180 looks back
        // at the player, who faces +z.
        points += $"""<object name="P{++count}" at="{OnGround(at)}" turn="0 {heading} 0"/>""";
        return $"<{element}>P{count}</{element}>";
    }

    /// <summary>
    /// The result is the element that makes this cover a soldier's preferred one. A caller who
    /// drops it has placed a cover that soldiers may still find by themselves.
    /// </summary>
    protected string Cover(string name, string at, string settings = "")
    {
        points += $"""
            <object name="{name}" at="{OnGround(at)}" turn="0 180 0">
              <CoberturaEnemy mission_asociada="arena" {settings}/>
            </object>
            """;
        return $"<Covers_Preferentes>{name}</Covers_Preferentes>";
    }

    protected void Scenery(string xml) => scenery += xml;

    /// <summary>
    /// The box is centred on the ground, so half its height stands out: "3 0.8 3" is a step of 0.4.
    /// Layer 0 is what the wall checks in the cover tests look at.
    /// </summary>
    protected void Wall(string at, string size, int layer = 0) =>
        Scenery($"""<object at="{OnGround(at)}" layer="{layer}"><BoxCollider size="{size}"/></object>""");

    /// The settings are "element=value" pairs; they win over the defaults that follow them.
    protected void Soldier(string elements, string settings = "") => soldiers += $"""
        <Enemigo id="{++count}">{elements}{Elements(settings)}{Elements(
            "prefab=Rifleman oleada=0 turno=0 grupoCobertura=0 isinitialclimbing=False IsInitialWalking=False IsLoopingWay=False "
            + "IsMovingToCoverOnShoot=False IsChangeCoverOnDestroy=True speed_interpoints=0.35 Speed_Between_Covers=1.3 "
            + "tiempoToAlarm=2 Potencia_damageToPlayer=0.01 frecuencyShootMin=1 frecuencyShootMax=1")}</Enemigo>
        """;

    protected void Civilian(string elements, string settings = "") => civilians += $"""
        <Civil id="{++count}">{elements}{Elements(settings)}{Elements(
            "prefab=Trader oleada=0 turno=0 speed_interpoints=0.5 isInitialRun=False DelayStart=0")}</Civil>
        """;

    /// Builds the mission and starts it. A far sentry is added last, so that no test ends it by accident.
    protected void Start(bool isDetected = false)
    {
        if (HasSentry)
        {
            // The sentry must not disturb a test: it is far off, raises no radio alarm, has no
            // chance to hurt the player and a shooting ray of 1.
            Soldier(Point("-60 60", heading: 0),
                "Radio_Alerta_otherEnemies=0 Probabilidad_damageToPlayer=0 distance_max_raycast_shoot=1");
        }
        // The ground box is 1 high with its centre at -0.5, so the floor lies at height 0, where
        // OnGround puts things.
        Resources.AddText("Scenes/arena", $"""
            <scene index="8">
              <object name="Ground" at="0 -0.5 0" layer="14"><BoxCollider size="200 1 200"/></object>
              <object name="Back" at="0 0 -2"><BoxCollider size="20 10 1"/></object>
              {scenery}
              <object name="SpawnsPlayer">{PlayerPoints}</object>
              <object name="CoberturasEnemies">{points}</object>
              <object prefab="KorvanePrefabs/MissionRig"/>
            </scene>
            """);
        // The text is put together here, so later calls of Soldier, Civilian or Point no longer
        // reach the mission.
        Resources.AddText("missions/arena", $"""
            <mission>
              <Player>
                {Elements("scene=arena prefab_player=Player_American SpawnPlayer=Start " + Header)}
                <inicio_en_alerta>{isDetected}</inicio_en_alerta>
              </Player>
              <Objetivos><Objetivo>{Elements("title=Win " + Objective)}</Objetivo></Objetivos>
              <ConfigEnemigos/>
              <Enemigos>{soldiers}</Enemigos>
              <Civiles>{civilians}</Civiles>
              {MoreActors}
            </mission>
            """);
        // The player's weapon must fire when a test presses the button, not by itself.
        Controls.AutomaticFire = false;
        Startup.Enter(null, "arena");
        // The mission either stops at its opening canvas or runs at once; only the canvas needs
        // Start_Mission.
        Until(() => SceneController.instance is { isShowCanvas: true } or { isplayingmision: true });
        if (Mission.isShowCanvas) Mission.Start_Mission();
        Until(() => Soldiers[0].isActivo);
    }

    /// Runs until the condition holds, and tells how many seconds of game time that took.
    protected static float Until(
        Func<bool> condition, float within = 10, [CallerArgumentExpression(nameof(condition))] string text = "")
    {
        float start = Time.Now;
        // The condition is asked before a frame runs, so one that already holds costs no time and
        // gives 0. It is asked once a frame, which lets tests put checks of their own into it.
        for (int frame = 0; !condition(); frame++)
        {
            // The limit counts frames and not game time, so the wait also ends while the game's
            // clock is slowed or stands still.
            Assert.True(frame < within / FrameTime, $"Not within {within} s: {text}");
            Frames();
        }
        return Time.Now - start;
    }

    /// <summary>
    /// The hit goes straight to the soldier, without weapon or aim. A damage of 0 is still a hit,
    /// which some tests use.
    /// </summary>
    protected static void Shoot(EnemyController soldier, float damage, Zone zone = Zone.pecho) =>
        soldier.ApplyDamage(damage, 1, Vector3.Forward, soldier.Spine2, soldier.Spine2.Position, zone, true);

    /// <summary>
    /// Each space gets a zero height: "4 20" gives "4 0 20". The text must hold just two numbers
    /// with one space between them.
    /// </summary>
    static string OnGround(string at) => at.Replace(" ", " 0 ");

    /// <summary>
    /// "a=1 b=2" gives an element a with 1 and an element b with 2. Pairs are split at spaces, so a
    /// value can contain neither a space nor a further equals sign.
    /// </summary>
    protected static string Elements(string pairs) => string.Concat(
        pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).Select(
            p => $"<{p[0]}>{p[1]}</{p[0]}>"));
}
