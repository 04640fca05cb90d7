namespace Halvex.Game;

/// What an average player holds after a mission of the campaign: "Data/milestones". Missions are tuned to it.
public class Milestone : Record
{
    /// It opens events and cups.
    const string LastDoor = "mission_8";

    /// Firm Grip and Strong Heart.
    static readonly int[] FavouriteSkills = [4, 10];

    public int Weapon;
    public float Damage;

    /// Of all skills together.
    public int SkillLevels;
    public int Bullets;

    /// Where skills cost the same, a player buys the first of these.
    public static IEnumerable<DataCard> SkillsByTaste => LoadCartas.myequipo.habilidades_ataque_cards
        .Concat(LoadCartas.myequipo.habilidades_defensa_cards).OrderByDescending(card => FavouriteSkills.Contains(card.id));

    /// A mission that is not in the table leaves him as the one before did.
    public static Milestone? After(string mission)
    {
        if (Resources.Load<Milestone>("Data/milestones/" + mission) is { } row) return row;
        var campaign = MissionsData.Load();
        if (campaign.IndexOf(mission) is not (> 0 and var place)) return null;
        var same = (Milestone)After(campaign.MissionsList[place - 1].MissionString)!.MemberwiseClone();
        same.Name = mission;
        return same;
    }

    /// Of a player who has won the campaign and improved his skills for some weeks.
    public static Milestone? OfHardMode => After("hard_mode");

    /// Where a player stands who meets this mission; none for the first. Outside the campaign he has reached its scene,
    /// and all doors are open.
    public static Milestone? Before(string mission)
    {
        var campaign = MissionsData.Load();
        string scene = MLoadMission.scenename_from_mission(MLoadMission.FindPath(mission)!);
        int won = campaign.IndexOf(mission) is >= 0 and var place
            ? place - 1
            : Math.Max(campaign.MissionsList.FindIndex(row => row.Scene == scene), campaign.IndexOf(LastDoor));
        return won < 0 ? null : After(campaign.MissionsList[won].MissionString);
    }

    /// Puts the player there: the campaign is won up to this mission, and goes on with the next.
    public void Reach()
    {
        var campaign = MissionsData.Load();
        Prefs.Delete("gamblitDifficulty");
        Korvane.Set_zs_nextmissionID(this == OfHardMode ? campaign.MissionsList.Count : campaign.IndexOf(Name) + 1);
        Campaign.CountPassedAsWon();

        Korvane.AddBulletsGamblit(Bullets - Korvane.bulletsGamblit);
        GiveWeapon();
        GiveSkills();
    }

    void GiveWeapon()
    {
        var weapon = LoadCartas.GetActualWeaponDatabyId(Weapon)!;
        RaiseCopies(weapon.CardLinkedToUnlock, weapon.numCardsToUnlock);
        LoadCartas.SetCharacterOrWeaponUnlocked(weapon.CardLinkedToUnlock);
        Unlockable.Of(weapon).CountAsBought();
        new WeaponLevels(weapon).RaiseDamageTo(Damage);
        LoadCartas.SetActualWeapon(weapon);
        LoadCartas.UpdateActualWeaponsDatabyMode();
    }

    /// The cheapest level is bought first, so they spread evenly.
    void GiveSkills()
    {
        var skills = SkillsByTaste.ToList();
        foreach (var (rank, card) in skills.Index())
        {
            int level = SkillLevels / skills.Count + (rank < SkillLevels % skills.Count ? 1 : 0);
            LoadCartas.GetCombinedDataCard(card).level = level;
            RaiseCopies(card, card.nivelesMejora.Take(level).Sum(step => step.NumCartasNecesarias));
        }
    }

    static void RaiseCopies(DataCard card, int copies)
    {
        LoadCartas.AddSpecificCard(card, Math.Max(copies - LoadCartas.GetCombinedDataCard(card).count, 0));
        if (copies > 0) SavedData.VAR_SET_BOOL_CARDUNLOCKED(card.id, true);
    }
}
