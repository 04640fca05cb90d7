using System.Runtime;
using Halvex.Desktop;
using Halvex.Game;

const int Failed = 1, BadUsage = 2;

// Nobody is there to close a message box in a run that a script has started.
bool isWatched = true;
Machine.JoinConsole();
Machine.KeepLittleFreedMemory();

try
{
    // The runtime notes what it had to compile, and at the next start compiles that ahead on another core.
    ProfileOptimization.SetProfileRoot(App.CacheFolder);
    ProfileOptimization.StartProfile(args.Contains("--headless") ? null : "start.profile");

    var listing = Task.Run(() => Resources.UseFolder(Resources.FindFolder()));
    Startup.Register();
    listing.GetAwaiter().GetResult();
    if (ReadOptions() is not { } options) return BadUsage;
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }

    isWatched = options is { IsHeadless: false, Frames: null, Until: null };
    using var run = new Run(options);
    run.Play();
}
catch (CannotStartException lack)
{
    Console.Error.WriteLine(lack.Detail is null or "" ? lack.Message : $"{lack.Message} ({lack.Detail})");
    if (isWatched) Window.ShowFailure(Run.Title, lack.Message);
    return Failed;
}
catch (Exception exception)
{
    Log.Error(exception.ToString());
    if (isWatched) Window.ShowFailure(Run.Title, exception.Message);
}
return Log.ErrorCount == 0 ? 0 : Failed;

Options? ReadOptions()
{
    try
    {
        return Options.Parse(args);
    }
    catch (FormatException mistake)
    {
        Console.Error.WriteLine($"{mistake.Message}\n\n{Options.Usage}");
        return null;
    }
}
