/*
 * Picks a random digit on a timer, then logs and shows the remembered ones.
 */
namespace Halvex.Game;

/// Draws a digit twice a second, never one of the last eight.
public class generadorvalores : Component
{
    const int Remembered = 8;

    public Label? shown;

    /// <summary>
    /// Static, so all instances share one memory and avoid each other's digits.
    /// </summary>
    public static readonly List<int> ultimos_valores = [];

    protected override void OnStarted() => InvokeRepeating(nameof(Draw), 0, 0.5f);

    void Draw()
    {
        // At most eight of ten digits are excluded, so at least two remain.
        int digit = Random.Pick([.. Enumerable.Range(0, 10).Except(ultimos_valores)]);
        ultimos_valores.Add(digit);
        if (ultimos_valores.Count > Remembered) ultimos_valores.RemoveAt(0);

        string list = "listado, " + string.Join(", ", ultimos_valores);
        Log.Info("valor encontrado=" + digit);
        Log.Info(list);
        shown?.Text = list;
    }
}
