using System.Text;

namespace Halvex.Game;

/// The lists from which simulated players take their names: pairs of everyday words, so that none is anybody's own.
public class PlayerNames : Record
{
    const string ListPath = "Tournaments/players";

    /// Of ten names, one is a single word and one has three.
    const int Shapes = 10;

    public string[] qualities = [];
    public string[] things = [];

    /// The lists "Tournaments/players1" to 4, one name a line. A list is written when it is read, on whichever thread.
    public static TextFile[] Lists()
    {
        var words = Resources.Load<PlayerNames>("Tournaments/words")!;
        return [.. Enumerable.Range(1, UserGenerator.MAX_FILES).Select(List)];

        TextFile List(int number) => Resources.Load<TextFile>(ListPath + number)
            ?? new(new(ListPath + number, "", () => Encoding.UTF8.GetBytes(words.Write(new(number)))));
    }

    string Write(System.Random random)
    {
        var lines = new StringBuilder();
        for (int i = 0; i < UserGenerator.MAX_USERS; i++)
        {
            if (i % Shapes != 0) lines.Append(Pick(qualities)).Append(' ');
            if (i % Shapes == 1) lines.Append(Pick(things)).Append(' ');
            lines.Append(Pick(things)).Append('\n');
        }
        return lines.ToString();

        string Pick(string[] words) => words[random.Next(words.Length)];
    }
}
