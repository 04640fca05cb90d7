namespace Halvex.Engine;

/// How a text is coloured; `To` is the colour at its foot.
readonly record struct TextPaint(Color Color, Color? To = null, float Shadow = 0.55f, float Outline = 0);
