namespace Halvex.Game;

/// The icon and the name of a way to fight.
public class ModeBadge : Component
{
    static readonly string[] Icons = ["Pictures/rifle", "Pictures/scope", "Pictures/burst", "Pictures/mech"];

    public Image icon;
    public Label text;

    public static Picture? IconOf(modeplayer.mode_player mode) =>
        Resources.Load<Picture>(Icons.ElementAtOrDefault((int)mode) ?? Icons[0]);

    public void Show(modeplayer.mode_player mode) => (icon.Picture, text.Say) = (IconOf(mode), MissionBriefing.RoleKey(mode));
}
