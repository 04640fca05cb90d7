/*
 * Checks the perk cards of a running mission: how long a perk acts, when a card is locked, and
 * when its charge is spent or handed back. PlayWith opens a mission, gives the hero the whole list
 * of perks, adds the charges a test asks for and starts play. Tap then presses a card's key and
 * lets time run, so the times in a test add up from one press to the next. Perk reads the stored
 * perk with its charges, while Card reads what the player sees of it in the running mission.
 */
namespace Halvex.Tests;

public class PerkTests : MissionTest
{
    static DataPerk Perk(int id) => LoadCartas.myperks.perkslist.Find(perk => perk.id == id);

    static PerkCardGameUI Card(int id) => Run.perkcardUIlist.Find(card => card.mydataperkcardinfo.id == id);

    static void PlayWith(params int[] cards) => PlayWith("3", cards);

    static void PlayWith(string waves, params int[] cards)
    {
        SavedData.SaveInt(TutorialController.StepKey, TutorialController.AllDone);
        Open(Waves(waves));
        // The perks must be with the hero before PressStart. An id given twice adds two charges,
        // so PlayWith(4, 4) starts with two of perk 4.
        Run.Hero.perkability_available = [.. LoadCartas.myperks.perkslist];
        foreach (int id in cards) Perk(id).Charges++;
        PressStart();
        Seconds(1);
    }

    static void Tap(Key key, float thenSeconds)
    {
        Input.Tap(key);
        Seconds(thenSeconds);
    }

    /// <summary>
    /// Life starts at 0.3 and stands near 0.66 after 3.1 seconds, a pace that fills the bar in
    /// about six. Ten seconds of pause would have filled it, so the range of 0.63 to 0.7 proves
    /// that healing stood still. Card 2 is pressed meanwhile and keeps its charge.
    /// </summary>
    [Fact]
    public void Healing_is_even_stands_still_in_a_pause_and_bars_the_other_cards()
    {
        PlayWith(1, 2);
        Player.actual_life = Player.initial_life * 0.3f;
        Tap(Key.Digit1, thenSeconds: 3);
        Tap(Key.Digit2, thenSeconds: 0.1f);
        Tap(Key.Escape, thenSeconds: 10);
        Assert.InRange(Player.actual_life / Player.initial_life, 0.63f, 0.7f);
        Assert.Equal((0f, 1f), (Perk(1).Charges, Perk(2).Charges));

        Tap(Key.Escape, thenSeconds: 3);
        Assert.InRange(Player.actual_life / Player.initial_life, 0.98f, 1);
        Assert.Equal((true, false), (Card(1).isDisabled, Card(2).isDisabled));
    }

    [Fact]
    public void A_computer_that_slept_uses_no_healing_up()
    {
        PlayWith(1);
        Player.actual_life = Player.initial_life * 0.3f;
        Tap(Key.Digit1, thenSeconds: 1);
        // One step of a whole hour stands for the sleep. Were it taken off the perk's time,
        // healing would end near 0.4 instead of filling the bar in the seconds that follow.
        World.Step(3600);
        Seconds(6);
        Assert.InRange(Player.actual_life / Player.initial_life, 0.98f, 1);
    }

    [Fact]
    public void A_card_that_is_used_up_leaves_the_picture_until_more_arrive()
    {
        PlayWith(1);
        static bool IsInPicture() => Box.Of(Card(1)).ScreenCenter.X < Screen.Width;
        Assert.True(IsInPicture());
        Player.actual_life = Player.initial_life * 0.3f;
        Tap(Key.Digit1, thenSeconds: 3);
        Assert.True(IsInPicture());
        Seconds(6);
        Assert.False(IsInPicture());
        Tap(Key.Digit1, thenSeconds: 0.2f);
        Assert.Equal("Not now", Player.Hud!.refusal.words.Text);

        // The charge is added to the stored perk directly, so the cards have to be refreshed
        // before this one can slide back.
        Perk(1).Charges++;
        Run.RefreshPerkCards();
        Seconds(1.5f);
        Assert.True(IsInPicture());
    }

    /// <summary>
    /// Measured in slowed time, eight seconds at a scale of 0.2 would last forty real ones. The
    /// second press comes at 8.5 seconds and is refused, leaving one charge; the third comes at
    /// 24.5, after the wait, and spends it.
    /// </summary>
    [Fact]
    public void Slow_motion_lasts_its_real_seconds_and_the_next_card_waits_fifteen()
    {
        PlayWith(4, 4);
        Tap(Key.Digit4, thenSeconds: 7.5f);
        Assert.Equal(0.2f, Time.Scale);
        Seconds(1);
        Assert.Equal(1, Time.Scale);

        Tap(Key.Digit4, thenSeconds: 16);
        Assert.Equal(1, Perk(4).Charges);
        Tap(Key.Digit4, thenSeconds: 0.2f);
        Assert.Equal((0, 0.2f), (Perk(4).Charges, Time.Scale));
    }

    /// <summary>
    /// Card 1 acts until about second 6 and cools down until about 21. At second 20 it is still
    /// grey, at 22 it is free, while card 2, pressed at 7, is still locked.
    /// </summary>
    [Fact]
    public void A_card_that_cools_down_or_waits_for_another_stays_grey()
    {
        PlayWith(1, 1, 2, 2);
        Tap(Key.Digit1, thenSeconds: 7);
        Tap(Key.Digit2, thenSeconds: 13);
        Assert.Equal((true, true), (Card(1).isDisabled, Card(2).isDisabled));

        Seconds(2);
        Assert.Equal((false, true), (Card(1).isDisabled, Card(2).isDisabled));
    }

    /// <summary>
    /// At second 23 card 1 has cooled down, but card 2, pressed at 12, is still acting and bars it.
    /// Two seconds later nothing does.
    /// </summary>
    [Fact]
    public void A_card_that_is_ready_again_waits_while_another_is_in_force()
    {
        PlayWith(1, 1, 2);
        Tap(Key.Digit1, thenSeconds: 12);
        Tap(Key.Digit2, thenSeconds: 11);
        Assert.Equal((false, true), (Card(1).isPressed, Card(1).isDisabled));

        Seconds(2);
        Assert.False(Card(1).isDisabled);
    }

    [Fact]
    public void In_slow_motion_the_player_rises_and_fires_at_his_usual_pace()
    {
        PlayWith(4);
        Tap(Key.Digit4, thenSeconds: 0.5f);
        int clip = Player.CurrentWeapon.CurrentClip;
        Input.Press(Key.MouseLeft);
        Seconds(1);
        // A real second is 0.2 seconds of slowed time, so two shots or more show that his gun
        // keeps real time.
        Assert.InRange(clip - Player.CurrentWeapon.CurrentClip, 2, clip);
    }

    [Theory]
    [InlineData(Key.Digit5)]
    [InlineData(Key.G)]
    public void The_stone_fells_one_guard_and_the_grenade_is_taken_and_thrown_on_its_key(Key taking)
    {
        PlayWith(3, 5);
        Tap(Key.Digit3, thenSeconds: 6);
        Assert.Equal(2, Standing.Count);

        Tap(taking, thenSeconds: 1);
        Assert.True(Player.grenade_isready);
        Tap(Key.G, thenSeconds: 0.2f);
        Assert.False(Player.grenade_isready || Run.isPerkApplied);
        // Invisible refusal words show that neither key press was turned down.
        Assert.Equal(0, Player.Hud!.refusal.words.Alpha);
    }

    [Fact]
    public void The_stone_works_once_in_a_mission_and_a_second_one_is_kept()
    {
        PlayWith(3, 3);
        // The 27 seconds outlast the fifteen of an ordinary cooldown, so the lock on card 3 is for
        // the mission.
        Tap(Key.Digit3, thenSeconds: 27);
        Assert.Equal((2, true), (Standing.Count, Card(3).isDisabled));

        Tap(Key.Digit3, thenSeconds: 0.2f);
        Assert.Equal((1f, false), (Perk(3).Charges, Run.isPerkApplied));
    }

    /// <summary>
    /// With three guards the player shoots the target, the stone takes another, and one stands with
    /// the charge spent. With one guard in the wave nobody is left to aim at, and the charge
    /// returns even if a second wave is to follow.
    /// </summary>
    [Theory]
    [InlineData("3", 1, 0)]
    [InlineData("1|2", 0, 1)]
    [InlineData("1", 0, 1)]
    public void The_stone_fells_another_if_the_player_is_faster_and_comes_back_if_nobody_is_left(
        string waves, int standing, float charges)
    {
        PlayWith(waves, 3);
        Tap(Key.Digit3, thenSeconds: 1);
        Scene.Find<InstantKill>()!.target!.KillEnemy();
        Until(() => Scene.Find<InstantKill>() == null);
        Assert.Equal((standing, charges), (Standing.Count, Perk(3).Charges));
    }

    [Fact]
    public void The_stone_comes_back_if_the_mission_is_decided_while_it_takes_aim()
    {
        PlayWith(3);
        Tap(Key.Digit3, thenSeconds: 1);
        KillPlayer();
        Seconds(5);
        Assert.Equal((3, 1f), (Standing.Count, Perk(3).Charges));
    }

    [Fact]
    public void A_card_without_a_duration_acts_once_and_locks_nothing_and_a_dead_player_spends_none()
    {
        PlayWith(1, 2);
        Perk(1).tiempoConsumo = 0;
        Player.actual_life = 10;
        Tap(Key.Digit1, thenSeconds: 0.1f);
        Assert.Equal((Player.initial_life, false), (Player.actual_life, Run.isPerkApplied));

        KillPlayer();
        // The card is activated directly, so the refusal is checked in the card itself and not
        // just in the key handling.
        Card(2).ActivateCard();
        Assert.Equal((1f, 1f), (Perk(2).Charges, Card(2).valorPerk));
    }
}
