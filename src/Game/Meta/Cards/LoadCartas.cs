namespace Halvex.Game;

/// The card catalogue and the cards that the player owns.
public static partial class LoadCartas
{
    public static DataCards allcards;
    public static bool allcardsLoaded;
    public static List<CombinedDataCards> allyourcards = [];

    /// A load was tried, whatever came of it.
    public static bool TuscartasLoaded;

    public static bool forzarEmpezarSinCartas;

    public static DataEquipo myequipo => Resources.Load<DataEquipo>("Data/equipo")!;
    public static DataCharacters mycharacters => Resources.Load<DataCharacters>("Data/character_list")!;
    public static DataWeapons myweapons => Resources.Load<DataWeapons>("Data/weapons_list")!;
    public static DataHabilidades? myskills => Resources.Load<DataHabilidades>("Data/skill_list");
    public static DataPerks myperks => Resources.Load<DataPerks>("Data/perks_list")!;

    /// Opens the collection once: 0 loaded, 1 no card file yet, -1 unreadable, -2 damaged.
    public static int initializeCards()
    {
        LoadAllCards();
        if (TuscartasLoaded) return SaveFile.Loaded;

        TuscartasLoaded = true;
        return LoadLocalFile();
    }

    public static void LoadAllCards()
    {
        if (allcardsLoaded) return;

        allcards = Resources.Load<DataCards>("Data/card_list")!;
        if (allcards == null || allcards.cards.Count == 0) return;

        allcardsLoaded = true;
        for (int gap = allcards.cards.IndexOf(null!); gap >= 0; gap = allcards.cards.IndexOf(null!))
        {
            Log.Error($"NULL card at: {gap}");
            allcards.cards.RemoveAt(gap);
        }
    }

    public static void UnloadCardList()
    {
        allcards = null!;
        allcardsLoaded = false;
    }

    /// Makes the next use read the card file again, after a download or a new game.
    public static void CleanPlayerCards()
    {
        TuscartasLoaded = false;
        habilidades_globales = null;
        listCards_PendingCompleteUpdate.Clear();
        LevelLastTold = null;
        ForgetSelections();
    }

    public static DataCard? FindCard(int id)
    {
        LoadAllCards();
        return allcards?.cards.Find(card => card.id == id);
    }

    /// The card's record; one that was never won joins the collection with no copies.
    public static CombinedDataCards GetCombinedDataCard(DataCard card)
    {
        initializeCards();
        if (FindRecord(card, allyourcards) is { } owned) return owned;

        var record = new CombinedDataCards { datacard = card };
        UpdateCombinedCard(record);
        allyourcards.Add(record);
        return record;
    }

    /// The player holds it or has seen it.
    public static bool IsKnown(DataCard card) =>
        GetCombinedDataCard(card).count > 0 || SavedData.VAR_GET_BOOL_CARDUNLOCKED(card.id);

    public static int LevelCard(DataCard card)
    {
        initializeCards();
        return FindRecord(card, allyourcards)?.level ?? 0;
    }

    public static int LevelCard(DataCard card, List<CombinedDataCards> cards) =>
        ClampLevel(card, FindRecord(card, cards)?.level ?? 0);

    public static void AddSpecificCard(DataCard card, int copies = 1)
    {
        CombinedDataCards record = GetCombinedDataCard(card);
        Log.Info($"carta {(record.count > 0 ? "PREEXISTENTE" : "NUEVA")} Añadida: {card.name}  {copies} veces");
        record.count += copies;
        UpdateCombinedCard(record);
    }

    public static void RemoveCard(DataCard card, int copies)
    {
        if (FindRecord(card, allyourcards) is not { } record) return;

        record.count = Math.Max(record.count - copies, 0);
        UpdateCombinedCard(record);
    }

    public static void SetDeck(List<CombinedDataCards> cards) => allyourcards = cards;

    public static void UpdateCombinedCards()
    {
        initializeCards();
        allyourcards.ForEach(UpdateCombinedCard);
    }

    public static void UpdateCombinedCard(DataCard card) => UpdateCombinedCard(GetCombinedDataCard(card));

    /// Works out how far the record is on its way to the next level, or to unlocking its weapon or character.
    public static void UpdateCombinedCard(CombinedDataCards record)
    {
        DataCard card = record.datacard;
        if (UnlocksSomething(card))
        {
            record.num_cards_needed_thislevel = card.weapon_owned?.numCardsToUnlock ?? card.character_owned!.numCardsToUnlock;
            record.num_cards_actual_thislevel = record.count;
            return;
        }
        List<DataMejora> levels = card.nivelesMejora;
        record.num_cards_needed_thislevel = record.level < levels.Count - 1 ? CopiesNeeded(levels[record.level]) : 0;
        record.num_cards_actual_thislevel = record.count - levels.Take(record.level).Sum(CopiesNeeded);
    }

    public static int numcardsAvailableToUpgrade(DataCard._categoria category = DataCard._categoria.carta_habilidad)
    {
        initializeCards();
        return allyourcards.Count(record => record.datacard.categoria == category && record.IsReadyToUpgrade);
    }

    /// Also when it was bought, or came with a mission, and few of its cards were ever found.
    public static bool isCharacterOrWeaponUnlocked(DataCard card) => Unlockable.Of(card) is { IsOwned: true };

    /// More copies would be of no use to the player.
    public static bool IsComplete(DataCard card) => card.categoria switch
    {
        DataCard._categoria.carta_habilidad => GetCombinedDataCard(card).num_cards_needed_thislevel == 0,
        DataCard._categoria.carta_rara => GetCombinedDataCard(card).count > 0,
        _ => isCharacterOrWeaponUnlocked(card),
    };

    /// A character is announced by this very answer; a weapon stays new until its screen has shown it.
    public static bool isNewCharacterOrWeaponUnlocked(DataCard card)
    {
        if (!isCharacterOrWeaponUnlocked(card) || !IsUnannounced(card)) return false;

        if (card.character_owned != null) SetCharacterOrWeaponUnlocked(card);
        return true;
    }

    /// True only the first time that it is asked about a card.
    public static bool isNewCardUnlocked(DataCard card)
    {
        initializeCards();
        bool hasOwnScreen = card.categoria is DataCard._categoria.carta_personaje
            or DataCard._categoria.carta_weapon or DataCard._categoria.carta_otras;
        if (hasOwnScreen || allyourcards.Count == 0 || !IsUnannounced(card)) return false;

        SetCharacterOrWeaponUnlocked(card);
        return true;
    }

    public static void SetCharacterOrWeaponUnlocked(DataCard card) => SavedData.SaveBool(AnnouncedKey(card), true);

    public static void UnloadDataCharacters()
    {
        foreach (DataCharacter character in mycharacters?.characterslist ?? [])
        {
            character.enemy_prefab_delayed?.Release();
            character.character_prefab_delayed?.Release();
            character.formenus_prefab_delayed?.Release();
        }
    }

    public static void UnloadDataWeapons()
    {
        foreach (DataWeapon weapon in myweapons?.weaponslist ?? [])
        {
            weapon.forgame_prefab_delayed?.Release();
            weapon.formenus_prefab_delayed?.Release();
        }
    }

    static CombinedDataCards? FindRecord(DataCard card, List<CombinedDataCards> cards) =>
        cards.Find(record => record.datacard.id == card.id);

    static int ClampLevel(DataCard card, int level) => Math.Clamp(level, 0, Math.Max(card.nivelesMejora.Count - 1, 0));

    static DataMejora? LevelEntry(DataCard card, int level) => card.nivelesMejora.ElementAtOrDefault(ClampLevel(card, level));

    static int CopiesNeeded(DataMejora level) =>
        Korvane.isUserWithABTest_BigBalance01 ? level.NumCartasNecesarias_B : level.NumCartasNecesarias;

    static bool UnlocksSomething(DataCard card) => card.character_owned != null || card.weapon_owned != null;

    static string AnnouncedKey(DataCard card) => $"showunlock_{card.id}";

    static bool IsUnannounced(DataCard card) =>
        GetCombinedDataCard(card).level < 1 && !SavedData.LoadBool(AnnouncedKey(card), false);
}
