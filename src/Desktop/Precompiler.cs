using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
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

    /// By the assembly's own tables: whatever asks a type for its methods leaves an object for each of them in memory.
    static void Compile(Assembly assembly)
    {
        using PEReader file = new(File.OpenRead(assembly.Location));
        var tables = file.GetMetadataReader();
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in tables.TypeDefinitions.Select(tables.GetTypeDefinition))
        {
            if (type.GetGenericParameters().Count > 0) continue;
            foreach (var handle in type.GetMethods())
            {
                var method = tables.GetMethodDefinition(handle);
                bool hasBody = method.RelativeVirtualAddress != 0;
                if (hasBody && method.GetGenericParameters().Count == 0)
                    RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(MetadataTokens.GetToken(handle)));
            }
        }
    }
}
