/*
 * Checks that progress, cards, preferences and a side file are saved and restored as one unit.
 * Save puts the same number into all four, and State reads them back as one tuple, so a mix of old
 * and new numbers fails the comparison. In between, the tests block, damage, delete or lock files
 * and call Relaunch, after which the values have to come from disk.
 */
namespace Halvex.Tests;

public class WholeSaveTests : SaveTest
{
    const string Preferences = "prefs.json", Side = "tournament.json";

    readonly SideFile side = new(Side);

    static CombinedDataCards Card => LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(4));

    (int, int, int, string?) State =>
        (Korvane.gold(), Card.count, Prefs.GetInt("score"), side.Read(text => $"{int.Parse(text)}"));

    static void Change(int number)
    {
        SavedData.SaveInt("gold", number);
        Card.count = number;
        Prefs.SetInt("score", number);
    }

    /// <summary>
    /// The result is that of the side file's write, which also turns false when one of the other
    /// three files cannot be written.
    /// </summary>
    bool Save(int number)
    {
        Change(number);
        return side.Write($"{number}");
    }

    [Theory]
    [InlineData("progress")]
    [InlineData("cards")]
    [InlineData("preferences")]
    public void A_save_of_one_file_takes_the_others_along(string asked)
    {
        Change(5);
        if (asked == "progress") SavedData.saveAllDataRemote();
        else if (asked == "cards") LoadCartas.Save_TusCartas_local();
        else Prefs.Save();
        Relaunch();
        // The side file is null because this test never writes it.
        Assert.Equal((5, 5, 5, null), State);
    }

    [Theory]
    [InlineData(Progress)]
    [InlineData(Cards)]
    [InlineData(Preferences)]
    [InlineData(Side)]
    public void One_file_that_cannot_be_written_keeps_all_at_the_last_save(string file)
    {
        Save(1);
        Block(file);
        Assert.False(Save(2));
        Relaunch();
        Assert.Equal((1, 1, 1, "1"), State);
    }

    [Fact]
    public void Any_one_file_may_be_damaged_or_lost()
    {
        Save(1);
        // The backups are taken at 1 and the last save is 2, so falling back on a backup too early
        // shows up as a 1 in State.
        SavedData.CreateBackup();
        LoadCartas.CreateBackup();
        Save(2);
        var sound = Directory.GetFiles(App.DataFolder).ToDictionary(path => path, File.ReadAllBytes);
        Assert.Contains(PathOf(Side), sound.Keys);

        foreach (var (path, content) in sound)
        {
            // Stands for a deleted file, an empty one, zeros at the same length, and the first
            // half of the content.
            foreach (byte[]? damage in (byte[]?[])[null, [], new byte[content.Length], content[..(content.Length / 2)]])
            {
                if (damage == null) File.Delete(path);
                else File.WriteAllBytes(path, damage);
                Relaunch();
                Assert.Equal((2, 2, 2, "2"), State);
            }
            // Puts the content back, so that one file at a time is damaged.
            File.WriteAllBytes(path, content);
        }
    }

    [Fact]
    public void A_locked_side_file_is_read_from_its_twin_and_not_replaced()
    {
        Save(1);
        Relaunch();
        using (Lock(Side))
        {
            Assert.Equal((1, 1, 1, "1"), State);
            Assert.False(Save(2));
        }
        Assert.Equal("1", TextOf(Side));
        // No value is set anew here: the 2 that the lock kept out must still be pending for this
        // save to store it.
        Assert.True(SavePoint.Save());
        Relaunch();
        Assert.Equal((2, 2, 2, "2"), State);
    }

    [Theory]
    [InlineData("older")]
    [InlineData("lost")]
    [InlineData("damaged")]
    [InlineData("an earlier version's")]
    public void The_progress_makes_up_for_preferences_that_are(string state)
    {
        var weapon = new WeaponLevels(LoadCartas.GetActualWeaponDatabyId(1));
        introScript.RecordInstall();
        Korvane.Set_zs_nextmissionID(1);
        SavedData.saveAllDataLocal();
        string older = TextOf(Preferences);
        Korvane.Set_zs_nextmissionID(2);
        weapon.RaiseDamageTo(44.5f);
        SavedData.saveAllDataLocal();
        string current = TextOf(Preferences);
        // The .tmp twin gets the same treatment, or the preferences could be restored from it
        // without any help from the progress.
        foreach (string copy in (string[])[Preferences, Preferences + ".tmp"])
        {
            if (state == "lost") File.Delete(PathOf(copy));
            else Write(copy, state switch
            {
                "older" => older,
                "damaged" => current.Replace("44.5", "4x.5"),
                _ => current.Replace("damage_", "unrelated_"),
            });
        }

        Relaunch();
        SavedData.LoadAllData();
        Assert.Equal((2, 44.5f), (Korvane.zs_nextmissionID, weapon.Value(WeaponLevels.Stat.Damage)));
    }
}
