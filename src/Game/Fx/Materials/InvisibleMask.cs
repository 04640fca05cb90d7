namespace Halvex.Game;

/// Draws its renderer after the usual see-through things: as "Materials/Mask" it then hides only those of a later queue.
public class InvisibleMask : Component
{
    const int Queue = 3002;

    protected override void OnCreated() => Get<Renderer>()?.Material.Queue = Queue;
}
