namespace Halvex.Game;

/// Stands for an enemy whose behaviour is written elsewhere: it keeps the numbers and hands each event of its life on.
public class CustomEnemy : Component, Enemy
{
    const float NoHealth = 0.001f;

    /// Told after the health has been lowered; it may put some back.
    public Action<Transform?, float, Vector3, Vector3>? DamageCallback;

    /// Tells whether a part can be hurt now; without it every part can.
    public Func<Transform, bool>? IsPartHurt;
    public Action? OnPreActivateCallback;
    public Action? OnPostActivateCallback;
    public Action? OnPreShowCallback;
    public Action? OnPostShowCallback;
    public Action? DeadCallback;

    public float Damage;
    public float DamageProbability;
    public float InitialHealth;
    public float CurrentHealth;

    public int Wave;
    public int Turn;
    public bool isBoss;
    public bool showOnStart;
    public bool hasTargetMark;
    public bool AllowTargetMark = true;
    public bool ActivateOnlyOnSceneDetected;
    public float Delay;
    public float AlarmTime;

    public List<Transform> InitialPath = [];
    public float speed_interpoints = 0.5f;
    public float speed_onalarm = 0.5f;
    public float frequencyShootMin = 1.5f;
    public float frequencyShootMax = 3.5f;
    public float frequencyShootDurationMin = 1;
    public float frequencyShootDurationMax = 3;

    public bool isActive;
    public bool isDead;
    public DamageState accDamage = new();

    /// Its health, for the player, and the key of what that panel calls it.
    public CanvasEnemy? mycanvasEnemy;
    public string Title = "";

    /// The health of the part that can be hurt now, where it has several: no bullet takes more.
    public float HealthOfPart = float.MaxValue;

    /// Set by its behaviour during an attack that passes over whoever is down.
    public bool IsStrikingHigh { get; set; }

    /// Set by its behaviour while it announces an attack that cover does not stop.
    public bool IsAboutToStrike { get; set; }

    public bool IsAlive => isActive && !isDead;
    public bool IsDoomed => !accDamage.IsAlive;

    public bool DrawsGrenades(bool isThrownFromRide) => false;

    public IEnumerator ShowbutnotActivate(float delay)
    {
        if (isActive || !showOnStart) yield break;
        showOnStart = false;
        OnPreShowCallback?.Invoke();
        yield return Wait.Seconds(delay);
        Transform.Parent = null;
        OnPostShowCallback?.Invoke();
    }

    public IEnumerator Activate(float delay)
    {
        if (isActive || isDead) yield break;
        OnPreActivateCallback?.Invoke();
        yield return MissionPause.Countdown(delay + Delay);
        if (this == null || isActive || isDead) yield break;
        Transform.Parent = null;
        isActive = true;
        OnPostActivateCallback?.Invoke();
    }

    /// Its place is the first point of its path; if that rides on something, so does the enemy.
    public void TakePlace()
    {
        if (InitialPath is [var place, ..])
        {
            Transform.SetPose(place.Position, place.Rotation);
            if (place.Get<FollowPArent>() != null) Transform.Parent = place;
        }
        Get<HiddenPost>()?.Rise();
    }

    public void ApplyDamage(Transform? part, float damage, Vector3 direction, Vector3 point)
    {
        if (!isActive) return;
        CurrentHealth -= damage;
        DamageCallback?.Invoke(part, damage, direction, point);
        mycanvasEnemy?.updateText(1 - MathF.Max(CurrentHealth, 0) / InitialHealth, LoadLanguage.gettext(Title));
        if (CurrentHealth <= NoHealth) Kill();
    }

    public void Kill()
    {
        if (isDead) return;
        (isActive, isDead, CurrentHealth) = (false, true, 0);
        SceneController.instance.Live?.EnemyDead(this);
        DeadCallback?.Invoke();
    }

    public IEnumerator waitAndDestroy(float time)
    {
        yield return Wait.Seconds(time);
        Object.Destroy();
    }

    public bool IsHurtAt(SceneObject struck) => HealthOfPart > 0 && IsPartHurt?.Invoke(struck.Transform) != false;

    public DamageState AccumulateDamage(float damage) =>
        Enabled ? accDamage.Accumulate(MathF.Min(damage, HealthOfPart), CurrentHealth) : accDamage;

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void CleanAccumulatedDamage() => accDamage.Clean(!isDead);

    public void ApplyDifficultyFactorToInitialHealth(float factor) => InitialHealth *= factor;
    public void ApplyDifficultyFactorToHealth(float factor) => CurrentHealth *= factor;
    public void ApplyDifficultyFactorToDamage(float factor) => Damage *= factor;
    public void ApplyDifficultyFactorToDamageProbability(float factor) => DamageProbability *= factor;

    public float GetInitialHealth() => InitialHealth;
    public float GetCurrentHealth() => CurrentHealth;
    public float GetDamage() => Damage;
    public float GetDamageProbability() => DamageProbability;

    public void SetInitialHealth(float health) => InitialHealth = health;
    public void SetCurrentHealth(float health) => CurrentHealth = health;
    public void SetDamage(float damage) => Damage = damage;
    public void SetDamageProbability(float prob) => DamageProbability = prob;

    public int GetWave() => Wave;
    public int GetTurn() => Turn;
    public bool IsBoss() => isBoss;
    public bool IsActive() => isActive;
    public bool OnlyActiveOnSceneDetected() => ActivateOnlyOnSceneDetected;
}
