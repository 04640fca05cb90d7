namespace Halvex.Game;

/// Moves a door of one of three kinds: the first of `Door`, `DoorAnim` and `AperturaAnimation` that is set.
public class OpenDoorSmartObject : SmartObject
{
    public float Delay;
    public Door? Door;

    /// The scene leaves it disabled.
    public AperturaPuertas? DoorAnim;

    public bool resetDoorAnimRetardoApertura = true;
    public ClipPlayer? AperturaAnimation;
    public CombineChildren? combined;

    /// At 0 or less the door closes.
    public float Speed = 1;

    /// The door stays as it is while the alarm is raised.
    public bool CheckAlarm;

    bool IsLocked => CheckAlarm && SceneController.instance.Live?.IsPlayerDetected == true;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use()
    {
        if (!isAvailable) return;
        combined.Live?.UncombineChildrens();
        if (IsLocked) return;
        if (Delay > 0) Invoke(nameof(Move), Delay);
        else Move();
    }

    void Move()
    {
        if (IsLocked) return;
        if (Door != null)
        {
            if (Speed > 0) Door.OpenDoor();
            else Door.CloseDoor();
        }
        else if (DoorAnim != null)
        {
            if (resetDoorAnimRetardoApertura) DoorAnim.RetardoApertura = 0;
            DoorAnim.Enabled = true;
        }
        else if (AperturaAnimation != null)
        {
            AperturaAnimation.Speed = Speed;
            AperturaAnimation.Play();
        }
    }
}
