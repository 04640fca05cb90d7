using System.Xml.Linq;

namespace Halvex.Game;

// The collection's own file, which is kept as safe as the progress file.
public static partial class LoadCartas
{
    const string Root = "cartas";
    const string TIMESTAMP_KEY = "timestamp";

    public static readonly SaveFile File = new("miscartas.dat", Root, label: "Cartas", carrier: SavedData.File);

    public static DateTime? LastModificationDate;

    // The collection as the file holds it.
    static (int Id, int Count, int Level)[] savedCards = [];

    // Cards in the file that only a later version of the game knows. They go back as they came.
    static List<XElement> unknownCards = [];

    /// Whether the card file was replaced.
    public static event Action<bool>? OnCardsSaved;

    public static bool Save_TusCartas() => Save(SavePoint.Asked.CardsWithCloud);

    public static bool Save_TusCartas_local() => Save(SavePoint.Asked.Cards);

    public static bool CreateBackup()
    {
        initializeCards();
        return allcardsLoaded && CreateBackup(allyourcards);
    }

    public static bool CreateBackup(List<CombinedDataCards> cards) =>
        File.WriteBackup(Serialize(cards, LastModificationDate ?? Clock.UtcNow));

    public static void RestoreFromBackup()
    {
        allyourcards = [];
        if (File.LoadBackup(TakeOver) != SaveFile.Loaded) Log.Warning("[RestoreFromBackup] Crash when reading cards");
    }

    public static void RemoveCartasFile(bool removeRemote)
    {
        allyourcards = [];
        allcardsLoaded = false;
        TuscartasLoaded = false;
        File.Remove(removeRemote);
    }

    public static bool ExistRemoteSaveGame() => File.ExistsInCloud;

    /// Reads the cloud copy without touching the collection; its last value is a `DataCardsLoadingResult`.
    public static IEnumerator LoadRemoteData(Component caller)
    {
        var request = new DataCardsLoadingResult();
        return File.ReadRemote(caller, request, root => Fill(request, root));
    }

    /// Completes a request that timed out, after the caller has waited longer.
    public static void FillRemoteDataRequest(DataCardsLoadingResult request) =>
        File.CompleteRemote(request, root => Fill(request, root));

    /// Without the catalogue every card would be dropped on reading, so nothing may be written either.
    static bool CanSave => TuscartasLoaded && allcardsLoaded;

    static (int Id, int Count, int Level)[] Holdings =>
        [.. allyourcards.Select(card => (card.datacard.id, card.count, card.level))];

    static bool Save(SavePoint.Asked asked)
    {
        LoadAllCards();
        if (CanSave) SavePoint.Save(asked);
        return CanSave;
    }

    /// Stamps the collection for a save. None when there is nothing to write.
    internal static XElement? ContentToSave(bool evenUnchanged)
    {
        if (TuscartasLoaded) LoadAllCards();
        if (!CanSave || (!evenUnchanged && Holdings.SequenceEqual(savedCards))) return null;

        LastModificationDate = Clock.UtcNow;
        return Serialize(allyourcards, LastModificationDate.Value);
    }

    internal static void NoteSave(bool isWritten, bool tell)
    {
        if (isWritten) savedCards = Holdings;
        if (tell) OnCardsSaved?.Invoke(isWritten);
    }

    static int LoadLocalFile()
    {
        (allyourcards, unknownCards) = ([], []);
        int code = allcardsLoaded ? File.Load(TakeOver) : SaveFile.Unreadable;
        savedCards = Holdings;
        return code;
    }

    static void TakeOver(XElement root)
    {
        (allyourcards, LastModificationDate) = (ReadCards(root), ReadDate(root));
        unknownCards = [.. root.Elements("carta").Where(element => FindCard((int)element.Attribute("id")!) == null)];
    }

    static void Fill(DataCardsLoadingResult request, XElement root) =>
        (request.state, request.date) = (ReadCards(root), ReadDate(root));

    static XElement Serialize(List<CombinedDataCards> cards, DateTime date) => new(
        Root,
        new XElement(TIMESTAMP_KEY, date.ToFileTimeUtc()),
        cards.Select(card => new XElement(
            "carta",
            new XAttribute("id", card.datacard.id),
            new XAttribute("count", card.count),
            new XAttribute("level", card.level))),
        unknownCards);

    internal static DateTime? ReadDate(XElement root) => SaveFile.DateOf(root.Element(TIMESTAMP_KEY)?.Value);

    static List<CombinedDataCards> ReadCards(XElement root) =>
        [.. root.Elements("carta").Select(ReadCard).OfType<CombinedDataCards>()];

    /// None for a card that the catalogue does not know.
    static CombinedDataCards? ReadCard(XElement element)
    {
        int id = Number("id"), count = Number("count"), level = Number("level");
        if (FindCard(id) is not { } card)
        {
            Log.Warning($"La carta con id {id} no existe en la cartas");
            return null;
        }
        var record = new CombinedDataCards { datacard = card, count = Math.Max(count, 0), level = ClampLevel(card, level) };
        UpdateCombinedCard(record);
        return record;

        int Number(string name) => (int?)element.Attribute(name) ?? throw new FormatException($"A card has no {name}.");
    }
}
