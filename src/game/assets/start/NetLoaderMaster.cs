/*
 * Requests the shared packages and, when they have answered, the effects of skills and buffs.
 * LoadABDependencyPreAsync resets the counter and starts the requests; loadDependencyPreOK counts
 * the answers, and the last one sends UPDATE_LOAD_DEP_COMPLETE before the effects are asked for.
 * This counter is separate from mCur, which serves an entering character. The remaining methods
 * are thin static wrappers that keep no state here.
 */
using System.Text;
using Lantern;
using static InterSource.StaticData;

namespace InterSource;

/// <summary>
/// Loads ahead: what is needed for the whole run before the login opens, and what the entering character needs. Also builds the
/// lookups that many features read from the tables.
/// </summary>
public sealed partial class NetLoaderMaster
{
    /// <summary>Packages that others refer to.</summary>
    public static readonly string[] ABDNames = ["shader_dependency.assetbundle", "common_dependency.assetbundle"];

    /// <summary>More of them, wanted by the creation of a character.</summary>
    public static readonly string[] ABDPreNames = [];

    /// <summary>
    /// Answers received since the last LoadABDependencyPreAsync, failed ones included.
    /// </summary>
    private static int abdependencyCount;

    public static void LoadABDependencyPreAsync()
    {
        LoggerHelper.Debug("LoadABDependencyPreAsync---->>>" + Clock.RealNow);
        // Reset before the requests go out, so that an answer arriving during the loop is counted.
        abdependencyCount = 0;
        foreach (var name in ABDNames) Global.netload.LoadABDependencyPre(AssetsManager.ab_dir + name, loadDependencyPreOK);
    }

    /// <summary>Whether it worked or not: the client goes on without.</summary>
    public static void loadDependencyPreOK(bool success)
    {
        LoggerHelper.Debug("loadDependencyPreOK-------------------------->>>>" + success);
        // Goes on only at the exact number: with two packages the first answer returns here and
        // the second passes.
        if (++abdependencyCount != ABDNames.Length) return;
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_LOAD_DEP_COMPLETE, 1, true);
        foreach (var school in new[] { 0, 100, 200, 300 })
        {
            // Gives 4 × 12 = 48 names: skillstand1 to skillstand12, then 101 to 112, 201 to 212
            // and 301 to 312. No callback is passed, so nothing waits for them.
            for (var skill = 1; skill <= 12; skill++)
            {
                Global.netload.LoadGameAsset("skillstand" + (school + skill), null, null, "skill3dpre", true, true, SourceLoderType.EFECT);
            }
        }
        LoadBuffPre();
        LoggerHelper.Debug("LoadABDependencyPreAsync preload---->>>" + Clock.RealNow);
    }

    public static void LoadBuffPre()
    {
        // Several buffs can share an effect and some name none, so empty names are dropped and
        // each other name is loaded once.
        foreach (var name in JsonDB.buff_msgDBDict.Values.Select(row => row._effect_prefab).Where(name => name.Length > 0).Distinct())
        {
            LoggerHelper.Debug("LoadBuffPre-->" + name);
            Player3DBuffManager.LoadBuff(name, null, null);
        }
    }

    public static void LoadAudio() => AudioManager.instance.OrNull()?.PreLoadAudio();

    // For scripts

    public static void ShowError(string desp, CommTipData.ButtonClick? callback) =>
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Width = 640,
            Height = 360,
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = desp,
            isOneButton = true,
            MButtonFont = Global.GetTip("Sure_tip2"),
            MCallBack = callback,
        });

    public static void Load(
        string url, WWWEnum Enum, int LoderType, LoadCallback callback, bool savefile, bool decode, bool downloadnow, object? param) =>
        AssetsManager.instance.LoadAsset(url, Enum, LoderType, callback, savefile, decode, downloadnow, param);

    public static byte[]? GetFileByte(string path) => FileHelper.ReadBytes(path);

    public static void SaveFile(string path, byte[] bytes) => FileHelper.WriteBytes(path, bytes);

    /// <summary>
    /// Bytes that are not valid UTF-8 become replacement characters, so binary data does not
    /// survive the way through String2Byte and back.
    /// </summary>
    public static string Byte2String(byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public static byte[] String2Byte(string param) => Encoding.UTF8.GetBytes(param);

    public static bool FileExists(string path) => File.Exists(path);

    public static void DeleteFile(string path) => FileHelper.DeleteFile(path);

    public static string AddFileHead(string input) => "file:///" + input;

    /// <summary>
    /// Takes the prefix out wherever it stands; a path without it comes back unchanged.
    /// </summary>
    public static string RemoveFileHead(string input) => input.Replace("file:///", "");
}
