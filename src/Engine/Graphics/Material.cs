namespace Halvex.Engine;


/// How a renderer is painted, or what an image effect does. Further values are kept by name and reach the
/// uniforms of that name.
public sealed class Material : Record
{
    const string ColorName = "_Color";

    public Shading Shading;
    public Color Color = Color.White;

    /// Light of its own, in its own colour.
    public float Glow;

    /// Warm light from above the camera, which no shadow takes away. Static scenery gets none.
    public float FillLight;

    /// Drawn round the silhouette unless it is clear.
    public Color Outline;

    public Texture? Texture;
    public bool TwoSided;

    /// For an image effect: the GLSL of "vec2 Bend(vec2 uv)" and "vec3 Tint(vec3 color, vec2 uv)".
    public TextFile? Shader;

    internal Dictionary<string, Vector4> Vectors { get; private set; } = [];
    internal Dictionary<string, Texture?> Textures { get; private set; } = [];
    internal List<string> Keywords { get; private set; } = [];

    internal static Material Default { get; } = new();

    internal bool IsOpaque => Shading is Shading.Lit or Shading.Ground;

    public void SetVector(string name, Vector4 value)
    {
        if (name == ColorName) Color = new(value.X, value.Y, value.Z, value.W);
        else Vectors[name] = value;
    }

    public Vector4 GetVector(string name) => name == ColorName ? Color.Rgba : Vectors.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => SetVector(name, new(value));

    public float GetFloat(string name) => GetVector(name).X;

    public void SetColor(string name, Color value) => SetVector(name, value.Rgba);

    public Color GetColor(string name) => new(GetVector(name).AsVector3(), GetVector(name).W);

    public void SetTexture(string name, Texture? texture) => Textures[name] = texture;

    public bool Has(string name) => Vectors.ContainsKey(name) || Textures.ContainsKey(name);

    /// A keyword is a #define of the material's shader.
    public void SetKeyword(string keyword, bool isOn)
    {
        if (!isOn) Keywords.Remove(keyword);
        else if (!HasKeyword(keyword)) Keywords.Add(keyword);
    }

    public bool HasKeyword(string keyword) => Keywords.Contains(keyword);

    public Material Clone()
    {
        var clone = (Material)MemberwiseClone();
        clone.Vectors = new(Vectors);
        clone.Textures = new(Textures);
        clone.Keywords = [.. Keywords];
        return clone;
    }
}
