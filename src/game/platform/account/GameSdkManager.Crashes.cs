/*
 * Starts the crash notes only if the channel's settings hold a TallyAppID. That id is kept after
 * CrashReporter.Start has returned, so SetTallyUserId has no effect until InitTally has succeeded.
 */
namespace Lantern;

public sealed partial class GameSdkManager
{
    /// <summary>Empty as long as nobody writes crashes down.</summary>
    public string TallyAppID = "";

    public void InitTally()
    {
        try
        {
            var id = AssetsManager.instance.GetChannelAssetsConfig("TallyAppID")?.path ?? "";
            if (id.Length == 0) return;
            CrashReporter.Start(id, GetChannel());
            TallyAppID = id;
        }
        catch (Exception error)
        {
            LoggerHelper.Error("InitTally faile!" + error.Message);
        }
    }

    public void SetTallyUserId(string userId)
    {
        if (TallyAppID.Length > 0) CrashReporter.UserId = userId;
    }
}
