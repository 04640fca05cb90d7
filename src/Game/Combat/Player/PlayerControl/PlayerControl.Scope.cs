namespace Halvex.Game;

// The scope before his eye. Only its model moves: the reticle stays where the shot goes.
public partial class PlayerControl
{
    const float ScopeRiseRate = 22;
    const float ScopeSwayRate = 9;
    const float WheelRate = 10;
    const float WheelTurn = 90;

    // Metres, for a scope whose eye cup is a tenth of a metre from the eye.
    const float SwayPerPixelASecond = 0.000004f;
    const float WidestSway = 0.0016f;
    const float BlurShift = 0.008f;
    const float NearerViewShift = -0.008f;
    static readonly Vector3 ScopeLowered = new(0.012f, -0.04f, 0.03f);
    static readonly Vector3 ScopeKick = new(0.0008f, 0.002f, -0.012f);

    /// Where the wheel stands: 0 for the widest zoom, 1 for the nearest.
    float ZoomSlider = 0.5f;
    float scopeRise;
    Vector2 scopeSway;

    /// Its model is made and its reticle painted when it first shows, which would stall his first look through it.
    /// So it shows for a picture while the loading screen still covers the scene.
    IEnumerator PrepareScope()
    {
        Rig.CamaraSniperObj?.IsOn = true;
        yield return Wait.EndOfFrame;
        Rig.CamaraSniperObj?.IsOn = scope_activated;
    }

    void MoveScope(float delta)
    {
        scopeRise = scope_activated ? Maths.Lerp(scopeRise, 1, ScopeRiseRate * delta) : 0;
        if (Rig.Scope3dtr is not { } model || !hasfrancotirador || delta <= 0) return;

        Vector2 drag = new Vector2(posX, posY) * (SwayPerPixelASecond / delta);
        Vector2 sway = Vector2.Clamp(-drag, new(-WidestSway), new(WidestSway));
        scopeSway = Vector2.Lerp(scopeSway, sway, Maths.Clamp01(ScopeSwayRate * delta));
        model.LocalPosition = ScopeLowered * (1 - scopeRise) + new Vector3(scopeSway, NearerViewShift * NearerView)
            + ScopeKick.WithX(ScopeKick.X * kickRoll) * MathF.Min(kick, 2);

        ZoomSlider = Maths.Lerp(ZoomSlider, Maths.Clamp01(zoomIndex / (Zooms.Length - 1f)), WheelRate * delta);
        Rig.Scope3dRuedaObj?.LocalEulerAngles = new Vector3(0, 0, -WheelTurn * ZoomSlider);

        // The further he twists from his cover, the less squarely his eye sits behind the lens.
        Vector3 twist = AimView.InverseTransformDirection(myspawnplayer.Transform.Forward);
        Rig.planoDesenfoque?.LocalPosition = new Vector3(twist.XY * BlurShift + 3 * scopeSway, 0);
    }
}
