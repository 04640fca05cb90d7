/*
 * Only holds values; nothing here checks them or derives one from another. Strings and the list
 * start empty instead of null, so they can be read without a null check unless null is assigned.
 */
namespace Halvex.Game;

/// A card as it was described before `DataCard`. No catalogue lists any.
public class CartaData : Record
{
    public int Id;
    public string prefab_name = "";
    public string card_texture = "";
    public string name = "";
    public string description = "";
    public int tipologia;
    public int subtipologia;
    public int elemento;
    public List<int> incompatiblidad_subtipo = [];
    public bool ApplyOnStart;
    public int rango;
    public int potencia;
    public int habilidad;
    public float valor_habilidad;
    public string valor_string = "";
    public float porcentajeAparicion;
    public bool isCartaFraccionada;
    public int num_fracciones;
    public int num_fracciones_necesarias;
}
