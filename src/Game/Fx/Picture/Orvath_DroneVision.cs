namespace Halvex.Game;

/// The drone's camera, as its pilot sees it on her tablet. Materials with "DRONEVISION_ON" show white hot in it.
public class Orvath_DroneVision : ScreenVision
{
    protected override string ShaderName => "Hidden/orvath/dronevision";
}
