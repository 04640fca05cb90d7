namespace Halvex.Game;

/// The voice of a weapon, as resource paths.
public class WeaponSoundsParam
{
    /// The shot is a loop that sounds for as long as he fires; its undertone is a single shot.
    public bool LoopShoots;
    public float Volume = 1;
    public float Pitch = 1;
    public List<string> shootSfxs = [];

    /// A second sound under every shot, which gives weapons of one family their own character.
    public string undertoneSfx = "";
    public float UndertoneVolume = 0.5f;

    /// Magazine out, magazine in, bolt.
    public List<string> reloadSfxsNames = [];
    public string chargeSFX = "";

    /// The child of the model that plays the two clips below, when firing begins and when it ends.
    public string WeaponAudioSource = "";
    public string BeforeShootingAudioClip = "";
    public string AfterShootingAudioClip = "";
}
