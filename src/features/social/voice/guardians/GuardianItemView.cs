using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>A place in the ranking of the guardians.</summary>
public sealed partial class GuardianItemView : Component
{
    private const int Medals = 3;
    private const string Row = "row", OwnRow = "row-jade";

    public string HuangGuan1 = "";
    public string HuangGuan2 = "";
    public string HuangGuan3 = "";

    public int rankId;

    /// <summary>0 for this server, 1 for all.</summary>
    public int panelType;
    public ChartRow? dic;
    public string roleName = "";
    public string severOrFaction = "";
    public int guardianNum;

    public void SetInfo(PrRankInfo? info, JsonObject? dic, int rank, bool isSelf)
    {
        if (info is null || dic is null) return;
        countryIcon_spr.Node.SetActive(false);
        row_spr.SpriteName = info.UserID == GameParlasdkConfig.GetUserID() ? OwnRow : Row;
        SetRnakIcon(rank);
        roleName_lbl.Text = StringHelper.GetShortName(info.NickName) ?? "";
        guardianNum_lbl.Text = info.GiftScore.ToString();
        roleLv_lbl.Text = QXJsonUtil.GetString(dic, "lv");
        serverOrFaction_lbl.Text = isSelf
            ? StringHelper.GetShortName(QXJsonUtil.GetString(dic, "guild")) ?? ""
            : Global.GetTip("RankService_Tip_1", info.SvrArea);
        roleIcon_spr.SpriteName = Global.GetPlayerHeadIconName(0, QXJsonUtil.GetInt(dic, "gender"), QXJsonUtil.GetInt(dic, "job"), false);
        countrySpr_spr.SpriteName = GetCountryIcon(QXJsonUtil.GetInt(dic, "country"));
    }

    public void SetRnakIcon(int rank)
    {
        rankId = rank;
        huangGuan_spr.Node.SetActive(rank <= Medals);
        if (rank is >= 1 and <= Medals) huangGuan_spr.SpriteName = ((string[])[HuangGuan1, HuangGuan2, HuangGuan3])[rank - 1];
        rankNum_lbl.Text = rank > Medals ? rank.ToString() : "";
    }

    /// <summary>From a chart of the game.</summary>
    public void Init(int _rankId, int _panelType, ChartRow _dic)
    {
        (panelType, dic) = (_panelType, _dic);
        serverOrFaction_lbl.Node.SetActive(panelType == 1);
        countryIcon_spr.Node.SetActive(panelType == 0);
        if (panelType == 0) countryIcon_spr.SpriteName = GetCountryBigIcon(_dic.country);
        roleName_lbl.Text = StringHelper.GetShortName(_dic.DDName) ?? "";
        guardianNum_lbl.Text = StringHelper.GetShortNum(_dic.DDParam);
        roleLv_lbl.Text = _dic.DDLevel.ToString();
        roleIcon_spr.SpriteName = _dic.DDHeadId.ToString();
        SetRnakIcon(_rankId);
        countrySpr_spr.SpriteName = GetCountryIcon(_dic.country);
    }

    public string GetCountryBigIcon(int countryId) => Global.GetCountryIconName(countryId);

    public string GetCountryIcon(int countryId) => Global.GetCountryIconName(countryId);

    public void PlaySound() => Global.OpenCloseSound();

    // For scripts.

    public void AddUIListeners() { }

    public void AddListeners() { }

    public void RemoveListeners() { }
}
