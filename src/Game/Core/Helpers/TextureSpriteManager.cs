namespace Halvex.Game;

/// Keeps the catalogue pictures that menus have shown, each decoded once, until a mission needs the memory.
public static class TextureSpriteManager
{
    static readonly HashSet<Asset<Picture>> listSpriteCreated = [];

    public static Picture? GetSpriteFromAsset(Asset<Picture>? asset)
    {
        if (asset == null) return null;
        listSpriteCreated.Add(asset);
        return asset.Value;
    }

    /// For a picture that is shown once: the list does not keep it.
    public static Picture? GetSprite(Asset<Picture>? asset) => asset?.Value;

    public static void DumpData()
    {
        Log.Info("[TextureSpriteManager:DumpData]");
        foreach (var asset in listSpriteCreated) Log.Info("Sprite: " + asset.Path);
    }

    /// What is still on the screen stays there.
    public static void CleanList()
    {
        foreach (var asset in listSpriteCreated)
            asset.Release();
        listSpriteCreated.Clear();
    }
}
