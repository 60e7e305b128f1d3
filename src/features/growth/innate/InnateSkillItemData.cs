using genius;

namespace Lantern;

/// <summary>An innate skill in its place of the tree.</summary>
public sealed partial class InnateSkillItemData : Component
{
    private const int MostLevels = 100;

    /// <summary>The row of its level; of the first while it is locked.</summary>
    public bufftriggerDB? _currentDb;
    public buff_tlakDB? _currentTlakDB;
    public GeniusNode? _currentGeniusNode;
    public bool isUnlock;
    public int maxLv;
    public Action<object?>? clickInnateAction;

    private readonly EffectSet effects = new();

    public bufftriggerDB? NextDb => _currentDb is { } row ? DisplayGround.GetBufftriggerDB(row._buff_type_id, row._buff_level + 1) : null;

    /// <summary>The stage of awakening that raising it asks for; 0: none.</summary>
    public int NeededStage => _currentTlakDB?._if_open is [var stage, ..] ? stage._key : 0;

    /// <summary>Else another skill and its level.</summary>
    public (int Type, int Level) NeededSkill =>
        NeededStage == 0 && _currentTlakDB?._if_open is [_, var skill, ..] ? (skill._key, skill._value) : default;

    public void SetDBInfo(bufftriggerDB row)
    {
        (_currentDb, _currentTlakDB) = (row, JsonDB.Get_buff_tlakDB(row._buff_type_id));
        Icon.Set(_icon, row._icon);
        // The levels of a skill lie on ids that follow one another.
        maxLv = Enumerable.Range(row._id, MostLevels).Select(JsonDB.bufftriggerDBDict.GetValueOrDefault)
            .TakeWhile(level => level is not null).LastOrDefault()?._buff_level ?? row._buff_level;
        (_level.Text, _name.Text) = ($"0/{maxLv}", row._name);
    }

    public void UpdateServerInfo(GeniusNode node)
    {
        if (_currentGeniusNode is { nBuffTypeID: > 0 } before && node.nLevel > before.nLevel) effects.Play("upskill_effect", _icon.Node);
        (_currentGeniusNode, isUnlock) = (node, true);
        SetGary(false);
        _level.Text = $"{node.nLevel}/{maxLv}";
        _currentDb = DisplayGround.GetBufftriggerDB(node.nBuffTypeID, node.nLevel);
        FreshRedPoint_Add();
    }

    public void FreshRedPoint_Add()
    {
        if (_currentDb is not null && _currentTlakDB is not null) SetRedPoint(isUnlock && MeetsDemands() && NextDb is not null);
    }

    /// <summary>The material is there and nothing restricts it. A skill that is still locked holds no other one back.</summary>
    public bool MeetsDemands()
    {
        var levels = Node.GetAbove<InnateSkillPanelData>().OrNull()?.cacheInnateSkillsLv;
        var waits = levels is not null && levels.TryGetValue(NeededSkill.Type, out var level) && level < NeededSkill.Level;
        var lacks = Cost() is var (item, count) && InterItemDef.GetItemNumInBag(item) < count;
        return !waits && !lacks && My.Character.mRebornLevel >= NeededStage;
    }

    /// <summary>None also when the client does not know the thing.</summary>
    public (int Item, int Count)? Cost()
    {
        if (_currentDb?._consume is not [var cost, ..]) return null;
        if (JsonDB.Get_itemdefDB(cost._key) is not null) return (cost._key, cost._value);
        LoggerHelper.Debug($"物品表未找到id为 {cost._key} 的物品");
        return null;
    }

    public void SetRedPoint(bool on) => redPoint_go.SetActive(on);

    public bool GetRedPointActive() => redPoint_go.ActiveSelf;

    public void SetGary(bool grey)
    {
        Global.SetGrey(_icon, grey);
        lock_go.SetActive(grey);
    }

    public void SetClickAction(Action<object?> action) => clickInnateAction = action;

    public void ClickItem() => CallClickItem();

    public void CallClickItem() => clickInnateAction?.Invoke(this);
}
