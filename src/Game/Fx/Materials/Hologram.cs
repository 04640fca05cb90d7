namespace Halvex.Game;

/// Keeps the lines and the interference of "Materials/Hologram" running on its renderers.
public class Hologram : Component
{
    public List<MeshRenderer> renderers = [];

    /// The first two move the main texture, the last two the second one.
    public Vector4 speedOffset, offset;

    List<Material> materials = [];

    public float camDistance { get; private set; }

    protected override void OnStarted() => materials = renderers.ConvertAll(renderer => renderer.Material);

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera) camDistance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        offset += speedOffset * Time.Delta;
        foreach (var material in materials)
        {
            material.SetTextureOffset(Material.MainTexture, new(offset.X, offset.Y));
            material.SetTextureOffset("_NormalMap", new(offset.Z, offset.W));
            material.SetFloat("_CamDistance", camDistance);
        }
    }
}
