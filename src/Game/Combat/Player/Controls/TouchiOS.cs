namespace Halvex.Game;

/// Fires by pressing harder, on screens that feel it; a light press raises the sniper. It is off until something enables it.
public class TouchiOS : Component
{
    // The pressures that fire a rifle, raise the sniper and fire his shot.
    const float limitePresion = 2.05f;
    const float FrancolimitePresion1 = 0.5f;
    const float FrancolimitePresion3 = 3;
    const float HardestLastingPress = 3.1f;
    const float GaugeHeadroom = 0.5f;

    // Real seconds without pressure before the sniper goes down, and between his shots.
    const float tiempoparaSalirZoom = 1.4f;
    const float tiempoparaNextFrancoShoot = 0.5f;

    /// The finger that pressed the start button has this long to leave.
    const float StartDelay = 1;

    float actualForce;
    float firstPlaying;
    float lasttimePress, lastFrancoShoot;
    bool isShoot, isLevantarse;
    bool enablefortutorial;

    /// Keeps a rifle from firing, however hard the press.
    public void DisableLimitePresion() => enablefortutorial = true;

    public void EnableLimitePresion() => enablefortutorial = false;

    /// Gives up firing by pressure on a screen that feels none.
    public static void ForceTouchCheck()
    {
        if (!Korvane.ForceTouchAvailable) Korvane.ForceTouchActivated = false;
    }

    protected override void OnCreated()
    {
        if (Korvane.ForceTouchAvailable) Korvane.ForceTouchActivated = false;
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (MissionPause.IsOn || !Korvane.ForceTouchActivated) return;
        if (SceneController.instance.Live is not { isplayingmision: true, myplayercontrol: { } player })
        {
            isShoot = isLevantarse = false;
            firstPlaying = 0;
            return;
        }

        firstPlaying += Time.Delta;
        if (firstPlaying < StartDelay) return;

        bool isTouched = Input.Touches.Count > 0;
        FeelPressure(player);
        if (player.hasfrancotirador) WorkSniper(player, isTouched ? actualForce : 0);
        else WorkRifle(player, isTouched && actualForce >= limitePresion && !enablefortutorial);
    }

    /// The force follows a harder press at once and a lighter one slowly.
    void FeelPressure(PlayerControl player)
    {
        float pressure = 0;
        for (int i = 0; i < Input.Touches.Count; i++) pressure = MathF.Max(pressure, Input.Touches[i].Pressure);

        float faded = MathF.Min(Maths.Lerp(actualForce, 0, (pressure == 0 ? 3 : 1) * Time.Delta), HardestLastingPress);
        actualForce = player.is_reloading ? 0 : MathF.Max(faded, pressure);

        float full = (player.hasfrancotirador ? FrancolimitePresion3 : limitePresion) + GaugeHeadroom;
        player.ControlsUI?.UpdateForceTouchControl(MathF.Min(actualForce / full, 1));
    }

    void WorkRifle(PlayerControl player, bool fires)
    {
        if (fires && !isShoot) player.Press(Control.Fire);
        if (!fires && isShoot) player.ReleaseTrigger();
        isShoot = fires;
    }

    void WorkSniper(PlayerControl player, float force)
    {
        if (force < FrancolimitePresion1)
        {
            if (!isLevantarse || player.is_reloading || Time.Real - lasttimePress <= tiempoparaSalirZoom) return;
            isLevantarse = false;
            player.Action_Francotirador_No_Zoom();
            return;
        }

        lasttimePress = Time.Real;
        if (player.istercerapersona && !isLevantarse)
        {
            isLevantarse = true;
            lastFrancoShoot = Time.Real;
            player.Action_Francotirador_Zoom_x2();
        }

        if (force < FrancolimitePresion3 || Time.Real - lastFrancoShoot <= tiempoparaNextFrancoShoot) return;
        lastFrancoShoot = Time.Real;
        player.Press(Control.Fire);
        player.ReleaseTrigger();
    }
}
