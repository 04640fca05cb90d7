namespace Halvex.Engine;

/// A slab leans on both sides; at the edge of the screen only its inner side does. A cut rectangle lacks two corners.
public enum Shape { Slab, LeanLeft, LeanRight, Rect, Cut, Circle }
