/*
 * Holds the counters that MissionTempData.CopyData fills in, and the objective rules read them
 * from here, both for the run as it stands and for a supposed shot. Score and Destroyed are worked
 * out on each call, so they follow any change made to the fields.
 */
namespace Halvex.Game;

/// A copy of the run's counters that a shot may change freely, to ask what would be true after it.
public class MissionStats
{
    public float vidaRestante;
    public float tiempojuego;
    public float initialtiempojuego;
    public bool objetive_isCounterTimeActivo;
    public float tiempoObjetivo;
    public int puntosEnemigosEliminados;
    public int puntosObjetosDestrozados;
    public int bossesDied;
    public int enemiesDied;
    public int civilesDied;
    public int mechDied;
    /// <summary>
    /// CopyData gives each copy a list of its own, so an object added here does not reach the run.
    /// </summary>
    public List<ObjetoData> objetosDestrozados = [];
    public int headshots;
    public int num_dosmuertosUnaBala;
    public int num_tresmuertosUnaBala;
    public int num_maxmuertosUnaBala;
    public int num_jeepDestrozadosTotal;
    public int num_jeepDestrozadosEnMovimiento;
    public int num_torretas_destrozadas;
    public int disparos_Certeros;
    public int disparos_Fallidos;
    public int num_disparos;
    public int num_granadas_enemigas_acertadas;
    public int num_muertos_por_cargador;
    public int num_clips_consumed;
    public int num_muertos_duranteFrontAssault;
    public int num_maxmuertosExplosion;
    public int num_totalmuertosExplosion;

    public const int HeadshotScore = 25;

    /// <summary>
    /// 200 points for enemies, 50 for objects and 3 headshots make 200 + 50 + 75 = 325.
    /// </summary>
    public int Score => puntosEnemigosEliminados + puntosObjetosDestrozados + HeadshotScore * headshots;

    /// <summary>
    /// Counts the list, not the separate counters such as num_torretas_destrozadas.
    /// </summary>
    public int Destroyed(ObjetoData.TipoObjeto kind) => objetosDestrozados.Count(destroyed => destroyed.tipo == kind);
}
