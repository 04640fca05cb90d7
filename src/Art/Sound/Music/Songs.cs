namespace Halvex.Art;

/// The music's clips. A song's layers share one gain, so that they keep their balance when they are faded against each other.
static class Songs
{
    const double LoopLoudness = -17.5, FilmLoudness = -18;

    /// The seconds that a piece is given to die away.
    const double RingOut = 3;

    static readonly List<Song> All = [];

    static Songs() => Warmup.SceneReady += Forget;

    /// What a song is cut from is large, and of no use once its pieces are in the cache.
    public static void Forget() => All.ForEach(song => song.Forget());

    [SoundList]
    static void Register()
    {
        All.Clear();
        // A mission waits for its music behind the loading screen: making it would disturb the fight. A menu can bear that.
        var menu = new Song("Music/menu");
        Add("menu", "Menu", menu, () => menu.Layer(0), maySetInLate: true);

        var film = new Song("Music/film");
        Add("film_title", "Menu", film, () => film.Piece(["lamps", "theft", "dark", "road", "theme"], FilmLoudness));
        Add("film_light", "Menu", film, () => film.Piece(["home", "walk", "town"], FilmLoudness));
        Add("film_ending", "Menu", film, () => film.Piece(["dark", "home", "theme", "walk", "town"], FilmLoudness));
        Add("film_harbour", "Menu", film, () => film.Piece(["road", "theft", "dark", "theme"], FilmLoudness));

        // Every kind of mission has its own loop, and so have the cold and the underground. All begin on D, so that they can
        // share the start and the endings.
        foreach (string kind in new[] { "sniper", "bazooka", "drone", "cold", "deep" }) AddLayers(kind);
        var mission = AddLayers("mission");
        // The loop begins one beat after the start piece, so that piece is only the last beat of its bar.
        Add("mission_start", "Music", mission, () => mission.Piece(["start"], -20, skippedBars: 0.75));
        // An ending is started twice, 0.6 s apart: it opens with a lone drum, which can bear that.
        Add("mission_win", "Music", mission, () => mission.Piece(["upbeat", "win"], -16.5, skippedBars: 0.5));
        Add("mission_loss", "Music", mission, () => mission.Piece(["upbeat", "loss"], -19.5, skippedBars: 0.5));
        Add("mission_after", "Music", mission, () => mission.Piece(["after"], -22.5, tail: 0));
    }

    static Song AddLayers(string name)
    {
        var song = new Song($"Music/{name}");
        foreach (int layer in new[] { 0, 1, 2 }) Add($"{name}_{layer + 1}", "Music", song, () => song.Layer(layer));
        return song;
    }

    static void Add(string name, string group, Song song, Func<Take> make, bool maySetInLate = false) =>
        Sounds.Add($"music/{name}", group, 0, () => [make()], version: () => song.File.Text, maySetInLate: maySetInLate);

    sealed class Song
    {
        readonly string path;
        Lazy<(Score Score, Band Band, Take[] Layers)> recording;

        public Song(string path)
        {
            this.path = path;
            recording = new(Record);
            All.Add(this);
        }

        public ContentFile File => Resources.FileAt(path) ?? throw new ContentException($"There is no score \"{path}\".");

        /// One that is being played in at this moment stays for those who wait for it.
        public void Forget()
        {
            if (recording.IsValueCreated) recording = new(Record);
        }

        public Take Layer(int index) => recording.Value.Layers[index];

        public Take Piece(string[] sections, double loudness, double skippedBars = 0, double tail = RingOut)
        {
            var (score, band, _) = recording.Value;
            var all = band.Play(sections, tail).Aggregate((sum, layer) => sum.Add(layer));
            return all.ToTake(loudness - all.Loudness, skippedBars * score.BarSeconds);
        }

        (Score, Band, Take[]) Record()
        {
            var score = Score.Read(File);
            var band = new Band(score);
            var layers = band.Play(score.Order);
            var together = new SoundStage(layers[0].Left.Seconds, loops: true);
            foreach (var layer in layers) together.Add(layer);
            double gain = LoopLoudness - together.Loudness;
            return (score, band, [.. layers.Select(layer => layer.ToTake(gain))]);
        }
    }
}
