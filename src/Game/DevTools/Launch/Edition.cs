namespace Halvex.Game;

/// What an earlier install would have left in the progress file, and so the door to features that a first install never
/// meets: "Data/editions". No gate and no screen knows of editions.
public class Edition : Record
{
    public class Entry
    {
        public string Key = "";
        public int Value;
    }

    const string Catalogue = "Data/editions";
    const string InstalledKey = "edition";
    const string FormerPrefix = "before_edition_";
    const string BuildKey = "idbuild", GroupKey = "abtest", CountryKey = "countrycode";

    // These go again when another edition comes.
    public int Build = 1;
    public int? Group;
    public string? Country;
    public List<string> Flags = [];
    public List<string> ClearedFlags = [];
    public List<Entry> Preferences = [];

    // These are only ever raised, and stay.
    public List<Entry> AtLeast = [];
    public List<DataCard> ActivePerks = [];

    public static IEnumerable<string> Names =>
        Resources.FileAt(Catalogue)!.ReadXml().Elements().Select(edition => edition.Attribute("name")!.Value);

    public static Edition? Find(string name) => Resources.Load<Edition>($"{Catalogue}/{name}");

    /// Takes the place of the edition before. Progress that already is of this edition stays as it is.
    public void Install()
    {
        var before = Find(SavedData.LoadString(InstalledKey));
        if (before == this) return;
        before?.TakeAway();

        SavedData.SaveString(InstalledKey, Name);
        SavedData.SaveInt(BuildKey, Build);
        if (Group is { } group) SavedData.SaveInt(GroupKey, group);
        if (Country != null) SavedData.SaveString(CountryKey, Country);
        foreach (string flag in Flags) SavedData.SaveBool(flag, true);
        foreach (string flag in ClearedFlags) SavedData.SaveBool(flag, false);
        Preferences.ForEach(SetPreference);
        foreach (var entry in AtLeast) SavedData.SaveInt(entry.Key, Math.Max(SavedData.LoadInt(entry.Key), entry.Value));
        foreach (var perk in ActivePerks.Skip(ActiveCardList.myactivePerkCards.Count)) ActiveCardList.AddPerkCard(perk);
    }

    void TakeAway()
    {
        foreach (string key in Flags.Append(GroupKey).Append(CountryKey)) SavedData.RemoveData(key);
        Preferences.ForEach(RestorePreference);
    }

    static void SetPreference(Entry entry)
    {
        if (Prefs.Has(entry.Key)) Prefs.SetInt(FormerPrefix + entry.Key, Prefs.GetInt(entry.Key));
        Prefs.SetInt(entry.Key, entry.Value);
    }

    /// The game writes its own starting values only once, so they have to come back from here.
    static void RestorePreference(Entry entry)
    {
        string former = FormerPrefix + entry.Key;
        if (Prefs.Has(former)) Prefs.SetInt(entry.Key, Prefs.GetInt(former));
        else Prefs.Delete(entry.Key);
        Prefs.Delete(former);
    }
}
