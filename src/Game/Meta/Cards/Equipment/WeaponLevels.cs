namespace Halvex.Game;

/// The levels that are bought for one weapon, and what they make of its four numbers. They are kept in the preferences.
public class WeaponLevels(DataWeapon weapon)
{
    /// Each by the letter that raises it in a level's text.
    public enum Stat { Damage = 'd', ReloadTime = 'r', ClipSize = 's', Cadency = 'c' }

    public const int Segments = 10;

    /// Keeps a value that lies on the edge of a segment from falling short of it.
    const float Slack = 0.001f;

    public int Level => Math.Max(Prefs.GetInt(LevelKey, 0), 0);
    public int Count => Numbers.isUpgradeWeapon ? Numbers.levelParams.Count : 0;
    public bool HasNext => Level < Count;

    /// In bullets; below 0 the level is had for a video.
    public int NextPrice => Numbers.levelPrice is [.., var last] prices ? Level < prices.Count ? prices[Level] : last : 1;

    public IEnumerable<string> Preferences => Enum.GetValues<Stat>().Select(Key).Append(LevelKey);

    WeaponParams Numbers => weapon.WeaponParameters.WeaponParams;
    string LevelKey => $"level_{weapon.id}{weapon.Name}";

    public float Value(Stat stat) => stat switch
    {
        Stat.Damage => Prefs.GetFloat(Key(stat), Numbers.damageInit),
        Stat.ReloadTime => Prefs.GetFloat(Key(stat), Numbers.reloadTimeInit),
        Stat.ClipSize => Prefs.GetInt(Key(stat), Numbers.clipSizeInit),
        _ => Prefs.GetFloat(Key(stat), Numbers.cadencyInit),
    };

    /// Each letter is a tenth of the way from the worst to the best. What lies outside that range stays as it is.
    public float NextValue(Stat stat)
    {
        var (worst, best) = Range(stat);
        float value = Value(stat), share = (value - worst) / (best - worst);
        if (Steps(stat) == 0 || share is < 0 or >= 1) return value;

        float raised = Maths.Lerp(worst, best, share + (float)Steps(stat) / Segments);
        return stat == Stat.ClipSize ? (int)(raised + Slack) : raised;
    }

    public int Steps(Stat stat) => HasNext ? Numbers.levelParams[Level].Count(letter => letter == (char)stat) : 0;

    public int Filled(Stat stat)
    {
        var (worst, best) = Range(stat);
        return (int)(Maths.InverseLerp(worst, best, Value(stat)) * Segments + Slack);
    }

    /// The levels that lead up to this damage count as bought; they raise nothing else.
    public void RaiseDamageTo(float damage)
    {
        while (Value(Stat.Damage) < damage && HasNext && NextValue(Stat.Damage) <= damage + Slack)
        {
            Set(Stat.Damage, NextValue(Stat.Damage));
            Prefs.SetInt(LevelKey, Level + 1);
        }
        Set(Stat.Damage, damage);
    }

    /// Saves, together with a price that was taken just before.
    public void Raise()
    {
        foreach (Stat stat in Enum.GetValues<Stat>().Where(stat => Steps(stat) > 0)) Set(stat, NextValue(stat));
        Prefs.SetInt(LevelKey, Level + 1);
        Prefs.Save();
    }

    public void Reset()
    {
        foreach (string key in Preferences) Prefs.Delete(key);
        Prefs.Save();
    }

    public void WriteInto(WeaponParams numbers)
    {
        (numbers.damage, numbers.clipSize) = (Value(Stat.Damage), (int)Value(Stat.ClipSize));
        (numbers.reloadTime, numbers.cadency) = (Value(Stat.ReloadTime), Value(Stat.Cadency));
    }

    void Set(Stat stat, float value)
    {
        if (stat == Stat.ClipSize) Prefs.SetInt(Key(stat), (int)value);
        else Prefs.SetFloat(Key(stat), value);
    }

    static (float Worst, float Best) Range(Stat stat)
    {
        var (least, most) = (LoadCartas.myweapons.MinimumValues, LoadCartas.myweapons.MaximumValues);
        return stat switch
        {
            Stat.Damage => (0, most.Damage.Value),
            Stat.ClipSize => (0, most.ClipSize.Value),
            Stat.ReloadTime => (least.ReloadTime.Value, most.ReloadTime.Value),
            _ => (least.Cadency.Value, most.Cadency.Value),
        };
    }

    string Key(Stat stat) => $"{stat.ToString().ToLowerInvariant()}_{weapon.id}{weapon.Name}";
}
