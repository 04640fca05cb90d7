namespace Halvex.Game;

/// The one kind of actor that a smart object serves.
public enum OwnerType { PLAYER = 1, ENEMY = 2, SUPPORT = 4 }
