using Lantern;
using Slave;

namespace DataLibrary;

/// <summary>The player's generals: who is there, how far each has come, and where he sits.</summary>
public sealed partial class ShenJiangSystemViewData : ModelBase
{
    // What happened to one or all of them

    public const string UPDATE_PET_DATA = "PetSystemLogic_UPDATE_PET_DATA";
    public const string UPDATE_FOLLOW_STATUS = "PetSystemLogic_UPDATE_FOLLOW_STATUS";
    public const string UPDATE_LEVEL_DATA = "PetSystemLogic_UPDATE_LEVEL_DATA";
    public const string UPDATE_PETALLATTRCHANGE = "PetSystemLogic_UPDATE_PETALLATTRCHANGE";
    public const string UPDATE_TRAIN_DATA = "PetSystemLogic_UPDATE_TRAIN_DATA";
    public const string UPDATE_JUEXING_DATA = "PetSystemLogic_UPDATE_JUEXING_DATA";
    public const string UPDATE_PET_SKILL_CHANGE = "UPDATE_PET_SKILL_CHANGE";

    // Formations and bonds

    public const string ShenJiang_DouZhenOpenPanel = "ShenJiang_DouZhenOpenPanel";
    public const string UPDATE_EMBATTLE_UP_LEVEL_DATA = "UPDATE_EMBATTLE_UP_LEVEL_DATA";
    public const string UPDATE_FORMATION_PETJOIN = "UPDATE_FORMATION_PETJOIN";
    public const string UPDATE_FORMATION_PETLeave = "UPDATE_FORMATION_PETLeave";
    public const string ShenJiang_PetFetterData = "ShenJiang_PetFetterData";
    public const string UPDATE_PETFETTERLV = "PetSystemLogic_UPDATE_PETFETTERLV";

    // What the panels tell each other

    public const string ShenJiang_ClickItem = "ShenJiang_ClickItem";
    public const string ShenJiang_ClickTagBtn = "ShenJiang_ClickTagBtn";
    public const string ShenJiang_ClickDouZhenItem = "ShenJiang_ClickDouZhenItem";
    public const string ShenJiang_ClickJiBanItem = "ShenJiang_ClickJiBanItem";
    public const string CLICK_INFO_ITEM = "PetSystemLogic_CLICK_INFO_ITEM";

    /// <summary>Every general of the game by his id, in the order of the table.</summary>
    public readonly Dictionary<int, ShenJiangData> ShenJiangDataDict = [];

    /// <summary>The skill that stands on the wheel for a general.</summary>
    public readonly Dictionary<int, int> playerSkillDict = [];

    /// <summary>Filled by scripts.</summary>
    public readonly Dictionary<int, PetAwakeState> petAwakeStateDic = [];

    /// <summary>The formation that each sits in, 0 for none; empty until the formations have been told.</summary>
    public readonly Dictionary<int, int> petDouZhenStateDict = [];

    /// <summary>By general, then by skill and level written one after the other; in the order of the table.</summary>
    public readonly Dictionary<int, Dictionary<string, pet_skillDB>> itemSkill_dic = [];

    /// <summary>By general, then by skill: its last row.</summary>
    public readonly Dictionary<int, Dictionary<int, pet_skillDB>> itemSkillNum_dic = [];

    public override void Init()
    {
        Rebuild([]);
        foreach (var row in JsonDB.pet_skillDBDict.Values)
        {
            Of(itemSkillNum_dic, row)[row._real_skill_id] = row;
            Of(itemSkill_dic, row)[$"{row._real_skill_id}{row._level}"] = row;
        }

        static Dictionary<TKey, pet_skillDB> Of<TKey>(Dictionary<int, Dictionary<TKey, pet_skillDB>> skills, pet_skillDB row)
            where TKey : notnull =>
            skills.TryGetValue(row._belong_pet_id, out var own) ? own : skills[row._belong_pet_id] = [];
    }

    public override void Dipsose() => ShenJiangDataDict.Clear();

    public void InitAllPetData(S_C_SendActSlaveInfo? told) => Rebuild(told?.slaveList ?? []);

    /// <summary>A new general is presented: the server tells of one alone only then.</summary>
    public void UpdatePetData(S_C_SendSingleSlaveInfo? told)
    {
        if (told is not { slaveList: [var state, ..] }) return;
        if (ShenJiangDataDict.TryGetValue(state.nSlaveID, out var general))
        {
            general.sSlaveInfo = state;
            var shown = general.pet_baseDB._unlock_id;
            if (shown != 0) SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = shown });
        }
        MsgDispatch.SendMsg(UPDATE_PET_DATA, told);
    }

    public void UpdateLevelData(S_C_ResSlaveUpLevelResult? told) => Change(UPDATE_LEVEL_DATA, told, told?.nSlaveID, state =>
        (state.nExp, state.nLevel) = (told!.nCurExp, told.nCurLevel));

    public void UpdateTrainData(S_C_ResSlaveFeedResult? told) => Change(UPDATE_TRAIN_DATA, told, told?.nSlaveID, state =>
        (state.nStar, state.nStarExp) = (told!.nStar, told.nStarExp));

    public void UpdateFollowStatus(S_C_ResSlaveStateChange? told) =>
        Change(UPDATE_FOLLOW_STATUS, told, told?.nSlaveID, state => state.nState = told!.nState);

    public void UpdateJueXingData(s_c_slave_awake_data? told) =>
        Change(UPDATE_JUEXING_DATA, told, told?.slaveId, state => state.nAwakeLevel = told!.awakeLevel);

    public void UpdatePetAllAttr(S_C_SendSlaveAttrSum? told)
    {
        if (Find(told?.nSlaveID) is { } info)
        {
            Refill(info.slaveAttrAllList, told!.slaveAttrAllList);
            Refill(info.slaveNextLevelAttrAllList, told.slaveNextLevelAttrAllList);
            Refill(info.slaveNextStarAttrAllList, told.slaveNextStarAttrAllList);
        }
        Change(UPDATE_PETALLATTRCHANGE, told, told?.nSlaveID, state => state.nCE = told!.nCE);
    }

    public void UpdatePetSkillChange(S_C_SlaveSkillChange? told)
    {
        if (Find(told?.nSlaveID) is { } info) Refill(info.slaveSkillList, told!.slaveSkillList);
        MsgDispatch.SendMsg(UPDATE_PET_SKILL_CHANGE, told);
    }

    /// <summary>For scripts.</summary>
    public void UpdateSlaveAwakeData(Stream? bytes)
    {
    }

    /// <summary>Those whom the player has come first, then those he could have.</summary>
    public int SortedPetInfoFunc(ShenJiangData left, ShenJiangData right) => Place(left).CompareTo(Place(right));

    public void InitPetAwakeState(int slave_id, int level, string equip_state) =>
        petAwakeStateDic[slave_id] = new PetAwakeState(slave_id, level, equip_state);

    /// <summary>What a script has said, else what the server did.</summary>
    public int GetSlaveAwakeLevel(int slave_id) =>
        petAwakeStateDic.GetValueOrDefault(slave_id)?.awakeLevel ?? ShenJiangDataDict.GetValueOrDefault(slave_id)?.State.nAwakeLevel ?? 0;

    /// <summary>The lower comes first; what counts the other way round is negated.</summary>
    private static (bool IsMissing, int, int, long, int, int) Place(ShenJiangData general)
    {
        var (row, state) = (general.pet_baseDB, general.State);
        if (general.sSlaveInfo is not null) return (false, -state.nState, -row._quality, -state.nCE, 0, row._id);
        var eggs = InterItemDef.GetItemNumInBag(row._egg_id);
        return (true, eggs >= row._cost_egg_num ? 0 : 1, eggs > 0 ? 0 : 1, row._quality, -eggs, -row._id);
    }

    private static void Refill<T>(List<T> list, List<T> told)
    {
        list.Clear();
        list.AddRange(told);
    }

    private void Rebuild(List<sSlaveInfo> told)
    {
        ShenJiangDataDict.Clear();
        foreach (var row in JsonDB.pet_baseDBDict.Values)
        {
            ShenJiangDataDict[row._id] = new(told.FindLast(state => state.nSlaveID == row._id), row);
        }
    }

    private sSlaveInfo? Find(int? general) => ShenJiangDataDict.GetValueOrDefault(general ?? 0)?.sSlaveInfo;

    private void Change(string what, object? told, int? general, Action<sSlaveExtraData> change)
    {
        if (Find(general) is { } info) change(info.slaveExtraDataList ??= new());
        MsgDispatch.SendMsg(what, told);
    }
}
