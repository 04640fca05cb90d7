/*
 * Keeps a part's health and tells its parent and listeners of losses. `Damage` is the health left,
 * refilled from `initialDamage` by CalculateTotalDamage. A hit enters ApplyDamage, climbs from a
 * mere piece to the part that owns the health, and goes through takeDamage to OnDamageTaken, which
 * reports up the tree, raises the events and switches the part off when its own health is gone.
 * Flash sets a strength that OnFrame shows and fades. `parent` and `Children` have to agree, as
 * losses go up by the one and sums and flashes come down by the other.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// A part of a spider robot with a health of its own, which can be shot off. Parts form a tree.
public class SpiderDestructible : SpiderPart
{
    public delegate void DestructiblePartCallback(SpiderDestructible part);

    const string FlashValue = "_MultiplierDamage";
    /// <summary>
    /// The fade nears 0 without reaching it; below this it is cut to 0, which lets OnFrame rest.
    /// </summary>
    const float FlashGone = 0.001f;
    const float CasingSpeed = 3, CasingSeconds = 6;

    /// The health that it has left.
    public float Damage;
    public float initialDamage;

    /// Its children's health counts as its own.
    public bool AccumulateDamageFromChildren;

    /// Only a further collider of its parent, without any health of its own.
    public bool SamePieceAsParent;
    public SpiderDestructible? parent;
    public SpiderDestructible[] Children = [];

    public Renderer[] AffectedRenderers = [];

    /// The flash shows the renderers; otherwise it makes their material glow.
    public bool ShowAffectedRenderersOnDamaged = true;
    public float DamageFactor = 5, DamageFactorCoolDown = 5;

    public CanvasEnemy? Canvas;
    public ParticlesDamagedController? DamagedParticles;
    public bool HasTargetting = true;

    /// What flies off when the part is lost.
    public SceneObject? Casing;

    /// Shown for as long as it can be hit.
    public SceneObject? WeakSpot;

    readonly DamageState accDamage = new();
    /// <summary>
    /// `childrenDamage` is the health left in the children that count; `damageFactor` is the
    /// flash's present strength.
    /// </summary>
    float childrenDamage, damageFactor;

    public event DestructiblePartCallback? OnDestroyPart, OnHitPart;

    /// <summary>
    /// takeDamage takes at most what is left, so the part's own health lands on exactly 0.
    /// </summary>
    public bool IsDamaged => IsPiece ? parent.IsDamaged : Damage + childrenDamage == 0;

    public float TotalDamage { get; private set; }

    public float InitialDamage => initialDamage;

    /// <summary>
    /// With 100 of its own and 50 from children, 90 left gives 1 - 90 / 150 = 0.4. A part without
    /// health counts as wholly lost.
    /// </summary>
    public float ShareLost => TotalDamage > 0 ? 1 - (Damage + childrenDamage) / TotalDamage : 1;

    public Collider? AssociatedCollider => Get<Collider>();

    public override Component Victim => IsPiece ? parent.Victim : this;

    [MemberNotNullWhen(true, nameof(parent))]
    bool IsPiece => SamePieceAsParent && parent != null;

    // A mission's record is written before the robot is first switched on.
    protected override void OnLoaded() => initialDamage = Damage;

    protected override void OnCreated()
    {
        base.OnCreated();
        Initialize();
    }

    protected override void OnDisabled() => ShowMark(false);

    protected override void OnFrame()
    {
        if (damageFactor == 0) return;
        // With the default 5 and a frame of 0.02 s, a tenth goes each frame: 5, 4.5, 4.05.
        float faded = Maths.Lerp(damageFactor, 0, Time.Delta * DamageFactorCoolDown);
        ShowFlash(faded < FlashGone ? 0 : faded);
    }

    public void SetInitialDamage(float health) => initialDamage = health;

    public void Initialize()
    {
        CalculateTotalDamage();
        CleanAccumulatedDamage();
        // A part that is switched off gets its health back but none of its looks.
        if (!Object.IsActive) return;

        ShowFlash(0);
        Casing?.IsOn = true;
        Switch(true);
    }

    /// <summary>
    /// Works from the leaves up, and also refills each child that counts. 100 of its own and one
    /// such child with 50 give 150; other children are left alone.
    /// </summary>
    public void CalculateTotalDamage()
    {
        (Damage, childrenDamage) = (IsPiece ? 0 : initialDamage, 0);
        foreach (var child in Children.Where(Counts))
        {
            child.CalculateTotalDamage();
            childrenDamage += child.TotalDamage;
        }
        TotalDamage = Damage + childrenDamage;
    }

    public override void ApplyDamage(float damage, Vector3 impactPoint, Vector3 ForceDirection)
    {
        if (IsPiece) parent.ApplyDamage(damage, impactPoint, ForceDirection);
        else if (!IsDamaged) takeDamage(damage);
    }

    /// <summary>
    /// Adds up where the health is counted: on the parent for a piece, or when the parent counts
    /// its children's health.
    /// </summary>
    public override DamageState AccumulateDamage(float damage) => IsPiece || parent is { AccumulateDamageFromChildren: true }
        ? parent.AccumulateDamage(damage)
        : accDamage.Accumulate(damage, TotalDamage);

    public override void CleanAccumulatedDamage() => accDamage.Clean(!IsDamaged);

    public override DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void EnablePart() => SwitchTree(true);

    public void DisablePart() => SwitchTree(false);

    /// Switches it off for good.
    public new void Destroy()
    {
        Switch(false);
        Canvas?.Object.IsOn = false;
        ShowFlash(0);
        // The casing is off after the first throw, so a second Destroy throws none.
        if (Casing is { IsOn: true }) ThrowOffCasing();
    }

    public void ForceDestroy()
    {
        Destroy();
        // Only pieces go with it; a child with a health of its own stays.
        foreach (var child in Children) child.ParentDestroyed();
    }

    public void ParentDestroyed()
    {
        if (SamePieceAsParent) Destroy();
    }

    public void OnParentDamaged()
    {
        if (SamePieceAsParent) Flash();
    }

    public void OnChildDamaged(SpiderDestructible child, float damage)
    {
        if (AccumulateDamageFromChildren) takeChildDamage(damage);
    }

    public void ChildDestroyed(SpiderDestructible child, float damage)
    {
        // A living parent that does not count the child loses no health, but still raises
        // OnHitPart and passes the loss up.
        if (AccumulateDamageFromChildren) takeChildDamage(damage);
        else OnDamageTaken(damage);
    }

    public void ShowMark(bool isShown)
    {
        if (!HasTargetting) return;
        if (isShown) TargettingScreen.instance.Live?.CreateTargetting(Object);
        else TargettingScreen.instance.Live?.DestroyTargetting(Object);
    }

    bool Counts(SpiderDestructible child) => child.SamePieceAsParent || AccumulateDamageFromChildren;

    void takeDamage(float damage)
    {
        // A hit of 30 on 20 left takes 20; the rest is lost and does not reach parent or children.
        float taken = MathF.Min(damage, Damage);
        Damage -= taken;
        UpdateLabel();
        DamagedParticles?.UpdateDamaged(initialDamage > 0 ? 1 - Damage / initialDamage : 1);
        Flash();
        OnDamageTaken(taken);
    }

    void takeChildDamage(float damage)
    {
        float taken = MathF.Min(damage, childrenDamage);
        childrenDamage -= taken;
        UpdateLabel();
        OnDamageTaken(taken);
    }

    void OnDamageTaken(float taken)
    {
        if (IsDamaged)
        {
            // The parent hears before the listeners do, so they find its sums up to date.
            parent?.ChildDestroyed(this, taken);
            OnDestroyPart?.Invoke(this);
        }
        else
        {
            parent?.OnChildDamaged(this, taken);
            OnHitPart?.Invoke(this);
        }
        // The part's own health alone decides: it is switched off even while counted children have
        // health left and IsDamaged is false.
        if (Damage <= 0) ForceDestroy();
    }

    void UpdateLabel() => Canvas?.updateText(ShareLost, "Lv" + Korvane.levelenemy(initialDamage));

    void SwitchTree(bool isOn)
    {
        if (IsDamaged) return;
        Switch(isOn);
        foreach (var child in Children.Where(Counts)) child.SwitchTree(isOn);
    }

    void Switch(bool isOn)
    {
        AssociatedCollider?.Enabled = isOn;
        WeakSpot?.IsOn = isOn;
        ShowMark(isOn && Object.IsActive);
    }

    void Flash()
    {
        damageFactor = DamageFactor;
        foreach (var child in Children) child.OnParentDamaged();
    }

    void ShowFlash(float strength)
    {
        damageFactor = strength;
        foreach (var renderer in AffectedRenderers)
        {
            if (ShowAffectedRenderersOnDamaged) renderer.Enabled = strength > 0;
            else renderer.Material.SetFloat(FlashValue, strength);
        }
    }

    /// A copy flies, so that a robot from a pool can have its own back.
    void ThrowOffCasing()
    {
        var wreck = Casing!.Copy(Casing!.Transform.Position, Casing.Transform.Rotation);
        Casing.IsOn = false;
        wreck.Layer = Layers.Splinters;
        wreck.Get<Collider>()?.Enabled = true;
        var body = wreck.Add<RigidBody>();
        // Away from the robot's middle and up, each at 3 m/s.
        body.Velocity = ((Transform.Position - Root.Transform.Position).Flat.Normalized + Vector3.Up) * CasingSpeed;
        body.AngularVelocity = Random.Fx.OnUnitSphere * CasingSpeed;
        wreck.Destroy(CasingSeconds);
    }
}
