namespace Halvex.Game;

/// An image effect on the camera of its own object. It works on the picture that the mission's grade has made.
public abstract class ImageFilter : Component
{
    public TextFile? shader;

    Material? made;

    /// Made at its first use, and dropped when the filter is disabled.
    public Material material => made ??= new() { Shader = shader, Queue = Material.UsualQueue + 1 };

    /// The shader under "Shaders/" that it looks for whenever it is enabled; without one the scene gives it.
    protected virtual string? ShaderName => null;

    /// While it is false the picture passes unchanged, at no cost.
    protected virtual bool ChangesPicture => true;

    protected virtual void PassInputs() { }

    protected override void OnEnabled()
    {
        if (ShaderName != null) shader = Resources.Load<TextFile>("Shaders/" + ShaderName);
    }

    protected override void OnStarted()
    {
        if (shader == null || Get<Camera>() == null) Enabled = false;
    }

    protected override void OnAfterFrame()
    {
        if (ChangesPicture)
        {
            PassInputs();
            Get<Camera>()?.AddEffect(material);
        }
        else
        {
            LeaveCamera();
        }
    }

    protected override void OnDisabled()
    {
        LeaveCamera();
        made = null;
    }

    void LeaveCamera()
    {
        if (made != null) Get<Camera>()?.RemoveEffect(made);
    }
}
