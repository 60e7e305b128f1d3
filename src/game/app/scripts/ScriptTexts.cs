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
        if (lists.IsListed(path) && lists.CheckAssetUrl(path, out var address, out var remote) is { } entry && !remote)
        {
            var bytes = FileHelper.ReadBytes(FileTransport.PathOf(address!));
            if (bytes is not null && entry.Matches(bytes)) return System.Text.Encoding.UTF8.GetString(bytes);
            LoggerHelper.Error($"The script {path} is not the one that the list names; it is left out.");
        }
        return LuaEnvironment.FindResourceText(module + ".lua");
    }
}
