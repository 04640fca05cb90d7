/*
 * Moves a panel by an offset from the place that it had when first activated, and a linked panel
 * by the same offset from its own. `Activar` switches both and the camera on and starts the way
 * in; `Desactivar` starts the way out, at whose end all are switched off. Both ways share one
 * clock, which `OnFrame` advances, and `OnAfterFrame` then fits the camera's viewport to the
 * panel.
 */
namespace Halvex.Game;

/// Slides a panel in from one side and out to another, together with a second panel and the camera that it shows.
public class CanvasCAnimator : Component
{
    const float Across = 180, Along = 250;

    /// Where it comes from, and where it leaves to.
    public enum TipoMovement
    {
        ninguno, fromLeftToLeft, fromLeftToRight, fromRightToLeft, fromRightToRight, fromDownToDown, fromDownToUp,
        fromDownToRight, fromDownToLeft, fromUpToUp, fromUpToDown,
    }

    public enum TipoEase { linear, easeInBack, easeOutBack, spring, easeOutCubic, easeOutBounce }

    static readonly Vector3 Left = Vector3.Left * Across, Right = -Left, Up = Vector3.Up * Along, Down = -Up;

    /// The panel; its own object when there is none.
    public Transform? myrect;

    public Transform? myrect_vinculado;
    public SceneObject? CamaraAsociada;
    public float countertimeTotal = 0.5f;
    public TipoMovement _movimiento;
    public TipoEase _tipoEaseIn, _tipoEaseOut;

    (Vector3 Own, Vector3 Linked)? original_pos;

    /// Offsets from the original places.
    Vector3 start, target, offset;

    float countertime;

    public bool isActivo { get; private set; }
    public bool isShowing { get; private set; }
    public bool isHiding { get; private set; }

    Transform Panel => myrect.Live ?? Transform;

    (Vector3 Entry, Vector3 Exit) Sides => _movimiento switch
    {
        TipoMovement.fromLeftToLeft => (Left, Left),
        TipoMovement.fromLeftToRight => (Left, Right),
        TipoMovement.fromRightToLeft => (Right, Left),
        TipoMovement.fromRightToRight => (Right, Right),
        TipoMovement.fromDownToDown => (Down, Down),
        TipoMovement.fromDownToUp => (Down, Up),
        TipoMovement.fromDownToRight => (Down, Right),
        TipoMovement.fromDownToLeft => (Down, Left),
        TipoMovement.fromUpToUp => (Up, Up),
        TipoMovement.fromUpToDown => (Up, Down),
        _ => default,
    };

    public void Activar()
    {
        // Taken once only: a later call may find the panels still displaced, and the offsets would
        // add up.
        original_pos ??= (Panel.LocalPosition, myrect_vinculado.Live?.LocalPosition ?? default);
        Switch(true);
        (isShowing, isHiding, countertime) = (true, false, 0);
        (start, target) = (Sides.Entry, Vector3.Zero);
        Place(start);
    }

    /// <summary>
    /// Leaves from the present offset, so that a way in that is cut short does not jump: from half
    /// of `Left`, `fromLeftToRight` ends at half of `Right`. While the panel is not active,
    /// `OnFrame` ignores the request.
    /// </summary>
    public void Desactivar()
    {
        (isShowing, isHiding, countertime) = (false, true, 0);
        (start, target) = (offset, offset + Sides.Exit);
    }

    public void UpdateCam(Vector3 newpos) => CamaraAsociada.Live?.Transform.Position = newpos;

    public void UpdateLookCam(Vector3 newpos) => CamaraAsociada.Live?.Transform.LookAt(newpos);

    protected override void OnFrame()
    {
        if (!isActivo || (!isShowing && !isHiding)) return;
        countertime += Time.Delta;
        // Capped at 1 however long the last frame was; a `countertimeTotal` of 0 gives 1 at once,
        // without a division.
        float share = countertime < countertimeTotal ? countertime / countertimeTotal : 1;
        Place(Vector3.Lerp(start, target, Eased(isShowing ? _tipoEaseIn : _tipoEaseOut, share)));
        if (share < 1) return;
        if (isHiding) Switch(false);
        isShowing = isHiding = false;
    }

    protected override void OnAfterFrame()
    {
        if (isActivo) CamaraAsociada.Live?.Get<Camera>()?.Viewport = Box.Of(Panel).Viewport;
    }

    /// <summary>
    /// Ends the wait of a routine that polls `isShowing`, since no frame would clear it while this
    /// is disabled.
    /// </summary>
    protected override void OnDisabled() => isActivo = isShowing = false;

    static float Eased(TipoEase ease, float share) => ease switch
    {
        TipoEase.easeInBack => EaseFunction.easeInBack(0, 1, share),
        TipoEase.easeOutBack => EaseFunction.easeOutBack(0, 1, share),
        TipoEase.easeOutCubic => EaseFunction.easeOutCubic(0, 1, share),
        TipoEase.easeOutBounce => EaseFunction.easeOutBounce(0, 1, share),
        _ => share,
    };

    void Switch(bool isOn)
    {
        Panel.Object.IsOn = isOn;
        myrect_vinculado.Live?.Object.IsOn = isOn;
        CamaraAsociada.Live?.IsOn = isOn;
        isActivo = isOn;
    }

    void Place(Vector3 to)
    {
        offset = to;
        // With no movement the panels stay put, but the clock still runs, so the camera and panels
        // are switched off only after the full time.
        if (_movimiento == TipoMovement.ninguno) return;
        Panel.LocalPosition = original_pos!.Value.Own + to;
        myrect_vinculado.Live?.LocalPosition = original_pos.Value.Linked + to;
    }
}
