using System.Text;

namespace Lantern;

/// <summary>Text files in the player's folder, by name.</summary>
public static class GameStateXML
{
    public static string UTF8ByteArrayToString(byte[] characters) => Encoding.UTF8.GetString(characters);

    public static byte[] StringToUTF8ByteArray(string pXmlString) => Encoding.UTF8.GetBytes(pXmlString);

    /// <summary>Kept for scripts: objects are no longer stored this way.</summary>
    public static string SerializeObject(object? pObject, string typeName) => "";

    public static object? DeserializeObject(string pXmlizedString, string myType) => null;

    public static void CreateXML(string _FileName, string _data)
    {
        var path = GameConfigManager.APP_PATH_D + _FileName;
        LoggerHelper.Debug(path);
        FileHelper.SaveStreamToFile(path, new MemoryStream(StringToUTF8ByteArray(_data)));
    }

    public static string LoadXML(string _FileName) => File.ReadAllText(GameConfigManager.APP_PATH_D + _FileName);
}
