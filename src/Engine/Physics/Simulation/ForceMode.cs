namespace Halvex.Engine;

/// A force and an acceleration act for one physics step; an acceleration and a change of velocity ignore the mass.
public enum ForceMode { Force, Impulse, VelocityChange, Acceleration }
