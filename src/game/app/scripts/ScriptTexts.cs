using Lantern.Engine;

namespace Lantern;

/// <summary>Where <c>require</c> finds scripts: what came with the client or an update, then what the program itself holds.</summary>
internal static class ScriptTexts
{
    public static string? Find(string module)
    {
        // Names come from scripts: a name is one word, not a way through folders.
        if (module.Any(letter => !char.IsLetterOrDigit(letter) && letter is not ('_' or '.' or '-'))) return null;
        var packaged = Path.Combine(Application.Machine.PackagedFolder, "lua", module.Replace('.', '_') + ".lua");
        return File.Exists(packaged) ? File.ReadAllText(packaged) : LuaEnvironment.FindResourceText(module + ".lua");
    }
}
