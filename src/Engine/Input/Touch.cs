namespace Halvex.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended }

/// A finger on the screen, in pixels from the bottom left. The mouse with its left button down is touch 0.
public readonly record struct Touch(int Index, Vector2 Position, Vector2 Delta, TouchPhase Phase, float Pressure = 0);
