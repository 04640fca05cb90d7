/*
 * Puts the key texts in one place, so that callers pass ids and values only. A read goes through
 * the store's typed loads, which fetch the progress file on first use and answer the default where
 * the key has no entry. A write changes the store in memory and marks it as changed, so it reaches
 * the disk with the next save. The texts themselves stand in the saved file: if one is altered,
 * values saved under the former text are no longer found.
 */
namespace Halvex.Game;

// Values whose keys are built from ids, or that several screens share.
public static partial class SavedData
{
    public static bool VAR_GET_BOOL_CHARACTERID_IS_UNLOCKED(int id, bool defaultvalue = false) =>
        LoadBool("characterID_unlocked_" + id, defaultvalue);
    public static void VAR_SET_BOOL_CHARACTERID_IS_UNLOCKED(int id, bool valor) => SaveBool("characterID_unlocked_" + id, valor);

    public static int VAR_GET_INT_EQUIPOLEVEL(int id, int defaultvalue = 0) => LoadInt("equipolevel_" + id, defaultvalue);
    public static void VAR_SET_INT_EQUIPOLEVEL(int id, int valor) => SaveInt("equipolevel_" + id, valor);

    public static bool VAR_GET_BOOL_CARDUNLOCKED(int id, bool defaultvalue = false) =>
        LoadBool("CardIDUnlocked" + id, defaultvalue);
    public static void VAR_SET_BOOL_CARDUNLOCKED(int id, bool tovalue) => SaveBool("CardIDUnlocked" + id, tovalue);

    /// <summary>
    /// Reads 1 when nothing is stored, so a deletion and a stored 1 look the same to the caller.
    /// </summary>
    public static int VAR_GET_INT_NEW_CHARACTER_UNLOCKED() => LoadInt("new_character_unlocked", 1);
    public static void VAR_SET_INT_NEW_CHARACTER_UNLOCKED(int idchar) => SaveInt("new_character_unlocked", idchar);
    public static void VAR_DELETE_INT_NEW_CHARACTER_UNLOCKED() => RemoveData("new_character_unlocked");

    public static long VAR_GET_LONG_CARD_UPGRADENITIALTIMESTAMP(int idcarta, int idskill) =>
        LoadLong(UpgradeTimeKey(idcarta, idskill));
    public static void VAR_SET_LONG_CARD_UPGRADENITIALTIMESTAMP(int idcarta, int idskill, long valortime) =>
        SaveLong(UpgradeTimeKey(idcarta, idskill), valortime);
    /// <summary>
    /// Afterwards the time reads as 0. If there is no entry, this only logs and leaves the store
    /// unmarked.
    /// </summary>
    public static void VAR_DELETE_LONG_CARD_UPGRADENITIALTIMESTAMP(int idcarta, int idskill) =>
        RemoveData(UpgradeTimeKey(idcarta, idskill));

    public static bool VAR_GET_BOOL_CARD_WAITTOUPGRADE(int idcarta, int idskill) => LoadBool(UpgradingKey(idcarta, idskill));
    public static void VAR_SET_BOOL_CARD_WAITTOUPGRADE(int idcarta, int idskill, bool valor) =>
        SaveBool(UpgradingKey(idcarta, idskill), valor);
    public static void VAR_DELETE_BOOL_CARD_WAITTOUPGRADE(int idcarta, int idskill) => RemoveData(UpgradingKey(idcarta, idskill));

    public static long VAR_GET_LONG_LASTENERGYUP_TIMESTAMP() => LoadLong("energylastup");
    public static void VAR_SET_LONG_LASTENERGYUP_TIMESTAMP(long valortime) => SaveLong("energylastup", valortime);

    public static long VAR_GET_LONG_LASTTICKETSUP_TIMESTAMP() => LoadLong("ticketslastup");
    public static void VAR_SET_LONG_LASTTICKETSUP_TIMESTAMP(long valortime) => SaveLong("ticketslastup", valortime);

    public static long VAR_GET_LONG_LASTEVENTTICKETSUP_TIMESTAMP() => LoadLong("eventticketslastup");
    public static void VAR_SET_LONG_LASTEVENTTICKETSUP_TIMESTAMP(long valortime) => SaveLong("eventticketslastup", valortime);

    /// <summary>
    /// The underscore between the ids keeps pairs apart: card 1 with skill 23 ends in 1_23, card 12
    /// with skill 3 in 12_3.
    /// </summary>
    static string UpgradeTimeKey(int card, int skill) => $"skill_upgradetime_{card}_{skill}";

    static string UpgradingKey(int card, int skill) => $"skill_isupgrade_{card}_{skill}";
}
