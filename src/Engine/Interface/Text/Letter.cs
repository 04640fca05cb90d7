namespace Halvex.Engine;

/// One character of a text with the marks that hold for it; without a colour it has the label's.
readonly record struct Letter(int Character, float Size, Color? Color, bool IsBold);
