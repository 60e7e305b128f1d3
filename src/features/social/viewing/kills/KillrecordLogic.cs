using Lantern;

namespace LogicLibrary;

/// <summary>Asks for the records of each tab once, and lists them.</summary>
public sealed partial class KillrecordLogic
{
    public const string Awoke = "KillrecordPanelData_Awake";
    public const string KillRecordMsg = "KillRecordMsg";

    private const string PanelName = "killrecordpanel", Chosen = "btn_dalanse4", Other = "btn_dalanse5";
    private const int RecordWindow = 2009, RecordTalk = 2;
    private const int Kills = 1, Enemies = 2;
    private const int Width = 755, Height = 552;

    public KillrecordPanelData data = null!;
    public bool IsCrBtn = true;
    public bool isreq;

    public KillrecordLogic()
    {
        MsgDispatch.AddListener(Awoke, Bind);
        MsgDispatch.AddListener(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
    }

    public void CommonLuaMsg(object? message)
    {
        if (BusParam.Get<int>(message, "windowid") != RecordWindow || BusParam.Get<int>(message, "talkid") != RecordTalk) return;
        if (BusParam.Get(message, "msg") is not Stream body) return;
        if (Global.ProtoDeserialize<Misc.Msg_S_C_Player_Kill_Record>(body) is not { } told) return;
        if (told.nType is not (Kills or Enemies)) return;
        var grid = told.nType == Enemies ? data.grid_grid : data.grid2_grid;
        foreach (var (i, record) in told.dataList.Index())
        {
            var line = Global.AddWidget<KillRecordItemData>(grid.Node, data.ItemPrefab)!;
            line.Node.SetActive(true);
            line.Init(told.nLocalServerID, record, i);
        }
        grid.Reposition();
        ShowList();
    }

    private static void Close() => UIManager.GetInstance().Close(PanelName);

    private static void SendKillMsg(int type) => ToServer.misc.KillsOrKillersOfCharacter(new() { nType = type });

    private void Bind(object? param)
    {
        if (param is not KillrecordPanelData host) return;
        MsgDispatch.RemoveListener(Awoke, Bind);
        data = host;
        host.LogicStart = _ => LogicStart();
        host.LogicOnDestroy = _ => MsgDispatch.RemoveListener(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        host.LogicChourenClick = _ => Choose(true);
        host.LogicJishaClick = _ => Choose(false);
        host.LogicOnClose = _ => Close();
    }

    private void LogicStart()
    {
        PopupFrame.Show(data.bgParent_tf, Global.GetTip("K_L_10811"), Close, Width, Height);
        ChangeBtnState(true);
        SendKillMsg(Enemies);
    }

    private void Choose(bool enemies)
    {
        if (IsCrBtn == enemies) return;
        IsCrBtn = enemies;
        if (!enemies && !isreq)
        {
            SendKillMsg(Kills);
            isreq = true;
        }
        ChangeBtnState(enemies);
        ShowList();
    }

    private void ChangeBtnState(bool enemies)
    {
        data.namebanner_lbl.Text = Global.GetTip(enemies ? "K_P_3" : "K_L_10813");
        (data.crbg_spr.SpriteName, data.jsbg_spr.SpriteName) = enemies ? (Chosen, Other) : (Other, Chosen);
        (data.crl_lbl.Colour, data.jsbg_lbl.Colour) =
            enemies ? (data.selectLabColor, data.unSelectLabColor) : (data.unSelectLabColor, data.selectLabColor);
        data.grid_grid.Node.SetActive(enemies);
        data.grid2_grid.Node.SetActive(!enemies);
    }

    /// <summary>Both lists share the scroll view.</summary>
    private void ShowList()
    {
        data.nobody_go.SetActive((IsCrBtn ? data.grid_grid : data.grid2_grid).Node.ChildCount == 0);
        data.grid_grid.Node.Parent.OrNull()?.Get<ScrollView>().OrNull()?.ResetPosition();
    }
}
