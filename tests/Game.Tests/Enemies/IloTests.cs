/*
 * Fights the boss Ilo on a stage with three spots, between which he moves, and a mirror ball that
 * hangs above. RaiseTheCurtain builds the scene, plays his entrance and returns once he is hidden
 * again; both tests start from there. They tell his state from the _NoiseScale of his material and
 * from BossEvent: with the noise at zero he is guarded, from 0.5 upwards a shot counts.
 */
namespace Halvex.Tests;

public class IloTests : RangeTest
{
    const int Spots = 3;

    static EnemyController Ilo => Soldiers[0];
    static BossEvent Event => Ilo.Get<BossEvent>()!;
    static BossViejo_ChangePos Changes => Scene.Find<BossViejo_ChangePos>()!;
    static MirrorBall Ball => Scene.Find<MirrorBall>()!;

    static float Noise => Ilo.GetInChildren<SkinnedMeshRenderer>()!.Material.GetFloat("_NoiseScale");

    /// <summary>
    /// Turns his x back into a spot's index, the reverse of 4 * i - 4: at x = 3.8 it is 7.8 / 4 =
    /// 1.95, rounded to 2.
    /// </summary>
    static int SpotNow => (int)MathF.Round((Ilo.tr.Position.X + 4) / 4);

    void RaiseTheCurtain()
    {
        Objective = "CheckerId=13 Value=0";
        // The spots are made by count, but listpoints names them one by one, so a change of Spots
        // needs a change there.
        Scenery(string.Concat(Enumerable.Range(0, Spots).Select(i => $"""<object name="Spot{i}" at="{4 * i - 4} 0 12"/>""")) + """
            <object name="Lead" at="0 0 12">
              <CoberturaEnemy/>
              <BossViejo_ChangePos mycoverenemy="#." targetPoint="#." changeOnTime="4" changeOnTime_Range="2"
                  listpoints="#Spot0 #Spot1 #Spot2"/>
            </object>
            <object at="0 4 12"><SphereCollider isTrigger="true"/><DestructionSimple actualDamage="10"/>
              <MirrorBall spot="#Speck"/>
              <object name="Speck" on="false"/>
            </object>
            """);
        Soldier("<Covers_Preferentes>Lead</Covers_Preferentes>",
            "prefab=Ilo isBoss=True IsInitialWalking=False IsMovingToCoverOnShoot=True"
            + " Damage_Objetive=900 Probabilidad_damageToPlayer=0");
        StartWith(header: "isFinalBossMission=True");
        Event.Enter();
        Until(() => !Player.IsInCutaway);
        // The noise has to rise before its return to zero means anything; waiting for zero alone
        // could succeed before the effect began.
        Until(() => Noise > 0);
        Until(() => Noise == 0);
    }

    [Fact]
    public void He_is_hurt_only_while_he_shows_and_never_takes_the_same_spot_twice_running()
    {
        RaiseTheCurtain();
        // No spot has the index -1, so the first comparison holds wherever he stands.
        int last = -1;
        for (int move = 0; move < 4; move++)
        {
            Until(() => Event.IsGuarded && Noise == 0);
            Seconds(0.3f);
            Assert.NotEqual(last, SpotNow);
            last = SpotNow;
            float before = Ilo.damage;
            Shoot(Ilo, 10);
            // Ilo.damage grows with what he takes. Guarded, he takes nothing; shown, exactly 10.
            // Four rounds make 40 of his 900, too little to bring on the next phase.
            Assert.Equal(before, Ilo.damage);

            Until(() => Noise >= 0.5f);
            Frames();
            Shoot(Ilo, 10);
            Assert.Equal(before + 10, Ilo.damage);
        }
    }

    [Fact]
    public void Under_the_ball_nothing_hurts_him_until_it_is_shot_down()
    {
        RaiseTheCurtain();
        Until(() => Noise >= 0.5f);
        Frames();
        // Far beyond his 900, yet it ends the phase and not the fight.
        Shoot(Ilo, 5000);
        Until(() => Event.Phase == 1);
        // Sampled each second for nine seconds, as he must not drop his guard by himself while the
        // ball hangs.
        for (int second = 0; second < 9; second++)
        {
            Seconds(1);
            Assert.True(Event.IsGuarded);
        }

        // 20 is more than the 10 the ball can take, so one hit brings it down. His guard may take
        // up to 15 seconds to open after that.
        Ball.Get<DestructionSimple>()!.ApplyDamage(20, Ball.Transform.Position, Vector3.Forward, Quaternion.Identity);
        Until(() => !Event.IsGuarded, within: 15);
        Shoot(Ilo, 5000);
        Until(() => Event.Phase == 2);
    }
}
