/*
 * Checks that the tables of cards, weapons, characters, perks, crates and chapters agree with each
 * other. Links must lead back to the record they start from, crates must draw kinds for which
 * cards exist, and chapters must spell out the mission list, so a change in one table may need one
 * in another. Two tests differ: one writes a small weapon file of its own, the other pins balance
 * numbers at two levels.
 */
namespace Halvex.Tests;

public class CatalogueTests : WorldTest
{
    static List<DataCard> Cards => Resources.Load<DataCards>("Data/card_list").cards;

    [Fact]
    public void Cards_characters_weapons_and_perks_point_at_each_other()
    {
        Assert.Distinct(Cards.Select(card => card.id));
        Assert.Distinct(LoadCartas.myweapons.weaponslist.Select(weapon => weapon.id));
        Assert.All(Cards, card => Assert.NotEmpty(card.nivelesMejora));
        // Same compares references, so the card must point back at this very record; an equal copy
        // would fail.
        Assert.All(LoadCartas.mycharacters.characterslist, it => Assert.Same(it, it.CardLinkedToUnlock.character_owned));
        Assert.All(LoadCartas.myweapons.weaponslist, it => Assert.Same(it, it.CardLinkedToUnlock.weapon_owned));
        Assert.All(LoadCartas.myperks.perkslist, it => Assert.Same(it, it.card_linked.perkability));
    }

    [Theory]
    [InlineData("", "Long Short")]
    [InlineData(" weaponslist='#Short'", "Short")]
    public void Every_weapon_of_the_file_counts_unless_a_list_names_some(string list, string expected)
    {
        // Without the attribute the records of the file count in their order; with it, '#Short'
        // picks a record of the same file by name.
        Resources.AddText("Data/test_weapons",
            $"<records><DataWeapons{list}/><DataWeapon name='Long'/><DataWeapon name='Short'/></records>");
        var weapons = Resources.Load<DataWeapons>("Data/test_weapons").weaponslist;
        Assert.Equal(expected, string.Join(' ', weapons.Select(weapon => weapon.Name)));
    }

    [Theory]
    [InlineData(3, 540, 1.09f)]
    [InlineData(10, 660, 1.3f)]
    public void Skill_cards_grow_as_the_balance_was_tuned(int level, int combatLevel, float damage)
    {
        var squad = LoadCartas.myequipo;
        var levels = squad.habilidades_ataque_cards.Concat(squad.habilidades_defensa_cards)
            .Select(card => card.nivelesMejora[level]);
        Assert.Equal(combatLevel, squad.NivelCombate + levels.Sum(entry => entry.NivelCombate));
        // Attack cards come before defence cards, and their entries must modify skills 1 to 10 in
        // that order. Single also fails if an entry changes more than one skill.
        Assert.Equal(Enumerable.Range(1, 10), levels.Select(entry => entry.SkillModificadas.Single().habilidadTomodify.id));
        // The fourth entry gains 0.03 a level: 1 + 3 * 0.03 = 1.09 and 1 + 10 * 0.03 = 1.3.
        Assert.Equal(damage, levels.ElementAt(3).SkillModificadas[0].ValorToModify, 0.0001f);
    }

    [Fact]
    public void No_slot_of_a_crate_can_come_up_empty()
    {
        var candidates = Resources.Load<CratesData>("Data/crates").Crates
            .SelectMany(crate => crate.cartas).SelectMany(slot => slot.cartas_probables);
        // A slot names a category and a rarity, not a card, so some card must match both and also
        // have a chance above zero.
        Assert.All(candidates, kind => Assert.Contains(Cards, card =>
            card.categoria == kind.categories && card.rareza == kind.oddity && card.porcentajeAparicion > 0));
    }

    [Theory]
    [InlineData("Data/crates")]
    [InlineData("Data/crates_c")]
    public void The_market_sells_every_card_that_the_gallery_sends_him_there_for(string table)
    {
        // The end of a range is exclusive, so the + 1 keeps the epic crate; crates after it in the
        // table do not count as sold here.
        var sold = Resources.Load<CratesData>(table).Crates[..(CratesData.Epic + 1)]
            .SelectMany(crate => crate.cartas).SelectMany(slot => slot.cartas_probables);
        var wanted = Cards.FindAll(card => card.categoria is DataCard._categoria.carta_temporal or DataCard._categoria.carta_rara);
        Assert.All(wanted, card =>
            Assert.Contains(sold, kind => kind.categories == card.categoria && kind.oddity == card.rareza));
    }

    [Fact]
    public void The_chapters_list_the_campaigns_missions_in_order()
    {
        // Chapters that are forced shut are left out, so they may announce missions that the list
        // does not hold.
        var chapters = Resources.Load<DataChapters>("Data/chapters_list").chapterslist.Where(chapter => !chapter.ForceLocked);
        // Numbers start at 1: a prefix "a_" with three missions gives a_1, a_2 and a_3. Both
        // sequences must agree in order and in length.
        Assert.Equal(
            MissionsData.Load().MissionsList.Select(row => row.MissionString),
            chapters.SelectMany(chapter => Enumerable.Range(1, chapter.num_missions).Select(n => chapter.preIndicesMission + n)));
    }
}
