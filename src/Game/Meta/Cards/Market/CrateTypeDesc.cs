namespace Halvex.Game;

/// How one kind of crate looks in a menu.
public class CrateTypeDesc
{
    public Picture? img;
    public Color color;
}
