using System.Reflection;
using Halvex.Game;

namespace Halvex.Tests;

public abstract partial class WorldTest
{
    /// Their static fields are a run's whole state.
    static Type[] StateHolders =>
        [typeof(Korvane), typeof(DataChaptersUtils), typeof(LoadLanguage), typeof(MissionTempData), typeof(MLoadMission)];

    static readonly (FieldInfo Field, object? Value)[] LaunchValues =
    [
        .. StateHolders
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
            .Where(field => !field.IsLiteral && !field.IsInitOnly)
            .Select(field => (field, field.GetValue(null))),
    ];

    /// As if the program had been killed and started again on the same data folder.
    protected static void Relaunch()
    {
        World.Reset();
        ResetGame();
    }

    static partial void ResetGame()
    {
        foreach (var (field, value) in LaunchValues) field.SetValue(null, value);
        Korvane.CurrentPerks = [];
        (TournamentMissionTempData.opponentData, TournamentMissionTempData.Metal) = (null, 0);
        Settings.Set("language", "en");
        AppExitManager.IsNativePopupOnForeground = false;
        StorageUtils.Reset();
        SavedData.SetData([]);
        SavedData.CleanPlayersData();
        SavedData.File.Reset();
        LoadCartas.Reset();
        ActiveCardList.Reset();
        TemporalBoostsManager.Reset();
        TeamFactor.ResetTeamValues();
        PerkFactor.ResetPerkValues();
        Metricas.RemoveMetricsSystems();
        ClipPaths.Register();
    }
}
