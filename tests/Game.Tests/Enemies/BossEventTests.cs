/*
 * Follows a boss with a staged entrance, phases and a closing line, both in his own mission and as
 * a guest in another. StartAgainstRufo sets the objective, adds him as the first soldier and
 * starts; the tests then watch cutaway, HUD and his event component. Health in the event is a
 * share from 1 down, while shots are given in points.
 */
namespace Halvex.Tests;

public class BossEventTests : RangeTest
{
    static EnemyController Boss => Soldiers[0];
    static BossEvent Event => Boss.Get<BossEvent>()!;
    static InGameHUD Hud => Mission.Hud;

    void StartAgainstRufo(bool isBossMission = true)
    {
        Objective = "CheckerId=13 Value=0";
        // He has 900 points of health, so the 5000 used below would kill him at any time if
        // nothing held the damage back. His own shots have no chance to hurt the player.
        Soldier(Point("0 12"), "prefab=Rufo isBoss=True Damage_Objetive=900 Probabilidad_damageToPlayer=0");
        StartWith(header: $"isFinalBossMission={isBossMission}");
        LeaveGraceTime();
    }

    [Fact]
    public void His_entrance_takes_the_picture_and_the_controls_and_gives_both_back()
    {
        StartAgainstRufo();
        // The button stays down and a blow falls during the entrance; neither a shot nor a loss of
        // life may come of it.
        Input.Press(Key.MouseLeft);
        Hurt(100);
        Seconds(1.5f);
        Assert.Same(Cutaway.Current!.view, Camera.Main);
        Assert.Equal((0, Player.initial_life), (Shots, Player.actual_life));
        Assert.Equal((true, "Rufo"), (Hud.bossLabel.card.IsOn, Hud.radio.speakerName.Text));

        // With the button still held, the first shot marks the moment when the controls are given
        // back.
        Until(() => Shots > 0);
        Seconds(0.5f);
        Assert.Same(Player.CamaraPlayerCam, Camera.Main);
        Assert.Equal((1, "CAPTAIN RUFO"), (Hud.bossLabel.label.Alpha, Hud.bossLabel.title.Text));
    }

    [Fact]
    public void A_message_waits_for_the_end_of_his_entrance_and_leaves_his_name_free()
    {
        StartAgainstRufo();
        Until(() => Player.IsInCutaway);
        Mission.UpdateMensajeCentral("Rocket incoming!", 1, Color.White, hasPriority: true);
        Box message = Box.Of(Hud.PanelCentral), name = Box.Of(Hud.bossLabel.label);
        // Longer than the message's one second: had its time run during the entrance, it would be
        // over before anyone saw it.
        Seconds(1.5f);
        Assert.Equal(0, message.Transform.LocalScale.X);

        Until(() => !Player.IsInCutaway);
        Seconds(0.3f);
        Assert.Equal(1, message.Transform.LocalScale.X);
        // The centres must be at least half of both heights apart, so that the two texts do not
        // overlap.
        Assert.True(MathF.Abs(message.Center.Y - name.Center.Y) >= (message.Height + name.Height) / 2);
        // Together with the 0.3 s above this makes 1.1 s, just past the message's second.
        Seconds(0.8f);
        Assert.Equal(0, message.Transform.LocalScale.X);
    }

    [Fact]
    public void No_hit_skips_a_change_and_the_end_screen_waits_for_the_closing_line()
    {
        StartAgainstRufo();
        Until(() => !Player.IsInCutaway && Event.IsShielded);
        // While he is shielded the shot must take nothing, so the share stays at 1.
        Shoot(Boss, 5000);
        Assert.Equal(1, Event.Health);

        foreach (var phase in Event.Phases)
        {
            Until(() => !Event.IsGuarded, within: 20);
            Shoot(Boss, 5000);
            Frames();
            Shoot(Boss, 5000);
            // Two huge hits, a frame apart, leave him exactly at the phase's threshold: the first
            // ends the phase and the second meets a guarded boss.
            Assert.Equal(phase.Below, Event.Health, 0.01f);
            // Damage that is added up by this other way must not kill him either.
            Assert.True(Boss.AccumulateDamage(5000).IsAlive);
        }

        Until(() => !Event.IsGuarded);
        Shoot(Boss, 5000);
        Until(() => Hud.radio.words.Say == Event.ClosingLine);
        // While he speaks, the cutaway runs and the end screen does not exist yet; it may come
        // once the radio is silent.
        Assert.Equal((true, null), (Cutaway.Current != null, Mission.uifinal));
        Until(() => Mission.uifinal != null);
        Assert.Equal(("won", false), (Mission.Outcome, Hud.radio.IsSpeaking));
    }

    [Fact]
    public void His_pudding_rolls_to_the_player_and_goes_off_at_his_cover_unless_it_is_shot()
    {
        StartAgainstRufo(isBossMission: false);
        DestructionSimple Serve() => Resources.Spawn("Levels/Selva/Props/Pudding", new(2, 0, 9), Quaternion.Identity)!
            .Get<DestructionSimple>()!;

        var shot = Serve();
        Seconds(1);
        // Shot after one second, it breaks on its way and the player keeps all his life.
        shot.ApplyDamage(50, shot.Transform.Position, Vector3.Zero, Quaternion.Identity);
        Frames();
        Assert.Equal((true, Player.initial_life), (shot.isDamaged, Player.actual_life));

        // The second one is left alone until it breaks by itself, which must cost the player life.
        var missed = Serve();
        Until(() => missed.isDamaged);
        Assert.True(Player.actual_life < Player.initial_life);
    }

    [Fact]
    public void Outside_his_own_mission_he_only_has_his_label()
    {
        StartAgainstRufo(isBossMission: false);
        Seconds(0.5f);
        Assert.Equal((false, 1), (Player.IsInCutaway, Hud.bossLabel.label.Alpha));
        // No phase holds the damage back here, so a single shot kills him.
        Shoot(Boss, 5000);
        Assert.True(Boss.isDead);
    }
}
