namespace Halvex.Game;

/// The mission's records of several kills with one shot or one blast.
static class KillCount
{
    public static void Note(int kills)
    {
        if (kills > 1) MissionTempData.num_dosmuertosUnaBala++;
        if (kills > 2) MissionTempData.num_tresmuertosUnaBala++;
        MissionTempData.num_maxmuertosUnaBala = Math.Max(MissionTempData.num_maxmuertosUnaBala, kills);
    }
}
