/*
 * Checks how mission XML becomes actor records: defaults, number formats, strict fields and the
 * rules that differ between kinds of actor. Soldier wraps a fragment in an element holding the
 * required fields and parses it, so a test states just what it is about; ActorFactoryTests builds
 * on it too. The last test goes through MLoadMission.LoadActors, which fills static lists that are
 * read afterwards.
 */
using System.Globalization;

namespace Halvex.Tests;

public class ActorRecordTests
{
    /// <summary>
    /// The fields a soldier's record gets in every test. Their mixed spellings, True, TRUE and
    /// false, also show that case does not matter in a boolean.
    /// </summary>
    const string Required = """
        <prefab>Rifleman</prefab><oleada>2</oleada><turno>1</turno><grupoCobertura>0</grupoCobertura>
        <isinitialclimbing>False</isinitialclimbing><IsInitialWalking>TRUE</IsInitialWalking><IsLoopingWay>false</IsLoopingWay>
        <IsMovingToCoverOnShoot>True</IsMovingToCoverOnShoot><IsChangeCoverOnDestroy>True</IsChangeCoverOnDestroy>
        <speed_interpoints>0.4</speed_interpoints>
        """;

    /// The extra elements come first, so that they win over the required ones of the same name.
    public static EnemyData Soldier(string extra = "") =>
        new(MissionElement.Parse($"<Enemigo id='7'>{extra}{Required}</Enemigo>"));

    /// <summary>
    /// "early" is no number, so oleada_nacimiento falls back to oleada, 2, and the missing alarm
    /// speed takes the walking speed, 0.4. Whether a weapon is assumed absent or present depends on
    /// iszombie.
    /// </summary>
    [Fact]
    public void Some_defaults_follow_other_values()
    {
        var soldier = Soldier("<oleada_nacimiento>early</oleada_nacimiento>");

        Assert.Equal(
            (7, 2, 0.4f, "AK47_game"), (soldier.Id, soldier.oleada_nacimiento, soldier.SpeedOnAlarm, soldier.prefab_weapon));
        Assert.False(soldier.z_hasweapon);
        Assert.True(Soldier("<iszombie>True</iszombie>").z_hasweapon);
    }

    /// <summary>
    /// The point is the decimal sign whatever the device uses, and a comma just groups digits, so "
    /// 1,5 " is 15. Text that is no number gives this field's default, 10, instead of an error.
    /// </summary>
    [Theory]
    [InlineData("1.5", 1.5f)]
    [InlineData(" 1,5 ", 15)]
    [InlineData("-2e1", -20)]
    [InlineData("far", 10)]
    public void Numbers_read_alike_on_a_comma_device(string text, float value)
    {
        var before = CultureInfo.CurrentCulture;
        // InvariantCulture is read-only, hence the clone. With its separators swapped, a parser
        // that followed the device would read 2.5 as 25. The old culture is put back before the
        // check, so a failed comparison does not leave it changed.
        CultureInfo.CurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        CultureInfo.CurrentCulture.NumberFormat.NumberGroupSeparator = ".";
        CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator = ",";
        var soldier = Soldier($"<Radio_Alerta_Front>{text}</Radio_Alerta_Front><timewaitbase>2.5</timewaitbase>");
        CultureInfo.CurrentCulture = before;

        Assert.Equal((value, 2.5f), (soldier.Radio_Alerta_Front, soldier.timewaitbase));
    }

    /// <summary>
    /// These fields do not fall back to a default. A boolean must be a word, so 1 is refused, and a
    /// layers element holding just a comment fails although an empty one is accepted below. The
    /// message has to name the innermost element at fault, such as damage inside a shield piece.
    /// </summary>
    [Theory]
    [InlineData("<speed_interpoints>fast</speed_interpoints>", "speed_interpoints")]
    [InlineData("<IsLoopingWay>1</IsLoopingWay>", "IsLoopingWay")]
    [InlineData("<speed_onalarm>fast</speed_onalarm>", "speed_onalarm")]
    [InlineData("<unwalkable_layers><!-- rocks --></unwalkable_layers>", "unwalkable_layers")]
    [InlineData("<has_shield>True</has_shield><shield><pieces><piece><damage/></piece></pieces></shield>", "damage")]
    public void A_bad_required_or_strict_value_fails_and_is_named(string extra, string element) =>
        Assert.StartsWith($"line 1: <{element}>", Assert.Throws<MissionFileException>(() => Soldier(extra)).Message);

    /// <summary>
    /// A missing element gives -1, all bits set, and an empty one 0. Layer 8 gives 1 &lt;&lt; 8 =
    /// 256. In a list the child names do not matter, and a shift count wraps at 32, so 40 acts as
    /// 8: 256 + 512 = 768.
    /// </summary>
    [Theory]
    [InlineData("", -1)]
    [InlineData("<unwalkable_layers/>", 0)]
    [InlineData("<unwalkable_layers>8</unwalkable_layers>", 256)]
    [InlineData("<unwalkable_layers>\n <l>40</l>\n <x>9</x>\n</unwalkable_layers>", 768)]
    public void Layers_become_a_mask(string extra, int mask) => Assert.Equal(mask, Soldier(extra).unwalkable_layer_mask);

    /// <summary>
    /// "A" is removed from the route, and a tour step that held nothing else goes with it, so one
    /// step with P2 remains. The tour belongs to bosses: "yes" is not read as true, so that soldier
    /// gets none, and no error either.
    /// </summary>
    [Fact]
    public void Placeholders_are_dropped_from_routes_but_not_from_covers()
    {
        const string Lists = """
            <inital_Path>A</inital_Path><inital_Path>P1</inital_Path><Covers_Preferentes>K</Covers_Preferentes>
            <tourpath><path>A</path></tourpath><tourpath><path>P2</path></tourpath>
            """;
        var boss = Soldier("<isBoss>True</isBoss>" + Lists);

        Assert.Equal(["P1"], boss.inital_Path);
        Assert.Equal(["K"], boss.Covers_Preferentes);
        Assert.Equal(["P2"], Assert.Single(boss.tourpath_list).path);
        Assert.Empty(Soldier("<isBoss>yes</isBoss>" + Lists).tourpath_list);
    }

    [Fact]
    public void Each_kind_keeps_its_own_rules()
    {
        // One fragment for several kinds, so any difference in the results comes from the kind.
        // The 2.0 becomes 2 for a drone and 0 for a mutant.
        const string Machine = """
            <prefab>X</prefab><oleada>0</oleada><turno>0</turno><grupoCobertura>0</grupoCobertura>
            <IsInitialActivo>False</IsInitialActivo><IsLoopingWay>False</IsLoopingWay>
            <IsLoopingWayFirstPath>2.0</IsLoopingWayFirstPath>
            """;
        MLoadMission.LoadActors(MissionElement.Parse($"""
            <mission>
              <Mechs><Mech id="1">{Machine}</Mech></Mechs>
              <Mutants><Mutant id="1">{Machine}</Mutant></Mutants>
              <spiders>
                <spider id="1">{Machine}<isactivo>True</isactivo><spawn>S</spawn><railguntime>x</railguntime></spider>
              </spiders>
              <custom_enemies><custom_enemy><prefab>X</prefab><speed_onalarm>x</speed_onalarm></custom_enemy></custom_enemies>
              <dronespawners><spawn>
                <name>Roof</name><prefabs> <a>Pod</a> <b>Beam</b> </prefabs><frequency>fast</frequency>
                <slots><Dron id="1">{Machine}<OffsetPosY>1.5</OffsetPosY></Dron><Drone/></slots>
              </spawn></dronespawners>
            </mission>
            """));

        var spawner = MLoadMission.DroneSpawnersData.Single();
        // Single also shows that the Drone element among the slots is passed over, since just Dron
        // is read there.
        var (drone, spider, custom) = (spawner.Slots.Single(), MLoadMission.SpidersData[0], MLoadMission.CustomEnemiesData[0]);
        Assert.Equal((true, false), (MLoadMission.MechsData[0].hasTargetMark, drone.hasTargetMark));
        Assert.Equal((2, 0), (drone.isloopingwayfirstPath, MLoadMission.mutantsData[0].isloopingwayfirstPath));
        Assert.Equal(new Vector3(0, 1.5f, 0), drone.offsetpos);
        // The unreadable railgun time becomes 0, while speed, health and railgun damage, which are
        // left out, get the spider's own defaults.
        Assert.Equal((3, 300, 200, 0), (spider.Speed, spider.Damage_Objetive, spider.RailgunDamage, spider.RailgunTime));
        // A custom enemy may lack the fields a soldier must have. Its bad alarm speed gives 0,
        // where the same text in a soldier's record is an error.
        Assert.Equal((0.5f, 0), (custom.speed_interpoints, custom.speed_onalarm));
        // "fast" is no number and gives 0; DisableAfterHorde is not in the record and defaults to
        // true.
        Assert.Equal((0, true), (spawner.Frequency, spawner.DisableAfterHorde));
        Assert.Equal(["Pod", "Beam"], spawner.Prefabs);
        Assert.Empty(MLoadMission.enemiesData);
    }
}
