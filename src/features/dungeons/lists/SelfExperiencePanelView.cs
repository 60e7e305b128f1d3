using LogicLibrary;
using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

/// <summary>The dungeons that a player enters alone: their kinds at the left, the chosen one at the right.</summary>
public sealed partial class SelfExperiencePanelView : CustomBehavior
{
    public readonly List<ExperienceLeftItemData> leftItemDataList = [];
    public int openIndex;

    /// <param name="param">The function whose entry is to be chosen.</param>
    public override void Init(object? param)
    {
        var logic = ExperiencePanelLogic.Instance;
        var types = logic.Listed(team: false, text => LoggerHelper.Info(text))
            .Select(id => id.QXToInt()).Where(logic.selfLeftDic.ContainsKey);
        leftItemDataList.Clear();
        Rows.Fill(leftItemGrid_grid, ExperienceLeftItem_pref, types, (ExperienceLeftItemData cell, int type) =>
        {
            cell.Init(type, SystemOpenUtil.GetUIDOPenLevel(logic.selfLeftDic[type]), logic.selfLeftDic[type]);
            cell.SetSelectedTrans(leftSelected_go);
            leftItemDataList.Add(cell);
        });
        if (leftItemDataList.Count == 0) return;
        if (param is int function) openIndex = Math.Max(0, leftItemDataList.FindIndex(cell => cell.curSystemId == function));
        if (!leftItemDataList[openIndex].isActive && leftItemDataList.FindIndex(cell => cell.isActive) is >= 0 and var open)
        {
            openIndex = open;
        }
        leftItemDataList[openIndex].ItemClick();
    }

    public void LeftItemClick(int typeId)
    {
        foreach (var cell in leftItemDataList) cell.selectMask_spr.Node.SetActive(cell.IsSelected());
        var inPane = typeId is EXPERIENCE_SELF_Story or EXPERIENCE_SELF_Gold or EXPERIENCE_SELF_Exp;
        GlodView.Node.SetActive(inPane);
        if (inPane) GlodView.SetInfo(typeId);
        else LuaLoadPanel(typeId);
    }

    /// <summary>For scripts: a type that has no pane here.</summary>
    public void LuaLoadPanel(int typeId) { }

    protected override void OnCreate() => this.Listen<int>(ExperienceLeftItemData_ItemClick, LeftItemClick);
}
