namespace Halvex.Game;

/// Marks a panel that moves a saved game to another account; it does nothing in play.
public class TransferAccountData : Component;
