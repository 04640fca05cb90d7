namespace Halvex.Game;

/// How well the bot plays. Missions are tuned to these numbers, never the numbers to a mission.
public sealed class BotAim
{
    /// A marksman who knows where everybody is. His win proves that a mission can be finished.
    public static readonly BotAim Steady = new() { ReactionTime = 0.35f, OnTargetAngle = 0.6f, StruggleTapsPerSecond = 10 };

    /// An ordinary player. His share of wins tells how hard a mission is.
    public static readonly BotAim Shaky = new()
    {
        IsOrdinary = true,
        ReactionTime = 0.6f,
        OnTargetAngle = 1.5f,
        Tremor = 0.059f,
        DuckSeconds = 2.2f,
        StruggleTapsPerSecond = 7,
    };

    /// He knows only of enemies that he has had on the screen, and aims at a guard's chest.
    public bool IsOrdinary { get; private init; }

    public float ReactionTime { get; private init; }

    /// He fires when the crosshair is within so many degrees of where he wants it.
    public float OnTargetAngle { get; private init; }

    /// How far his aim wanders, as a share of the screen's height. Half his shots hit in "mission_selva_4".
    public float Tremor { get; private init; }

    /// How long he stays down once he has been hurt.
    public float DuckSeconds { get; private init; }

    public float StruggleTapsPerSecond { get; private init; }
}
