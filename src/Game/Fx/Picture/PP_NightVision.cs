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

    protected override string ShaderName => "Hidden/nightvision";

    protected override bool ChangesPicture => isActivo;

    protected override void OnAfterFrame()
    {
        if (myscenecontroller.Live?.myplayercontrol.Live is { } player)
        {
            if (!player.hasfrancotirador) StartRoutine(DisableAfterPicture());
            bool isAllowed = !CheckOnMySpawnPlayer || player.myspawnplayer is { EnabledNightVision: true };
            isActivo = isAllowed && player.scope_activated;
        }
        base.OnAfterFrame();
    }

    protected override void PassInputs()
    {
        material.SetTexture("_NoiseTex", Noise ?? Resources.Load<Texture>("Lens/Grain"));
        material.SetFloat("_NoiseBlend", NoiseBlend);
    }

    IEnumerator DisableAfterPicture()
    {
        yield return Wait.EndOfFrame;
        Enabled = false;
    }
}
