using Lantern;

namespace LogicLibrary;

/// <summary>Activities are texts: a list of names at the left, and for the chosen one a heading over its rows of rewards.</summary>
public sealed class RechargeActivityLogic : HostLogic<RechargeActivityData>
{
    private const int Window = 40, List = 0, Content = 1;
    private const string Function = "czhd";
    private const float UpperBar = 0.387f;

    public readonly List<RechargeActivityButton> buttonList = [];

    public RechargeActivityLogic() : base("rechargeActivity")
    {
        // Answers that come while nobody looks are lost.
        Hear("OnEnable", _ => MsgDispatch.AddListener(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow));
        Hear("OnDisable", _ => MsgDispatch.RemoveListener(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow));
        Hear("Start", _ => KeepBars());
        Hear("Init", Begin);
        Hear("OnButtonClick", id => Choose((int)id!));
        Hear("OnRechargeClick", _ => Go(Functions.BuyJade));
        Hear("OnMallClick", _ => Go(Functions.Shop));
        Hear("Paid", _ => AskAgain());
    }

    public RechargeActivityData? rechargeActivity => Host;

    /// <summary>The other talks of this window are no business of the panel.</summary>
    public void OnNpcTalkWindow(object? talk)
    {
        if (BusParam.Get<int>(talk, "windowid") != Window) return;
        var id = BusParam.Get<int>(talk, "talkid");
        if (id == Content || (id == List && buttonList.Count == 0)) HandleMsg(id, BusParam.Get<string>(talk, "msg") ?? "");
    }

    public void HandleMsg(int talkid, string msg)
    {
        if (talkid == List) HandleLeftContent(msg);
        if (talkid != Content) return;
        ResetPanel();
        HandleRightContent(msg);
    }

    public void HandleLeftContent(string msg)
    {
        var list = Pieces(msg, '?').FirstOrDefault() ?? "";
        if (list == "$")
        {
            LoggerHelper.Debug("限时活动的msg不合法：" + msg);
            return;
        }
        buttonList.Clear();
        var activities = Pieces(Pieces(list, '$').ElementAtOrDefault(1) ?? "", '#');
        Rows.Fill(Host!.rechargeButtonItemTran, Host.buttonResource, activities, (cell, activity, _) =>
        {
            var button = cell.Need<RechargeActivityButton>();
            button.newInit(activity, Host);
            buttonList.Add(button);
        });
        Host.list_sv.ResetPosition();
        if (buttonList.Count > 0) buttonList[0].OnClick();
    }

    public void HandleRightContent(string msg)
    {
        var parts = Pieces(Pieces(msg, '?').FirstOrDefault() ?? "", '$');
        Host!.labelText.Text = parts.FirstOrDefault() ?? "";
        HandleRowContent(parts.ElementAtOrDefault(1) ?? "");
    }

    public void HandleRowContent(string content)
    {
        Rows.Fill<RechargeRow, string>(Host!.rechargeRowTran, Host.rowResource, Pieces(content, '#'), (row, text) => row.Init(text));
        Host.row_sv.ResetPosition();
    }

    public void ResetPanel() => Host!.mScrollRightUp.Value = Host.mScrollRight.Value = 0;

    internal static string[] Pieces(string text, char mark) => text.Split(mark, StringSplitOptions.RemoveEmptyEntries);

    private void KeepBars()
    {
        Host!.mScrollRightUp.BarSize = UpperBar;
        foreach (var bar in new[] { Host.mScrollLeft, Host.mScrollRightUp, Host.mScrollRight }) bar.LockSize = true;
    }

    /// <summary>Whoever comes from an icon brings no list.</summary>
    private void Begin(object? talk)
    {
        if (talk is null or string) My.Session.IconTalk(Function, "", "");
        else HandleMsg(BusParam.Get<int>(talk, "talkid"), BusParam.Get<string>(talk, "msg") ?? "");
    }

    private void Choose(int id)
    {
        Global.OpenCloseSound();
        My.Session.IconTalk(Function, "", id.ToString());
        foreach (var button in buttonList) button.SetButtonLight(button.GetId() == id);
    }

    /// <summary>A purchase counts in the activity that is shown.</summary>
    private void AskAgain()
    {
        if (buttonList.Find(button => button.isLight) is { } shown) My.Session.IconTalk(Function, "", shown.GetId().ToString());
    }

    private static void Go(int function)
    {
        Global.OpenCloseSound();
        SystemOpenUtil.OpenPanel(function);
    }
}
