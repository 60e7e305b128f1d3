using Misc;

namespace Lantern;

/// <summary>Who buys much has somebody of his own to ask, and a gift from him.</summary>
public sealed partial class ProperServicePanelData : CustomBehavior
{
    private const string PanelName = "properservicepanel";
    private const int Window = 2009, Service = 14;

    public override void Init(object? param)
    {
        if (param is null) ToServer.misc.PersonalService();
        else if (param is msg_s_c_gm_info_ntfy info) RefreshInfo(info);
    }

    public void RefreshInfo(msg_s_c_gm_info_ntfy info)
    {
        RefreshMoney(info.rechargeLimit);
        SetServiceQQ(info.qq ?? "");
    }

    public void RefreshMoney(int num) => money_lbl.Text = Global.GetTip("TOPUPTXT", num);

    public void SetServiceQQ(string num) => serviceQQ_lbl.Text = Global.GetTip("ServiceQQ", num);

    /// <summary>Things as ITEM;COUNT, parted by strokes; what is no pair is left out.</summary>
    public void CreateReward(string rewarddata) => ItemCell.Fill(gift_grid, rewarddata.Split('|').Select(part => part.Split(';'))
        .Where(part => part.Length == 2).Select(part => new UtilItemParam { mTypeID = part[0].QXToInt(), mZipNum = part[1].QXToInt() }));

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void GotoClick()
    {
        SystemOpenUtil.OpenPanel(Functions.Recharge);
        CloseClick();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.ListenRecord<msg_s_c_gm_info_ntfy>(Window, Service, RefreshInfo);

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_global_configDB("VipServiceAward") is { } setting) CreateReward(setting._var);
    }
}
