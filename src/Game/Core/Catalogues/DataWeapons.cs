namespace Halvex.Game;

/// Every weapon, and the two ends of the bars that compare them: "Data/weapons_list".
public class DataWeapons : Record
{
    public List<DataWeapon> weaponslist = [];
    public WeaponStats MinimumValues = new();
    public WeaponStats MaximumValues = new();
}
