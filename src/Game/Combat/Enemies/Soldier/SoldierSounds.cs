/*
 * Loads and plays the sounds of one soldier. The constructor picks some clips by his Voice letter,
 * so that has to be set before it runs. After that, shots go through his own source, cries and
 * reloading are placed at his head by Utter, and impacts and the bolt go through the mission's
 * audio controller in Play.
 */
namespace Halvex.Game;

/// All that one soldier can be heard doing. A sound that is missing is simply not played.
public class SoldierSounds
{
    const string Folder = "KorvanePrefabs/AudioClips/";
    const float GunVolume = 0.7f;

    /// Beyond this distance a gun gets no quieter.
    const float GunFadeDistance = 30;

    readonly EnemyController soldier;
    readonly SoundSource myaudiosource;

    /// Half of the guards carry an older rifle, so that a squad does not sound like one gun.
    readonly List<Clip> fireAudioClips =
        Numbered(Random.Fx.Value < 0.5f ? "Enemies/sfx_rt_gp_ak47_shot" : "Enemies/sfx_rt_gp_carbine_shot");

    readonly List<Clip> FleshImpactAudioClips = Numbered("impacts/sfx_res_flesh_impact");
    readonly List<Clip> HeadShotImpactAudioClips = Numbered("impacts/sfx_res_headshot");
    readonly List<Clip> PainAudioClips;
    readonly Clip? RewardDeadAudioClip = Resources.Load<Clip>(Folder + "Enemies/sfx_res_rewardshot");
    readonly Clip? reload = Resources.Load<Clip>("Sounds/weapon/reload");
    readonly Clip? bolt = Resources.Load<Clip>("Sounds/weapon/bolt");
    readonly Clip? effort, hurt, alarm, doubt;

    public Clip? OwnShot { get; set; }

    public SoldierSounds(EnemyController soldier)
    {
        this.soldier = soldier;
        myaudiosource = soldier.Get<SoundSource>() ?? soldier.Object.Add<SoundSource>();
        myaudiosource.Loop = false;
        myaudiosource.Volume = GunVolume;
        // The source is not spatial, so Shoot has to work out the fading with distance itself.
        myaudiosource.Spatial = 0;
        effort = Resources.Load<Clip>($"Sounds/voice/{soldier.Voice}_effort");
        hurt = Resources.Load<Clip>($"Sounds/voice/{soldier.Voice}_hurt");
        alarm = Resources.Load<Clip>($"Sounds/voice/{soldier.Voice}_alarm");
        doubt = Resources.Load<Clip>($"Sounds/voice/{soldier.Voice}_doubt");
        PainAudioClips = Numbered($"impacts/{soldier.Voice}/sfx_res_pain");
        // A voice without pain clips of its own falls back on the common set.
        if (PainAudioClips.Count == 0) PainAudioClips = Numbered("impacts/sfx_res_pain");
    }

    public void Wonder() => Utter(doubt, 0.7f);

    public void Strain() => Utter(effort, 1);

    public void Shout() => Utter(alarm, 1);

    public void Reload() => Utter(reload, 0.8f);

    /// Not placed in the world: a marksman is far away, and his warning has to be heard.
    public void Cock() => Play(bolt, 0.5f);

    public void Shoot(float distanceToPlayer)
    {
        // Full volume up to 5 metres, then a straight fall to a floor of 0.25 at 30 and beyond. At
        // 15 metres it is 0.5 * 0.9 + 0.25 = 0.7.
        float volume = MathF.Min(1, MathF.Max(0, 1 - distanceToPlayer / GunFadeDistance) * 0.9f + 0.25f);
        if ((OwnShot ?? AnyOf(fireAudioClips)) is { } shot) myaudiosource.PlayOnce(shot, volume);
    }

    public void Wound(bool criesOut)
    {
        Play(AnyOf(FleshImpactAudioClips), Random.Fx.Range(0.35f, 0.65f));
        if (criesOut) Utter(hurt, 1);
    }

    public void Die(bool isHeadshot)
    {
        // Cuts off his own shots; the sounds of his death do not use this source.
        myaudiosource.Stop();
        Sound.Play(RewardDeadAudioClip);
        if (isHeadshot) Play(AnyOf(HeadShotImpactAudioClips), 1);
        else Play(AnyOf(PainAudioClips), Random.Fx.Range(0.35f, 0.55f));
    }

    void Utter(Clip? clip, float volume) => Sound.PlayAt(clip, soldier.Head.Position, volume);

    static void Play(Clip? clip, float volume)
    {
        if (clip != null) SceneController.instance.Live?.myaudiocontroller.Live?.PlayAudio(clip, volume);
    }

    static Clip? AnyOf(List<Clip> clips) => clips.Count == 0 ? null : Random.Fx.Pick(clips);

    /// <summary>
    /// Tries the numbers 0 to 9 and keeps what loads, so gaps do no harm, a clip numbered 10 is not
    /// found, and a missing family gives an empty list.
    /// </summary>
    static List<Clip> Numbered(string family) =>
        [.. Enumerable.Range(0, 10).Select(number => Resources.Load<Clip>(Folder + family + number)).OfType<Clip>()];
}
