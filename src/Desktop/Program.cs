using System.Runtime;
using Halvex.Desktop;
using Halvex.Game;

const int Failed = 1, BadUsage = 2;

try
{
    // The runtime notes what it had to compile, and at the next start compiles that ahead on another core.
    ProfileOptimization.SetProfileRoot(App.CacheFolder);
    ProfileOptimization.StartProfile(args.Contains("--headless") ? null : "start.profile");

    Resources.UseFolder(Resources.FindFolder());
    Startup.Register();
    if (ReadOptions() is not { } options) return BadUsage;
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }

    using var run = new Run(options);
    run.Play();
}
catch (Exception exception)
{
    Log.Error(exception.ToString());
    // Whoever started the game without arguments may have no console to look at.
    if (args.Length == 0) Window.ShowFailure(Run.Title, exception.Message);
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
