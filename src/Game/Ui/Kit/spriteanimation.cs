namespace Halvex.Game;

/// Shows pictures in turn, over and over.
public class spriteanimation : Component
{
    public List<Picture> sprites = [];
    public Image image;

    /// Seconds for each picture.
    public float animationSpeed;

    int frame;
    float shownFor;

    protected override void OnFrame()
    {
        if (sprites.Count == 0) return;
        image.Picture = sprites[frame % sprites.Count];
        shownFor += Time.Delta;
        if (shownFor >= animationSpeed) (frame, shownFor) = ((frame + 1) % sprites.Count, 0);
    }
}
