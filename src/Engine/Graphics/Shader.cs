using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A linked program. A file of Shaders/ holds both stages, between "#ifdef VERTEX" and "#else".
sealed unsafe class Shader
{
    readonly uint handle = Gpu.Gl.CreateProgram();
    readonly Dictionary<string, (int Location, UniformType Type)> uniforms = [];

    public Shader(string file, IEnumerable<string>? defines = null, string extra = "")
    {
        var gl = Gpu.Gl;
        string header = string.Concat(defines?.Select(define => $"#define {define}\n") ?? []);
        string source = header + Source("Common") + extra + "\n" + Source(file);
        Compile(ShaderType.VertexShader, "#define VERTEX\n" + source, file);
        Compile(ShaderType.FragmentShader, source, file);
        gl.LinkProgram(handle);
        bool isLinked = gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) != 0;
        if (!isLinked) Log.Error($"Shader {file}: {gl.GetProgramInfoLog(handle)}");

        for (uint i = 0; i < gl.GetProgram(handle, ProgramPropertyARB.ActiveUniforms); i++)
        {
            string name = gl.GetActiveUniform(handle, i, out _, out var type);
            uniforms[name.Split('[')[0]] = (gl.GetUniformLocation(handle, name), type);
        }
    }

    /// The view for which the values that hold for a whole picture were last set.
    public int PreparedFor { get; set; } = -1;

    public void Use() => Gpu.Gl.UseProgram(handle);

    public bool Has(string name) => uniforms.ContainsKey(name);

    public void Set(string name, float value) => Set(name, new Vector4(value));

    public void Set(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0));

    public void Set(string name, Vector3 value) => Set(name, new Vector4(value, 0));

    /// The uniform takes as many parts as it has; a sampler takes the first as its unit. Unknown names are ignored.
    public void Set(string name, Vector4 value)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        switch (uniform.Type)
        {
            case UniformType.Float: Gpu.Gl.Uniform1(uniform.Location, value.X); break;
            case UniformType.FloatVec2: Gpu.Gl.Uniform2(uniform.Location, value.X, value.Y); break;
            case UniformType.FloatVec3: Gpu.Gl.Uniform3(uniform.Location, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: Gpu.Gl.Uniform4(uniform.Location, value.X, value.Y, value.Z, value.W); break;
            default: Gpu.Gl.Uniform1(uniform.Location, (int)value.X); break;
        }
    }

    public void Set(string name, params ReadOnlySpan<Matrix4x4> values)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        fixed (Matrix4x4* first = values) Gpu.Gl.UniformMatrix4(uniform.Location, (uint)values.Length, false, (float*)first);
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
