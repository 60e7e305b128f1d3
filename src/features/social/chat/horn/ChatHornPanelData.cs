namespace Lantern;

/// <summary>Writes a line for the loudspeaker, which costs a horn or its price.</summary>
public sealed partial class ChatHornPanelData : CustomBehavior
{
    public const string panelName = "labapanel";

    private const int MostFaces = 4;
    private const int Horn = 1603;
    private const float PickerY = -256, PickerWay = 120, PickerSeconds = 0.15f;

    private ChatWriter writer = null!;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("P_S_10287"), ClosePanel, 600, 340);
        horns_lbl.Text = Global.GetTip("CHAT_HORNS", InterItemDef.GetItemNumInBag(Horn));
        cost_go.SetActive(JsonDB.Get_server_hornDB(1) is not null);
        if (JsonDB.Get_server_hornDB(1) is { } price) PriceTag.Show(cost_go, price._money_type, price._need_num);
    }

    public void ShowBiaoQing()
    {
        G_BiaoQingPanel.SetActive(!G_BiaoQingPanel.ActiveSelf);
        ChatBiaoQingItemData.Fill(biaoQingItem_grid, G_BiaoQingItem, ChatBiaoQingItemData.All, ChatOwner.Horn);
        Motion.Kill(G_BiaoQingPanel);
        var place = G_BiaoQingPanel.LocalPosition;
        G_BiaoQingPanel.QXSetY(PickerY - PickerWay);
        Motion.Move(G_BiaoQingPanel, place with { Y = PickerY }, PickerSeconds);
    }

    /// <summary>An open picker goes first.</summary>
    public void ClosePanel()
    {
        if (G_BiaoQingPanel.ActiveSelf) G_BiaoQingPanel.SetActive(false);
        else UIManager.GetInstance().Close(panelName);
    }

    /// <summary>A text that cannot go out stays to be mended.</summary>
    public void ClickSendMsg()
    {
        if (mInput.Value.Trim().Length == 0) Global.Alert("ALERT_CHAT_EMPTY", true);
        else if (writer.CheckIsMaxEmo()) Global.Alert(Global.GetTip("ALERT_CHAT_EMOJI_NUM_LIMITED", MostFaces));
        else
        {
            GameHttpReportedManager.instance.OrNull()?.ChatLog(((int)NewChatType.HORN).ToString(), mInput.Value, "", "");
            My.Session.SendHornChat(mInput.Value);
            UIManager.GetInstance().Close(panelName);
        }
    }

    protected override void OnCreate()
    {
        writer = new ChatWriter(mInput, MostFaces);
        mInput.Desk = [Node];
        this.Listen<string>("ChatHornPanel_GetBiaoQingName", writer.GetBiaoQingName);
    }
}
