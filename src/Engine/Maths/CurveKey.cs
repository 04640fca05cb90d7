namespace Halvex.Engine;

/// A point of a curve, with the slopes at which the curve arrives and leaves.
public record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);
