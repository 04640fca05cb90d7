namespace Halvex.Game;

/// Holds a line of missions that stars would open. No chapter has one, so there is nothing to open.
public class AlternativeMissionsManager : Component
{
    public SecondaryMissions? MissionsCatalogue;
}
