/*
 * Writes the lists and the version that the next start compares, and words download sizes for
 * display. The three save methods pass through Save, which logs the outcome and returns it.
 * SaveCacheByTime limits how often the cache list is written, while pausing and quitting call
 * Save_Local_Assets_Unpack directly and ignore that limit.
 */
using System.Collections;
using System.Text;

namespace Lantern;

public sealed partial class AssetsManager
{
    /// <summary>
    /// The total alone picks the unit for both numbers, and KB are cut to whole ones: 1535 of 2048
    /// bytes shows as 1 / 2 KB.
    /// </summary>
    public const long pivotKB = 1024;
    public const long pivotMB = 1048576;

    /// <summary>False for a while after each timed save.</summary>
    public bool cansave = true;

    private Routine? pause;

    // Each says whether the file was written.

    public bool Save_Local_Assets_Unpack() =>
        Save("Save_Local_Assets", SaveAssetsLocalCacheUrl(),
            new JsonParse().toJson(LocalUnpackAssetsDataDic.Values.ToArray()));

    public bool Save_Server_Assets_Unpack(string serverJson) =>
        Save(nameof(Save_Server_Assets_Unpack), SaveAssetsLocalServerLocalUrl(), serverJson);

    public bool Save_Local_Version() =>
        Save(nameof(Save_Local_Version), SaveVersionLocalUrl(), config.assetsVersion);

    /// <summary>
    /// Removes only the files; their entries in LocalUnpackAssetsDataDic are left as they are.
    /// </summary>
    public void DeleteUnnecessaryAssets(IEnumerable<UnpackAssetsData> list)
    {
        foreach (var entry in list)
        {
            FileHelper.DeleteFile(entry.GetCachePath());
            LoggerHelper.Debug("删除多余文件: " + entry.GetCachePath());
        }
    }

    /// <summary>Saves the list of the cache, but not again within three minutes.</summary>
    public void SaveCacheByTime()
    {
        // A call during the rest is dropped, not postponed; its changes stay in the dictionary
        // until the next save.
        if (!cansave) return;
        pause?.Stop();
        pause = StartRoutine(Rest());
        Save_Local_Assets_Unpack();
    }

    /// <summary>
    /// A null entry counts as zero, and sizes are added as long, so a total beyond two gigabytes
    /// still fits.
    /// </summary>
    public long CalculateUpdateSize(IEnumerable<UnpackAssetsData?> entries) => entries.Sum(entry => (long)(entry?.s ?? 0));

    /// <summary>How far a download is: <c>"1.50 / 12.00 MB"</c>, or <c>"12%"</c> in a build that a store is looking at.</summary>
    public string ConvertToFileSizeString(long current, long total) => total switch
    {
        > 0 when GameHttpManager.instance.CheckIosAuditShowPercent() => $"{Math.Round((double)current / total, 2) * 100:G15}%",
        >= pivotMB => $"{(double)current / pivotMB:F2} / {(double)total / pivotMB:F2} MB",
        >= pivotKB => $"{current / pivotKB} / {total / pivotKB} KB",
        _ => $"{current} / {total} B",
    };

    private static bool Save(string label, string path, string text)
    {
        // These bytes carry no byte order mark, because GetBytes adds none.
        var saved = FileHelper.WriteBytes(path, Encoding.UTF8.GetBytes(text));
        if (saved) LoggerHelper.Debug($"{label}(成功)----->>>>{path}");
        else LoggerHelper.Error($"{label}(失败)----->>>>{path}");
        return saved;
    }

    private IEnumerator Rest()
    {
        cansave = false;
        yield return DelayWaitCache.Delay_180;
        cansave = true;
    }
}
