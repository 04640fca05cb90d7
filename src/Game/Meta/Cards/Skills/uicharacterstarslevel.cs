namespace Halvex.Game;

/// A row of stars, of which so many shine.
public class uicharacterstarslevel : Component
{
    public List<SceneObject> starsOK = [];

    public void UpdateLevel(int newlevel)
    {
        foreach (var (index, star) in starsOK.Index()) star.IsOn = index < newlevel;
    }
}
