namespace Halvex.Game;

/// Every weapon, and the two ends of the bars that compare them: "Data/weapons_list".
public class DataWeapons : Record
{
    /// Without a list, all weapons of the file.
    public List<DataWeapon> weaponslist = [];
    public WeaponStats MinimumValues = new();
    public WeaponStats MaximumValues = new();

    /// For the catalogue's author: the middle of the bars, and the same for each class of weapon.
    public WeaponStats MedianValues = new();
    public WeaponStats SM_MinimumValues = new(), SM_MaximumValues = new(), SM_MedianValues = new();
    public WeaponStats S_MinimumValues = new(), S_MaximumValues = new(), S_MedianValues = new();
    public WeaponStats D_MinimumValues = new(), D_MaximumValues = new(), D_MedianValues = new();
    public WeaponStats H_MinimumValues = new(), H_MaximumValues = new(), H_MedianValues = new();

    protected override void OnLoaded()
    {
        if (weaponslist.Count == 0) weaponslist.AddRange(OfSameFile.OfType<DataWeapon>());
    }
}
