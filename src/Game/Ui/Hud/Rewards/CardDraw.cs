/*
 * Picks one card from the loaded catalogue by weighted chance, for the crate and mission draws.
 * The overloads for ids and for one rarity build a list and pass it to the main RandomCard, which
 * weighs each row and lets Korvane choose. Finding nothing there yields the money card, while the
 * overload for several rarities picks evenly and yields null.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Draws one card by weight. What is precious, or of no more use to the player, comes more seldom.
public static class CardDraw
{
    const float UnlikelyFactor = 0.01f;

    public static readonly float[] MONEY_DIST = [80, 15, 5];

    public static List<DataCard> Catalogue
    {
        get
        {
            // Loading precedes each read, so callers need no set-up; without loaded cards the list
            // is empty.
            LoadCartas.LoadAllCards();
            return LoadCartas.allcards?.cards ?? [];
        }
    }

    /// What a draw gives that finds nothing.
    static DataCard? randomDefaultCard => Currency(_tiposrareza.money);

    public static DataCard? Currency(_tiposrareza kind) => Catalogue.Find(card => card.rareza == kind);

    public static DataCard? RandomCard(
        List<DataCard>? listado, List<DataCard>? excluyentes = null, List<DataCard>? listadopocaprobabilidad = null)
    {
        List<DataCard> unlikely = listadopocaprobabilidad ?? [];
        // A null list gives the money card even if there are unlikely ones.
        if (listado == null || listado.Count + unlikely.Count == 0) return randomDefaultCard;

        // Unlikely cards follow the listed ones: with 3 listed, row 4 is unlikely[1]. An excluded
        // card keeps its row at weight 0, so rows and list still match.
        int row = Korvane.WeightedChoice(
        [
            .. listado.Select(card => excluyentes?.Contains(card) == true ? 0 : Weight(card)),
            .. unlikely.Select(card => card.porcentajeAparicion * UnlikelyFactor),
        ]);
        return row < listado.Count ? listado[row] : unlikely[row - listado.Count];
    }

    public static DataCard? RandomCard(List<int> listadoint) =>
        RandomCard([.. listadoint.Select(LoadCartas.FindCard).OfType<DataCard>()]);

    public static DataCard? RandomCard(_tiposrareza tiporareza) =>
        RandomCard(Catalogue.FindAll(card => card.rareza == tiporareza));

    /// Here every card of the rarities is as likely as any other.
    public static DataCard? RandomCard(List<_tiposrareza> tiporareza) =>
        Catalogue.FindAll(card => tiporareza.Contains(card.rareza)) is [_, ..] cards ? Random.Pick(cards) : null;

    /// <summary>
    /// The factors multiply: an unlocked morada weapon card with porcentajeAparicion 10 weighs 10 *
    /// 0.2 * 0.1 * 0.05 = 0.01.
    /// </summary>
    static float Weight(DataCard card)
    {
        float ofRarity = card.rareza switch
        {
            _tiposrareza.morada or _tiposrareza.roja => 0.2f,
            _tiposrareza.dorada => 0.5f,
            _tiposrareza.azul => 0.75f,
            _tiposrareza.energy => 4.1f,
            _ => 1,
        };
        float ofCategory = card.categoria switch
        {
            _categoria.carta_temporal => 0.85f,
            _categoria.carta_weapon => 0.1f,
            _ => 1,
        };
        return card.porcentajeAparicion * ofRarity * ofCategory * (LoadCartas.isCharacterOrWeaponUnlocked(card) ? 0.05f : 1);
    }
}
