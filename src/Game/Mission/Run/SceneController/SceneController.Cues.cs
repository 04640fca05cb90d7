namespace Halvex.Game;

// Cues that a scene may still give. The mission has nothing left to do at them.
public partial class SceneController
{
    public void StartIntro() { }
    public void ChangeModeDificultad(int mode) { }
    public void GuardarDatosPartida() { }
    public void UpdateCanvasPoints(string text, Vector3 position, Transform parent) { }
    public void StopActivePerkCard() { }
}
