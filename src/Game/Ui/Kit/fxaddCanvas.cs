/*
 * Moves its object under newParent on creation and leaves an empty placeholder in the old spot.
 * After each frame it copies the placeholder's position and visibility, and the old group's alpha,
 * to the image.
 */
namespace Halvex.Game;

/// Has an image drawn under another parent, as over a mask, while it goes on moving, fading and hiding with its first.
public class fxaddCanvas : Component
{
    public Transform newParent;

    Graphic image;
    Group? group;
    Box box, placeholder;
    float alpha;

    protected override void OnCreated()
    {
        var parent = Transform.Parent!;
        (image, box, group) = (Get<Graphic>()!, Box.Of(this), parent.Get<Group>() ?? parent.Parent?.Get<Group>());
        alpha = image.Alpha;

        // Measured before the change of parent, which can alter both.
        var (size, centre) = (box.Size, box.ScreenCenter);
        placeholder = Box.Of(new SceneObject(Name + "_place", parent));
        placeholder.Transform.SiblingIndex = Transform.SiblingIndex;
        (placeholder.Anchor, placeholder.Position, placeholder.Size) = (box.Anchor, box.Position, size);
        Transform.SetParent(newParent, keepWorldPose: false);
        placeholder.ScreenCenter = centre;
        box.Size = size;
    }

    protected override void OnAfterFrame()
    {
        // A destroyed placeholder counts as hidden too.
        image.Enabled = placeholder.Live?.Object.IsActive == true;
        if (!image.Enabled) return;
        box.ScreenCenter = placeholder.ScreenCenter;
        // Scales the alpha noted at creation, so the fade does not compound: 0.8 under a group at
        // 0.5 stays 0.4.
        if (group != null) image.Alpha = alpha * group.Alpha;
    }
}
