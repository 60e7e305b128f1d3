using GameActivity2;

namespace Lantern;

/// <summary>The offers of the guild, one tab for each.</summary>
public sealed partial class GuildActivityPanelData : CustomBehavior
{
    private const int Bargain = 20134, BargainShop = 201341, BargainList = 201342;

    private static readonly Dictionary<int, string> panelNameDic = new()
    {
        [20133] = "guildgroupbuyingpanel", [Bargain] = "guildhelppanel", [20135] = "guildprivilegepanel", [20136] = "guildrebatepanel",
    };

    private readonly Dictionary<int, guildBtnData> btnDic = [];
    private S_C_GuildPrivilegeActList? _info;
    private guildBtnData? selectBtnData;
    private string lastPanelName = "";

    /// <summary>What the panel was opened for; every offer gets it.</summary>
    public int selectType;

    public S_C_GuildPrivilegeActList? _Info
    {
        get => _info;
        set
        {
            _info = value;
            if (value is null) return;
            value.list.Sort(ComparedBtn);
            RefreshBtn(value.list);
        }
    }

    public override void Init(object? param)
    {
        if (param is not null) selectType = Convert.ToInt32(param);
    }

    public int ComparedBtn(GuildPrivilegeActListNode left, GuildPrivilegeActListNode right) =>
        (ChangeStateNum(left.nActType), left.nActType).CompareTo((ChangeStateNum(right.nActType), right.nActType));

    public int ChangeStateNum(int id) => id switch { 20135 => 0, 20133 => 1, Bargain => 2, _ => 3 };

    /// <summary>Tabs are made once; later lists only change their red points.</summary>
    public void RefreshBtn(List<GuildPrivilegeActListNode> btnList)
    {
        if (btnDic.Count == 0)
        {
            Rows.Fill<guildBtnData, GuildPrivilegeActListNode>(btn_grid, btnItem, btnList, (tab, node) => btnDic[node.nActType] = tab);
        }
        foreach (var node in btnList)
        {
            if (btnDic.TryGetValue(node.nActType, out var tab)) tab.SetData(node);
        }
        if (selectBtnData || btnList.Count == 0) return;
        var wanted = selectType is BargainShop or BargainList ? Bargain : selectType;
        btnDic[btnDic.ContainsKey(wanted) ? wanted : btnList[0].nActType].OnClickItem();
    }

    public void OnSelectItem(object? param)
    {
        if (param is not guildBtnData tab || selectBtnData.OrNull()?.mId == tab.mId) return;
        selectBtnData.OrNull()?.ButtonUnselect();
        selectBtnData = tab;
        OnClickItem(tab.mId);
    }

    public void OnClickItem(int type)
    {
        if (panelNameDic.TryGetValue(type, out var panel)) OpenPanel(panel);
    }

    public void OpenPanel(string name)
    {
        if (lastPanelName.Length > 0) UIManager.GetInstance().Close(lastPanelName);
        UIManager.GetInstance().Open(lastPanelName = name, selectType, 0, panel_tf);
    }

    public void CloseClick() => UIManager.GetInstance().CloseAll("unionhallpanel");

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_GuildPrivilegeActList>(61, 70, list => _Info = list);
        this.Listen<object?>(guildBtnData.Clicked, OnSelectItem);
        ToServer.GameActivity.GuildPrivilegeActivities();
    }

    protected override void OnDestroy()
    {
        if (lastPanelName.Length > 0) UIManager.GetInstance().Close(lastPanelName);
    }
}
