namespace Halvex.Game;

/// A placeholder: the team-mate mans no guns.
public class TurretSupportSmartObject : UnbuiltSmartObject;
