/*
 * Plays the duel with the sniper boss, who moves between two covers, West and East. StartDuel
 * builds the scene, skips no part of her entrance and returns when the cutaway is over. The hit
 * chance passed to it decides what makes her move: her own hits at 1, only the player's at 0.
 */
namespace Halvex.Tests;

public class SniperBossTests : RangeTest
{
    static EnemyController Sila => Soldiers[0];

    void StartDuel(float hitChance)
    {
        Soldier(
            Point("-6 25") + Cover("West", "-6 25") + Cover("East", "6 25"),
            "prefab=Sila isBoss=True IsSniper=True prefab_weapon=Sniper_game IsMovingToCoverOnShoot=True speed_onalarm=1.1 "
            + $"Damage_Objetive=1000 Probabilidad_damageToPlayer={hitChance}");
        Header = "mode_player=sniper isFinalBossMission=True";
        Start(isDetected: true);
        // Set after the start, because the components exist only then; at 0 neither the entrance
        // nor her moves wait for a later wave.
        Sila.Get<SniperBossEvents>()!.WaveToStartMovingOnHitPlayer = Sila.Get<BossEvent>()!.EntranceWave = 0;
        // The beginning is awaited first, since the second wait would pass at once if the cutaway
        // had not started.
        Until(() => Player.IsInCutaway);
        Until(() => !Player.IsInCutaway);
    }

    [Fact]
    public void Each_hit_that_she_lands_takes_her_to_the_next_roof_and_round_again()
    {
        StartDuel(hitChance: 1);

        // She begins at the place of West, so the first move leads to East.
        foreach (string roof in (string[])["East", "West", "East", "West"])
            Until(() => Sila.isCover && Sila.cover_Actual.Name == roof, within: 20);
    }

    [Fact]
    public void She_can_be_hit_only_while_she_aims_and_moves_on_at_a_quarter_lost()
    {
        StartDuel(hitChance: 0);
        Until(() => Sila.IsLaserOn);
        Until(() => Sila.Get<BossEvent>()!.IsShielded);
        // 260 of her 1000 is more than a quarter, so the same shot that does nothing against the
        // shield drives her off below.
        Shoot(Sila, 260);
        Assert.Equal(0, Sila.damage);

        Until(() => Sila.IsLaserOn && !Sila.Get<BossEvent>()!.IsShielded);
        Shoot(Sila, 260);
        Until(() => Sila.tr.Position.X > 5, within: 1);
    }

    [Fact]
    public void She_shows_that_she_has_noticed_a_scope_that_rests_on_her_while_she_aims()
    {
        StartDuel(hitChance: 0);
        Input.Press(Key.MouseRight);
        // Each call aims anew before it looks, so polling it keeps the scope on her even if she
        // moves.
        bool HasNoticed()
        {
            AimAt(Sila.Spine2.Position);
            return Mission.Hud.bossLabel.aware.IsOn;
        }

        Until(() => Player.scope_activated);
        Until(() => Sila.IsLaserOn);
        Assert.False(HasNoticed());
        Assert.InRange(Until(HasNoticed), 1, 3);
    }
}
