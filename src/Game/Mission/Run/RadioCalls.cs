namespace Halvex.Game;

/// A scene's radio lines. Each comes in the lull before its wave, while the player runs to his next cover.
public class RadioCalls : Component
{
    public class Call
    {
        public string Mission = "";

        /// From 0; the first wave's lines come as play begins.
        public int Wave;
        public string Speaker = "";

        /// A key of the text table.
        public string Message = "";
    }

    public List<Call> Calls = [];

    int announcedWave = -1;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { isplayingmision: true, IsEnding: false } run)
        {
            announcedWave = -1;
            return;
        }
        if (run.id_oleada_actual == announcedWave) return;

        announcedWave = run.id_oleada_actual;
        foreach (var call in Calls)
        {
            if (call.Mission == run.mission_name && call.Wave == announcedWave) run.Hud.radio.Say(call.Speaker, call.Message);
        }
    }
}
