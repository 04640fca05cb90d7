namespace Halvex.Game;

/// The poses that a figure offers for a photo.
public class CharacterPosesData : Record
{
    public List<PoseNameValue> PosesList = [];
}
