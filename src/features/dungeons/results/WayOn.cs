using LogicLibrary;

namespace Lantern;

/// <summary>Whether a result screen can offer the next layer or stage, and else what it says.</summary>
/// <param name="NextId">The row that follows; 0 when there is none.</param>
/// <param name="NeedsLevel">The level that he lacks for it; 0 when he has it.</param>
/// <param name="MissingRow">The complaint when the tables do not know this dungeon.</param>
internal readonly record struct WayOn(
    int NextId = 0, int NeedsLevel = 0, bool NoAttempts = false, bool AllCleared = false, string? MissingRow = null)
{
    /// <summary>The last stage of a chapter is chosen on its map, never reached by going on.</summary>
    private const int LastStageToGoOn = 7;

    public bool IsOpen => NextId > 0 && NeedsLevel == 0 && !NoAttempts;

    public string LevelText =>
        NeedsLevel > 0 ? Global.GetTip(FuBenWinLogic.NextLevelNotEnough, Global.GetTotalLevelString(NeedsLevel, true)) : "";

    /// <param name="attempts">Those left against a personal boss, where the server told them.</param>
    public static WayOn From(int typeId, int configId, int? attempts)
    {
        var types = ExperiencePanelLogic.Instance;
        if (typeId == ExperiencePanelLogic.OTHER_STAGE) return FromStage(configId);
        if (!types.CheckIsNormalExperience(typeId)) return new();
        if (JsonDB.Get_copy_common_configDB(configId) is not { } row) return new(MissingRow: "新副本表缺少id：" + configId);
        if (row._success_next_id < 1) return new(AllCleared: row._max_layer > 1 && row._max_layer == row._layer);
        var lacking = Lacking(FuBenWinLogic.Instance.CheckNextNeedLevel(typeId, configId));
        return new(row._success_next_id, lacking, NoAttempts: lacking == 0 && types.CheckIsSelfBoss(typeId) && attempts < 1);
    }

    private static WayOn FromStage(int configId)
    {
        if (configId < Global.GetGlobalConfig("CAN_CHALLENGE_PET_FUBENID").QXToInt()) return new();
        if (JsonDB.Get_checkpoints_copyDB(configId) is not { } stage) return new(MissingRow: "闯关副本表缺少id：" + configId);
        if (stage._section > LastStageToGoOn || JsonDB.Get_checkpoints_copyDB(stage._next_id) is not { } next) return new();
        return new(stage._next_id, Lacking(next._limit.Split(';') is [_, _, var level, ..] ? level.QXToInt() : 0));
    }

    private static int Lacking(int level) => My.Character.mLevel < level ? level : 0;
}
