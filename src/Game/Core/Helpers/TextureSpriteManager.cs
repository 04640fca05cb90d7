namespace Halvex.Game;

/// Keeps the catalogue pictures that menus have shown, each decoded once, until `CleanList` lets them all go.
public static class TextureSpriteManager
{
    static readonly HashSet<Asset<Picture>> listSpriteCreated = [];

    public static Picture? GetSpriteFromAsset(Asset<Picture>? asset)
    {
        if (asset == null) return null;
        listSpriteCreated.Add(asset);
        return asset.Value;
    }

    public static void CleanList()
    {
        foreach (var asset in listSpriteCreated)
            asset.Release();
        listSpriteCreated.Clear();
    }

    public static void DumpData()
    {
        Log.Info("[TextureSpriteManager:DumpData]");
        foreach (var asset in listSpriteCreated)
            Log.Info($"Sprite name: {asset.Name} Sprite Asset: {asset.Path}");
    }
}
