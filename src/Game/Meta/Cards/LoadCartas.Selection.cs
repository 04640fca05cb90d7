/*
 * Keeps two tables that map a mode to the stored id of its character or weapon, and beside them
 * two arrays with the objects those ids resolve to. The two Update methods read the ids and fill
 * the arrays, while SetActualCharacter and SetActualWeapon write an id and its slot together.
 * Slots are null until something fills them, and again after ForgetSelections. GetCharacter and
 * GetWeapon resolve the ids of another progress list and leave the arrays alone.
 */
namespace Halvex.Game;

// The character and the weapon chosen for each of the four ways to fight.
public static partial class LoadCartas
{
    /// Where one choice is kept: on this device, or in the progress file, which travels.
    readonly record struct Choice(string Key, int Default, bool IsOnDevice)
    {
        public int Read() => IsOnDevice ? Prefs.GetInt(Key, Default) : SavedData.LoadInt(Key, Default);

        /// <summary>
        /// A choice kept on the device ignores the given list: the sniper weapon of a cloud copy is
        /// this device's own preference, or 26 when none is set.
        /// </summary>
        public int Read(List<SavedDataTuple> progress) => IsOnDevice ? Read() : SavedData.LoadInt(Key, Default, progress);

        public void Write(int id)
        {
            if (IsOnDevice) Prefs.SetInt(Key, id);
            else SavedData.SaveInt(Key, id);
        }
    }

    // Both tables are indexed by the mode.
    static readonly Choice[] CharacterChoices =
    [
        new("id_selectedplayer_submachine", 1, IsOnDevice: true),
        new("id_selectedplayer_sniper", 2, IsOnDevice: false),
        new("id_selectedplayer_bazooka", 3, IsOnDevice: false),
        new("id_selectedplayer_hacker", 4, IsOnDevice: false),
    ];

    static readonly Choice[] WeaponChoices =
    [
        new("id_selectedweapon_submachine", 1, IsOnDevice: true),
        new("id_selectedweapon_sniper", 26, IsOnDevice: true),
        new("id_selectedweapon_bazooka", 3, IsOnDevice: false),
        new("id_selectedweapon_hacker", 4, IsOnDevice: false),
    ];

    static readonly DataCharacter?[] selectedCharacters = new DataCharacter[CharacterChoices.Length];
    static readonly DataWeapon?[] selectedWeapons = new DataWeapon[WeaponChoices.Length];

    /// <summary>
    /// These accessors return the array slot by reference. Assigning to one replaces the cached
    /// object but stores no id, so the next Update call brings the stored choice back.
    /// </summary>
    public static ref DataCharacter? myselectCharacter_submachine => ref selectedCharacters[0];
    public static ref DataCharacter? myselectCharacter_sniper => ref selectedCharacters[1];
    public static ref DataCharacter? myselectCharacter_bazooka => ref selectedCharacters[2];
    public static ref DataCharacter? myselectCharacter_hacker => ref selectedCharacters[3];
    public static ref DataWeapon? myselectWeapon_submachine => ref selectedWeapons[0];
    public static ref DataWeapon? myselectWeapon_sniper => ref selectedWeapons[1];
    public static ref DataWeapon? myselectWeapon_bazooka => ref selectedWeapons[2];
    public static ref DataWeapon? myselectWeapon_hacker => ref selectedWeapons[3];

    /// <summary>
    /// The mode is the index as it stands, 0 to 3; another value throws.
    /// </summary>
    public static DataCharacter? SelectedCharacter(modeplayer.mode_player mode) => selectedCharacters[(int)mode];

    public static DataWeapon? SelectedWeapon(modeplayer.mode_player mode) => selectedWeapons[(int)mode];

    public static void UpdateActualCharacterDatabyMode()
    {
        // Mode 0 must come first, because the later modes fall back on the character that it has
        // just put in slot 0.
        for (int mode = 0; mode < CharacterChoices.Length; mode++)
        {
            DataCharacter? fallback = mode == 0 ? mycharacters?.characterslist.FirstOrDefault() : myselectCharacter_submachine;
            selectedCharacters[mode] = FindCharacter(CharacterChoices[mode].Read()) ?? fallback;
        }
    }

    public static void UpdateActualWeaponsDatabyMode()
    {
        for (int mode = 0; mode < WeaponChoices.Length; mode++)
        {
            Choice choice = WeaponChoices[mode];
            // A weapon falls back on its own mode's default: an unknown id at index 1 gives weapon
            // 26, or null if the list lacks that too.
            selectedWeapons[mode] = GetActualWeaponDatabyId(choice.Read()) ?? GetActualWeaponDatabyId(choice.Default);
        }
    }

    /// An unknown id gives some character, so that there is always somebody to play.
    public static DataCharacter GetActualCharacterDatabyId(int id) =>
        FindCharacter(id) ?? Random.Pick(mycharacters.characterslist);

    public static DataWeapon? GetActualWeaponDatabyId(int id) => myweapons?.weaponslist.Find(weapon => weapon.id == id);

    public static void SetActualCharacter(DataCharacter character)
    {
        // The value becomes an index below, so one that its enum does not define is dropped before
        // storage or slot changes.
        if (!Enum.IsDefined(character.tipoPlayer)) return;

        CharacterChoices[(int)character.tipoPlayer].Write(character.id);
        selectedCharacters[(int)character.tipoPlayer] = character;
    }

    public static void SetActualWeapon(DataWeapon weapon)
    {
        if (!Enum.IsDefined(weapon.tipoPlayer)) return;

        WeaponChoices[(int)weapon.tipoPlayer].Write(weapon.id);
        selectedWeapons[(int)weapon.tipoPlayer] = weapon;
        Log.Info($"[SetActualWeapon] mynewweapon:{weapon.id} {weapon.weapon_name}");
    }

    public static bool CheckIfUnlockCharacter(DataCharacter character) => Unlockable.Of(character).IsOwned;

    public static bool CheckIfUnlockWeapon(DataWeapon weapon) => Unlockable.Of(weapon).IsOwned;

    /// The choice as another progress list has it, such as a cloud copy; modes count from 1 here.
    public static DataCharacter? GetCharacter(int mode, List<SavedDataTuple> progress) =>
        mode >= 1 && mode <= CharacterChoices.Length ? FindCharacter(CharacterChoices[mode - 1].Read(progress)) : null;

    /// <summary>
    /// Modes 1 and 2 are kept on the device, so only 3 and 4 depend on the list. An id that no
    /// weapon has gives null, without trying the default.
    /// </summary>
    public static DataWeapon? GetWeapon(int mode, List<SavedDataTuple> progress) =>
        mode >= 1 && mode <= WeaponChoices.Length ? GetActualWeaponDatabyId(WeaponChoices[mode - 1].Read(progress)) : null;

    /// <summary>
    /// Null for an unknown id; each caller picks its own fallback.
    /// </summary>
    public static DataCharacter? FindCharacter(int id) => mycharacters?.characterslist.Find(character => character.id == id);

    /// The preferences that hold what the player has bought and chosen.
    internal static IEnumerable<string> EquipmentPreferences =>
    [
        .. CharacterChoices.Concat(WeaponChoices).Where(choice => choice.IsOnDevice).Select(choice => choice.Key),
        .. mycharacters?.characterslist.SelectMany(hero => Unlockable.Of(hero).Preferences) ?? [],
        .. myweapons?.weaponslist.SelectMany(weapon =>
            Unlockable.Of(weapon).Preferences.Concat(new WeaponLevels(weapon).Preferences)) ?? [],
    ];

    /// <summary>
    /// The stored ids stay, so the Update methods can restore the choices afterwards.
    /// </summary>
    static void ForgetSelections()
    {
        Array.Clear(selectedCharacters);
        Array.Clear(selectedWeapons);
    }
}
