using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// A door of two leaves that opens once, some time after it is enabled. A sound source beside it sounds then.
public class AperturaPuertas : Component
{
    public Transform? puertaL, puertaR;
    public bool IsLocal;

    /// How far each leaf slides.
    public Vector3 TargetPosL = new(6, 0, 0), TargetPosR = new(-6, 0, 0);

    public float RetardoApertura = 1.5f;

    /// The length of the whole easing curve. The leaves arrive after some 37 % of it.
    public float TiempoAperturaPuerta = 1.5f;

    /// Opens the door in place of the slide.
    public ClipPlayer? AperturaAnimation;

    public CombineChildren? mycombineChildren;

    /// Seconds from the opening until the group is one mesh again; 0 for never.
    public float TiempoRecombineChildren = 2;

    public bool isActivo, isOpened;

    Vector3 initialPosL, initialPosR;
    float timeActiveCounter, timeCounter;

    [MemberNotNullWhen(true, nameof(puertaL), nameof(puertaR))]
    bool HasLeaves => puertaL != null && puertaR != null;

    protected override void OnStarted()
    {
        if (!HasLeaves) return;
        initialPosL = IsLocal ? puertaL.LocalPosition : puertaL.Position;
        initialPosR = IsLocal ? puertaR.LocalPosition : puertaR.Position;
    }

    protected override void OnFrame()
    {
        if (isOpened || MissionPause.IsOn) return;
        if (!isActivo && (timeActiveCounter += Time.Delta) >= RetardoApertura) Open();
        if (isActivo && !isOpened && HasLeaves) Slide();
    }

    void Open()
    {
        isActivo = true;
        Get<SoundSource>()?.Play();
        if (AperturaAnimation != null)
        {
            AperturaAnimation.Speed = 1;
            AperturaAnimation.Play();
            isOpened = true;
        }

        if (mycombineChildren == null) return;
        mycombineChildren.UncombineChildrens();
        if (TiempoRecombineChildren > 0) Invoke(nameof(Recombine), TiempoRecombineChildren);
    }

    void Slide()
    {
        timeCounter += Time.Delta;
        float progress = TiempoAperturaPuerta > 0 ? Maths.Clamp01(timeCounter / TiempoAperturaPuerta) : 1;
        float way = MathF.Min(EaseFunction.EaseValue(EaseFunction.tipoEase.easeOutBack, progress), 1);
        Put(puertaL!, initialPosL + TargetPosL * way);
        Put(puertaR!, initialPosR + TargetPosR * way);
        isOpened = way >= 1;
    }

    void Put(Transform leaf, Vector3 place)
    {
        if (IsLocal) leaf.LocalPosition = place;
        else leaf.Position = place;
    }

    void Recombine() => mycombineChildren.Live?.ReCombineChildrenNow();
}
