/*
 * Copies a custom enemy's mission entry into fields, demanding only the prefab and reading the
 * rest leniently. The speeds and the shooting times pass their initial values as defaults, so
 * those initialisers also decide what a sparse entry gets.
 */
namespace Halvex.Game;

/// A custom enemy, such as a laser post, as the mission file describes it.
public class CustomEnemyData
{
    public int Id;
    public string Prefab;
    public float Damage;
    public float InitialHealth;
    public float DamageProbability;
    public int Wave;
    public int Turn;
    public bool isBoss;
    public bool showOnStart;
    public bool hasTargetMark;
    public bool AllowTargetMark = true;
    public float Delay;
    public bool ActivateOnlyOnSceneDetected;
    public List<string> InitialPath = [];
    public float speed_interpoints = 0.5f;
    public float speed_onalarm = 0.5f;
    /// <summary>
    /// Shooting is set by two pairs of bounds, one for the frequency and one for the duration;
    /// change the ends of a pair together.
    /// </summary>
    public float frequencyShootMin = 1.5f;
    public float frequencyShootMax = 3.5f;
    public float ShootingDurationMin = 1;
    public float ShootingDurationMax = 3;
    public float AlarmTime;

    public CustomEnemyData() { }

    public CustomEnemyData(MissionElement node)
    {
        // An id that does not parse becomes 0, where the soldier's record reads its id as a
        // required attribute.
        Id = MissionElement.TryParse(node.Attribute("id"), out int id) ? id : 0;
        Prefab = node.Required<string>("prefab");
        Damage = node.Soft<float>("damage");
        InitialHealth = node.Soft<float>("health");
        DamageProbability = node.Soft<float>("damage_probability");
        Wave = node.Soft<int>("wave");
        Turn = node.Soft<int>("turn");
        isBoss = node.Soft<bool>("is_boss");
        hasTargetMark = node.Soft<bool>("has_target_mark");
        Delay = node.Soft<float>("delay");
        InitialPath = node.All<string>("path");
        speed_interpoints = node.Soft("speed_interpoints", speed_interpoints);
        speed_onalarm = node.Soft("speed_onalarm", speed_onalarm);
        // The file's names say "frecuency" where the fields say "frequency"; the strings must
        // match the mission files, not the fields.
        frequencyShootMin = node.Soft("frecuency_shoot_min", frequencyShootMin);
        frequencyShootMax = node.Soft("frecuency_shoot_max", frequencyShootMax);
        ShootingDurationMin = node.Soft("frecuency_shoot_duration_min", ShootingDurationMin);
        ShootingDurationMax = node.Soft("frecuency_shoot_duration_max", ShootingDurationMax);
    }
}
