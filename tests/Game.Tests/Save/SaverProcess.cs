namespace Halvex.Tests;

/// A process that loads the game and prints the counters of its four files, then counts, saves and prints until it is killed.
static class SaverProcess
{
    const string Counter = "counter";

    static void Main(string[] arguments)
    {
        App.DataFolder = arguments[0];
        TypeIndex.Add(typeof(DataCards).Assembly);
        Resources.AddText("Data/card_list", """<records><DataCards cards="#Only"/><DataCard name="Only" id="1"/></records>""");

        int progressCode = SavedData.LoadAllData();
        int cardsCode = LoadCartas.initializeCards();
        var card = LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(1));
        int counter = SavedData.LoadInt(Counter);
        var side = new SideFile("side.json");
        string inSide = side.Read(text => text) ?? "0";
        Console.WriteLine($"{progressCode} {cardsCode}: {counter} {Prefs.GetInt(Counter)} {card.count} {inSide}");
        while (true)
        {
            SavedData.SaveInt(Counter, ++counter);
            Prefs.SetInt(Counter, counter);
            card.count = counter;
            // Every third save makes backups too, so that there is an older state to fall back on by mistake.
            foreach (var file in SavedGames.Files)
                file.LastTimeBackup = counter % 3 == 0 ? 1000 : 0;
            // Any one way to ask for a save must take all the others' changes along.
            Action[] ways = [SavedData.saveAllDataLocal, () => LoadCartas.Save_TusCartas_local(), Prefs.Save, () => { }];
            SavePoint.After(() =>
            {
                ways[counter % ways.Length]();
                side.Write(counter.ToString());
            });
            Console.WriteLine(counter);
        }
    }
}
