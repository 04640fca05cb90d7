/*
 * Turns card levels into numbers for combat. The combat level adds the squad's own value, the
 * current table row of each squad card and, for some users, the rank. The skill sums start from
 * habilidades_globales, which joins the cards of the selected characters and weapons with the
 * squad's, and SumSkills folds their modifiers into one total per skill. The rest tells whether
 * the previous card in a squad list holds a card back, and which missions give a card.
 */
namespace Halvex.Game;

// What the cards add up to: the combat level and the squad's skill modifiers.
public static partial class LoadCartas
{
    const int CombatLevelWithoutSquad = 500;

    public class AcumulatedSkillMejora
    {
        public int skill_id;
        public DataHabilidad skill;
        public int counter_acumulated;
        /// <summary>
        /// A plain sum of the modifiers, which Factor corrects by the counter: 1.2 and 1.1 add up
        /// to 2.3 with a counter of 2, so the factor is 2.3 - 1 = 1.3. With no modifiers it is 0 -
        /// (0 - 1) = 1, which changes nothing.
        /// </summary>
        public float valortomodify_Acumulated;

        /// Modifiers combine by adding what each has over 1.
        public float Factor => valortomodify_Acumulated - (counter_acumulated - 1);
    }

    public class IsCardSkillLocked
    {
        public DataCard card;
        public DataCard? previouscardskill;
        public bool islocked;
        /// <summary>
        /// The level that the previous card must have, not this one.
        /// </summary>
        public int level_required;
    }

    public class CardsMissions
    {
        public int indexcard;
        public List<string> missionsstring = [];
    }

    /// <summary>
    /// Null until built, and again after CleanPlayerCards. An existing list is used as it is, so a
    /// new selection counts only once UpdateHabilidadesGlobales has run again.
    /// </summary>
    public static List<DataCard>? habilidades_globales;
    public static List<AcumulatedSkillMejora> skillmejoras_Acumulated_global = [];
    public static List<CardsMissions>? listCardsMissions;

    /// <summary>
    /// Reading this also writes: the summed levels of the squad cards go into the progress under
    /// num_cartas_mejoradas.
    /// </summary>
    public static int ActualLevelCombat
    {
        get
        {
            initializeCards();
            SavedData.SaveInt("num_cartas_mejoradas", SquadCards().Sum(card => LevelCard(card, allyourcards)));
            return CalculateLevelCombat(allyourcards, SavedData.CopyCurrentData());
        }
    }

    /// Works for any collection and progress, such as a cloud copy.
    public static int CalculateLevelCombat(List<CombinedDataCards>? mycards, List<SavedDataTuple>? progress)
    {
        if (mycards == null || progress == null || myequipo == null) return CombatLevelWithoutSquad;

        // A squad card missing from the collection counts as level 0 and still adds its first row;
        // a card with an empty table adds 0.
        int ofCards = SquadCards().Sum(card => LevelEntry(card, LevelCard(card, mycards))?.NivelCombate ?? 0);
        int level = myequipo.NivelCombate + ofCards;
        if (Korvane.isUserWithABTest_BigBalance01) return level;
        return level + (int)Korvane.CalculateRangoByPoints(SavedData.LoadInt("rankpoints", Korvane.StartingRankPoints, progress));
    }

    /// A card that is selected for two modes is listed, and counts, twice.
    public static void UpdateHabilidadesGlobales()
    {
        // Empty slots and items without a linked card drop out in OfType, so the selections have
        // to be filled before this runs.
        var characterCards = selectedCharacters.Select(character => character?.CardLinkedToUnlock);
        var weaponCards = selectedWeapons.Select(weapon => weapon?.CardLinkedToUnlock);
        habilidades_globales = [.. characterCards.Concat(weaponCards).OfType<DataCard>(), .. SquadCards()];
    }

    public static void Update_skillmejoras_Acumulated_global()
    {
        if (habilidades_globales == null) UpdateHabilidadesGlobales();

        skillmejoras_Acumulated_global = SumSkills(habilidades_globales!, withAllSkills: true);
    }

    /// The row of a card's table for the level that the player has.
    public static DataMejora? CurrentEntry(DataCard card) => LevelEntry(card, LevelCard(card));

    public static List<AcumulatedSkillMejora> SumSkills(List<DataCard> cards, bool withAllSkills)
    {
        List<AcumulatedSkillMejora> sums = [];
        // Gives every skill in the list an entry, so that one without modifiers still appears,
        // with a factor of 1.
        if (withAllSkills) myskills?.Habilidades.ForEach(skill => SumOf(skill, sums));
        foreach (DataModifySkill modifier in cards.SelectMany(card => CurrentEntry(card)?.SkillModificadas ?? []))
        {
            if (modifier.habilidadTomodify == null) continue;
            AcumulatedSkillMejora sum = SumOf(modifier.habilidadTomodify, sums);
            // The entry is the object in the list itself, so the additions below need no writing
            // back.
            sum.counter_acumulated++;
            sum.valortomodify_Acumulated += modifier.ValorToModify;
        }
        return sums;
    }

    public static IsCardSkillLocked checkIfSkillCardIsLocked(DataCard card)
    {
        var state = new IsCardSkillLocked { card = card };
        if (card.character_owned == null || myequipo is not { } squad) return state;

        // A card in neither list is looked up among the defence cards, where its position is -1,
        // and so counts as unlocked, as does the first card of a list.
        var (cards, requiredLevels) = squad.habilidades_ataque_cards.Contains(card)
            ? (squad.habilidades_ataque_cards, squad.habilidades_ataque_levelpreviouscard_unlock)
            : (squad.habilidades_defensa_cards, squad.habilidades_defensa_levelpreviouscard_unlock);
        int position = cards.IndexOf(card);
        if (position < 1) return state;

        state.previouscardskill = cards[position - 1];
        // The level stands at this card's own position. With required levels 0 and 3, the second
        // card stays locked while the first is at level 2 and opens at 3. A list that is too short
        // gives 0.
        state.level_required = requiredLevels.ElementAtOrDefault(position);
        state.islocked = LevelCard(state.previouscardskill) < state.level_required;
        return state;
    }

    /// The missions that can give a card, or none. The first call reads every mission file.
    public static List<string>? GetListMissions_FromCard(int cardId)
    {
        if (listCardsMissions == null) GetlistCardsMissions();
        return listCardsMissions!.Find(entry => entry.indexcard == cardId)?.missionsstring;
    }

    public static void GetlistCardsMissions()
    {
        // The range includes both ends: num_missions of 10 reads eleven missions, 0 to 10.
        // Grouping by card id then turns the cards of each mission into the missions of each card.
        var index =
            from chapter in Campaign.Chapters
            from number in Enumerable.Range(0, chapter.num_missions + 1)
            let mission = chapter.preIndicesMission + number
            from cardId in MLoadMission.cardsids_mission(mission) ?? []
            group mission by cardId into missions
            select new CardsMissions { indexcard = missions.Key, missionsstring = [.. missions] };
        listCardsMissions = [.. index];
    }

    /// <summary>
    /// Without a squad this is empty; a card placed in both lists comes twice.
    /// </summary>
    static IEnumerable<DataCard> SquadCards() =>
        (myequipo?.habilidades_ataque_cards ?? []).Concat(myequipo?.habilidades_defensa_cards ?? []).OfType<DataCard>();

    static AcumulatedSkillMejora SumOf(DataHabilidad skill, List<AcumulatedSkillMejora> sums)
    {
        if (sums.Find(sum => sum.skill_id == skill.id) is { } known) return known;

        var added = new AcumulatedSkillMejora { skill_id = skill.id, skill = skill };
        sums.Add(added);
        return added;
    }
}
