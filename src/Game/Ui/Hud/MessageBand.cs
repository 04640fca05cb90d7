namespace Halvex.Game;

/// Wipes a message open from its middle whenever its group is shown.
public class MessageBand : Component
{
    const float OpensIn = 0.12f;

    protected override void OnAfterFrame()
    {
        bool isOpen = Get<Group>().Alpha > 0 && !HudView.IsMissionEnding;
        float width = isOpen ? Maths.MoveTowards(Transform.LocalScale.X, 1, Time.UnscaledDelta / OpensIn) : 0;
        Transform.LocalScale = Vector3.One.WithX(width);
    }
}
