namespace Halvex.Game;

/// Marks a weapon in a scene; it does nothing in play.
public class WeaponControl : Component;
