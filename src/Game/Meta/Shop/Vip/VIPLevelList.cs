namespace Halvex.Game;

/// The VIP levels in rising order.
public class VIPLevelList : Record
{
    public List<VIPLevel> VipLevels = [];
}
