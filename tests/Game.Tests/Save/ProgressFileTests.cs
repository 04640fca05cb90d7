/*
 * Checks the progress file through SavedData: its exact text, how odd values are read back, and
 * what happens when the file is damaged or cannot be written. Most tests put a file in place or
 * block its path, then save or load and look at the folder. Relaunch makes the game read
 * everything from disk again, so a value that survives it was really stored. The last test uses
 * stored values to evaluate conditions.
 */
using System.Globalization;

namespace Halvex.Tests;

public class ProgressFileTests : SaveTest
{
    /// <summary>
    /// XML 1.0 has no place for the bell character, so it is dropped. Null comes back as an empty
    /// text and not as "missing", because the entry itself is there.
    /// </summary>
    [Theory]
    [InlineData("a < b & \"c\"", "a < b & \"c\"")]
    [InlineData("  ", "  ")]
    [InlineData("one\r\ntwo\t", "one\r\ntwo\t")]
    [InlineData("灯 🪁", "灯 🪁")]
    [InlineData("bell\a", "bell")]
    [InlineData(null, "")]
    public void A_text_survives_a_restart(string? written, string read)
    {
        SavedData.SaveString("name", written);
        SavedData.saveAllDataLocal();
        Relaunch();
        Assert.Equal(read, SavedData.LoadString("name", "missing"));
    }

    [Fact]
    public void The_file_is_compact_and_stamped()
    {
        Clock.UtcNow = new DateTime(2030, 1, 1);
        Korvane.quitagold(20);
        SavedData.saveAllDataLocal();
        Assert.StartsWith("""<?xml version="1.0" encoding="UTF-8"?><!--File created:""", TextOf(Progress));
        // The creation time between the two ends is not compared. The egc entry is the gold again,
        // as 32-bit hexadecimal: -20 is FFFFFFEC.
        Assert.EndsWith(
            """--><datas><data id="gold" type="int">-20</data><data id="egc" type="string">FFFFFFEC</data>"""
            + """<data id="savegame_ticks" type="long">1</data>"""
            + """<data id="timestamp" type="long">135379296000000000</data></datas>""",
            TextOf(Progress));
    }

    [Fact]
    public void A_float_of_a_comma_device_reads_alike_everywhere()
    {
        CultureInfo.CurrentCulture = new CultureInfo("sv-SE");
        SavedData.SaveFloat("share", -1.5004f);
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // The text keeps the Swedish comma and three decimals. A plain invariant parse would take
        // that comma for a thousands separator and read -1500, so both ways of loading have to
        // allow for it.
        Assert.Equal("-1,500", SavedData.LoadString("share"));
        Assert.Equal(-1.5f, SavedData.LoadFloat("share"));
        Assert.Equal(-1.5f, SavedDataTupleHelpers.LoadFloat("share", 0, SavedData.CopyCurrentData()));
    }

    [Fact]
    public void Of_two_entries_with_one_key_the_first_counts_and_a_bad_text_reads_as_zero()
    {
        Write(Progress, """<datas><data id="a">abc</data><data id="a">7</data></datas>""");
        // The default of 5 is for a missing key only; "abc" is present and gives 0. Removing "a"
        // takes away just the first entry, which brings the 7 to light.
        Assert.Equal(0, SavedData.LoadInt("a", 5));
        SavedData.RemoveData("a");
        Assert.Equal(7, SavedData.LoadInt("a", 5));
    }

    [Theory]
    [InlineData("<datas><data id=\"gold\"")]
    [InlineData("")]
    [InlineData("<html/>")]
    [InlineData("<!DOCTYPE datas [<!ENTITY x \"1\">]><datas/>")]
    public void A_damaged_file_without_a_backup_is_reported_and_kept(string damaged)
    {
        Write(Progress, damaged);
        // The name for the damaged copy is already taken, so the next save has to move the file to
        // .damaged2 instead of overwriting the earlier one.
        Write(Progress + ".damaged", "an earlier one");
        Assert.Equal(SaveFile.Corrupt, SavedData.LoadAllData());
        Assert.True(SavedData.HasData("gold"), "It must not pass for a first install.");

        SavedData.saveAllDataLocal();
        Assert.Equal(damaged, TextOf(Progress + ".damaged2"));
        Assert.Equal("an earlier one", TextOf(Progress + ".damaged"));
        Assert.Equal(SaveFile.Loaded, SavedData.LoadAllData());
    }

    [Fact]
    public void The_backup_makes_up_for_a_damaged_file()
    {
        Write(Progress, "<dat");
        Write(Progress + ".bk", ProgressWithGold(42));
        Assert.Equal(SaveFile.Loaded, SavedData.LoadAllData());
        Assert.Equal(42, Korvane.gold());
    }

    [Fact]
    public void Backups_skip_the_first_two_saves_and_then_wait_a_minute()
    {
        // With the minute long over, only the count of saves can hold back the first two backups.
        // The third save makes one with 2, the fourth comes 10 seconds later and makes none, and
        // the fifth, at 65 seconds, stores 4. A result of -1 means there was no backup to load.
        Skip(100);
        int[] inBackup = [.. new[] { 0, 0, 0, 10, 55 }.Select((wait, gold) =>
        {
            Skip(wait);
            SavedData.SaveInt("gold", gold);
            SavedData.saveAllDataLocal();
            int found = -1;
            SavedData.File.LoadBackup(root => found = (int)root.Elements().First());
            return found;
        })];
        Assert.Equal([-1, -1, 2, 2, 4], inBackup);
    }

    [Theory]
    [InlineData(Progress)]
    [InlineData(Progress + ".tmp")]
    public void A_write_that_fails_is_told_and_leaves_the_old_file(string blocked)
    {
        Write(Progress, ProgressWithGold(1));
        List<bool> told = [];
        SavedData.OnProgressSaved += told.Add;
        Korvane.addgold(1);

        Block(blocked);
        SavedData.saveAllDataLocal();
        Assert.Equal(ProgressWithGold(1), TextOf(Progress));

        Unblock(blocked);
        SavedData.saveAllDataLocal();
        // Two delegates made from told.Add are equal, having the same list and method, so this
        // removes the one added above.
        SavedData.OnProgressSaved -= told.Add;
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void A_backup_that_is_due_is_made_although_the_file_cannot_be_replaced()
    {
        Korvane.addgold(3);
        // This makes a backup due at once. The progress file is blocked before its first save, so
        // the 3 gold after the restart can only come from the backup.
        SavedData.File.LastTimeBackup = 1000;
        Block(Progress);
        SavedData.saveAllDataLocal();
        Relaunch();
        Assert.Equal(3, Korvane.gold());
    }

    [Fact]
    public void The_reserve_shrinks_only_for_want_of_space_and_saving_goes_on_without_it()
    {
        Korvane.addgold(1);
        SavedData.saveAllDataLocal();
        SavedData.saveAllDataLocal();
        // Directories in the way are a failure too, but not one that more space could cure, so the
        // reserve keeps its full size.
        Block(Progress);
        SavedData.saveAllDataLocal();
        Unblock(Progress);
        Assert.Equal(2_000_000, new FileInfo(PathOf("mem0")).Length);

        if (OperatingSystem.IsLinux())
        {
            // The first attempt meets a full device, and clears the link away.
            File.CreateSymbolicLink(PathOf("note.part"), "/dev/full");
            Assert.Equal(0, StorageUtils.WriteAllTextLocal("note", "text"));
            // Writing to /dev/full fails for lack of space, so the reserve gives some up, between
            // 8 and 100,000 bytes here, and the second attempt succeeds.
            Assert.InRange(new FileInfo(PathOf("mem0")).Length, 1_900_000, 1_999_992);
        }

        File.Delete(PathOf("mem0"));
        Korvane.addgold(1);
        SavedData.saveAllDataLocal();
        Relaunch();
        Assert.Equal(2, Korvane.gold());
    }

    /// <summary>
    /// LT with 6 stored asks whether 5 is less than 6. The rows with 5 stored show that equality is
    /// enough for GT but not for GE.
    /// </summary>
    [Theory]
    [InlineData("GT", 5, true)]
    [InlineData("GT", 6, false)]
    [InlineData("GE", 4, true)]
    [InlineData("GE", 5, false)]
    [InlineData("LT", 6, true)]
    [InlineData("LE", 4, false)]
    public void A_condition_has_its_constant_on_the_left(string comparison, int stored, bool holds)
    {
        // The first record has no name and is loaded by the path alone; it negates the one called
        // Five, so the two must always differ. The pack follows Five directly.
        Resources.AddText("Test/If", $"""
            <records>
              <SavedDataCondition OtherConditions="#Five" CompositeType="NOT"/>
              <SavedDataCondition name="Five">
                <MyConditions><SimpleCondition KEY="n" VALUE_INT="5" Comparison="{comparison}"/></MyConditions>
              </SavedDataCondition>
              <NonMissionsPack name="Pack" MissionUnlocksIt="mission_9" Condition="#Five"/>
            </records>
            """);
        SavedData.SaveInt("n", stored);
        Assert.Equal(holds, Resources.Load<SavedDataCondition>("Test/If/Five").Evaluate());
        Assert.Equal(!holds, Resources.Load<SavedDataCondition>("Test/If").Evaluate());
        Assert.Equal(holds, Resources.Load<NonMissionsPack>("Test/If/Pack").IsAvailable());
    }
}
