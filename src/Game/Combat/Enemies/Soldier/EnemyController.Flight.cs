namespace Halvex.Game;

// With a jet pack. His route gives him his place in the air; round it he sways, and to reload he sinks out of sight.
public partial class EnemyController
{
    const float SinkDepth = 3.8f;
    const float LowestAboveGround = 0.35f;
    const float SinkSeconds = 0.7f;
    const float ReloadingBelow = 1.6f;
    const float SwayWidth = 0.55f;
    const float SwayHeight = 0.16f;

    float sinksUntil;
    float sunk;
    float sinkDepth;
    float airTime;

    bool IsSunk => sunk > 0.15f;

    /// Into the shaft that he hovers over, or else almost to the ground.
    void SinkToReload()
    {
        sinksUntil = Time.Now + SinkSeconds + ReloadingBelow;
        bool hasGround = Physics.Raycast(tr.Position, Vector3.Down, out var ground,
            SinkDepth + LowestAboveGround, Layers.Surroundings);
        sinkDepth = hasGround ? MathF.Max(ground.Distance - LowestAboveGround, 0) : SinkDepth;
    }

    /// On top of where his route has put him; `Move` takes it back.
    void Hover()
    {
        airTime += Time.Delta;
        sunk = Maths.MoveTowards(sunk, Time.Now < sinksUntil ? 1 : 0, Time.Delta / SinkSeconds);
        initialPositionOffset ??= tr.LocalPosition;

        float calm = IsWalking ? 0.3f : 1;
        var sway = new Vector3(SwayWidth * MathF.Sin(0.9f * airTime) * calm, SwayHeight * MathF.Sin(2.3f * airTime), 0);
        tr.Position += tr.Rotation * sway + Vector3.Down * (sinkDepth * Maths.SmoothStep(0, 1, sunk));
    }
}
