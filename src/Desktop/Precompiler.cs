using System.Reflection;
using System.Runtime.CompilerServices;
using Halvex.Game;

namespace Halvex.Desktop;

/// Compiles the game's code on another thread while the opening shot runs, so that no first shot, kill or blast
/// has to wait for the compiler in the middle of a fight.
static class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly string[] Assemblies = ["Halvex.Game", "Halvex.Engine", "Jitter2", "Halvex.Art"];

    public static void Start() => new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    static void CompileAll()
    {
        RankingDontDestroyData.WarmUp();
        foreach (var type in Assemblies.SelectMany(name => Assembly.Load(name).GetTypes()))
        {
            if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate))) continue;
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
