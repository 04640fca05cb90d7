/*
 * Maps the kind of a destroyed object to its score and its display name through two switches over
 * one readonly field.
 */
namespace Halvex.Game;

/// A piece of scenery that was destroyed during a mission.
public class ObjetoData(ObjetoData.TipoObjeto tipo)
{
    public enum TipoObjeto
    {
        none, andamio, caja_madera, jarron, coche, basura, mesa, botella, lata, cartel, saco_arena, neumatico, hormigon,
        torreta, jeep,
    }

    public readonly TipoObjeto tipo = tipo;

    /// <summary>
    /// none and saco_arena reach the default arm and score 0, as would a new kind until it gets an
    /// arm.
    /// </summary>
    public int Score => tipo switch
    {
        TipoObjeto.botella or TipoObjeto.lata => 10,
        TipoObjeto.caja_madera or TipoObjeto.jarron or TipoObjeto.basura or TipoObjeto.mesa or TipoObjeto.cartel => 15,
        TipoObjeto.neumatico or TipoObjeto.hormigon => 20,
        TipoObjeto.andamio or TipoObjeto.torreta => 100,
        TipoObjeto.coche => 120,
        TipoObjeto.jeep => 150,
        _ => 0,
    };

    /// <summary>
    /// Kinds without an arm show their enum identifier, so renaming jarron there changes the text.
    /// </summary>
    public string Name => tipo switch
    {
        TipoObjeto.caja_madera => "caja",
        TipoObjeto.hormigon => "pieza hormigon",
        TipoObjeto.none or TipoObjeto.coche or TipoObjeto.saco_arena => "",
        _ => Enum.GetName(tipo) ?? "",
    };
}
