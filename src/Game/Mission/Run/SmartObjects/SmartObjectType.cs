namespace Halvex.Game;

/// A soldier fires through its own smart object only when that is a weapon.
public enum SmartObjectType { WEAPON, OTHER }
