using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using Halvex.Game;

namespace Halvex.Desktop;

/// Compiles the game's code on another thread while the opening shot runs, so that no first shot, kill or blast
/// has to wait for the compiler in the middle of a fight.
static class Precompiler
{
    static readonly string[] Assemblies = ["Halvex.Game", "Halvex.Engine", "Jitter2", "Halvex.Art"];

    public static void Start() => new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    static void CompileAll()
    {
        RankingDontDestroyData.WarmUp();
        foreach (string name in Assemblies) Compile(Assembly.Load(name));
    }

    /// It reads the assembly's own tables: what reflection tells of a type stays in memory, several megabytes for all.
    static unsafe void Compile(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* start, out int length)) return;
        var tables = new MetadataReader(start, length);
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in tables.TypeDefinitions.Select(tables.GetTypeDefinition))
        {
            if (type.GetGenericParameters().Count > 0) continue;
            foreach (var handle in type.GetMethods())
            {
                var method = tables.GetMethodDefinition(handle);
                bool hasCode = method.RelativeVirtualAddress != 0;
                if (hasCode && method.GetGenericParameters().Count == 0)
                    RuntimeHelpers.PrepareMethod(module.GetRuntimeMethodHandleFromMetadataToken(MetadataTokens.GetToken(handle)));
            }
        }
    }
}
