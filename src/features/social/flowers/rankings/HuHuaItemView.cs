namespace Lantern;

/// <summary>A place in the flower rankings; nobody may stand there.</summary>
public sealed partial class HuHuaItemView : Component
{
    private const int NamedRanks = 4;

    private static readonly string[] Honours = ["img_phb_dymicon", "img_phb_demicon", "img_phb_dsmicon"];

    public string flowersName = "";
    public string addFriend = "";
    public int itemRankNum = -1;

    /// <summary>0 for those who receive, 1 for those who give.</summary>
    public int itemType;
    public ChartRow? dic;
    public FlowerPanelView? panelData;

    private bool IsEmpty => dic is null or { DDRoleID: 0 };

    public void Init(int rank, int chart, ChartRow row, FlowerPanelView panel)
    {
        (itemRankNum, dic, panelData) = (rank, row, panel);
        itemType = panel.panelType == FlowerPanelView.Received ? 0 : 1;
        honorIcon_spr.Node.SetActive(rank <= Honours.Length);
        if (rank <= Honours.Length) honorIcon_spr.SpriteName = Honours[rank - 1];
        place_lbl.Text = rank > Honours.Length ? rank.ToString() : "";
        rankingNum_lbl.Text = (itemType, rank <= NamedRanks) switch
        {
            (0, true) => Global.GetTip("PaiHang_26", NumberToChinese(rank.ToString()), rank),
            (0, false) => Global.GetTip("PaiHang_25"),
            (_, true) => Global.GetTip("PaiHang_28", NumberToChinese(rank.ToString()), rank),
            _ => Global.GetTip("PaiHang_27"),
        };
        addFriend_spr.SpriteName = itemType == 0 ? flowersName : addFriend;
        addFriend_lbl.Text = Global.GetTip(itemType == 0 ? "PaiHang_24" : "F_add_friend");
        // Nobody is his own friend, or gives himself flowers; and where nobody stands, there is no friend to win.
        addFriend_go.SetActive(row.DDRoleID != My.Character.roleID && (itemType == 0 || !IsEmpty));
        // Those of the first stand in a row of their own.
        if (buttons_grid) buttons_grid.Reposition();
        ShowPlayer(row);
    }

    public void JiluClick()
    {
        if (!panelData) return;
        if (!IsEmpty) panelData.ShowRecordPanel(dic!);
        else Global.Alert(FlowerRecordPanelView.NothingYet(panelData.panelType));
    }

    /// <summary>Who receives is given flowers, who gives is asked to be a friend.</summary>
    public void AddFriendClick()
    {
        if (itemType == 0) GiveFlowers();
        else if (!IsEmpty) MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, dic!.DDRoleID);
    }

    /// <summary>For languages that write ranks so: 4 is 四, 12 is 十二.</summary>
    public static string NumberToChinese(string number)
    {
        const string Digits = "零一二三四五六七八九";
        string[] units = ["", "十", "百", "千", "万", "十", "百"];
        if (number.Length == 0 || number == "0" || !number.All(char.IsAsciiDigit)) return "";
        var digit = number[0] == '0' ? "" : Digits[number[0] - '0'].ToString();
        if (number.Length == 1) return digit;
        var unit = number[0] == '0' ? "" : units.ElementAtOrDefault(number.Length - 1) ?? "";
        if (number.Length == 2 && number[0] == '1') digit = "";
        return digit + unit + NumberToChinese(number[1..]);
    }

    private void GiveFlowers()
    {
        if (IsEmpty)
        {
            Global.Alert(Global.GetTip("XianHuaBang_NoData"));
            return;
        }
        SystemOpenUtil.OpenPanel(Functions.Flowers, new Ranking3DDetailData.OpenParam
        {
            type = 0, roleid = dic!.DDRoleID, playerName = dic.DDName, rank = -1,
            mainData = new()
            {
                ["job"] = dic.DDJob, ["level"] = dic.DDLevel, ["name"] = dic.DDName, ["ullRoleID"] = dic.DDRoleID, ["title"] = 0,
                ["isNear"] = false, ["isChat"] = false, ["head_icon"] = dic.DDHeadId, ["gender"] = dic.DDGender,
                ["countryId"] = dic.country, ["head_bg_id"] = dic.DDHeadBgId,
            },
        });
    }

    private void ShowPlayer(ChartRow row)
    {
        noIcon_spr.Node.SetActive(IsEmpty);
        head.Node.SetActive(!IsEmpty);
        if (!IsEmpty) head.Show(row.DDHeadId, row.DDGender, row.DDJob, row.DDHeadBgId);
        countryIcon_spr.Node.SetActive(row.country != 0);
        if (row.country != 0) countryIcon_spr.SpriteName = Global.GetCountryIconName(row.country);
        roleName_lbl.Text = row.DDName.Length == 0 ? Global.GetTip("PaiHang_23") : StringHelper.GetShortName(row.DDName) ?? "";
        (charmNum_lbl.Text, flowerNum_lbl.Text) = (row.DDCharm.ToString(), row.DDParam.ToString());
    }
}
