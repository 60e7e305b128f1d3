using LogicLibrary;

namespace Lantern;

/// <summary>One thing that the guild offers: the way there, or what it still takes.</summary>
public sealed partial class BpWelfareItemView : Component
{
    private const string tipInfoKey = "WelfareMain_Tip_";
    private const int CityReward = 107802;

    public GuildWelfareDB? selfDb;

    private static BangPaiWelfarePanelLogic panelLogic => ModelManager.Instance.Get<BangPaiWelfarePanelLogic>();

    public void InitInfoShow(GuildWelfareDB dataDb)
    {
        selfDb = dataDb;
        SettingDataInfo();
    }

    public void SettingDataInfo()
    {
        if (selfDb is not { } row) return;
        (title_lbl.Text, desc_lbl.Text) = (row._name, row._desc);
        Icon.Set(icon_spr, row._icon);
        SettingRedPointState();
        SettingButtonLab();
    }

    public void SettingRedPointState() => redPoint_spr.Node.SetActive(selfDb is { } row && panelLogic.GetRedPointState(row._redPointId));

    /// <summary>Two words side by side: for who may enter, and for who may not yet. The grey button still tells why.</summary>
    public void SettingButtonLab()
    {
        var (words, may) = (selfDb!._btnLab.Split('|'), BtnConditions());
        button_lbl.Text = may ? words[0] : words[^1];
        Global.SetGrey(button_go.Get<Sprite>(), button_lbl, !may);
    }

    /// <summary>His level, the levels of the guild's buildings, and for the city's reward a city.</summary>
    public bool BtnConditions()
    {
        if (selfDb is not { } row) return false;
        if (row._panelId == CityReward) return panelLogic.IsOccupationCity();
        if (My.Character.mLevel < row._playerLevel) return false;
        // What nobody has told yet is no obstacle.
        return CellPair.AllOf(row._otherLevel).All(need => panelLogic.levelData.GetValueOrDefault(need.Id, need.Amount) >= need.Amount);
    }

    public void ButtonEvent()
    {
        if (selfDb is not { } row) return;
        if (BtnConditions())
        {
            SystemOpenUtil.OpenPanel(row._panelId);
            return;
        }
        if (row._tipInfo.Split(';') is [var key, .. { Length: > 0 } values])
        {
            Global.Alert(Global.GetTip(tipInfoKey + key, [.. values.Take(2)]));
        }
        if (row._panelId2.Split(';') is not [var function, var value, ..]) return;
        if (!int.TryParse(function, out var other) || !int.TryParse(value, out var param)) return;
        if (param > 0) SystemOpenUtil.OpenPanel(other, param);
        else SystemOpenUtil.OpenPanel(other);
    }

    protected override void OnCreate() => this.Listen(LocalMsgType.FRESH_RED_POINT, SettingRedPointState);

    private void ButtonClick() => ButtonEvent();
}
