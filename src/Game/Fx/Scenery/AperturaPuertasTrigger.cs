namespace Halvex.Game;

/// An automatic door: it is open while somebody is in its trigger, and may open and close by itself between.
/// A sound source beside it sounds with every move.
public class AperturaPuertasTrigger : Component
{
    const float WakeSeconds = 0.5f;

    static readonly Interval StaysOpen = new(2, 4.5f), StaysShut = new(1, 2.5f);

    public LayerMask TriggerLayers = LayerMask.Of(Layers.Enemies);
    public ClipPlayer AperturaAnimation;
    public bool OpenCloseRandom = true;
    public CombineChildren? mycombineChildren;
    public bool isActivo, isOpened;

    readonly List<Collider> inside = [];

    public bool PeopleInside => inside.Count > 0;

    static bool IsMissionEnding => SceneController.instance.Live?.IsEnding == true;

    protected override void OnStarted() => Invoke(nameof(Activar), WakeSeconds);

    /// Nobody reports a body that is destroyed in the doorway, or that falls there and so leaves the mask.
    protected override void OnFrame()
    {
        for (int i = inside.Count - 1; i >= 0; i--)
            if (inside[i] == null || !TriggerLayers.Contains(inside[i].Object.Layer)) Release(i);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (!IsSomebody(other)) return;
        if (!inside.Contains(other)) inside.Add(other);
        Move(open: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (inside.IndexOf(other) is >= 0 and var index) Release(index);
    }

    void Activar()
    {
        isActivo = true;
        mycombineChildren.Live?.UncombineChildrens();
        if (OpenCloseRandom) Invoke(nameof(OpenRandomAction), WakeSeconds);
    }

    void OpenRandomAction()
    {
        Invoke(nameof(CloseRandomAction), Random.Range(StaysOpen.Min, StaysOpen.Max));
        Move(open: true);
    }

    void CloseRandomAction()
    {
        if (IsMissionEnding) return;
        Invoke(nameof(OpenRandomAction), Random.Range(StaysShut.Min, StaysShut.Max));
        if (!PeopleInside) Move(open: false);
    }

    /// A soldier's hips stand for him: an arm that reaches in opens no door, and neither does a grenade that flies past.
    bool IsSomebody(Collider body) =>
        TriggerLayers.Contains(body.Object.Layer) && body.Get<GrenadeController>() == null
        && (body.GetInParent<EnemyController>() is not { } soldier || body.Transform == soldier.Hips);

    void Release(int index)
    {
        inside.RemoveAt(index);
        if (!PeopleInside && !IsMissionEnding) Move(open: false);
    }

    void Move(bool open)
    {
        if (!isActivo || isOpened == open) return;
        isOpened = open;
        AperturaAnimation.Speed = open ? 1 : -1;

        // Asked to go on from the end at which it stands, a clip would start over from the other.
        bool isThere = open ? AperturaAnimation.Time >= AperturaAnimation.Length : AperturaAnimation.Time <= 0;
        if (isThere) return;
        AperturaAnimation.Play();
        Get<SoundSource>()?.Play();
    }
}
