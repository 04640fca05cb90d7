/*
 * Checks that a TakeFile reads just its own samples from the middle of a larger file, where the 9s
 * lie outside.
 */
using System.Runtime.InteropServices;

namespace Halvex.Tests;

public class TakeFileTests
{
    /// <summary>
    /// Looping from sample 7 in a take of three starts at 7 % 3 = 1, hence 2, 3, 1, 2, 3.
    /// </summary>
    [Theory]
    [InlineData(1, false, new short[] { 2, 3 })]
    [InlineData(3, false, new short[0])]
    [InlineData(2, true, new short[] { 3, 1, 2, 3, 1 })]
    [InlineData(7, true, new short[] { 2, 3, 1, 2, 3 })]
    public void A_take_ends_or_wraps_at_its_own_last_sample_also_when_its_file_is_gone(int first, bool loops, short[] expected)
    {
        string path = Path.GetTempFileName();
        File.WriteAllBytes(path, MemoryMarshal.AsBytes<short>([9, 9, 1, 2, 3, 9]));
        TakeFile file = new(path, start: 2 * sizeof(short), count: 3);
        File.Delete(path);

        short[] room = new short[5];
        Assert.Equal(expected, room[..file.Read(first, room, loops)]);
    }
}
