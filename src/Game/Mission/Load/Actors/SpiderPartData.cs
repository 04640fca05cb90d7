namespace Halvex.Game;

/// A part of a spider robot that can be shot off.
public class SpiderPartData(MissionElement node)
{
    public float Health = MissionElement.TryParse(node.Required<string>("health"), out float health) ? health : 0;
    public string Name = node.Required<string>("name");
}
