namespace Halvex.Art;

/// Random numbers that depend on a seed alone, so that "seed 4" is the same palm on every machine and in every run.
public sealed class Dice(int seed)
{
    uint state = Maths.Scramble((uint)seed + 0x9E3779B9);

    /// From 0 up to, but never reaching, 1.
    public float Value => (Next() >> 8) / (float)(1 << 24);

    /// A direction on the ground, in radians.
    public float Angle => Value * MathF.Tau;

    public int Sign => Chance(0.5f) ? 1 : -1;

    public float Range(float least, float most) => least + (most - least) * Value;

    /// Up to the given amount either side of zero.
    public float Spread(float amount) => Range(-amount, amount);

    public Vector3 Spread(float x, float y, float z) => new(Spread(x), Spread(y), Spread(z));

    public int Below(int count) => (int)(Next() % (uint)count);

    public bool Chance(float share) => Value < share;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    uint Next() => Maths.Scramble(state += 0x9E3779B9);
}
