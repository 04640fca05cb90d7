using System.Runtime.InteropServices;

namespace Halvex.Desktop;

/// What the program needs of the system before the game can begin.
static class Machine
{
    const int ParentProcess = -1, StandardOutput = -11;

    /// The published program for Windows has no console of its own, and prints to the one that started it, unless its
    /// output goes elsewhere already.
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows() && GetStdHandle(StandardOutput) == 0) AttachConsole(ParentProcess);
    }

    public static DirectoryInfo MakeDataFolder(string folder)
    {
        const string Advice = "name a folder that you may write to with --data FOLDER.";
        if (!Path.IsPathRooted(folder))
            throw new CannotStartException("There is no home folder for saved games: set HOME, or " + Advice);
        try
        {
            return Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            throw new CannotStartException($"Saved games cannot be kept in {folder}: " + Advice, error.Message);
        }
    }

    /// The C library of Linux keeps much of what the graphics and the sound have freed, unless it is told otherwise.
    /// It must keep what a software renderer frees and takes again in each picture, or it would ask the system for that
    /// many times a frame.
    public static void KeepLittleFreedMemory()
    {
        const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;
        if (!HasGnuLibrary) return;
        mallopt(TrimThreshold, 32 << 20);
        mallopt(MapThreshold, 1 << 20);
        mallopt(MostArenas, 2);
    }

    public static void ReturnFreedMemory()
    {
        if (HasGnuLibrary) malloc_trim(keep: 0);
    }

    static bool HasGnuLibrary =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out _);

    [DllImport("libc")]
    static extern int mallopt(int option, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nuint keep);

    [DllImport("kernel32")]
    static extern nint GetStdHandle(int stream);

    [DllImport("kernel32")]
    static extern bool AttachConsole(int process);
}
