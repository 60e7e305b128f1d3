using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>The first of the guardians, or the place that waits for him.</summary>
public sealed partial class FistGuardianItemView : Component
{
    private const int Medals = 3;

    public string HuangGuan1 = "";
    public string HuangGuan2 = "";
    public string HuangGuan3 = "";
    public string wuRenIcon = "";

    public int rankId;
    public int panelType;
    public ChartRow? dic;
    public string roleName = "";

    /// <summary>Stands behind the name.</summary>
    public string severOrFaction = "";
    public int guardianNum;

    public void SetInfo(PrRankInfo? info, JsonObject? dic, bool isSelf)
    {
        if (info is null || dic is null)
        {
            SetNone();
            return;
        }
        ShowPlayer(true);
        guardianNum_lbl.Text = info.GiftScore.ToString();
        roleLevel_lbl.Text = Global.GetTip("GUARDIANS_LEVEL", QXJsonUtil.GetString(dic, "lv"));
        roleIcon_spr.SpriteName = Global.GetPlayerHeadIconName(0, QXJsonUtil.GetInt(dic, "gender"), QXJsonUtil.GetInt(dic, "job"), false);
        roleCountry_spr.SpriteName = Global.SetCardNationIcon(QXJsonUtil.GetInt(dic, "country"));
        var gold = ColorFormatHelper.GetUIColorStr(UtilUIColor.Yellow_Dark, true);
        var red = ColorFormatHelper.GetUIColorStr(UtilUIColor.Red, true);
        var server = isSelf ? "" : $"[-]{red}({Global.GetTip("RankService_Tip_1", info.SvrArea)})";
        roleName_lbl.Text = gold + StringHelper.GetShortName(info.NickName) + server;
    }

    public void SetNone()
    {
        ShowPlayer(false);
        // Else it stays from the day that was looked at before.
        guardianNum_lbl.Text = "";
    }

    /// <summary>From a chart of the game.</summary>
    public void Init(int _rankId, int _panelType, ChartRow? _dic)
    {
        (rankId, dic) = (_rankId, _dic);
        var isThere = _dic is { DDHeadId: not 0 };
        ShowPlayer(isThere);
        if (_dic is null) return;
        var head = TxXinXi_go.LocalPosition;
        TxXinXi_go.LocalPosition = head with { Y = isThere ? 0 : 17 };
        huangGuan_spr.Node.SetActive(isThere && rankId <= Medals);
        if (rankId is >= 1 and <= Medals) huangGuan_spr.SpriteName = ((string[])[HuangGuan1, HuangGuan2, HuangGuan3])[rankId - 1];
        roleName_lbl.Text = (StringHelper.GetShortName(_dic.DDName) ?? "") + severOrFaction;
        LvBg_spr.Node.SetActive(_dic.DDLevel != 0);
        roleLevel_lbl.Text = _dic.DDLevel.ToString();
        if (isThere) roleIcon_spr.SpriteName = Global.GetPlayerHeadIconName(_dic.DDHeadId, _dic.DDGender, _dic.DDJob, false);
        roleCountry_spr.SpriteName = GetCountryIcon(_dic.country);
        guardianNum_lbl.Text = StringHelper.GetShortNum(_dic.DDParam);
    }

    public string GetCountryIcon(int countryId) => Global.SetCardNationIcon(countryId);

    public void PlaySound() => Global.OpenCloseSound();

    // For scripts.

    public void AddUIListeners() { }

    public void AddListeners() { }

    public void RemoveListeners() { }

    private void ShowPlayer(bool isThere)
    {
        Node[] ofSomebody = [huangGuan_spr.Node, LvBg_spr.Node, roleIcon_spr.Node, roleCountry_spr.Node, MingZi_go];
        foreach (var part in ofSomebody) part.SetActive(isThere);
        xuweiYiDai_lbl.Node.SetActive(!isThere);
        xuweiYiDai_lbl.Text = Global.GetTip("U_W_C_P_D_11754");
    }
}
