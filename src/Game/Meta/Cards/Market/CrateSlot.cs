namespace Halvex.Game;

/// A place in the market and the kinds of crate that stand there. The market's own crates are laid out in its scene.
public class CrateSlot
{
    public int Position;
    public List<int> crates = [];
}
