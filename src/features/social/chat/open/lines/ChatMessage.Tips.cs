namespace Lantern;

/// <param name="mId">The icon; 0 for none.</param>
public sealed record MessageTip(string mMessage, int mId = 0, MessageTip.MessageType mType = MessageTip.MessageType.Get)
{
    public enum MessageType
    {
        System,
        Get,
        Lose,
    }
}

// What the player has earned or must know rises above the chat, a line after another.
public partial class ChatMessage
{
    /// <summary>Holds the lines back, or lets them go on.</summary>
    public const string HoldTips = "ChatMessage_ChangeTreeDoAnim";

    private const int MostTips = 10;
    private const float TipPause = 0.33f;

    /// <summary>Over a panel a line covers less.</summary>
    private const float SmallTip = 0.8f;

    // Pages end so far from the middle of any screen. The lines need so much below them, and usually reach up so far from the edge.
    private const float EndOfPage = 372;
    private const float HeightOfTips = 84;
    private const float TopOfTips = 268;

    public readonly List<MessageTip> tipMess = [];
    public Node? TipPanel;
    public Node? TipsLabel;

    public bool isTreeDoAnim;

    /// <summary>Too many came at once: no more are taken until all have been shown.</summary>
    private bool isFullItemTips;

    public void RecieveEXPMessage(cNotifyExpChange change) =>
        DisplayMap.mTarget.OrNull()?.playerTextManager.AddExpText(change.ExperienceChangeValue, change.Multiple, "E");

    public void GetNewFunctionItemMessage(string name) => AddtipMess(new(
        name == Global.GetTip("C_M_11289") ? Global.GetTip("C_M_11290")
        : name == Global.GetTip("C_M_11291") ? Global.GetTip("C_M_11292")
        : name == Global.GetTip("S_O_U_11154") ? Global.GetTip("C_M_11293") : ""));

    public void GetMoneyMessage(object? param)
    {
        var (item, amount) = InterClient.GainOf(param);
        if (amount > 0 && JsonDB.Get_itemdefDB(item) is { } row)
        {
            AddtipMess(new(Global.GetTip("C_M_11288", row._name, amount), row._icon_id));
        }
    }

    public void HandleItemChange(ItemChange change)
    {
        if (change is { clientmsg: not 1, bagType: InterClient.OwnThings }) AddItemTip(change.typeID, change.show_flags);
    }

    public void ClientHandleItemChange(object? param) =>
        AddItemTip(BusParam.Get<int>(param, "typeId"), BusParam.Get<int>(param, "num"));

    public void AddtipMess(MessageTip tip)
    {
        if (isFullItemTips) return;
        tipMess.Add(tip);
        isFullItemTips = tipMess.Count >= MostTips;
    }

    public void ChangeTreeDoAnim(bool hold) => isTreeDoAnim = hold;

    public void SetTipPanelLayer() => UIManager.GetInstance().ChangeSpecificLayer(TipPanel!, UILayerType.ForegroundTip);

    public void ClearTipsLabel()
    {
        foreach (var tip in TipPanel.OrNull()?.Children.ToArray() ?? []) tip.Destroy();
    }

    private void BeginTips()
    {
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, HandleItemChange);
        this.Listen<object?>(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, ClientHandleItemChange);
        this.Listen(InterProtocol.cNotifyMapLeave, OnMapLeave);
        this.Listen<cNotifyExpChange>(InterProtocol.cNotifyExpChange, RecieveEXPMessage);
        this.Listen<bool>(HoldTips, ChangeTreeDoAnim);
        SetTipPanelLayer();
        Every(TipPause, TipPause, ShowNextTip);
    }

    private void AddItemTip(int type, int count)
    {
        if (count < 1 || JsonDB.Get_itemdefDB(type) is not { } row) return;
        var colour = EquipUtil.GetEffectItemLabelColor(row._quality);
        AddtipMess(new($"{Global.GetTip("C_M_11287")}     {colour}{row._name} x{count}", row._icon_id));
    }

    private void ShowNextTip()
    {
        if (tipMess is not [var tip, ..] || !TipsLabel || TipPanel is not { Destroyed: false, Active: true }) return;
        if (!GroundIsLoaded || isTreeDoAnim || Presentations.IsOn()) return;
        // Loud talk moves the answers to the player up to where these rise.
        if (Global.uiMsgReceive is { mainPanelIconNotify.Lift: > 0 } && UIManager.GetInstance().IsPanelDisplay(TaskTips.PanelName)) return;
        tipMess.RemoveAt(0);
        isFullItemTips &= tipMess.Count > 0;
        var line = TipsLabel.Copy(TipPanel);
        line.SetActive(true);
        line.Need<TipsLabel>().Show(tip with { mMessage = TipStringHander(tip.mMessage) });
        if (TipPanel.Get<Lane>() is not { IsUnderPanel: true }) return;
        line.LocalScale = new(SmallTip);
        // A talk reaches down to the edge.
        var room = Global.uiMsgReceive is { mIsShowSliderUI: true } ? Ui.Size.Y / 2 - EndOfPage : 0;
        if (room >= HeightOfTips) line.Need<TipsLabel>().Lower(TopOfTips - room);
    }

    private void OnMapLeave()
    {
        tipMess.Clear();
        isFullItemTips = false;
    }
}
