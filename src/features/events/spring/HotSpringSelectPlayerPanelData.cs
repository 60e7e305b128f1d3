using LogicLibrary;
using Sauna;

namespace Lantern;

/// <summary>Who else bathes, and could share a boat. It closes when somebody does.</summary>
public sealed partial class HotSpringSelectPlayerPanelData : Component
{
    public const string panelName = "hotspringselectplayerpanel";

    private const int ModelZ = 1000;

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    public void UpdateMainInfo(object? param)
    {
        if (param is Msg_S2C_Sauna_Update_Main_Info { nLoveSign: 1 }) Close();
    }

    public void UpdatePlayerInfo(object? param)
    {
        noPlayer_go.SetActive(param is not Msg_S2C_Sauna_Send_Can_Love_List);
        if (param is Msg_S2C_Sauna_Send_Can_Love_List list) InitSelectItems(list);
    }

    public void InitSelectItems(Msg_S2C_Sauna_Send_Can_Love_List info)
    {
        noPlayer_go.SetActive(info.facadeList.Count == 0);
        if (info.facadeList.Count == 0) return;
        foreach (var bather in info.facadeList)
        {
            if (Global.AddWidget<HotSpringSelectPlayerItemData>(player_grid.Node, playerItem_pref) is not { } cell) return;
            cell.Node.SetActive(true);
            cell.SetData(bather);
        }
        player_grid.Reposition();
        player_sbar.Value = 0;
    }

    protected override void OnEnable() => UIManager.GetInstance().AddOtherPanelLayer(Node, false, ModelZ);

    protected override void OnDisable() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    protected override void OnFirstFrame()
    {
        topTip_lbl.Text = Global.GetTip("TIP_HOTSPRINGSELECTPLAYERPANEL");
        noPlayer_lbl.Text = Global.GetTip("TIP_HOTSPRINGSELECTPLAYER_NOPLAYER");
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB,
            PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("H_S_S_P_P_D_11469"), bg_go, Close, PubBgPrefabType.BgType1, 604, 462));
        this.Listen<object>(HotSpringPanelLogic.HotSpringLeftPanelData_UpdateMainInfo, UpdateMainInfo);
        this.Listen<object>(HotSpringPanelLogic.HotSpringSelectPlayerPnaelData_UpdateSelectPlayerInfo, UpdatePlayerInfo);
        ToServer.sauna.PossibleBathingPartners();
    }
}
