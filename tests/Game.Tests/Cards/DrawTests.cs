/*
 * Checks how cards are picked and how many copies they bring, at three levels: single weighted
 * draws, whole crates and mission rewards. CardDraw picks one card from a list, while CrateDraw
 * and MissionDraw build lists of entries that pair a card with an amount. Random results are
 * checked by frequency over many draws, by repeating a draw many times, or by a range. Saved
 * values such as the featured ids, the win count or the experiment group have to be set before the
 * draw that depends on them.
 */
using static Halvex.Game.CanvasUIRecompensa;
using static Halvex.Game.DataCard;

namespace Halvex.Tests;

public class DrawTests : CardTest
{
    const int Draws = 4000, Omar = 107, Vito = 108, Zirra = 206;

    static MissionConfigData Mission()
    {
        // The loader puts its result into a static field, so the call has to come before the read.
        MLoadMission.carga_mission("mission_selva_6", 0);
        return MLoadMission.missionconfigData;
    }

    [Fact]
    public void Weights_follow_rarity_and_an_unlocked_hero_all_but_disappears()
    {
        // Gives the part of 4000 draws that the first of two cards wins. The spread of such a
        // share is below 0.008, so the tolerances used here are more than three times as wide as
        // chance usually needs.
        float Share(int id, int other) =>
            Enumerable.Range(0, Draws).Count(_ => CardDraw.RandomCard([Card(id), Card(other)]).id == id) / (float)Draws;

        // Weights of 45 and 100 give 45 / 145, about 0.31.
        Assert.Equal(45 / 145f, Share(SharpEye, FirmGrip), 0.03f);
        Assert.Equal(0.5f, Share(Dako, Dako + 1), 0.03f);
        Give(Dako, 10);
        // Owning Dako lowers his weight from 1 to 0.05 against a locked hero, so his share falls
        // from a half to about 0.048.
        Assert.Equal(0.05f / 1.05f, Share(Dako, Dako + 1), 0.015f);
    }

    [Fact]
    public void A_draw_without_candidates_has_a_fixed_answer()
    {
        List<DataCard> both = [Card(SharpEye), Card(FirmGrip)];

        // With both candidates excluded the first of the list comes back, and with no list at all
        // the answer is coins.
        Assert.Equal(SharpEye, CardDraw.RandomCard(both, excluyentes: both).id);
        Assert.Equal(Coins, CardDraw.RandomCard(null, null, both).id);
    }

    /// <summary>
    /// Omar and Zirra are the drawn pair, so a row that expects one of them again expects no
    /// visible change in that place. The amounts 2 and 3 stay with their places whichever card
    /// moves in.
    /// </summary>
    [Theory]
    [InlineData(3, 0, Omar, Zirra)]
    [InlineData(4, 2, Dako, Dorrin)]
    [InlineData(7, 11, Vito, Zirra)]
    [InlineData(10, 17, Omar, Zirra)]
    public void The_featured_pair_takes_the_place_of_the_one_drawn(int hero, int weapon, int heroCard, int weaponCard)
    {
        SavedData.SaveInt("feature_idhero", hero);
        SavedData.SaveInt("feature_idweapon", weapon);
        List<_SortedCards> entries = [new(Card(Coins), 5), new(Card(Omar), 2), new(Card(Zirra), 3)];

        CrateDraw.SwapInFeatured(entries);

        Assert.Equal([new(Card(Coins), 5), new(Card(heroCard), 2), new(Card(weaponCard), 3)], entries);
    }

    [Fact]
    public void A_classic_crate_from_a_list_starts_with_its_forced_card_and_two_skills_and_then_repeats_nothing()
    {
        List<DataCard> list = [Card(FirmGrip), Card(SecondWind), Card(Coins)];
        for (int crate = 0; crate < 50; crate++)
        {
            var entries = CrateDraw.From(list, Card(FernGate), null, 5, CratesData.Classic, origenCofre.Torneos);

            // FirmGrip is in the list once but fills both skill places. The remaining two cards
            // come in random order, so their ids are sorted before the comparison.
            Assert.Equal([FernGate, FirmGrip, FirmGrip], entries[..3].Select(entry => entry.card_info.id));
            Assert.Equal([SecondWind, Coins], entries[3..].Select(entry => entry.card_info.id).Order());
            Assert.Contains(entries.Find(entry => entry.card_info.id == Coins).num_cards, (int[])[5000, 6000, 7000]);
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_mission_gives_its_forced_card_among_the_picks_of_the_first_win_and_repeats_only_money(int wins, bool isForced)
    {
        MissionConfigData mission = Mission();
        SavedData.SaveInt("mission_selva_6_nplayed_OK", wins);
        for (int run = 0; run < 100; run++)
        {
            List<_SortedCards> entries = new MissionDraw(mission, picks: 2, chapter: 1, isBoss: true, isHard: false).Draw();

            Assert.Equal(5, entries.Count);
            // The comparison includes the isforzada flag, so a FirmGrip that was merely drawn does
            // not count as the forced one. It may stand in either of the two picks.
            Assert.Equal(isForced, entries[..2].Contains(new(Card(FirmGrip), 10) { isforzada = true }));
            Assert.Distinct(entries.Select(entry => entry.card_info).Where(card => card.rareza != _tiposrareza.money));
        }
    }

    [Fact]
    public void Hard_mode_triples_the_first_four_cards_ever_and_doubles_the_rest()
    {
        var mission = new MissionConfigData { IsEventMission = true, monedas = 1 };

        List<_SortedCards> entries = new MissionDraw(mission, picks: 0, chapter: 1, isBoss: false, isHard: true).Draw();

        // The amounts fit a base of 2500: three times that for four entries, then twice.
        Assert.Equal([7500, 7500, 7500, 7500, 5000], entries.Select(entry => entry.num_cards));
    }

    /// <summary>
    /// The first two ranges are 1200 and 3000, give or take a tenth. The chapter goes both into the
    /// mission data and into the draw.
    /// </summary>
    [Theory]
    [InlineData("abtest_bigbalance01", 1, true, 1080, 1320)]
    [InlineData("abtest_bigbalance01", 20, false, 2700, 3300)]
    [InlineData("abtest_cratesDataC", 2, false, 320, 390)]
    public void Experiment_groups_pay_money_by_their_chapter_tables(string group, int chapter, bool isBoss, int least, int most)
    {
        Join(group);
        var mission = new MissionConfigData { capitulo_id = chapter, monedas = 1 };

        List<_SortedCards> entries = new MissionDraw(mission, picks: 5, chapter, isBoss, isHard: false).Draw();

        Assert.All(entries, entry => Assert.InRange(entry.num_cards, least, most));
    }
}
