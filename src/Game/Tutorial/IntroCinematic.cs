namespace Halvex.Game;

/// A helicopter that flies by once as a mission opens. It is half its size, and so seems twice as far off.
public class IntroCinematic : Component
{
    const float FirstWait = 0.1f, LastWait = 0.5f;
    const float Size = 0.5f;

    public SceneObject helicopterPrefab;
    public SceneObject helicpterPathRoot;
    public float Speed = 2;
    public HelicopterController helicoptercontroller;

    protected override void OnStarted() => StartRoutine(SecuenciaIntro());

    IEnumerator SecuenciaIntro()
    {
        yield return Wait.Seconds(FirstWait);
        var helicopter = helicopterPrefab.Copy();
        helicoptercontroller = helicopter.Get<HelicopterController>()!;
        helicopter.IsOn = true;
        helicopter.Transform.LocalScale = new Vector3(Size);
        helicoptercontroller.PosicionarHelicoptero(helicpterPathRoot, Speed);
        helicoptercontroller.ActivarHelicoptero();

        while (!helicoptercontroller.hasOneLoop()) yield return null;
        yield return Wait.Seconds(LastWait);
        helicopter.IsOn = false;
    }
}
