namespace Halvex.Game;

/// Wipes a message open from its middle whenever its group is shown, but never over a film.
public class MessageBand : Component
{
    const float OpensIn = 0.12f;
    const float Gap = 12;

    /// Above this there is the bar of the waves.
    const float TopMargin = 58;

    protected override void OnAfterFrame()
    {
        bool isHeld = HudView.IsMissionEnding || HudView.IsCutaway;
        bool isOpen = Get<Group>()!.Alpha > 0 && !isHeld;
        bool begins = isOpen && Transform.LocalScale.X == 0;
        if (begins && SceneController.instance.Hud is var hud && Get<Group>() == hud.PanelCentral) MakeRoomFor(hud.bossLabel);
        float width = isOpen ? Maths.MoveTowards(Transform.LocalScale.X, 1, Time.UnscaledDelta / OpensIn) : 0;
        Transform.LocalScale = Vector3.One.WithX(width);
    }

    /// Above a boss's name if it fits there, for below it he stands himself.
    void MakeRoomFor(BossLabel boss)
    {
        Transform.LocalPosition = Vector3.Zero;
        if (!boss.IsShown) return;
        Box band = Box.Of(this), name = Box.Of(boss.label);
        Vector2 room = (band.Size + name.Size) / 2 + new Vector2(Gap);
        if (!HudView.AreTouching(name.Center, band.Center, room)) return;

        float above = name.Center.Y + room.Y;
        bool fits = above + band.Height / 2 <= Ui.Size.Y / 2 - TopMargin;
        band.Center = band.Center with { Y = fits ? above : name.Center.Y - room.Y };
    }
}
