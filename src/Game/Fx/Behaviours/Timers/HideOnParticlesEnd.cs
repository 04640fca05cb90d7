namespace Halvex.Game;

/// Switches its object off once its particles have played and died.
public class HideOnParticlesEnd : Component
{
    bool isActive;

    protected override void OnFrame()
    {
        if (Get<Particles>() is not { } particles) return;
        if (particles.IsPlaying) isActive = true;
        else if (particles.IsStopped && isActive) isActive = Object.IsOn = false;
    }
}
