namespace Halvex.Game;

/// A trick that can be played in a mission. Cards fill it up, and each use takes 1 of its saved value.
public class DataPerk : Record
{
    public int id;
    public string name = "";
    public string description = "";
    /// The tip on the perk menu.
    public string consejo_pre = "";
    /// Written after the perk's value.
    public string sufijo = "";
    public DataCard card_linked;
    public Picture? image_jpg_texture;
    /// The least saved value at which the perk can be played.
    public float MinporcentajeToApply = 0.25f;
    public bool isPerkInstantKill;
    public bool isPerkSlowMotion;
    public bool isPerkGrenade;
    /// Seconds that it lasts; 0 for a perk that acts at once.
    public float tiempoConsumo;

    public Clip? Sound;

    /// For the catalogue's author; the game reads none of these.
    public string consejo_post = "";
    public float valormax;
    public Picture? image_jpg_texture_editor;
    public Asset<Picture>? image_jpg_texture_delayed;

    /// The cards of it that the player holds.
    public float Charges
    {
        get => ChargesOf(id);
        set => SavedData.SaveFloat(Key(id), value);
    }

    public bool IsCharged => Charges >= MinporcentajeToApply;

    public static float ChargesOf(int id) => SavedData.LoadFloat(Key(id));

    static string Key(int id) => $"perkvalue{id}";
}
