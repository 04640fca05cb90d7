/*
 * Renders the casters into a depth map after each frame while `isActive`, then hands the map, its
 * matrices and its settings to the shaders through global material values. Since these are global,
 * a second active instance would overwrite them. The map is made at creation, dropped while
 * inactive or when destroyed, and made again on return.
 */
namespace Halvex.Game;

/// Shadows from a second direction, such as a stage light's. A camera without perspective draws the casters' depth,
/// and "Materials/Shadowed" reads it.
public class GenerateDepthTexture2 : Component
{
    const string MapName = "_kkShadowMap";

    static readonly string[] SoftKeywords = ["SOFT_SHADOW_2x2", "SOFT_SHADOW_4Samples", "SOFT_SHADOW_4x4"];

    /// From the cube of -1 to 1 into that of 0 to 1.
    static readonly Matrix4x4 biasMatrix = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new(0.5f));

    public Camera depthCamera;
    public LayerMask casterLayer;
    public TextFile? shader;
    public float Far;

    /// Half the side of the square that it covers, in metres.
    public float Size;

    public int TextureSize = 512;
    public float Bias, Strength;
    public bool isActive = true;

    public Texture? depthTexture { get; private set; }

    protected override void OnCreated()
    {
        depthCamera.Background = Color.White;
        depthCamera.Replacement = new() { Shading = Shading.Blend, Shader = shader };
        // Drawn only by the explicit `Render` call, after its layers, size and range are set.
        depthCamera.Enabled = false;
        MakeMap();
        Material.Global.SetKeyword("HARD_SHADOW", true);
        foreach (string keyword in SoftKeywords) Material.Global.SetKeyword(keyword, false);
    }

    protected override void OnAfterFrame()
    {
        if (!isActive)
        {
            DropMap();
            return;
        }
        if (depthTexture == null) MakeMap();
        (depthCamera.Layers, depthCamera.OrthographicSize, depthCamera.Far) = (casterLayer, Size, Far);
        depthCamera.Render();

        var all = Material.Global;
        // Applied from left to right: world to camera, to projection, then to the 0 to 1 range,
        // where -1 becomes 0 and 1 stays 1.
        all.SetMatrix("_depthVPBias", depthCamera.WorldToCamera * depthCamera.Projection * biasMatrix);
        all.SetMatrix("_depthV", depthCamera.WorldToCamera);
        all.SetTexture(MapName, depthTexture);
        all.SetFloat("_bias", Bias);
        // Passed inverted: a `Strength` of 0.3 arrives as 0.7.
        all.SetFloat("_strength", 1 - Strength);
        all.SetFloat("_texmapScale", 1f / TextureSize);
        all.SetFloat("_farplaneScale", 1 / Far);
    }

    protected override void OnDestroyed() => DropMap();

    /// <summary>
    /// Call it only when no map is held, as it replaces the reference without releasing the old
    /// texture.
    /// </summary>
    void MakeMap() => depthCamera.Target = depthTexture = new(TextureSize, TextureSize) { IsSharp = true };

    void DropMap()
    {
        // Reached every frame while inactive, so only the first call has something to release.
        if (depthTexture == null) return;
        depthTexture.Release();
        depthTexture = null;
        Material.Global.SetTexture(MapName, null);
    }
}
