/*
 * Keeps the struggle as a state that one coroutine moves along. show_quickAction resets the shared
 * QuickAction fields and starts quickActionRunning, which drains QuickAction_value each tick while
 * Press_QuickAction raises it from outside. When the loop ends, DecideStruggle compares the value
 * with the mark and hands out victory or damage. isQuickAction covers the tapping and
 * isQuickActionResult the pause after it, so the two together block a second struggle until the
 * coroutine has cleaned up.
 */
namespace Halvex.Game;

// The struggle with a dazed guard who has grabbed him: tap to hold a sinking bar above the guard's mark.
public partial class PlayerControl
{
    const float StruggleTime = 6;
    const float StruggleTick = 0.05f;
    const float StruggleResultTime = 2.5f;
    const float StruggleFieldOfView = 70;
    /// <summary>
    /// Above 0.3 the bar loses 0.015 a tick, or 0.3 in 20 ticks, so holding it there takes six taps
    /// a second; below, four are enough.
    /// </summary>
    const float GainPerTap = 0.05f;

    public bool isQuickAction;
    public bool isQuickActionResult;
    public float QuickAction_timetarget = StruggleTime;
    public float QuickAction_value = 1;
    public EnemyController? QuickAction_enemy;

    /// Until he is on his feet again.
    bool IsStruggling => isQuickAction || isQuickActionResult;

    /// He stands in a place and has his hands free for a tug of war.
    public bool CanBeSeized => IsFreeToAct && !isDead && !isMovingBetweenSpawns && !IsInCutaway && !isPlayingIntro;

    public void show_quickAction(EnemyController? enemytoaction)
    {
        // A second attacker is ignored here, so the running coroutine never has its enemy, time or
        // value replaced.
        if (IsStruggling || isDead) return;

        isQuickAction = true;
        QuickAction_enemy = enemytoaction;
        QuickAction_timetarget = StruggleTime;
        QuickAction_value = Random.Range(0.65f, 0.8f);
        end_disparar();
        end_levantarse();
        AimUI?.OcultarMirilla();
        hide_CanvasUIPlayer();

        anim.SetTrigger("z_quickAction_IN");
        // Both animators go back to 0, undecided, because the last struggle left a 1 or a 2
        // behind.
        anim.SetInt("z_quickAction_result", 0);
        enemytoaction?.anim.SetInt("z_quickAction_result", 0);
        StartRoutine(quickActionRunning());
    }

    public void Press_QuickAction()
    {
        if (isQuickAction) QuickAction_value += GainPerTap;
    }

    IEnumerator quickActionRunning()
    {
        // The mark is read once and stays fixed for this struggle; without a live enemy it is 0.5.
        float mark = QuickAction_enemy.Live?.isZombieActionDecisionFloat ?? 0.5f;
        ControlsUI?.quickaction.Object.IsOn = true;
        FreezeOnlookers(true);

        // A struggle without an enemy runs on time and value alone, while an enemy's death ends it
        // early.
        while (QuickAction_timetarget > 0 && QuickAction_value >= 0 && QuickAction_enemy is null or { isDead: false })
        {
            // The cap comes after the loss, so taps may lift the value past 1 only until the next
            // tick: 1.05 becomes 1.035, then 1.
            QuickAction_value = MathF.Min(QuickAction_value - (QuickAction_value > 0.3f ? 0.015f : 0.01f), 1);
            QuickAction_timetarget -= StruggleTick;
            ShowStruggle(mark);
            yield return CombatClock.Wait(StruggleTick);
        }

        isQuickAction = false;
        isQuickActionResult = true;
        ControlsUI?.quickaction.Object.IsOn = false;
        DecideStruggle(mark);
        yield return CombatClock.Wait(StruggleResultTime);

        // This comes before the enemy is cleared, since FreezeOnlookers skips him by that field,
        // and before the death check, so the others are released even if the struggle killed the
        // player.
        FreezeOnlookers(false);
        isQuickActionResult = false;
        QuickAction_enemy = null;
        if (isDead) yield break;
        AimUI?.DesactivarMirilla();
        show_CanvasUIPlayer();
    }

    void DecideStruggle(float mark)
    {
        // A blast that fells the attacker sets him free too.
        bool isWon = QuickAction_value >= mark || QuickAction_enemy is { isDead: true };
        anim.SetInt("z_quickAction_result", isWon ? 1 : 2);
        if (isWon)
        {
            Log.Info("Quick Action success!");
            if (QuickAction_enemy.Live is { } beaten) beaten.StartRoutine(beaten.ActionZombieKilled());
            return;
        }

        // The damage grows with the missing share of the mark: 0.2 against a mark of 0.5 gives
        // 0.6, which costs 60% of initial_life. A mark of 0 would divide by zero, so it counts as
        // a full loss.
        float shortfall = mark > 0 ? (mark - QuickAction_value) / mark : 1;
        Log.Info($"Quick Action failed! decisionFloat: {mark}");
        Log.Info($"Quick Action failed! QuickAction_value: {QuickAction_value}");
        Log.Info($"Quick Action failed! diferenceDamage: {shortfall} QuickAction_enemy:{QuickAction_enemy.Live?.Name}");
        if (QuickAction_enemy.Live is { } enemy) enemy.StartRoutine(enemy.ActionZombieMordisco(shortfall));
        ApplyDirectDamage(initial_life * shortfall, Transform.Forward, Head.Position, origenDamage.zombie);
    }

    void ShowStruggle(float mark)
    {
        anim.SetFloat("z_quickAction_fight", QuickAction_value);
        QuickAction_enemy.Live?.anim.SetFloat("z_quickAction_fight", QuickAction_value);
        if (ControlsUI == null) return;

        Color state = Korvane._color(QuickAction_value >= mark ? Korvane.enumcolores.azul_oscuro : Korvane.enumcolores.rojo);
        var ends = ControlsUI.quickaction_arrow_refs;
        ControlsUI.quickaction_DecisionFloat.Fill = mark;
        ControlsUI.quickaction_filled.Fill = QuickAction_value;
        ControlsUI.quickaction_arrow.LocalPosition = Vector3.Mix(ends[0].LocalPosition, ends[1].LocalPosition, QuickAction_value);
        ControlsUI.quickaction_arrow_image.Color = state;
        ControlsUI.quickaction_porce_text.Color = state;
        // The last tick can leave the value just under zero, which the text shows as zero.
        ControlsUI.quickaction_porce_text.Text = CardTexts.Percent(MathF.Max(QuickAction_value, 0));
    }

    void FreezeOnlookers(bool isFrozen)
    {
        foreach (var other in myscenecontroller.Live?.map_enemies_OleadaActual ?? [])
        {
            if (other == null || other == QuickAction_enemy) continue;
            if (isFrozen) other.quickAction_ON();
            else other.quickAction_OFF();
        }
    }

    /// Close over his shoulder, and closer as he loses ground.
    Vector3 FrameStruggle()
    {
        // Needs QuickAction_enemy to be set, so it must not be called once the coroutine has
        // cleared it.
        Transform enemy = QuickAction_enemy!.Transform;
        Rig.CamaraPlayerRoot.LookAt(enemy.Position + 2 * enemy.Right - enemy.Up);
        shakeEffectValue = isQuickAction ? 0.7f : 0;
        // During the tapping x goes from 0.35 with a full bar to 0.5 with an empty one; it rests
        // at 0.4 for the result.
        return new Vector3(isQuickAction ? 0.5f - 0.15f * Maths.Clamp01(QuickAction_value) : 0.4f, 1.14f, -2.9f);
    }
}
