/*
 * `Play` draws a chance velocity, `OnFrame` moves and spins the case by hand from it, and two
 * delayed calls ring it and then remove it or switch it off.
 */
namespace Halvex.Game;

/// A cartridge case: flies out of the gun, tumbles, and rings as it goes.
public class casquillo : Component
{
    const float Life = 1;
    const float Tumble = 200;

    public bool PlayAutomatically = true;
    public bool DestroyAutomatically = true;
    public Vector3 fuerza = new(1, 2, 0);
    public float gravity = -9.8f;
    public bool isActive;
    public Clip? Ring;

    protected override void OnStarted()
    {
        if (PlayAutomatically) Play();
    }

    public void Play()
    {
        // Overwrites whatever `fuerza` was set to; from here on it is the velocity, which
        // `OnFrame` bends downwards.
        fuerza = Transform.TransformDirection(new(Random.Fx.Range(0.9f, 1.6f), Random.Fx.Range(1.8f, 2.1f), -0.5f));
        isActive = true;
        // Without this, calls still pending from an earlier `Play` would ring and end the new
        // flight too soon.
        CancelInvoke();
        Invoke(nameof(Land), Life * 0.7f);
        Invoke(nameof(destroy), Life);
    }

    protected override void OnFrame()
    {
        if (!isActive || MissionPause.IsOn) return;
        Transform.Translate(fuerza * Time.Delta);
        fuerza.Y += gravity * Time.Delta;
        var spin = new Vector3(Random.Fx.Range(1, 10), Random.Fx.Range(2, 10), Random.Fx.Range(-10, 10));
        Transform.Rotate(spin * (Tumble * Time.Delta));
    }

    void Land() => Sound.PlayAt(Ring, Transform.Position, volume: 0.5f);

    void destroy()
    {
        if (DestroyAutomatically) Object.Destroy();
        else isActive = Object.IsOn = false;
    }
}
