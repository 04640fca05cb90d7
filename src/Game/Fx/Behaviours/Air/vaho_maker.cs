namespace Halvex.Game;

/// Gives every soldier of the mission a breath that shows in the cold.
public class vaho_maker : Component
{
    public SceneObject vaho_template;

    protected override void OnStarted()
    {
        vaho_template.IsOn = false;
        StartRoutine(HandOut());
    }

    IEnumerator HandOut()
    {
        // The mission may start after this object, and builds its soldiers then.
        yield return null;
        foreach (var soldier in SceneController.instance.Live?.map_enemies ?? [])
        {
            var breath = vaho_template.Copy(soldier.Head);
            breath.Transform.SetLocal(Vector3.Zero, Quaternion.Identity);
            breath.Get<vaho_control>()?.myenemy = soldier;
            breath.IsOn = true;
        }
    }
}
