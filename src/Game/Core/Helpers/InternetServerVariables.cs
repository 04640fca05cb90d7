namespace Halvex.Game;

/// Marks an object that stands for a server; it does nothing in play.
public class InternetServerVariables : Component;
