namespace Lantern;

/// <summary>How a dungeon looks among others: a painting, and a sign for what is won there.</summary>
internal static class PlacePictures
{
    /// <param name="pictures">The names of both, with a stroke between. The second may be missing.</param>
    /// <returns>Whether there is a sign.</returns>
    public static bool Show(TexturePicture painting, Sprite sign, string pictures)
    {
        var names = pictures.Split('|');
        CommonTexture.Change(painting, names[0]);
        if (names.Length == 1) return false;
        Icon.Set(sign, names[1]);
        return true;
    }
}
