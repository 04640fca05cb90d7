/*
 * Each gust draws its strength, blows the particles and schedules the next one, so a single
 * pending Invoke keeps the chain going. OnDisabled cancels that call, and only OnStarted begins a
 * chain.
 */
namespace Halvex.Game;

/// Gusts at chance moments, which blow dust and a sheet of paper or two. Once disabled it never blows again.
public class paperswind : Component
{
    const int EarliestGust = 2, LatestGust = 14, MostPapers = 2;

    static readonly Interval GustSpeed = new(2, 5), GustSeconds = new(1.5f, 3);

    public Particles? papers, smoke;
    public float minTime = 2, maxTime = 15;

    /// <summary>
    /// The upper bound of a whole-number range is left out, hence the + 1: the first gust comes
    /// after 2 to 14 seconds.
    /// </summary>
    protected override void OnStarted() => Invoke(nameof(activeWind), Random.Fx.Range(EarliestGust, LatestGust + 1));

    protected override void OnDisabled() => CancelInvoke();

    void activeWind()
    {
        int count = Random.Fx.Range(0, MostPapers + 1);
        var (speed, life) = (GustSpeed.Draw(), GustSeconds.Draw());
        papers.Live?.Most = count;
        // With a count of 0 the gust carries dust alone.
        if (count > 0) Blow(papers, speed, life);
        Blow(smoke, speed, life);
        Invoke(nameof(activeWind), Random.Fx.Range(minTime, maxTime));
    }

    static void Blow(Particles? particles, float speed, float life)
    {
        if (particles == null) return;
        (particles.Speed, particles.Life) = (speed, life);
        particles.Play();
    }
}
