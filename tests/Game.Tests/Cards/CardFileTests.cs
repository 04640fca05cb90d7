/*
 * Covers the card collection's file on disk: saving, loading, falling back to the backup, and
 * leaving unreadable or unknown content intact. A test typically writes the file through
 * SaveCopies or by hand, calls Relaunch to start afresh, and reads the collection back.
 */
namespace Halvex.Tests;

public class CardFileTests : WorldTest
{
    const int Skill = 4;

    static string MainFile => Path.Combine(App.DataFolder, "miscartas.dat");

    static CombinedDataCards Owned(int id) => LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(id));

    /// <summary>
    /// Adds to the copies already owned instead of setting their number, then saves.
    /// </summary>
    static void SaveCopies(int copies)
    {
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(Skill), copies);
        LoadCartas.Save_TusCartas_local();
    }

    [Fact]
    public void The_collection_and_its_date_survive_a_restart()
    {
        // Before the collection has been initialised, saving has to refuse.
        Assert.False(LoadCartas.Save_TusCartas_local());
        Assert.Equal(SaveFile.NoData, LoadCartas.initializeCards());
        Owned(Skill).level = 2;
        SaveCopies(12);
        DateTime? saved = LoadCartas.LastModificationDate;

        Relaunch();

        Assert.Equal(SaveFile.Loaded, LoadCartas.initializeCards());
        CombinedDataCards card = Owned(Skill);
        // Of the 12 copies, 5 went into the first two levels; the other 7 count towards the next,
        // which needs 5.
        Assert.Equal((12, 2, 5, 7), (card.count, card.level, card.num_cards_needed_thislevel, card.num_cards_actual_thislevel));
        Assert.Equal(saved, LoadCartas.LastModificationDate);
    }

    /// <summary>
    /// Damage means no text, a file cut off, a count that is no number, or one that is missing. A
    /// number that is merely out of range is corrected instead.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<cartas><carta id=\"4\" cou")]
    [InlineData("<cartas><carta id=\"4\" count=\"many\" level=\"0\"/></cartas>")]
    [InlineData("<cartas><carta id=\"4\" level=\"0\"/></cartas>")]
    public void A_damaged_file_gives_way_to_the_backup(string damage)
    {
        SaveCopies(3);
        LoadCartas.CreateBackup();
        File.WriteAllText(MainFile, damage);

        Relaunch();

        Assert.Equal(SaveFile.Loaded, LoadCartas.initializeCards());
        Assert.Equal(3, Owned(Skill).count);
    }

    [Fact]
    public void A_damaged_file_without_a_backup_is_reported_and_never_written_over()
    {
        const string Remains = "<cartas><carta id=\"4\" count=\"99\"";
        File.WriteAllText(MainFile, Remains);

        Assert.Equal(SaveFile.Corrupt, LoadCartas.initializeCards());
        LoadCartas.Save_TusCartas_local();

        // The wildcard allows the remains to have been moved aside under another name, as long as
        // their text survives unchanged.
        Assert.Contains(Directory.GetFiles(App.DataFolder, "miscartas*"), file => File.ReadAllText(file) == Remains);
    }

    [Fact]
    public void Values_out_of_range_are_brought_back_and_unknown_cards_dropped()
    {
        File.WriteAllText(MainFile, """
            <cartas>
              <carta id="77777" count="1" level="0"/>
              <carta id="4" count="-5" level="70"/>
              <carta id="5" count="1" level="-1"/>
            </cartas>
            """);

        LoadCartas.initializeCards();

        // A count of -5 becomes 0, level 70 becomes 10 and level -1 becomes 0.
        Assert.Equal([(4, 0, 10), (5, 1, 0)], LoadCartas.allyourcards.Select(card => (card.datacard.id, card.count, card.level)));
    }

    [Fact]
    public void What_a_later_version_has_added_stays_in_the_file()
    {
        const string Unknown = "<carta id=\"77777\" count=\"5\" level=\"1\"";
        File.WriteAllText(MainFile, $"<cartas>{Unknown}/></cartas>");

        SaveCopies(3);
        Relaunch();
        // A second round of loading and saving shows that the unknown card is carried along each
        // time; the known one reaches 3 + 1 = 4.
        SaveCopies(1);

        Assert.Equal(4, Owned(Skill).count);
        Assert.Contains(Unknown, File.ReadAllText(MainFile));
    }

    [Fact]
    public void Without_a_catalogue_the_file_is_left_alone()
    {
        SaveCopies(3);
        string before = File.ReadAllText(MainFile);
        Relaunch();
        // The empty catalogue must be in place after the relaunch and before the cards are
        // initialised, so that no card is known when the file is read.
        Resources.AddText("Data/card_list", "<DataCards/>");

        Assert.True(LoadCartas.initializeCards() < 0);
        Assert.False(LoadCartas.Save_TusCartas_local());
        Assert.Equal(before, File.ReadAllText(MainFile));
    }

    [Fact]
    public void A_new_game_does_not_get_the_old_cards_back_from_the_backup()
    {
        SaveCopies(3);
        SavedGames.StartAnew();

        Relaunch();

        // Nothing may be restored, though the old collection had been saved.
        Assert.Equal(0, Owned(Skill).count);
    }
}
