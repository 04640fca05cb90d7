namespace Halvex.Game;

/// What the visitor of an exhibit has won, and with which edition of the game.
public class ExhibitProgress : Component
{
    public string won = "", edition = "first";

    protected override void OnCreated()
    {
        Edition.Find(edition)!.Install();
        Milestone.After(won)!.Reach();
    }
}
