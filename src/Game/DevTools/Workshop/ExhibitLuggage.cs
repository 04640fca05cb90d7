namespace Halvex.Game;

/// Goes along into whatever scene an exhibit leads to, but not back to the list.
public class ExhibitLuggage : Component
{
    protected override void OnCreated()
    {
        Object.SurviveSceneChanges();
        Scene.Loaded += Arrive;
    }

    protected override void OnDestroyed() => Scene.Loaded -= Arrive;

    void Arrive(int index, string scene)
    {
        if (scene == Workshop.SceneName) Object.Destroy();
    }
}
