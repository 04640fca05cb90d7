using System.Runtime.InteropServices;

namespace Halvex.Bench;

/// Writes down the OpenGL calls of one frame and plays them again: a bare loop with the same triangles and the same
/// shaders, but without an engine. Uploads are left out, since what they sent is still there.
sealed unsafe class GlRecorder
{
    static readonly string[] WithWholeNumbers =
    [
        "glActiveTexture", "glBindFramebuffer", "glBindTexture", "glBindVertexArray", "glBlendFuncSeparate", "glBlitFramebuffer",
        "glClear", "glColorMask", "glCullFace", "glDepthMask", "glDisable", "glDrawArrays", "glDrawElementsInstanced",
        "glEnable", "glFlush", "glUniform1i", "glUseProgram", "glViewport",
    ];

    static readonly string[] UniformsWithFloats = ["glUniform1f", "glUniform2f", "glUniform3f", "glUniform4f"];

    readonly List<Action> calls = [];
    readonly List<Delegate> keptAlive = [];
    bool isRecording;

    // On 64-bit systems the caller clears the stack, so a function takes no harm from more arguments than it reads.
    delegate void WholeNumbers(nint a, nint b, nint c, nint d, nint e, nint f, nint g, nint h, nint i, nint j);
    delegate void Floats(int location, float x, float y, float z, float w);
    delegate void Matrix(int location, int count, byte transposed, Matrix4x4* value);

    public int CallCount => calls.Count;

    public nint Intercept(string name, nint real)
    {
        if (WithWholeNumbers.Contains(name))
        {
            var call = Marshal.GetDelegateForFunctionPointer<WholeNumbers>(real);
            return Hook<WholeNumbers>((a, b, c, d, e, f, g, h, i, j) => Do(() => call(a, b, c, d, e, f, g, h, i, j)));
        }
        if (UniformsWithFloats.Contains(name))
        {
            var call = Marshal.GetDelegateForFunctionPointer<Floats>(real);
            return Hook<Floats>((location, x, y, z, w) => Do(() => call(location, x, y, z, w)));
        }
        if (name != "glUniformMatrix4fv") return real;

        var setMatrix = Marshal.GetDelegateForFunctionPointer<Matrix>(real);
        return Hook<Matrix>((location, count, transposed, values) =>
        {
            var kept = new ReadOnlySpan<Matrix4x4>(values, count).ToArray();
            Do(() =>
            {
                fixed (Matrix4x4* first = kept) setMatrix(location, count, transposed, first);
            });
        });
    }

    public void Record(Action draw)
    {
        calls.Clear();
        isRecording = true;
        draw();
        isRecording = false;
    }

    public void Replay() => calls.ForEach(call => call());

    public void Note(Action call)
    {
        if (isRecording) calls.Add(call);
    }

    void Do(Action call)
    {
        Note(call);
        call();
    }

    nint Hook<T>(T hook) where T : Delegate
    {
        keptAlive.Add(hook);
        return Marshal.GetFunctionPointerForDelegate(hook);
    }
}
