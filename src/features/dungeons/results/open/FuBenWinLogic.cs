using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>After a dungeon: out, or on to the next layer.</summary>
public sealed class FuBenWinLogic : ModelBase
{
    public const string PanelName = "fubenwin";
    public const string UnlockLeave = "COPY_UNLOCK_BUTTON_LEAVE", UnlockNext = "COPY_UNLOCK_BUTTON_CONTINUE";
    public const string NextLevelNotEnough = "COPY_BUTTON_NEXT_LEVEL_NOT_ENOUGH", NextNumNotEnough = "COPY_BUTTON_NEXT_NUM_NOT_ENOUGH";

    private const int OutOfMap = 10;

    public static FuBenWinLogic Instance => ModelManager.Instance.Get<FuBenWinLogic>();

    /// <summary>Asks the server to take him out; from a stage that leads back to the chapters.</summary>
    public static void FlyOut()
    {
        // The next battle may have no name of its own.
        InstanceDungeonViewData.InstanceDungeonName = "";
        Global.mInterClient.OrNull()?.Fly("any", 0, 0, 1, "", OutOfMap);
        StorylineManager.CanOpenLeaveStoryline = true;
    }

    /// <summary>-1 when there is no next layer.</summary>
    public int CheckNextNeedLevel(int typeId, int configId) =>
        ExperiencePanelLogic.Instance.CheckIsNormalExperience(typeId) ? After(configId)?._limit_level ?? -1 : -1;

    public void ChallengeNext(int typeId, int configId)
    {
        var need = CheckNextNeedLevel(typeId, configId);
        var which = $"： typeId = {typeId} ; configId = {configId}";
        if (need < 0) LoggerHelper.Error("副本继续挑战失败(检查等级下一关配置取不到)" + which);
        if (My.Character.mLevel >= need && After(configId) is { } next)
        {
            ExperiencePanelLogic.Instance.EnterCopy(next._type_id, next._layer);
            UIManager.GetInstance().Close(PanelName);
            return;
        }
        var nextId = JsonDB.Get_copy_common_configDB(configId)?._success_next_id;
        var reason = My.Character.mLevel < need ? $"(等级判断不足){which} ; nextLevel{need}"
            : nextId < 1 ? $"(下一关id为0){which} ; "
            : nextId > 0 ? $"(下一关配置取不到){which} ; db._success_next_id = {nextId}"
            : null;
        if (reason is not null) LoggerHelper.Error("副本继续挑战失败" + reason);
        Leave();
    }

    public void Leave()
    {
        FlyOut();
        UIManager.GetInstance().Close(PanelName);
    }

    private static copy_common_configDB? After(int configId) =>
        JsonDB.Get_copy_common_configDB(configId) is { _success_next_id: > 0 } row
            ? JsonDB.Get_copy_common_configDB(row._success_next_id) : null;
}
