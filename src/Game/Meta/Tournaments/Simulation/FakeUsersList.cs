namespace Halvex.Game;

/// The simulated population. Once read from its file the tiers hold copies, so a user is known by his name alone.
public class FakeUsersList
{
    public List<FakeUser> users = [];
    public List<FakeUser> hard = [];
    public List<FakeUser> easy = [];
    public List<FakeUser> medium = [];
}
