namespace Halvex.Tests;

/// The arena as a firing range: guards who stand still and cannot hit, and a player who is steered as a person would.
public abstract class RangeTest : ArenaTest
{
    protected const string Framing = """
        FoV="43" pitch_min="-30" pitch_max="30" yaw_min="-60" yaw_max="60" isCoverRight="true"
        defaultOffsetPlayer="0.8 1.4 -1" defaultOffsetPlayerZ_Aim="0 0 -1"
        """;

    protected RangeTest() => PlayerPoints = $"""<object name="Start"><SpawnPlayerValues {Framing}/></object>""";

    protected static Transform View => Player.CamaraPlayerCam.Transform;
    protected static int Shots => MissionTempData.num_disparos;

    protected void Dummy(string at, float health = 30) => Soldier(
        Point(at, heading: 0),
        $"Damage_Objetive={health} Radio_Alerta_Front=0 Radio_Alerta_Back=0 "
        + "Radio_Alerta_otherEnemies=0 Probabilidad_damageToPlayer=0");

    protected void Crate(string name, string at, float health, string settings = "") => Scenery($"""
        <object name="{name}" at="{at}">
          <BoxCollider size="0.5 1 0.5"/><DestructionSimple actualDamage="{health}" {settings}/>
        </object>
        """);

    protected static DestructionSimple Piece(string name) => Scene.FindObject(name)!.Get<DestructionSimple>()!;

    /// The way of the player's drone.
    protected void Lap(string from, string to) => Scenery($"""
        <object name="dronePlayerPaths"><object name="Lap">
          <object at="{from}"><dronePlayerPosData/></object><object at="{to}"><dronePlayerPosData/></object>
        </object></object>
        """);

    /// Starts the mission with a catalogue weapon that has no bonus, no sway and no critical hits.
    protected void StartWith(string weapon = "Kesu", string header = "")
    {
        var record = Resources.Load<DataWeapon>("Data/weapons_list/" + weapon)!;
        string mode = record.tipoPlayer == modeplayer.mode_player.hacker ? "drone" : record.tipoPlayer.ToString();
        Header = $"mode_player={mode} {header}";
        MLoadMission.SelectedWeapon = record;
        Start();
        MLoadMission.SelectedWeapon = null;
        TeamFactor.ResetTeamValues();
        Player.CurrentWeapon.WeaponParams.criticalRate = 0;
        Player.CurrentWeapon.WeaponParams.pulsoRatio = 0;
        Until(() => Soldiers.TrueForAll(soldier => soldier.isActivo));
        Seconds(0.2f);
    }

    protected static Vector3 Middle(Transform bone) => bone.Get<Collider>()!.Bounds.Center;

    protected static void AimAt(Vector3 point)
    {
        // The camera swings round the player, so each turn moves the eye a little.
        for (int i = 0; i < 5; i++)
        {
            Vector3 angles = Quaternion.LookRotation(point - View.Position).EulerAngles;
            (Player.pitch, Player.yaw) = (angles.X, angles.Y);
            Frames();
        }
    }

    /// One click, and the frames until its shot has left. A sniper who is down needs one more to rise.
    protected static void FireOnce()
    {
        int before = Shots;
        if (Player is { hasfrancotirador: true, istercerapersona: true })
        {
            Input.Tap(Key.MouseLeft);
            Until(() => !Player.istercerapersona);
        }
        Input.Tap(Key.MouseLeft);
        Until(() => Shots > before, within: 2);
    }

    protected static void Rise()
    {
        Input.Press(Key.MouseRight);
        Until(() => Player.isAiming, within: 1);
    }

    protected static void LeaveGraceTime() => MissionTempData.tiempojuego = 3;

    protected static void Hurt(float damage) => Player.ApplyDamage(
        damage, Vector3.Back, new Vector3(-1, 0.5f, 1), Vector3.Forward, null, PlayerControl.origenDamage.enemigo, null);
}
