using System.Collections;

namespace Lantern;

/// <summary>Shows what the player has just got, one thing after the other. It waits in the scene for the server's word.</summary>
public sealed partial class GetItemEffect : Component
{
    public const string Show = "GetItemEffect_ShowAward";
    private const int Seconds = 15;

    /// <summary>More of them begin at the top and scroll.</summary>
    private const int Centred = 10;

    /// <summary>The cells of a treasure hunt.</summary>
    public readonly List<GetItem> ItemList = [];

    public bool isXunBao;
    public int mCountTime;

    /// <summary>Not before everything was shown.</summary>
    public bool canClose = true;

    private DisItem.DisplayPanel? treasure;
    private Routine? countdown;
    private Routine? showing;
    private DelayedCall? finding;

    /// <summary>The find of a treasure hunt; setting it shows it.</summary>
    public DisItem.DisplayPanel? info
    {
        get => treasure;
        set
        {
            treasure = value;
            if (value is not null) ShowItems(value);
        }
    }

    public void ShowAward(DisItem.DisplayPanel param)
    {
        isXunBao = false;
        Open();
        showing = StartRoutine(CreateItems(param));
    }

    public void Close(object? param)
    {
        UIManager.GetInstance().RemoveOtherPanelLayer(Node);
        mObj.QXHide();
        showing?.Stop();
        countdown?.Stop();
        canClose = true;
        finding?.Cancel();
        ClearCells();
        MsgDispatch.SendMsg("GetItemEffectClose", null, true);
        if (isXunBao) MsgDispatch.SendMsg("TreasureEffect_StartOver");
    }

    public void Close_Click()
    {
        if (!canClose) return;
        Global.OpenCloseSound();
        Close(null);
    }

    public void DisConnect(int state)
    {
        if (state != 0) Close(null);
    }

    protected override void OnCreate()
    {
        this.ListenRecord<DisItem.DisplayPanel>(84, 1, ShowAward);
        this.ListenRecord<DisItem.DisplayPanel>(84, 2, found => finding = After(1.2f, () =>
        {
            isXunBao = true;
            info = found;
        }));
        this.Listen<DisItem.DisplayPanel>(Show, ShowAward);
        this.Listen<object?>(LocalMsgType.BACKLOGIN, Close);
        this.Listen<object?>(LocalMsgType.BACKSELECTCHAR, Close);
        this.Listen<object?>((int)InterProtocol.cNotifySessionClosed, Close);
        this.Listen<object?>((int)InterProtocol.cNotifyMapLeave, Close);
        this.Listen<int>((int)InterProtocol.cResConnetSta, DisConnect);
        ItemList.AddRange(hunt_grid.Node.Children.Select(cell => cell.Get<GetItem>()!));
        mGrid.HideInactive = false;
        mObj.QXHide();
    }

    protected override void OnDisable() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    private void ClearCells()
    {
        mGrid.Node.DestroyChildren();
        ItemSv.UpdateScrollBars();
    }

    private void Open()
    {
        showing?.Stop();
        countdown?.Stop();
        mObj.QXShow();
        HeldNews.Hold(mObj);
        btnGo.QXHide();
        hunt_grid.Node.SetActive(isXunBao);
        countdown = StartRoutine(CountTime());
        UIManager.GetInstance().AddOtherPanelLayer(Node, false, 1000);
    }

    private IEnumerator CreateItems(DisItem.DisplayPanel dpinfo)
    {
        canClose = false;
        // Those of an award that came before stay where they are seen; the new ones follow them.
        var seen = mGrid.Node.Children.Where(cell => cell.ActiveSelf).ToHashSet();
        foreach (var got in dpinfo.listRealGet)
        {
            var cell = Global.uiMsgReceive.OrNull()?.CreatPubItem(new UtilItemParam
            {
                mParent = mGrid.Node,
                mTypeID = got.nItemId,
                mZipNum = got.nCount,
                ShowItemName = true,
                mItemNamePos = new(0, -54, 0),
                BgClick = touched => Tell(touched.itemParam!.mTypeID, false),
            });
            // Long names take two lines.
            if (cell) (cell.itemName_lbl.Width, cell.itemName_lbl.Height) = (120, 40);
        }
        var cells = mGrid.Node.Children.ToArray();
        mGrid.Pivot = ItemSv.ContentPivot = cells.Length > Centred ? Pivot.Top : Pivot.Centre;
        foreach (var cell in cells) cell.QXShow();
        mGrid.Reposition();
        ItemSv.ResetPosition();
        foreach (var cell in cells) cell.SetActive(seen.Contains(cell));
        yield return DelayWaitCache.Delay_03;
        foreach (var cell in cells)
        {
            cell.QXShow();
            Global.DoShake(cell);
            yield return DelayWaitCache.Delay_01;
        }
        yield return DelayWaitCache.Delay_03;
        canClose = true;
    }

    private void ShowItems(DisItem.DisplayPanel found)
    {
        ClearCells();
        Open();
        canClose = true;
        for (var i = 0; i < ItemList.Count; i++)
        {
            var won = i < found.listRealGet.Count;
            ItemList[i].Node.SetActive(won);
            if (won) ItemList[i].Init(found.listRealGet[i], found, this);
        }
        hunt_grid.Reposition();
    }

    private IEnumerator CountTime()
    {
        for (mCountTime = Seconds; mCountTime >= 0; mCountTime--)
        {
            mBtnTimeLab.Text = Global.GetTip("G_I_E_11315", mCountTime);
            yield return Wait.RealSeconds(1);
        }
    }

    internal static void Tell(int type, bool now) =>
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object?> { ["typeid"] = type }, now);
}
