namespace Halvex.Engine;

/// How a renderer is painted, or what an image effect does. Further values are kept by name and reach the
/// uniforms of that name; a name that a material lacks is looked for in `Global`.
public sealed class Material : Record
{
    public const int UsualQueue = 3000;
    public const string MainTexture = "_MainTex";

    const string ColorName = "_Color", OutlineName = "_OutlineColor";

    /// A fading thing keeps its shadow down to this opacity.
    const float FaintestWithShadow = 0.4f;

    static readonly Dictionary<string, string> OffsetNames = [];

    public Shading Shading;

    /// With an alpha below 1 a lit mesh fades as a whole.
    public Color Color = Color.White;

    /// Light of its own, in its own colour.
    public float Glow;

    /// Warm light from above the camera, which no shadow takes away. Static scenery gets none.
    public float FillLight;

    /// Drawn round the silhouette unless it is clear.
    public Color Outline;

    public Texture? Texture;

    /// How often the texture repeats, and how far it moves in a second.
    public Vector2 Tiling = Vector2.One, Scroll;

    /// Above 0, a lit mesh and its shadow have holes where the texture's alpha is less than this.
    public float Cutoff;

    public bool TwoSided;

    /// A higher one is drawn later; for image effects too.
    public int Queue = UsualQueue;

    /// GLSL. For an image effect: "vec2 Bend(vec2 uv)" and "vec3 Tint(vec3 color, vec2 uv)".
    /// For a mesh: "vec3 Shift(vec3 world, vec3 facing)" in the vertex stage and "vec4 Coat(vec4 color)" in the other.
    public TextFile? Shader;

    public static Material Global { get; } = new();

    /// For content files: "_RimPower 3, _Position 0 1 0".
    public List<string> Values { get; set; } = [];

    internal Dictionary<string, Vector4> Vectors { get; private set; } = [];
    internal Dictionary<string, Texture?> Textures { get; private set; } = [];
    internal Dictionary<string, Matrix4x4> Matrices { get; private set; } = [];
    internal List<string> Keywords { get; private set; } = [];

    internal static Material Default { get; } = new();

    internal bool IsLit => Shading is Shading.Lit or Shading.Ground;
    internal bool IsFading => Shading == Shading.Lit && Color.A < 1;
    internal bool IsOpaque => IsLit && !IsFading;
    internal bool StopsLight => IsLit && Color.A > FaintestWithShadow;

    /// The texture's repeats, and its offset now.
    internal Vector4 Lay
    {
        get
        {
            var offset = GetTextureOffset(MainTexture) + Scroll * Time.SinceSceneLoad;
            return new(Tiling.X, Tiling.Y, offset.X, offset.Y);
        }
    }

    public void SetVector(string name, Vector4 value)
    {
        if (name == ColorName) Color = new(value.AsVector3(), value.W);
        else if (name == OutlineName) Outline = new(value.AsVector3(), value.W);
        else Vectors[name] = value;
    }

    public Vector4 GetVector(string name) =>
        name == ColorName ? Color.Rgba : name == OutlineName ? Outline.Rgba : Vectors.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => SetVector(name, new(value));

    public float GetFloat(string name) => GetVector(name).X;

    public void SetColor(string name, Color value) => SetVector(name, value.Rgba);

    public void SetMatrix(string name, Matrix4x4 value) => Matrices[name] = value;

    public Matrix4x4 GetMatrix(string name) => Matrices.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture)
    {
        if (name == MainTexture) Texture = texture;
        else Textures[name] = texture;
    }

    public Texture? GetTexture(string name) => name == MainTexture ? Texture : Textures.GetValueOrDefault(name);

    /// A shader finds it under the texture's name followed by "Offset".
    public void SetTextureOffset(string name, Vector2 offset) => Vectors[OffsetName(name)] = new(offset, 0, 0);

    public Vector2 GetTextureOffset(string name) => Vectors.GetValueOrDefault(OffsetName(name)).AsVector2();

    public bool Has(string name) => Vectors.ContainsKey(name) || Textures.ContainsKey(name);

    /// A keyword is a #define of an image effect. For a mesh it is a uniform of 1 or 0, so that switching compiles nothing.
    public void SetKeyword(string keyword, bool isOn)
    {
        if (!isOn) Keywords.Remove(keyword);
        else if (!HasKeyword(keyword)) Keywords.Add(keyword);
        Vectors[keyword] = new(isOn ? 1 : 0);
    }

    public bool HasKeyword(string keyword) => Keywords.Contains(keyword);

    public Material Clone()
    {
        var clone = (Material)MemberwiseClone();
        clone.Vectors = new(Vectors);
        clone.Textures = new(Textures);
        clone.Matrices = new(Matrices);
        clone.Keywords = [.. Keywords];
        return clone;
    }

    protected internal override void OnLoaded()
    {
        foreach (string value in Values)
        {
            if (value.Split(' ', 2) is not [var name, var rest] || Engine.Values.Numbers(rest) is not { Length: <= 4 } numbers)
                throw new FormatException($"\"{value}\": expected a name and one to four numbers");
            SetVector(name, numbers is [var single] ? new(single) : new([.. numbers, 0, 0, 0, 0]));
        }
    }

    static string OffsetName(string texture) =>
        OffsetNames.TryGetValue(texture, out string? known) ? known : OffsetNames[texture] = texture + "Offset";
}
