namespace Halvex.Game;

public enum type_ability { CLIPSIZE, RELOAD, DAMAGE, HEALTH, PERFORATION, CRITICALHIT, COINS }

public record ability(int id, type_ability type, float valor, int coste, bool videoads);

/// Bonuses that can be picked on the start panel and last for the one fight that follows.
public static class Abilities
{
    public static readonly ability[] list_abilities =
    [
        new(1, type_ability.CLIPSIZE, 1, 100, videoads: false),
        new(2, type_ability.CLIPSIZE, 5, 0, videoads: true),
        new(3, type_ability.CLIPSIZE, 10, 0, videoads: true),
        new(4, type_ability.RELOAD, 1.05f, 100, videoads: false),
        new(5, type_ability.RELOAD, 1.25f, 0, videoads: true),
        new(6, type_ability.RELOAD, 1.5f, 0, videoads: true),
        new(7, type_ability.DAMAGE, 5, 0, videoads: false),
    ];

    static readonly List<ability> chosen = [];

    /// The mission whose fight they wait for; empty once that has begun.
    static string awaited = "";

    public static bool IsChosen(ability offered) => chosen.Contains(offered);

    /// Different ones, drawn at random. Those that the player has already taken come first.
    public static List<ability> Draw(int count) =>
        [.. list_abilities.OrderByDescending(IsChosen).ThenBy(_ => Random.Value).Take(count)];

    public static void Apply_Abilitiy(ability picked)
    {
        Log.Info($"[Apply_Abilitiy] {picked.type} valor: {picked.valor}");
        chosen.Add(picked);
        awaited = MissionTempData.MissionNameId;
        AddToFactors(picked);
    }

    public static void ApplyChosen() => chosen.ForEach(AddToFactors);

    public static void ForgetChosen() => chosen.Clear();

    /// A mission is being built. What was paid for on its start panel stays when other equipment has it built anew.
    public static void KeepFor(string mission)
    {
        if (mission != awaited) ForgetChosen();
    }

    public static void BeginFight() => awaited = "";

    static void AddToFactors(ability picked)
    {
        if (picked.type == type_ability.CLIPSIZE) TeamFactor.TeamFactorextraclipbullets += MathF.Ceiling(picked.valor);
        else if (picked.type == type_ability.RELOAD) TeamFactor.TeamFactorFastReload += picked.valor;
        else if (picked.type == type_ability.DAMAGE) TeamFactor.TeamFactorDamage += picked.valor;
    }
}
