/*
 * Marks the soldier as a clone, switches off his shadows and hooks OnHit into his hit callback. A
 * hit starts Flicker, which blinks the renderer under shader noise for a second, then restores
 * both. SetActivation(false) lifts the mark and gives the shadows back, as boss_clone_controller
 * does for the real boss.
 */
namespace Halvex.Game;

/// Makes a soldier a double: nothing hurts him, he throws no shadow, and a hit makes him flicker.
public class EnemyCloneEffect : Component
{
    const float FlickerTime = 1, SettleTime = 0.1f;
    const float Noise = 0.2f;

    public EnemyController Enemy;

    /// Without one, the soldier's own.
    public SkinnedMeshRenderer? meshrenderer;
    public bool isActive = true;
    public bool iseffecting;
    public Clip? Crackle;

    public void SetActivation(bool enabled)
    {
        isActive = Enemy.isClone = enabled;
        Enemy.desactivarCanvasGroupNow();
        ShowShadow();
    }

    public void OnHit()
    {
        // A hit during a flicker is ignored, since two routines would fight over the same
        // renderer.
        if (isActive && !Enemy.isDead && meshrenderer != null && !iseffecting) StartRoutine(Flicker());
    }

    protected override void OnStarted()
    {
        Enemy.OnHitCallback = OnHit;
        Enemy.isClone = true;
        meshrenderer ??= GetInChildren<SkinnedMeshRenderer>(includeOff: true);
        ShowShadow();
    }

    void ShowShadow()
    {
        foreach (var part in GetAllInChildren<Renderer>(includeOff: true))
            if (part is MeshRenderer or SkinnedMeshRenderer) part.CastsShadow = !isActive;
        Enemy.CastGroundShadows(!isActive);
    }

    IEnumerator Flicker()
    {
        iseffecting = true;
        Sound.Play(Crackle);
        for (float time = 0; time < FlickerTime; time += Time.Delta)
        {
            // About half of the frames hide him.
            Show(Noise, isShown: Random.Fx.Range(0, 10) >= 5);
            yield return null;
        }
        yield return Wait.Seconds(SettleTime);
        // Once dead he stays as the last flicker frame left him.
        if (!Enemy.isDead) Show(noise: 0, isShown: true);
        iseffecting = false;
    }

    void Show(float noise, bool isShown)
    {
        meshrenderer!.Material.SetFloat("_NoiseScale", noise);
        meshrenderer.Enabled = isShown;
        Enemy.desactivarCanvasGroupNow();
    }
}
