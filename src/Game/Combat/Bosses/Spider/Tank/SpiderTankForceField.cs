/*
 * Draws the shield through values of the mesh's material and blocks shots with its collider. A hit
 * restarts the timer mTime, which OnFrame runs down and ShowGlow turns into brightness. Lower and
 * Raise are routines that reuse such hits as a flicker and slide the shield's height and offset.
 * DestroyForceField ends it for good, whereas the other two calls alternate.
 */
namespace Halvex.Game;

/// An energy shield that takes no damage: a hit only sends a ripple over it. A script lowers and raises it.
public class SpiderTankForceField : SpiderPart
{
    const int Flashes = 3;
    const float FlashInterval = 0.25f;

    public MeshRenderer mesh;

    /// For the lower graphics levels.
    public Material? nodepth_mat;
    public Vector2 offset, speedOffset;

    public float ImpactTime = 1, fadingGlow = 1;
    public float BrightnessOnColission = 5, RimPower = 5;

    /// Seconds in which it dissolves or grows, and how far it swells meanwhile.
    public float DisableShieldTime = 1;
    public float meshOffsetDisable = 0.5f, meshOffsetEnable1 = -0.15f, meshOffsetEnable2 = 0.15f;

    readonly DamageState accDamage = new();
    float mTime;

    /// Changes at the end of either animation.
    public bool ShieldEnabled { get; private set; } = true;

    /// <summary>
    /// Once set it stays set; WaitAndBlipShield checks it before lowering the field and again
    /// before raising it.
    /// </summary>
    public bool IsDamaged { get; private set; }

    /// From the first frame of its rise to the last of its fall.
    public bool StopsShots => Object.IsActive && Get<Collider>() is { Enabled: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        if (nodepth_mat != null && GameOptions.Graphics != GameOptions.HighGraphics) mesh.SharedMaterial = nodepth_mat;
    }

    protected override void OnFrame()
    {
        offset += speedOffset * Time.Delta;
        // A larger fadingGlow shortens the ripple: at 2, an ImpactTime of 1 is over in half a
        // second.
        mTime = MathF.Max(mTime - Time.Delta * fadingGlow, 0);
        mesh.Material.SetTextureOffset(Material.MainTexture, offset);
        ShowGlow();
    }

    public override void ApplyDamage(float damage, Vector3 impactPoint, Vector3 ForceDirection) =>
        applyLocalHit(mesh.Transform.InverseTransformPoint(impactPoint));

    /// <summary>
    /// The damage is ignored, and callers get the same untouched DamageState each time.
    /// </summary>
    public override DamageState AccumulateDamage(float damage) => accDamage;

    public override void CleanAccumulatedDamage() { }

    public override DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void applyLocalHit(Vector3 impactPointLocal)
    {
        mesh.Material.SetVector("_Position", new Vector4(impactPointLocal, 0));
        mTime = ImpactTime;
        ShowGlow();
    }

    public void DisableForceField()
    {
        if (ShieldEnabled) StartRoutine(Lower());
    }

    public void EnableForceField()
    {
        // Has no effect until Lower has finished, by default 3 * 0.25 + 1 = 1.75 seconds after its
        // start, so a caller must wait longer than that.
        if (!ShieldEnabled) StartRoutine(Raise());
    }

    public void DestroyForceField()
    {
        IsDamaged = true;
        Get<Collider>()!.Enabled = Object.IsOn = false;
    }

    void ShowGlow()
    {
        // Falls from 1 at the hit to 0, and brightness and rim trade places: with the defaults 5
        // and 0 at first, 2.5 each halfway, 0 and 5 at rest. The test avoids dividing by an
        // ImpactTime of 0.
        float glow = ImpactTime > 0 ? mTime / ImpactTime : 0;
        mesh.Material.SetFloat("_EffectTime", mTime);
        mesh.Material.SetFloat("_BrightnessCollision", glow * BrightnessOnColission);
        mesh.Material.SetFloat("_RimPower", (1 - glow) * RimPower);
    }

    IEnumerator Lower()
    {
        yield return Flicker();
        // Not waited for, so the swelling runs beside the dissolving and is done in half its time.
        StartRoutine(Slide("_MeshOffset", DisableShieldTime / 2, 0, meshOffsetDisable));
        yield return Slide("_MaxHeight", DisableShieldTime, 1, 0);
        ShieldEnabled = Get<Collider>()!.Enabled = false;
    }

    IEnumerator Raise()
    {
        // The collider comes first, so shots are stopped while the shield is still growing;
        // ShieldEnabled follows only at the end.
        Get<Collider>()!.Enabled = true;
        StartRoutine(Slide("_MeshOffset", DisableShieldTime / 2, meshOffsetEnable1, meshOffsetEnable2));
        yield return Slide("_MaxHeight", DisableShieldTime, 0, 1);
        yield return Flicker();
        yield return Slide("_MeshOffset", DisableShieldTime / 10, meshOffsetEnable2, 0);
        ShieldEnabled = true;
    }

    IEnumerator Flicker()
    {
        for (int flash = 0; flash < Flashes; flash++)
        {
            applyLocalHit(Random.Fx.InUnitSphere);
            yield return Wait.Seconds(FlashInterval);
        }
    }

    IEnumerator Slide(string value, float time, float start, float end)
    {
        // The share left runs from 1 down, hence the swapped ends in Lerp. The line after the loop
        // sets the exact end, also when time is 0 and the loop is skipped.
        for (float left = time; left > 0; left -= Time.Delta)
        {
            mesh.Material.SetFloat(value, Maths.Lerp(end, start, left / time));
            yield return null;
        }
        mesh.Material.SetFloat(value, end);
    }
}
