/*
 * Turns a list of names into users, shuffles them and cuts the list by position: the front is
 * hard, the next stretch medium, the rest easy. The two population builders share NewUser, Shuffle
 * and SplitIntoTiers and pass the caller's one Random through them all, so an added, dropped or
 * moved draw changes everything after it. The triangular and normal draws stand apart and take any
 * source.
 */
namespace Halvex.Game;

/// Makes the simulated players and their tournaments, and plays them. This file: the population, and the draws that all share.
/// The order of the draws is part of the result: one seed gives one population.
public static partial class UserGenerator
{
    public const int MAX_USERS = 10_000;
    public const int ANONYMOUS_USERS = 2000;
    public const int MAX_FILES = 4;
    public const string SEPS = ". ";
    public const string BASE_NAME = "PLAYER";
    public const int HoursADay = 24;

    const int LowestNameNumber = 2000, NameNumberLimit = 5000;
    const int LowestPlayerNumber = 10_000, PlayerNumberLimit = 20_000;

    /// <summary>
    /// The seed comes from a new Guid, so results drawn from this source cannot be repeated.
    /// </summary>
    public static System.Random NewSource() => new(Guid.NewGuid().GetHashCode());

    public static string GeneratePlayerName() => BASE_NAME + NewSource().Next(LowestPlayerNumber, PlayerNumberLimit);

    /// One draw between `a` and `b`, likeliest at `c`.
    public static double NextTriangular(System.Random r, double a, double b, double c)
    {
        double u = r.NextDouble();
        // Inverts the distribution's two halves, which meet at c: with a = 0, b = 1, c = 0.5, a u
        // of 0.5 takes the second and gives 1 - sqrt(0.25) = 0.5.
        return u < (c - a) / (b - a) ? a + Math.Sqrt((c - a) * (b - a) * u) : b - Math.Sqrt((b - c) * (b - a) * (1 - u));
    }

    /// <summary>
    /// Box-Muller with two draws a call, for mean 0 and deviation 1; 1 - NextDouble() keeps zero
    /// out of the logarithm.
    /// </summary>
    public static double NextGaussian(System.Random r) =>
        Math.Sqrt(-2 * Math.Log(1 - r.NextDouble())) * Math.Cos(Math.Tau * r.NextDouble());

    /// The error function, by formula 7.1.26 of Abramowitz and Stegun.
    public static double Erf(double x)
    {
        double t = 1 / (1 + 0.3275911 * Math.Abs(x));
        double series = t * (0.254829592 + t * (-0.284496736 + t * (1.421413741 + t * (-1.453152027 + t * 1.061405429))));
        // The series holds for positive x only; the sign mirrors it, and makes the result exactly
        // 0 at 0.
        return Math.Sign(x) * (1 - series * Math.Exp(-x * x));
    }

    public static void Shuffle<T>(System.Random rng, IList<T> list) => Shuffle(rng, list, 0, list.Count);

    /// <summary>
    /// Shuffles from the back; `end` is exclusive, and a range of fewer than two items makes no
    /// draw.
    /// </summary>
    public static void Shuffle<T>(System.Random rng, IList<T> list, int start, int end)
    {
        while (end - start > 1)
        {
            int other = start + rng.Next(end - start);
            end--;
            (list[end], list[other]) = (list[other], list[end]);
        }
    }

    /// One word of the name stays whole, the others become initials: "A.Beta G.". A single word gets a number.
    public static string generateName(string name, System.Random rand)
    {
        string[] parts = name.Trim().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A blank name has no first word, so the number alone becomes the name.
        if (parts.Length < 2) return parts.FirstOrDefault() + rand.Next(LowestNameNumber, NameNumberLimit);

        Shuffle(rand, parts);
        char separator = SEPS[rand.Next(SEPS.Length)];
        int whole = rand.Next(0, parts.Length);
        string before = Initials(parts[..whole]), after = Initials(parts[(whole + 1)..]);
        // Smith, John, Paul with John whole gives "S.John P." or "S John P"; the trim removes the
        // space left when nothing follows.
        return $"{before}{parts[whole]} {after}".TrimEnd();

        string Initials(string[] words) => string.Concat(words.Select(word => $"{word[0]}{separator}"));
    }

    public static FakeUsersList GenerateFakeUsers(
        TextReader reader, System.Random rand, TriangleCurve _paramsForHard, TriangleCurve _paramsForMid)
    {
        var population = new FakeUsersList();
        // The count is tested first, so no line is read beyond the limit.
        while (population.users.Count < MAX_USERS && reader.ReadLine() is { } line)
            population.users.Add(NewUser(generateName(line, rand), rand));

        int first = rand.Next(LowestNameNumber, NameNumberLimit);
        for (int i = 0; i < ANONYMOUS_USERS; i++) population.users.Add(NewUser($"ANONYMOUS{first + i}", rand));

        // Tiers go by position, so without this the anonymous users, added last, would crowd into
        // the easy end.
        Shuffle(rand, population.users);
        int hard = (int)(_paramsForHard.Draw(rand) * population.users.Count);
        // The medium share is of what hard leaves: 12,000 users with 0.25 and 0.5 give 3000, 4500
        // and 4500.
        return SplitIntoTiers(population, hard, (int)(_paramsForMid.Draw(rand) * (population.users.Count - hard)));
    }

    public static FakeUsersList GenerateFakeUsersFromNames(
        IEnumerable<string> names, System.Random rand, TriangleCurve _paramsForHard, TriangleCurve _paramsForMid)
    {
        var population = new FakeUsersList { users = [.. names.Select(name => NewUser(name, rand))] };
        Shuffle(rand, population.users);
        int hard = (int)(_paramsForHard.Draw(rand) * population.users.Count);
        // Here the medium share is of everyone: 12,000 with 0.25 and 0.5 give 3000, 6000 and 3000.
        return SplitIntoTiers(population, hard, (int)(_paramsForMid.Draw(rand) * population.users.Count));
    }

    static FakeUser NewUser(string name, System.Random rand) => new() { name = name, timezone = (byte)rand.Next(HoursADay) };

    static FakeUsersList SplitIntoTiers(FakeUsersList population, int hard, int medium)
    {
        foreach (var (index, user) in population.users.Index())
        {
            var (level, tier) = index < hard ? (FakeUser.Hard, population.hard)
                : index < hard + medium ? (FakeUser.Medium, population.medium)
                : (FakeUser.Easy, population.easy);
            user.playerlevel = user.viplevel = level;
            tier.Add(user);
        }
        return population;
    }
}
