namespace Halvex.Game;

/// The campaign's map, with choices of a mission that nothing in play makes.
public class MapExhibit : Component
{
    static CanvasUIMissions Map => Scene.Find<CanvasUIMissions>()!;

    public void ChooseAny() => Map.SelectRandomMission();

    /// The map then takes no other choice.
    public void ForceNext() => Map.MissionUIs.Last(node => node.isActivePlay).newunlocked_step2();
}
