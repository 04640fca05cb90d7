namespace Halvex.Game;

/// A card of the catalogue: a skill, a character, a weapon, a perk, a postcard, or a currency that rewards pay out.
public class DataCard : Record
{
    /// The rarity or, for a currency card, what it pays out.
    public enum _tiposrareza
    {
        gris = 0,
        azul = 1,
        dorada = 2,
        morada = 3,
        roja = 4,
        money = 991,
        gold = 992,
        cups = 993,
        energy = 9910,
        tickets = 9911,
        vip = 9912,
        boosts = 9913,
        eventtickets = 9917,
        event_token_zombie = 10101,
        event_token_sniper = 10102,
        event_token_nightmare = 10103,
    }

    public enum _categoria { carta_habilidad, carta_personaje, carta_weapon, carta_temporal, carta_rara, carta_otras }

    /// The card file stores owned cards by this number, so it is never reused.
    public int id;
    public string name = "";
    public string description = "";
    public string video_streaming = "";
    public Asset<Picture>? card_jpg_texture_delayed;
    public Asset<Picture>? card_jpg_texture_line_delayed;
    public Asset<Picture>? minicard_jpg_texture_delayed;
    public SceneObject? showaditionalprefab;
    public DataCharacter? character_owned;
    public DataWeapon? weapon_owned;
    public int min_ranks_points_to_show_in_crates;
    /// The weight in random draws; 0 keeps the card out of them.
    public float porcentajeAparicion;
    public _tiposrareza rareza;
    public _categoria categoria;
    public float duration_powerup = 5;
    public DataPerk? perkability;
    /// What each copy adds to the perk's saved value.
    public float perkability_valueToApply;
    /// Entry i is what the card does at level i, and what it takes to reach the next.
    public List<DataMejora> nivelesMejora = [];

    /// A shorter way to write `nivelesMejora`: a shared table and, for a skill card, what each level adds to which skill.
    public DataCardLevels? sharedLevels;
    public DataHabilidad? skill;
    public float skillStep;

    /// For the catalogue's author; the game reads none of these.
    public bool isAvailable = true;
    public float gold_equivalent;
    public Picture? card_jpg_texture, card_jpg_texture_line, minicard_jpg_texture;

    protected override void OnLoaded() => nivelesMejora = sharedLevels?.For(skill, skillStep) ?? nivelesMejora;

    /// A currency, a boost or a crate: it is paid out and not collected.
    public bool IsGoods() => categoria == _categoria.carta_otras;

    public bool IsEventToken() => rareza is >= _tiposrareza.event_token_zombie and <= _tiposrareza.event_token_nightmare;
}
