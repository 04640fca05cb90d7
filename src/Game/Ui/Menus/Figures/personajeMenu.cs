/*
 * Eases the animator's idlePose towards a target that changes at random: cambiapose picks the
 * target and books its own next call through WaitForNext, while OnFrame moves poseActual after it.
 */
namespace Halvex.Game;

/// Lets a waiting figure shift from one pose to another every few seconds.
public class personajeMenu : Component
{
    const float LeastWait = 2, MostWait = 5;

    public float initialpose;
    public float[] targetRandomPose = [0];
    public float speedChange = 0.5f;

    Animator anim;
    float poseActual, poseFinal;

    public void cambiapose()
    {
        float drawn = Random.Fx.Pick(targetRandomPose);
        // Drawing the present target again leads back to initialpose: from 0, drawing 1 twice
        // gives 1, then 0.
        poseFinal = drawn == poseFinal ? initialpose : drawn;
        WaitForNext();
    }

    protected override void OnCreated()
    {
        anim = Get<Animator>()!;
        poseActual = poseFinal = initialpose;
        // If the first target equals initialpose no timer starts, and the figure keeps its pose.
        if (targetRandomPose[0] != initialpose) WaitForNext();
    }

    protected override void OnFrame()
    {
        poseActual = Maths.Lerp(poseActual, poseFinal, Time.Delta * speedChange);
        anim.SetFloat("idlePose", poseActual);
    }

    void WaitForNext() => Invoke(nameof(cambiapose), Random.Fx.Range(LeastWait, MostWait));
}
