namespace Halvex.Game;

/// The click of something in the interface that is not a button. All of a scene share one source.
public class PlaySoundOnclick : Component, IClick
{
    const string SharedName = "AudioFX";

    public Clip? myclipaudio;
    public SoundGroup? myaudiomixer;
    public float Volume = 1;

    SoundSource? myaudioSource;

    protected override void OnStarted() =>
        myaudioSource = Scene.FindObject(SharedName)?.Get<SoundSource>() ?? new SceneObject(SharedName).Add<SoundSource>();

    public void OnClick(Pointer pointer)
    {
        if (myaudioSource == null) return;
        myaudioSource.Group = myaudiomixer;
        myclipaudio ??= Resources.Load<Clip>("KorvanePrefabs/AudioClips/Effects/sfx_rt_ui_click_general");
        myaudioSource.PlayOnce(myclipaudio, Volume);
    }
}
