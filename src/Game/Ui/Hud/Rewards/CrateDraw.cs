namespace Halvex.Game;

/// Fills the slots of a crate with cards of the catalogue.
public static class CrateDraw
{
    /// One entry for each slot that has a card to give, shuffled.
    public static List<_SortedCards> From(CratesData.CrateData crate) => crate.cartas
        .Select(slot => Draw(Random.Pick(slot.cartas_probables)))
        .OfType<_SortedCards>()
        .OrderBy(_ => Random.Value)
        .ToList();

    static _SortedCards? Draw(CratesData.CrateCardData wanted)
    {
        LoadCartas.LoadAllCards();
        List<DataCard> candidates = LoadCartas.allcards.cards.FindAll(card =>
            card.rareza == wanted.oddity && card.categoria == wanted.categories
            && card.porcentajeAparicion > 0 && card.min_ranks_points_to_show_in_crates <= Korvane.player_RankPoints);
        if (candidates.Count == 0) return null;

        float left = Random.Range(0f, candidates.Sum(Weight));
        DataCard drawn = candidates.Find(card => (left -= Weight(card)) <= 0) ?? candidates[^1];
        return new(drawn, Random.Range(wanted.num_value_min, wanted.num_value_max));
    }

    /// Heroes and weapons that the player already has come much more seldom.
    static float Weight(DataCard card) => card.porcentajeAparicion * (LoadCartas.isCharacterOrWeaponUnlocked(card) ? 0.05f : 1);
}
