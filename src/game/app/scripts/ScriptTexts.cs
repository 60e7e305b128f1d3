using Lantern.Engine;

namespace Lantern;

/// <summary>Where <c>require</c> finds scripts: what came with the client or an update, then what the program itself holds.</summary>
internal static class ScriptTexts
{
    public static string? Find(string module)
    {
        // Names come from scripts: a name is one word, not a way through folders.
        if (module.Any(letter => !char.IsLetterOrDigit(letter) && letter is not ('_' or '.' or '-'))) return null;
        var path = $"lua/{module}.lua";
        var lists = AssetsManager.instance;
        if (lists.StreamingAssetsDataDic.ContainsKey(path) || lists.ServerUnpackAssetsDataDic.ContainsKey(path))
        {
            lists.CheckAssetUrl(path, out var address, out var remote);
            if (address is not null && !remote) return File.ReadAllText(FileTransport.PathOf(address));
        }
        return LuaEnvironment.FindResourceText(module + ".lua");
    }
}
