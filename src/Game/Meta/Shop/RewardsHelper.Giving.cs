namespace Halvex.Game;

// How the shop hands things over. A store or a video may answer late, in a fight or while the scene changes.
public static partial class RewardsHelper
{
    public static bool CanShowRewards => CanGiveNow && !CanvasUIRecompensa.IsOpen;

    /// The bar is off while a mission is played. A reward screen is only in the way while it has something left to show.
    static bool CanGiveNow =>
        CanvasUIUpper.instance is { IsRunning: true } && !MenuRoutes.IsLeaving && !CanvasUIRecompensa.IsHandingOver;

    public static bool CanCollectPendingRewards() => CanShowRewards && LoadPendingRewards().Count > 0;

    /// On the reward screen if one can open now, else at the next visit to the hub. Saves, so it comes last in a grant.
    /// A crate's card stands for a draw from that crate; a crate that comes alone is seen to open.
    public static void Give(List<_SortedCards> cards, string source, string invoker = "PACK", CratesData? crates = null)
    {
        crates ??= Resources.Load<CratesData>("Data/crates");
        if (cards is [{ num_cards: 1 } only] && Goods.CrateType(only.card_info) is { } type && CanGiveNow)
        {
            OpenScreen(source, invoker).CreateSorterCardsFromCofre(crates, type);
            return;
        }
        List<_SortedCards> unpacked = [.. cards.Where(card => card.num_cards > 0).SelectMany(card => Unpack(card, crates!))];
        if (unpacked.Count > 0 && CanGiveNow)
        {
            OpenScreen(source, invoker).SetSortedCards(unpacked);
            return;
        }
        Queue(unpacked);
        if (unpacked.Count > 0) MenuRoutes.Toast("GOODS_AT_HOME");
    }

    public static void Queue(List<_SortedCards> cards)
    {
        AddPendingRewards(cards);
        Korvane.savegame(saveToCloud: true);
    }

    static IEnumerable<_SortedCards> Unpack(_SortedCards entry, CratesData crates) => Goods.CrateType(entry.card_info) is { } type
        ? Enumerable.Range(0, entry.num_cards).SelectMany(_ => CrateDraw.From(crates.Crates[type]))
        : [entry];

    static CanvasUIRecompensa OpenScreen(string source, string invoker)
    {
        var screen = CanvasUIRecompensa.Create();
        (screen.source_id, screen.InvokerScene, screen.HasOwnRoute) = (source, invoker, true);
        return screen;
    }
}
