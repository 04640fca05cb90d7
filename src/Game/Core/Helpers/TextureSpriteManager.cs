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

    /// What is still on the screen stays there.
    public static void CleanList()
    {
        foreach (var asset in listSpriteCreated)
            asset.Release();
        listSpriteCreated.Clear();
    }
}
