/*
 * Borrows the local player's camera: enabling finds or adds one Orvath_FlashLightVision there,
 * sets it up and switches it on, while disabling only switches it off, so that the next enabling
 * can reuse it.
 */
namespace Halvex.Game;

/// While it is on, the player sees by his torch.
public class Torch : Component
{
    const float Luminance = 0.85f, FadesBy = 0.5f, ReachesTo = 14;

    Orvath_FlashLightVision? beam;

    protected override void OnEnabled()
    {
        if (Scene.Find<CameraPlayerLinks>()?.CamaraPlayerLocal_cam is not { } view) return;
        beam = view.Get<Orvath_FlashLightVision>() ?? view.Object.Add<Orvath_FlashLightVision>();
        (beam.luminance, beam.DepthFogMultiplier, beam.DepthProfundidad) = (Luminance, FadesBy, ReachesTo);
        beam.Enabled = true;
    }

    protected override void OnDisabled() => beam.Live?.Enabled = false;
}
