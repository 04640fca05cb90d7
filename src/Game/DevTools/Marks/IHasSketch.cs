namespace Halvex.Game;

/// Can draw what its author needs to see of it. Only a `DeveloperView` asks for that.
public interface IHasSketch
{
    void Draw(Sketch lines);
}
