namespace Halvex.Tests;

/// A process that loads the progress, prints its counter, and then counts, saves and prints until it is killed.
static class SaverProcess
{
    public const string Counter = "counter";

    static void Main(string[] arguments)
    {
        App.DataFolder = arguments[0];
        int code = SavedData.LoadAllData();
        int counter = SavedData.LoadInt(Counter);
        Console.WriteLine($"{code} {counter}");
        while (true)
        {
            SavedData.SaveInt(Counter, ++counter);
            Prefs.SetInt(Counter, counter);
            // Every third save makes a backup too, so that there is an older state to fall back on by mistake.
            SavedData.File.LastTimeBackup = counter % 3 == 0 ? 1000 : 0;
            SavedData.saveAllDataLocal();
            Console.WriteLine(counter);
        }
    }
}
