namespace Halvex.Game;

// Whether the data folder takes files at all.
public partial class GPGStorageImpl
{
    public const int NotReadable = -1;
    public const int NotWritable = -2;
    public const int NotFoundAfterWriting = -4;

    const string TestFile = "test";

    public static int CheckStorageWritePermission() => WriteTestFile();

    /// Leaves an empty file behind. Answers 0, or one of the codes above.
    public static int WriteTestFile()
    {
        Log.Info("[WriteTestFile] path to check: " + Cache.BuildPath(TestFile));
        if (Cache.WriteAllText(TestFile, "") != 0) return NotWritable;
        if (!Cache.Exists(TestFile)) return NotFoundAfterWriting;
        try
        {
            Cache.ReadAllText(TestFile);
            return 0;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            return NotReadable;
        }
    }
}
