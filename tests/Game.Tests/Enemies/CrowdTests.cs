/*
 * Measures what a crowd of twenty soldiers costs: first the time per frame until all of them are
 * in cover, then the time and managed memory of 300 frames of fighting. The timings are only
 * printed. The test fails if the soldiers don't all reach cover, if nobody is shooting at the end,
 * or if the fight allocates a single byte.
 */
using System.Diagnostics;

namespace Halvex.Tests;

public class CrowdTests(Xunit.Abstractions.ITestOutputHelper output) : ArenaTest
{
    [Fact]
    public void Twenty_soldiers_find_cover_and_then_fight_without_allocating()
    {
        for (int i = 0; i < 24; i++)
        {
            // Eight to a row, since i / 8 is an integer division: i = 9 gives x = 1 * 2.5 - 9 =
            // -6.5 and z = 1 * 4 + 15 = 19.
            var (x, z) = (i % 8 * 2.5f - 9, i / 8 * 4 + 15);
            Cover($"C{i}", FormattableString.Invariant($"{x} {z}"), i % 3 == 0 ? "isCoverUp='true'" : "");
            Wall(FormattableString.Invariant($"{x} {z - 0.8f}"), "1 2 0.5");
            if (i < 20) Soldier(Point($"{i - 10} 27"), "IsMovingToCoverOnShoot=True Probabilidad_damageToPlayer=0");
        }
        Start(isDetected: true);

        var (start, firstFrame) = (Stopwatch.GetTimestamp(), Time.Frame);
        Until(() => Soldiers.Count(soldier => soldier.isCover) == 20);
        output.WriteLine(
            $"searching and running: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / (Time.Frame - firstFrame):F2} ms");
        // Whatever is allocated while the fight settles falls before the first reading and isn't
        // counted.
        Seconds(20);

        // The objectives' texts are rewritten once a second, which is none of the soldiers' doing.
        Mission.CancelInvoke();

        // The counter covers this thread alone, and it is read again before the next line of
        // output is formatted, so that string stays out of the sum.
        long before = GC.GetAllocatedBytesForCurrentThread();
        start = Stopwatch.GetTimestamp();
        Frames(300);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        output.WriteLine($"fighting: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 300:F2} ms");

        // Without this, a crowd that merely stood about could pass with zero bytes.
        Assert.Contains(Soldiers, soldier => soldier.isShooting);
        Assert.Equal(0, allocated);
    }
}
