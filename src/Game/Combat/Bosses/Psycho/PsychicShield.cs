namespace Halvex.Game;

/// Lets the pieces of a shield float round their rest positions.
public class PsychicShield : Component
{
    const float ShareToTarget = 0.5f;

    public DestructibleShield[] ShieldPieces = [];
    public float NoiseFactor = 1;

    /// The radius of the circle that each of them follows.
    public float Amplitude = 1;

    /// Random values above this jolt the noise.
    public float WhiteNoiseThreshold = 0.95f;

    float elapsed;

    protected override void OnFrame()
    {
        elapsed += Time.Delta;
        for (int i = 0; i < ShieldPieces.Length; i++)
        {
            if (ShieldPieces[i].Live is not { destroyed: false } piece) continue;
            float angle = MathF.Tau / ShieldPieces.Length * i + elapsed;
            Vector3 rest = piece.NeutralPosition;
            var circle = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * Amplitude;
            var drift = new Vector3(
                Maths.Perlin(rest.X + Time.Now, rest.Y + Jolt()) - 0.5f,
                Maths.Perlin(rest.Y + Time.Now, rest.X + Jolt()) - 0.5f,
                0);
            Vector3 target = rest + circle + drift * (2 * NoiseFactor);
            piece.Transform.LocalPosition =
                Vector3.Mix(piece.Transform.LocalPosition, target, PerFrame.Share(ShareToTarget));
        }
    }

    float Jolt() => Random.Fx.Value is var value && value > WhiteNoiseThreshold ? value : 0;
}
