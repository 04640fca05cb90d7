namespace Halvex.Engine;

/// How a text is set. With `Marks`, the size, color and b tags in it are obeyed; with `Wraps`, it is a paragraph.
public readonly record struct TextStyle(float Size, Face Face = Face.Title, bool Marks = false, bool Wraps = false);
