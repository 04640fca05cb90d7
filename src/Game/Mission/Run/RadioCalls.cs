namespace Halvex.Game;

/// Shows a scene's radio lines, each when its turn of its mission has begun and the player has time to read.
public class RadioCalls : Component
{
    public class Call
    {
        public string Mission = "";
        public int Wave;
        public int Turn;

        /// A key of the text table.
        public string Message = "";
    }

    const float ReadingTime = 5;
    const float PollingPeriod = 1;

    /// Those of one mission in the order in which they come.
    public List<Call> Calls = [];

    static SceneController? Run => SceneController.instance.Live;

    static bool IsAirFree => Run is { IsEnding: false, isPaused: false, isshowingUppermensaje: false };

    protected override void OnStarted() => StartRoutine(Listen());

    IEnumerator Listen()
    {
        while (Run is not { isplayingmision: true }) yield return Wait.Seconds(PollingPeriod);

        foreach (var call in Calls.FindAll(call => call.Mission == Run.mission_name))
        {
            while (!IsAirFree || !HasBegun(call)) yield return Wait.Seconds(PollingPeriod);
            // A line about a wave that is over would only puzzle.
            if (Run.id_oleada_actual == call.Wave)
                Run.UpdateMensajeUpper(LoadLanguage.gettext(call.Message), ReadingTime, Color.White, hasPriority: false);
        }
    }

    static bool HasBegun(Call call) =>
        Run.id_oleada_actual > call.Wave || (Run.id_oleada_actual == call.Wave && Run.turnoEnOleadaActual >= call.Turn);
}
