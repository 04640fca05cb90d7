/*
 * Turns a crate's slots, or a pool of cards, into reward entries, with CardDraw choosing the
 * cards. Slots are filtered against the catalogue and the player's rank, and one without
 * candidates is dropped. The pool version puts a forced card first and then draws until the count
 * is reached. SwapInFeatured works afterwards on the finished list and changes it in place.
 */
using static Halvex.Game.CanvasUIRecompensa;
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Fills a crate with cards, from its table or from a list.
public static class CrateDraw
{
    const int SureSkillsInClassic = 2;

    /// One entry for each slot that has a card to give, in the order of the slots.
    public static List<_SortedCards> From(CratesData.CrateData crate) =>
        From(crate.cartas.ConvertAll(slot => Random.Pick(slot.cartas_probables)));

    public static List<_SortedCards> From(List<CratesData.CrateCardData> slots) => [.. slots.Select(Draw).OfType<_SortedCards>()];

    /// No card of `cards` comes twice while another is left.
    public static List<_SortedCards> From(
        List<DataCard>? cards, DataCard? forced, List<DataCard>? unlikely, int count, int crateType, origenCofre origin)
    {
        List<_SortedCards> entries = [];
        if (forced != null) entries.Add(new(forced, Korvane.randomDistNumCards(crateType, forced, count == 1)));
        for (int draw = 0; entries.Count < count; draw++)
        {
            // The limit counts draws and not entries, so a forced card uses none up: a classic
            // crate of 4 with a forced card goes on with two skills and one open draw.
            DataCard? card = crateType == CratesData.Classic && cards != null && count > 1 && draw < SureSkillsInClassic
                ? CardDraw.RandomCard(cards.FindAll(skill => skill.categoria == _categoria.carta_habilidad))
                : CardDraw.RandomCard(cards, entries.ConvertAll(entry => entry.card_info), unlikely);
            // Null means that the list was empty and the catalogue has no money card. Leaving
            // keeps the loop from running on without end; the crate then holds fewer than count.
            if (card == null) break;

            entries.Add(new(card, card.rareza switch
            {
                _tiposrareza.money => Money(origin),
                _tiposrareza.gold => 2 + 2 * Korvane.WeightedChoice(CardDraw.MONEY_DIST),
                _ => Korvane.randomDistNumCards(crateType, card, count == 1),
            }));
        }
        return entries;
    }

    /// The first hero and the first weapon that were drawn become the featured ones.
    public static void SwapInFeatured(List<_SortedCards> entries)
    {
        if (!SavedData.HasData(canvasuimenupersonaje.HeroKey)) return;

        foreach (DataCard? card in (DataCard?[])[FeaturedHero, FeaturedWeapon])
        {
            // Without a featured card the category compared is null, which matches no entry, so
            // card! is not reached. The amount stays as it was drawn for the replaced card.
            int place = entries.FindIndex(entry => entry.card_info.categoria == card?.categoria);
            if (place >= 0) entries[place] = entries[place] with { card_info = card! };
        }
    }

    /// <summary>
    /// The stored number is a position in the list, so reordering the heroes changes who is
    /// featured. A position outside the list gives null.
    /// </summary>
    public static DataCard? FeaturedHero =>
        Featured(canvasuimenupersonaje.HeroKey, LoadCartas.mycharacters.characterslist.Select(hero => hero.CardLinkedToUnlock));

    public static DataCard? FeaturedWeapon =>
        Featured(canvasuimenupersonaje.WeaponKey, LoadCartas.myweapons.weaponslist.Select(weapon => weapon.CardLinkedToUnlock));

    /// None whose cards are in no crate.
    static DataCard? Featured(string key, IEnumerable<DataCard> cards) =>
        cards.ElementAtOrDefault(SavedData.LoadInt(key)) is { porcentajeAparicion: > 0 } card ? card : null;

    static _SortedCards? Draw(CratesData.CrateCardData wanted)
    {
        List<DataCard> candidates = CardDraw.Catalogue.FindAll(card =>
            card.rareza == wanted.oddity && card.categoria == wanted.categories
            && card.porcentajeAparicion > 0 && card.min_ranks_points_to_show_in_crates <= Korvane.player_RankPoints);
        // Must come before the draw: for an empty list RandomCard would give the money card, with
        // the slot's number of copies as its amount.
        if (candidates.Count == 0) return null;

        return new(CardDraw.RandomCard(candidates)!, Random.Range(wanted.num_value_min, wanted.Most + 1));
    }

    static int Money(origenCofre origin)
    {
        // Luck is 0, 1 or 2. In chapter 3 with luck 1 the last case gives 500 + 250 + 1500 = 2250;
        // without a loaded mission the chapter counts as 0.
        int luck = Korvane.WeightedChoice(CardDraw.MONEY_DIST);
        return origin switch
        {
            origenCofre.Torneos => 5000 + 1000 * luck,
            origenCofre.Eventos => 500 + 100 * luck,
            origenCofre.MisionEspecial => 500 + 250 * luck,
            _ => 500 + 250 * luck + 500 * (MLoadMission.missionconfigData?.capitulo_id ?? 0),
        };
    }
}
