/*
 * Cross-fades through a list with two stacked images: the lower stays opaque while the upper's
 * alpha rises over it. OnCreated fills both from the list, then Turn runs each frame if there is
 * more than one picture. ShowNextOn hands out pictures in order, so index_image names the next one
 * to load.
 */
namespace Halvex.Game;

/// Pictures in turn, each blending into the next.
public class ImageCarrusel : DriftingImage
{
    /// Lies over the first, and shows the picture that comes next.
    public Image second_imagebg;
    public List<Asset<Picture>> images_assets = [];
    public int index_image;

    /// Seconds for each picture, and for the change to it.
    public float TextureDuration = 2, TimeBlending = 2;

    float countertime, countertimeblend;

    public void UpdateSingleTexture(Asset<Picture> newimage)
    {
        images_assets[0] = newimage;
        imagebg?.Picture = newimage.Value;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        second_imagebg.Object.IsOn = images_assets.Count > 1;
        if (images_assets.Count == 0) return;

        ShowNextOn(imagebg!);
        ShowNextOn(second_imagebg);
        // The blend starts out finished, so the upper picture is opaque until the first change.
        countertimeblend = TimeBlending;
    }

    protected override void OnFrame()
    {
        if (images_assets.Count > 1) Turn();
        Drift(second_imagebg);
    }

    void Turn()
    {
        countertime += Time.Delta;
        countertimeblend += Time.Delta;
        if (countertime >= TextureDuration)
        {
            countertime = countertimeblend = 0;
            // The lower image takes the upper's picture before the upper gets a new one at alpha
            // 0, which hides the swap.
            imagebg!.Picture = second_imagebg.Picture;
            ShowNextOn(second_imagebg);
        }
        float blended = Maths.Clamp01(countertimeblend / TimeBlending);
        (imagebg!.Alpha, second_imagebg.Alpha) = (1, blended);
    }

    void ShowNextOn(Image image)
    {
        image.Picture = images_assets[index_image].Value;
        index_image = (index_image + 1) % images_assets.Count;
    }
}
