using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <param name="mId">The icon.</param>
public sealed record MessageTip(string mMessage, int mId);

/// <summary>What the player has earned rises above the chat, a line after another.</summary>
public partial class ChatMessage
{
    private const int MostTips = 10;
    private const float TipPause = 0.33f;

    public readonly List<MessageTip> tipMess = [];
    public Node? TipPanel;
    public Node? TipsLabel;

    /// <summary>Too many came at once: no more are taken until all have been shown.</summary>
    private bool isFullItemTips;

    public void GetMoneyMessage(object? param)
    {
        var (item, amount) = InterClient.GainOf(param);
        if (amount > 0 && JsonDB.Get_itemdefDB(item) is { } row) AddtipMess(new(Global.GetTip("C_M_11288", row._name, amount), row._icon_id));
    }

    public void HandleItemChange(ItemChange change)
    {
        if (change is { clientmsg: not 1, bagType: InterClient.OwnThings }) AddItemTip(change.typeID, change.show_flags);
    }

    public void ClientHandleItemChange(object? param) => AddItemTip(BusParam.Get<int>(param, "typeId"), BusParam.Get<int>(param, "num"));

    public void AddtipMess(MessageTip tip)
    {
        if (isFullItemTips) return;
        tipMess.Add(tip);
        isFullItemTips = tipMess.Count >= MostTips;
    }

    public void ClearTipsLabel()
    {
        foreach (var tip in TipPanel.OrNull()?.Children.ToArray() ?? []) tip.Destroy();
    }

    private void BeginTips()
    {
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, HandleItemChange);
        this.Listen<object?>(LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, ClientHandleItemChange);
        this.Listen(InterProtocol.cNotifyMapLeave, ForgetWaitingTips);
        Every(TipPause, TipPause, ShowNextTip);
    }

    private void AddItemTip(int type, int count)
    {
        if (count < 1 || JsonDB.Get_itemdefDB(type) is not { } row) return;
        AddtipMess(new($"{Global.GetTip("C_M_11287")}     {ColorFormatHelper.GetItemHexColorByQuality(row._quality, false, false)}{row._name} x{count}", row._icon_id));
    }

    private void ShowNextTip()
    {
        if (tipMess is not [var tip, ..] || !TipsLabel || TipPanel is not { Destroyed: false, Active: true }) return;
        if (DisplayMap.mGround is not { Destroyed: false, initflag: DisplayGround.Shown }) return;
        tipMess.RemoveAt(0);
        isFullItemTips &= tipMess.Count > 0;
        var line = TipsLabel.Copy(TipPanel);
        line.SetActive(true);
        line.Need<TipsLabel>().Show(tip);
    }

    private void ForgetWaitingTips()
    {
        tipMess.Clear();
        isFullItemTips = false;
    }
}
