using genius;
using LogicLibrary;

namespace Lantern;

/// <summary>The tree of innate skills. The tower unlocks them; here they are raised.</summary>
public sealed partial class InnateSkillPanelData : CustomBehavior
{
    private const int Help = 120;

    public List<Node> _innateSkillsParentList = [];
    public List<Sprite> linesList = [];
    public readonly Dictionary<int, InnateSkillItemData> cacheInnateSkills = [];
    public readonly Dictionary<int, int> cacheInnateSkillsLv = [];
    public InnateSkillItemData? currentSelectItem;
    public int currentBuffTypeID;
    public bool isAutoBuy;

    public void InitInnateSkillItmes()
    {
        foreach (var (type, anchor) in DisplayGround.InnateSkillsTypeList.Zip(_innateSkillsParentList))
        {
            if (DisplayGround.GetBufftriggerDB(type, 1) is not { } row) continue;
            var cell = cacheInnateSkills[type] = Global.AddWidget<InnateSkillItemData>(anchor, _ItemPrefab)!;
            cell.Node.SetActive(true);
            cell.SetGary(true);
            cell.SetDBInfo(row);
            cell.SetClickAction(Click_InnateSkillItemCallback);
        }
    }

    public void Send_Get_All_Unlock_InnateSkill() => ToServer.genius.InnateSkills();

    public void Send_upgrade_innateskill(int nBuffTypeID, bool bAutoBuy) =>
        ToServer.genius.RaiseInnateSkill(new() { nBuffTypeID = nBuffTypeID, bAutoBuy = bAutoBuy });

    /// <summary>Chooses the first skill that can be raised, else the first.</summary>
    public void UpdateInnateSkillsInfo(object? answer)
    {
        var first = DisplayGround.InnateSkillsTypeList.FirstOrDefault();
        InnateSkillItemData? marked = null;
        if (answer is S_C_Get_Genius_List skills)
        {
            first = skills.list.FirstOrDefault()?.nBuffTypeID ?? 0;
            foreach (var node in skills.list)
            {
                if (CellOf(node) is not { } cell) continue;
                cacheInnateSkillsLv[node.nBuffTypeID] = node.nLevel;
                cell.UpdateServerInfo(node);
                LightLine(cell.Node.Parent!.Name.QXToInt());
                if (!marked && cell.GetRedPointActive()) marked = cell;
            }
        }
        (marked ? marked : cacheInnateSkills.GetValueOrDefault(first)).OrNull()?.CallClickItem();
    }

    public void UpdateUpgradeResult(object? answer)
    {
        if (answer is S_C_Genius_Upgrade { nRet: 0, info: { } node })
        {
            cacheInnateSkillsLv[node.nBuffTypeID] = node.nLevel;
            CellOf(node).OrNull()?.UpdateServerInfo(node);
        }
        UpdateSelectInnateSkillInfo();
        FreshRedPoint_Add();
    }

    public void FreshRedPoint_Add()
    {
        foreach (var cell in cacheInnateSkills.Values) cell.FreshRedPoint_Add();
    }

    public void Click_InnateSkillItemCallback(object? cell)
    {
        currentSelectItem = cell as InnateSkillItemData;
        UpdateSelectInnateSkillInfo();
    }

    public void Click_btn_upgrade() => Send_upgrade_innateskill(currentBuffTypeID, isAutoBuy);

    public void Click_btn_autoBuy() => UpdateAutoBuyState();

    public void UpdateAutoBuyState()
    {
        isAutoBuy = !isAutoBuy;
        _selectAutoSprite.Node.SetActive(isAutoBuy);
    }

    public void Click_btn_GotoChallenge() => SystemOpenUtil.OpenPanel(Functions.Tower);

    public void Click_btn_help() => Global.ShowHelp(Help);

    /// <summary>For scripts, as is <see cref="LuaCall"/>.</summary>
    public string GetBuffAttNameForType(int type) => Global.GetAttributeNameWithSpace(type, false, 0, false);

    /// <summary>Runs after the details are drawn; a patch may fill it.</summary>
    public void LuaCall()
    {
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InnateSkillPanelLogic.Listed, UpdateInnateSkillsInfo);
        this.Listen<object?>(InnateSkillPanelLogic.Raised, UpdateUpgradeResult);
        this.Listen(InterProtocol.cNotifyItemChange, () =>
        {
            UpdateSelectInnateSkillInfo();
            FreshRedPoint_Add();
        });
        InitInnateSkillItmes();
        Send_Get_All_Unlock_InnateSkill();
    }

    private InnateSkillItemData? CellOf(GeniusNode node)
    {
        if (cacheInnateSkills.TryGetValue(node.nBuffTypeID, out var cell)) return cell;
        LoggerHelper.Debug("cacheInnateSkills字典没有key: " + node.nBuffTypeID);
        return null;
    }

    /// <summary>The places 1 to 3 and 7 are roots: no line leads to them.</summary>
    private void LightLine(int slot)
    {
        var line = slot switch { >= 4 and <= 6 => slot - 4, >= 8 => slot - 5, _ => -1 };
        linesList.ElementAtOrDefault(line).OrNull()?.Node.SetActive(true);
    }
}
