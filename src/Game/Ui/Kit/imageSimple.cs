namespace Halvex.Game;

/// One picture, still or drifting. Without a picture nothing is seen.
public class imageSimple : DriftingImage
{
    public Asset<Picture>? image_delayedasset;
    public bool isAnimate;

    protected override void OnCreated()
    {
        base.OnCreated();
        imagebg?.Picture = image_delayedasset?.Value;
        imagebg?.Color = imagebg.Picture == null ? Color.Clear : Color.White;
    }

    protected override void OnFrame()
    {
        if (isAnimate) Drift();
    }
}
