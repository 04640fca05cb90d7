namespace Halvex.Game;

/// Logs a hundred triangular draws, and piles them up as bars so that their shape can be seen.
public class TestNumbers : Component
{
    const int Draws = 100;

    static readonly TriangleCurve Distribution = new(0, 1, 0.7);

    public List<Image> bars = [];

    protected override void OnStarted() => Draw();

    public void Draw()
    {
        int[] counts = new int[bars.Count];
        for (int i = 0; i < Draws; i++)
        {
            double number = Distribution.Draw(UserGenerator.NewSource());
            Log.Info($"{number}");
            counts[(int)(number * bars.Count)]++;
        }
        foreach (var (bar, count) in bars.Zip(counts)) bar.Fill = (float)count / counts.Max();
    }
}
