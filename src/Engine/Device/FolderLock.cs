namespace Halvex.Engine;

/// Keeps a second copy of the program out of a data folder: whichever closed last would save its game over the other's.
public static class FolderLock
{
    /// Holds until it is disposed or the process dies. None for a folder that takes no files, since nothing is at stake there.
    public static IDisposable? Take(string folder)
    {
        string path = Path.Combine(folder, "lock");
        try
        {
            return SafeFile.Patiently(() => File.Open(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new CannotStartException($"The game is already running with the files in {folder}: close that one first.");
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            return null;
        }
    }
}
