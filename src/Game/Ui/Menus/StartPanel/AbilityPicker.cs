namespace Halvex.Game;

/// Three abilities for this try. They would take the tension out of a first one, so only a mission that was lost offers them.
public class AbilityPicker : Component
{
    public List<buttonAbility> lista_btn_mejoras = [];

    public void CreateBtnsAbilities(MissionConfigData mission)
    {
        string id = mission.missionstring;
        bool isOffered = MissionResults.Losses(id) > 0 && MissionResults.Wins(id, MissionTempData.isModeHard) == 0;
        if (isOffered == Object.IsOn) return;

        Object.IsOn = isOffered;
        var drawn = Abilities.Draw(lista_btn_mejoras.Count);
        foreach (var (button, offered) in lista_btn_mejoras.Zip(drawn)) button.UpdateInfo(offered);
    }
}
