namespace Halvex.Game;

/// Draws what cannot be seen in play: the bones of spiders' legs, the paths that they walk, curves with their handles, marks.
public class DeveloperView : Component
{
    public Sketch sketch;

    protected override void OnStarted()
    {
        const float Above = 0.45f;
        foreach (var mark in Scene.FindAll<WaypointCamara>().Where(mark => mark.showname))
        {
            var tag = Resources.Spawn("Workshop/Tag", mark.Transform)!;
            tag.Transform.LocalPosition = Vector3.Up * Above;
            tag.GetInChildren<Label>()!.Text = mark.Name;
        }
    }

    protected override void OnAfterFrame()
    {
        sketch.Clear();
        foreach (var drawn in Scene.FindAll<IHasSketch>()) drawn.Draw(sketch);
    }
}
