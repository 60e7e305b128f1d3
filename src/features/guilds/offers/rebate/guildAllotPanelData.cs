using GameActivity2;

namespace Lantern;

/// <summary>The leader gives the guild's packs to its members.</summary>
public sealed partial class guildAllotPanelData : CustomBehavior
{
    private const int Width = 1058, Height = 666;
    private const string Everybody = "0";

    public S_C_GetGuildRebateAllocationPanel? panelInfo;

    private readonly Dictionary<string, guildAllotItemData> itemDic = [];

    public void RefreshInfo(S_C_GetGuildRebateAllocationPanel info)
    {
        panelInfo = info;
        money_lbl.Text = $"{info.nSingleGiftNum}";
        ShowLeft(info.nRemainGiftNum);
        info.list.Sort(ComparedItem);
        CreatItem(info.list);
    }

    /// <summary>Who gave most comes first, and of equals who came first.</summary>
    public int ComparedItem(GuildRebateAllocationNode left, GuildRebateAllocationNode right) =>
        (-left.nContribution, left.nJoinGuildTime).CompareTo((-right.nContribution, right.nJoinGuildTime));

    public void CreatItem(List<GuildRebateAllocationNode> list)
    {
        itemDic.Clear();
        Rows.Fill<guildAllotItemData, GuildRebateAllocationNode>(item_grid, item_go, list, (cell, member) =>
        {
            cell.SetData(member, panelInfo!.nRemainGiftNum < 1);
            itemDic[cell.Id] = cell;
        });
    }

    public void RefreshItem(List<GuildRebateAllocationGiftResultStruce> list)
    {
        foreach (var member in list)
        {
            if (itemDic.TryGetValue(member.sRoleId ?? "", out var cell)) cell.SetNum(member.nGetAllocationNum);
        }
    }

    public void OneKeyClick() => ToServer.GameActivity.AllotRebateGift(new() { sRoleId = Everybody });

    public void OnClickCloseBtn() => UIManager.GetInstance().Close("guildallotpanel");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("ALLOT_TIP"), OnClickCloseBtn, Width, Height);
        this.ListenRecord<S_C_GetGuildRebateAllocationPanel>(61, 98, RefreshInfo);
        this.ListenRecord<S_C_GuildRebateAllocationGiftResult>(61, 100, result =>
        {
            ShowLeft(result.nRemainGiftNum);
            Global.Alert("REBATE_GET_TIP2", true);
            RefreshItem(result.list);
        });
        ToServer.GameActivity.RebateAllotmentPanel();
    }

    private void ShowLeft(int packs)
    {
        giftNum_lbl.Text = Global.GetTip("HAVE_GIFTBAG", packs);
        Global.SetGreyRecursively(oneKey_btn, packs < 1);
        foreach (var cell in itemDic.Values) cell.SetBtn(packs < 1);
    }
}
