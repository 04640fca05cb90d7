using System.Globalization;

namespace Halvex.Art;

/// Names art alike in every country: a number in it has a point, also where the system writes a comma.
static class ArtName
{
    public static string Of(params IEnumerable<object> parts)
    {
        // The parts of a record always write themselves as the thread's culture wants it.
        var usual = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        string name = string.Join(' ', parts);
        CultureInfo.CurrentCulture = usual;
        return name;
    }
}
