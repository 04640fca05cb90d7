namespace Halvex.Game;

/// The passes in the order of the shop.
public class AUList : Record
{
    public List<AdvancedUserIAP> levels = [];
}
