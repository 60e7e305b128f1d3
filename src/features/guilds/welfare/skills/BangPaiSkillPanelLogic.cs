using GuildSkill;
using Lantern;

namespace LogicLibrary;

/// <summary>The rows of guild skills, and what can be learnt now.</summary>
public sealed partial class BangPaiSkillPanelLogic : ModelBase
{
    public const string RefreshLeftPanelInfo = "RefreshLeftPanelInfo";
    public const string RefreshRightPanelInfo = "RefreshRightPanelInfo";

    private readonly Dictionary<(int Skill, int Level), guild_skillDB> allGuildSkillDb = [];

    /// <summary>Of the martial club, which research asks for.</summary>
    public int GetInteriorLevel { get; private set; }

    public void GuildSkillPanel(S_C_GuildSkillPanel? news)
    {
        if (news is null)
        {
            MyDebugLog("返回数据为空");
            return;
        }
        GetInteriorLevel = news.nInteriorLevel;
        MsgDispatch.SendMsg(RefreshLeftPanelInfo, news);
    }

    public void UpdateGuildSkill(S_C_UpdateGuildSkill? news) => MsgDispatch.SendMsg(RefreshRightPanelInfo, news);

    public void InitSaveGuildSkillDb()
    {
        if (allGuildSkillDb.Count > 0) return;
        foreach (var row in JsonDB.guild_skillDBDict.Values) allGuildSkillDb.TryAdd((row._skillId, row._level), row);
    }

    public guild_skillDB? GetGuild_SkillDB(int skillId, int skillLv)
    {
        InitSaveGuildSkillDb();
        return allGuildSkillDb.GetValueOrDefault((skillId, skillLv));
    }

    public buffdef_descDB? GetBuffdef_DescDB(int skillId) => JsonDB.Get_buffdef_descDB(skillId);

    public bufftriggerDB? GetBufftriggerDB(int skillId, int skillLv) =>
        JsonDB.bufftriggerDBDict.Values.FirstOrDefault(row => row._buff_type_id == skillId && row._buff_level == skillLv);

    public string GetYanJiuAttr(int skillId, int skillLv, bool curIs) =>
        Effect(skillId, skillLv, curIs ? "BpSkill_CurLife" : "BpSkill_NextLife");

    public string GetLearnAttr(int skillId, int skillLv, bool curIs) =>
        Effect(skillId, skillLv, curIs ? "BpSkill_CurEffect" : "BpSkill_NextEffect");

    /// <summary>The guild knows the next level, and he can pay for it.</summary>
    public bool SkillIsCanLearn(GuildSkillNode skill) => skill.nMySkillLv < skill.nSkillStudyLv
        && CostOf(skill) is var (currency, amount) && InterItemDef.GetItemNumInBag(currency) >= amount;

    /// <summary>Research is the officers' decision, and never urged.</summary>
    public bool SkillIsCanYanJiu(GuildSkillNode skill) => false;

    public bool GetRedPointState(GuildSkillNode skill) => SkillIsCanLearn(skill) || SkillIsCanYanJiu(skill);

    /// <summary>What the member's next level takes; none at the last.</summary>
    public (int Currency, int Amount)? CostOf(GuildSkillNode skill)
    {
        var cost = GetGuild_SkillDB(skill.nSkillId, skill.nMySkillLv)?._plyLearnConsume.Split(';');
        if (cost is not [var currency, var amount, ..]) return null;
        return int.TryParse(currency, out var id) && int.TryParse(amount, out var count) ? (id, count) : null;
    }

    public void MyDebugLog(string content) => LoggerHelper.Debug("帮派技能==" + content);

    public void MyDebugError(string content) => LoggerHelper.Error("帮派技能==" + content);

    private string Effect(int skillId, int skillLv, string words)
    {
        if (GetBufftriggerDB(skillId, skillLv)?._attributecolumn is not [var first, ..]) return "";
        return Global.GetTip(words, Global.GetAttributeName(first._key), first._value);
    }
}
