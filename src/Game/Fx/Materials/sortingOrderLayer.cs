namespace Halvex.Game;

/// Holds its sprite's place in the order of drawing, whoever else sets it.
public class sortingOrderLayer : Component
{
    public int sortingOrder;

    SpriteRenderer? sprite;

    protected override void OnStarted() => sprite = Get<SpriteRenderer>();

    protected override void OnFrame() => sprite.Live?.SortingOrder = sortingOrder;
}
