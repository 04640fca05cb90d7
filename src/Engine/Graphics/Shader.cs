using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A linked program. A file of Shaders/ holds both stages, between "#ifdef VERTEX" and "#else".
/// Uniforms that do not begin with a small letter belong to the material.
sealed unsafe class Shader
{
    readonly uint handle = Gpu.Gl.CreateProgram();
    readonly Dictionary<string, Uniform> uniforms = [];
    readonly List<Uniform> ofMaterial = [];

    sealed record Uniform(string Name, int Location, UniformType Type, int Count)
    {
        /// What the source gives it.
        public Vector4 Initial { get; init; }

        public Vector4 Value { get; set; }
    }

    /// The extra source stands between the common part and the file.
    public Shader(string file, IEnumerable<string>? defines = null, string extra = "")
    {
        var gl = Gpu.Gl;
        string header = string.Concat(defines?.Select(define => $"#define {define}\n") ?? []);
        string source = header + Source("Common") + Source("Lamps") + extra + "\n" + Source(file);
        Compile(ShaderType.VertexShader, "#define VERTEX\n" + source, file);
        Compile(ShaderType.FragmentShader, source, file);
        Gpu.Link(handle);
        bool isLinked = gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) != 0;
        if (!isLinked) Log.Error($"Shader {file}: {gl.GetProgramInfoLog(handle)}");

        float* numbers = stackalloc float[sizeof(Matrix4x4) / sizeof(float)];
        for (uint i = 0; i < gl.GetProgram(handle, ProgramPropertyARB.ActiveUniforms); i++)
        {
            string name = gl.GetActiveUniform(handle, i, out int count, out var type).Split('[')[0];
            int location = gl.GetUniformLocation(handle, name);
            *(Vector4*)numbers = Vector4.Zero;
            gl.GetUniform(handle, location, numbers);
            uniforms[name] = new(name, location, type, count) { Initial = *(Vector4*)numbers, Value = *(Vector4*)numbers };
            if (!char.IsLower(name[0])) ofMaterial.Add(uniforms[name]);
        }
    }

    /// The view for which the values that hold for a whole picture were last set.
    public int PreparedFor { get; set; } = -1;

    /// Which of that view's moving lamps it holds.
    public int Lamps { get; set; }

    public void Use() => Gpu.Gl.UseProgram(handle);

    public void Delete() => Gpu.Gl.DeleteProgram(handle);

    public bool Has(string name) => uniforms.ContainsKey(name);

    public void Set(string name, float value) => Set(name, new Vector4(value));

    public void Set(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0));

    public void Set(string name, Vector3 value) => Set(name, new Vector4(value, 0));

    /// The uniform takes as many parts as it has; a sampler takes the first as its unit. Unknown names are ignored.
    public void Set(string name, Vector4 value)
    {
        if (uniforms.TryGetValue(name, out var uniform)) Set(uniform, value);
    }

    public void Set(string name, params ReadOnlySpan<Matrix4x4> values)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        fixed (Matrix4x4* first = values) Gpu.Gl.UniformMatrix4(uniform.Location, (uint)values.Length, false, (float*)first);
    }

    /// An array takes as many as it has room for, and keeps the rest of what it had.
    public void SetAll(string name, ReadOnlySpan<Vector4> values)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        int count = Math.Min(uniform.Count, values.Length);
        fixed (Vector4* first = values) Gpu.Gl.Uniform4(uniform.Location, (uint)count, (float*)first);
    }

    /// A value that neither the material nor the global one has goes back to what the source gives it; a texture is white.
    public void TakeValues(Material material)
    {
        int unit = TextureUnits.FirstOfMaterial;
        foreach (var uniform in ofMaterial)
        {
            var source = material.Has(uniform.Name) || material.Matrices.ContainsKey(uniform.Name) ? material : Material.Global;
            if (uniform.Type == UniformType.FloatMat4)
            {
                Set(uniform.Name, source.GetMatrix(uniform.Name));
            }
            else if (uniform.Type == UniformType.Sampler2D)
            {
                GpuTexture.Bind(unit, source.GetTexture(uniform.Name) ?? CommonTextures.White);
                Set(uniform, new(unit++));
            }
            else
            {
                Set(uniform, source.Vectors.GetValueOrDefault(uniform.Name, uniform.Initial));
            }
        }
    }

    public void TakePicture(Material material)
    {
        if (Has("picture")) GpuTexture.Bind(TextureUnits.Picture, material.Texture ?? CommonTextures.White);
        if (Has("pictureLay")) Set("pictureLay", material.Lay);
        Set("picture", TextureUnits.Picture);
        Set("cutoff", material.Cutoff);
    }

    static void Set(Uniform uniform, Vector4 value)
    {
        if (uniform.Value == value) return;
        uniform.Value = value;
        switch (uniform.Type)
        {
            case UniformType.Float: Gpu.Gl.Uniform1(uniform.Location, value.X); break;
            case UniformType.FloatVec2: Gpu.Gl.Uniform2(uniform.Location, value.X, value.Y); break;
            case UniformType.FloatVec3: Gpu.Gl.Uniform3(uniform.Location, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: Gpu.Gl.Uniform4(uniform.Location, value.X, value.Y, value.Z, value.W); break;
            default: Gpu.Gl.Uniform1(uniform.Location, (int)value.X); break;
        }
    }

    void Compile(ShaderType type, string source, string file)
    {
        var gl = Gpu.Gl;
        uint stage = gl.CreateShader(type);
        gl.ShaderSource(stage, "#version 330 core\n" + source);
        gl.CompileShader(stage);
        bool isCompiled = gl.GetShader(stage, ShaderParameterName.CompileStatus) != 0;
        if (!isCompiled) Log.Error($"Shader {file}: {gl.GetShaderInfoLog(stage)}");
        gl.AttachShader(handle, stage);
        gl.DeleteShader(stage);
    }

    static string Source(string file)
    {
        using var reader = new StreamReader(typeof(Shader).Assembly.GetManifestResourceStream(file + ".glsl")!);
        return reader.ReadToEnd();
    }
}
