namespace Halvex.Game;

/// A picture for the loading cover, with the tips that go with it.
public class loading_ficha
{
    public Asset<Picture>? images_delayedasset;
    public List<string> textos = [];

    /// The mission that must have been won; empty for none.
    public string min_mission_to_activate = "";
    public float ProbabilidadToShow = 1;

    public bool IsEligible => min_mission_to_activate == "" || SavedData.LoadInt(min_mission_to_activate + "_obj_0", 0) > 0;
}
