/*
 * Times World.Step on a world that Build fills once, so each call of Frame carries on from the
 * state the last one left.
 */
using BenchmarkDotNet.Attributes;

namespace Halvex.Bench;

/// What the engine itself costs a frame: 2,000 objects that move, 300 routines and 300 named calls, all due every frame.
[MemoryDiagnoser]
public class LogicBench
{
    [GlobalSetup]
    public void Build()
    {
        World.Reset();
        for (int i = 0; i < 2000; i++) new SceneObject().Add<Mover>().HasErrands = i < 300;
    }

    [Benchmark]
    public void Frame() => World.Step(1 / 60f);

    sealed class Mover : Component
    {
        public bool HasErrands;

        protected override void OnStarted()
        {
            if (!HasErrands) return;
            StartRoutine(Bob());
            // 0.01 s is shorter than a step of 1/60 s, about 0.0167 s, so this call and Bob's wait
            // are due again by the next frame.
            InvokeRepeating(nameof(Turn), 0, 0.01f);
        }

        protected override void OnFrame() => Transform.Position += Transform.Forward * Time.Delta;

        void Turn() => Transform.Rotate(Vector3.Up);

        IEnumerator Bob()
        {
            while (true)
            {
                // Replaces only the height, so what OnFrame adds along the ground is kept.
                Transform.LocalPosition = Transform.LocalPosition.WithY(MathF.Sin(Time.Now));
                yield return Wait.Seconds(0.01f);
            }
        }
    }
}
