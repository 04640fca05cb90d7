namespace Halvex.Game;

/// The view through the tinted pane of a walker's cockpit.
public class Orvath_MechVision : ScreenVision
{
    /// Red is the pane, green what is etched on it. Without one the usual cockpit is shown.
    public Texture? Mask;

    public Orvath_MechVision() => (brightenFactor, visionColor, darkness) = (1, new(0.3921f, 0.8706f, 1), 2);

    protected override string ShaderName => "Hidden/orvath/mechvision";

    protected override void PassInputs()
    {
        base.PassInputs();
        material.SetTexture("_Mask", Mask ?? Resources.Load<Texture>("Lens/Cockpit"));
    }
}
