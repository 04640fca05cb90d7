namespace Halvex.Game;

/// The night sight of a sniper's scope. It works while he looks through it, and gives up on a player without such a rifle.
public class PP_NightVision : ImageFilter
{
    public Texture? Noise;
    public float NoiseBlend;
    public bool isActivo = true;

    /// It works only at points that have `EnabledNightVision`.
    public bool CheckOnMySpawnPlayer;

    public SceneController? myscenecontroller;

    /// The shader is compiled with the scene's first picture, which it leaves as it is. Later it would hold up a fight.
    int? picturesBefore;

    protected override string ShaderName => "Hidden/nightvision";

    protected override bool ChangesPicture => isActivo || (Screen.Pictures == picturesBefore && !App.IsHeadless);

    protected override void OnAfterFrame()
    {
        if (myscenecontroller.Live?.myplayercontrol.Live is { } player)
        {
            if (player.hasfrancotirador) picturesBefore ??= Screen.Pictures;
            else StartRoutine(DisableAfterPicture());
            bool isAllowed = !CheckOnMySpawnPlayer || player.myspawnplayer is { EnabledNightVision: true };
            isActivo = isAllowed && player.scope_activated;
        }
        base.OnAfterFrame();
    }

    protected override void PassInputs()
    {
        material.SetTexture("_NoiseTex", Noise ?? Resources.Load<Texture>("Lens/Grain"));
        material.SetFloat("_NoiseBlend", NoiseBlend);
        material.SetFloat("_Strength", isActivo ? 1 : 0);
    }

    IEnumerator DisableAfterPicture()
    {
        yield return Wait.EndOfFrame;
        Enabled = false;
    }
}
