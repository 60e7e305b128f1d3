using System.Security.Cryptography;
using System.Text;

namespace Lantern;

/// <summary>Whole files. A missing file reads as nothing; what cannot be written is logged.</summary>
public static class FileHelper
{
    /// <summary>
    /// Replaces the file in one step, so that an interrupted run leaves the old one; makes its folder. False when that failed.
    /// </summary>
    public static bool WriteBytes(string filePath, byte[] bytes)
    {
        try
        {
            CreateDirectory(filePath[..filePath.LastIndexOf('/')]);
            Replace(filePath, file => file.Write(bytes));
            return true;
        }
        catch (Exception error)
        {
            LoggerHelper.Error("WriteBytes--->>" + error.Message);
            return false;
        }
    }

    public static byte[]? ReadBytes(string filePath)
    {
        try
        {
            return File.ReadAllBytes(filePath);
        }
        catch (Exception error)
        {
            LoggerHelper.Error("ReadBytes--->>" + error.Message);
            return null;
        }
    }

    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    public static bool IsDirectoryExists(string path) => Directory.Exists(path);

    public static void SaveLog(string log) =>
        WriteBytes(GameConfigManager.APP_PATH_D + "cache/PlayerLog.txt", Encoding.UTF8.GetBytes(log));

    public static long GetFileLength(string url) => File.Exists(url) ? new FileInfo(url).Length : 0;

    public static string GetFileText(string url) => File.Exists(url) ? File.ReadAllText(url) : "";

    public static string[] GetFileLines(string url) => File.Exists(url) ? File.ReadAllLines(url) : [];

    /// <summary>Changes files that are there; it never makes one.</summary>
    public static void WriteFileText(string url, string? text)
    {
        if (text is not null && File.Exists(url)) Replace(url, file => file.Write(Encoding.UTF8.GetBytes(text)));
    }

    public static void DeleteFile(string url)
    {
        if (File.Exists(url)) File.Delete(url);
    }

    /// <summary>How far a download is: "12 / 34 KB".</summary>
    public static string ConvertToFileSizeString(int current, int total) =>
        total > 1023 ? $"{current / 1024} / {total / 1024} KB" : $"{current} / {total} B";

    /// <summary>Writes the rest of the stream and closes it.</summary>
    public static void SaveStreamToFile(string path, Stream ms)
    {
        using (ms) Replace(path, ms.CopyTo);
    }

    public static string GetMD5HashHex(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    private static void Replace(string path, Action<Stream> write)
    {
        // Two downloads may write the same file at the same time.
        var unfinished = $"{path}.{Environment.CurrentManagedThreadId}.part";
        try
        {
            using (var file = File.Create(unfinished)) write(file);
            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            DeleteFile(unfinished);
        }
    }
}
