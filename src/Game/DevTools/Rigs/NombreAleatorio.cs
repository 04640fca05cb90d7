/*
 * Builds all the titles once at the start from randomly picked words, logs the whole list and puts
 * the first sixty on the label, if there is one.
 */
namespace Halvex.Game;

/// Makes up titles, for whoever has a mission to name.
public class NombreAleatorio : Component
{
    const int ShownTitles = 60;

    static readonly string[] nombres = """
        amber anchor ash beacon bell bridge candle cargo cinder copper courier crane dawn drift dusk ember fern ferry flint
        frost gate glass harbour hour iron kite lantern ledger letter meter moth night parcel pepper quay rail rust salt
        scarf shadow signal smoke spark stamp storm summit thunder tide toll twine wick
        """.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    /// A title has fewer words than this, and at least two.
    public int numeropalabrasmax = 3;
    public int numerocombos = 1000;
    public bool addOf;
    public Label? shown;

    protected override void OnStarted()
    {
        string[] titles = [.. Enumerable.Range(0, numerocombos).Select(_ => Title())];
        Log.Info(string.Concat(titles.Select(title => ", \n" + title)));
        shown?.Text = string.Join("· ", titles.Take(ShownTitles));
    }

    string Title()
    {
        // The upper bound is exclusive, so the default of 3 always gives two words.
        int words = Random.Range(2, numeropalabrasmax);
        // Only two-word titles can get an "of", and then in about half the cases, as in "amber of
        // bell". Each other word is followed by a space, the last one too.
        bool hasOf = Random.Range(0, 2) == 0 && words == 2 && addOf;
        return string.Concat(Enumerable.Range(0, words).Select(i => Random.Pick(nombres) + (i == 0 && hasOf ? " of " : " ")));
    }
}
