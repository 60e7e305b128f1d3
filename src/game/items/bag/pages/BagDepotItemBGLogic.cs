using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Places the ground of a slot on pages of five by four, and knows whether it is locked.</summary>
public sealed class BagDepotItemBGLogic
{
    private const int Columns = 5;
    private const int OnPage = 20;
    private const int OnAllPages = 100;
    private const int Pitch = 108;
    private const int AlwaysOpen = 40;
    private const int SlotsWindow = 100;
    private const int SlotsTalk = 1;

    public BagDepotItemBGData BagDepotItemBG = null!;
    public int mPostion = UtilItemParam.NoPosition;
    public bool isSell;
    public bool isLocked;
    public float StartDragPosX;

    public BagDepotItemBGLogic() => MsgDispatch.AddListener(BagDepotItemBGData.Awoke, Awake);

    private bool MayBeLocked => mPostion is >= AlwaysOpen and < InterItemDef.ITEM_DEPOT_BEGIN && !isSell;

    private void Awake(object? param)
    {
        if (param is not BagDepotItemBGData view) return;
        MsgDispatch.RemoveListener(BagDepotItemBGData.Awoke, Awake);
        BagDepotItemBG = view;
        view.Listen<object?>(BagDepotItemBGData.Placed, InitPos);
        ListenToOwn(BagDepotItemBGData.Tapped, Global.OpenCloseSound);
        ListenToOwn(BagDepotItemBGData.DragStarted, () => StartDragPosX = PageSwipe.X);
        ListenToOwn(BagDepotItemBGData.DragEnded, () => PageSwipe.End(StartDragPosX, mPostion, isSell));
        view.Listen(LocalMsgType.BAGSLOTCHANGE, CheckLock);
        view.Listen<object?>(InterProtocol.cResCommonLuaMsg, message =>
        {
            if (message is TunnelMessage { windowid: SlotsWindow, talkid: SlotsTalk } && MayBeLocked) CheckLock();
        });
        CheckLock();
    }

    private void ListenToOwn(string id, Action action) => BagDepotItemBG.Listen<object?>(id, view =>
    {
        if (ReferenceEquals(view, BagDepotItemBG)) action();
    });

    private void InitPos(object? param)
    {
        if (!ReferenceEquals(BusParam.Get(param, "data"), BagDepotItemBG)) return;
        if (BusParam.Get(param, "pos") is not int position || BusParam.Get(param, "sell") is not bool selling)
        {
            (mPostion, isSell, BagDepotItemBG.StateLabel.Text) = (UtilItemParam.NoPosition, false, "");
            CheckLock();
            return;
        }
        (mPostion, isSell) = (position, selling);
        var cell = position - InterItemDef.ITEM_DEPOT_BEGIN is >= 0 and < OnAllPages and var inDepot ? inDepot : position;
        var (column, row) = (cell / OnPage * Columns + cell % Columns, cell % OnPage / Columns);
        BagDepotItemBG.Node.Name = "Pos" + position;
        BagDepotItemBG.Node.LocalPosition = new Vector3(column * Pitch, -row * Pitch, 0);
        if (MayBeLocked) CheckLock();
    }

    private void CheckLock()
    {
        foreach (var mark in new[] { BagDepotItemBG.mLockObj, BagDepotItemBG.mLockTip, BagDepotItemBG.mEffect }) mark.SetActive(false);
        isLocked = mPostion >= InterItemDef.GetBagSlotNum() && mPostion <= OnAllPages;
    }
}
