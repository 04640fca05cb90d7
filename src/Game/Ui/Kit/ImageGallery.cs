namespace Halvex.Game;

/// A slide show that blends from one picture to the next.
public class ImageGallery : Component
{
    public Group[] Gallery = [];
    public float ChangeTime = 2;
    public float BlendTime = 1;

    /// The longest wait before the show begins, so that galleries side by side do not change in step.
    public float Delay = 1;
    public int StartIdx;
    public bool Randomize;

    public int currentIdx { get; private set; }

    protected override void OnStarted()
    {
        if (Gallery.Length == 0) return;
        if (Randomize) StartIdx = Random.Fx.Range(0, Gallery.Length);
        currentIdx = StartIdx;
        for (int i = 0; i < Gallery.Length; i++) Gallery[i].Alpha = i == currentIdx ? 1 : 0;
        StartRoutine(Run());
    }

    IEnumerator Run()
    {
        yield return Wait.Seconds(Random.Fx.Range(0, Delay));
        while (Gallery.Length > 1)
        {
            yield return Wait.Seconds(ChangeTime);
            Group leaving = Gallery[currentIdx];
            currentIdx = (currentIdx + 1) % Gallery.Length;
            Group coming = Gallery[currentIdx];
            for (float time = 0; time < BlendTime; time += Time.Delta)
            {
                (leaving.Alpha, coming.Alpha) = (1 - time / BlendTime, time / BlendTime);
                yield return null;
            }
            (leaving.Alpha, coming.Alpha) = (0, 1);
        }
    }
}
