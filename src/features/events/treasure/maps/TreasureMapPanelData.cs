using System.Collections;
using DigSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>Digs as soon as it opens. A light runs round what may lie there, and stays on what does; then comes the next map.</summary>
public sealed partial class TreasureMapPanelData : Component
{
    private const string Panel = "treasuremappanel";
    private const int Width = 820, Height = 620;
    private const int SecondsToRead = 5;

    private static readonly Wait Second = Wait.Seconds(1);

    public readonly List<TreasureMapItemData> itemList = [];
    public int finalIndex = -1;
    public bool showGetTip, canSure;
    public int awardTypeId, awardNum;

    private readonly List<Node> places = [];
    private RunningLight light = null!;
    private Routine? countdown;

    public List<int> rollList => light.Fast;

    public List<int> rollListLast => light.Slow;

    public int lastCount => light.SlowSteps;

    private static TreasureMapPanelLogic Hub => ModelManager.Instance.Get<TreasureMapPanelLogic>();

    public void DigTreasureMap()
    {
        DisplayMap.mIsCollecting = false;
        DisplayMap.mTarget.OrNull()?.EndCollect();
        if (DisplayMap.DigDic is not { } treasure) return;
        ToServer.DigSystem.DigAtMarkedPoint(BusParam.Get<int>(treasure, "id"));
        DisplayMap.DigDic = null;
    }

    public void InitBg() => PopupFrame.Show(bg_tf, Global.GetTip("T_M_P_D_11730"), Close, Width, Height);

    public void UpdateAwardInfo(Msg_S2C_DigSystem_Notify_Lottery? result)
    {
        Global.SetGreyRecursively(sure_btn, true);
        if (result is null) return;
        places.Clear();
        Rows.Fill(itemGrid_grid, treasureMapItem_pref, result.AwardInfo, (cell, award, i) =>
        {
            if (i == itemList.Count) itemList.Add(cell.Get<TreasureMapItemData>()!);
            itemList[i].Init(award.nAwardId, award.nAwardNum);
            places.Add(cell);
            if (award.nIsAward > 0) (finalIndex, awardTypeId, awardNum) = (i, award.nAwardId, award.nAwardNum);
        });
        SetRollList();
        ShowRoll();
    }

    public void SetRollList() => light.Aim(finalIndex + 1);

    public void ShowRoll()
    {
        countdown?.Stop();
        canSure = false;
        countTime_lbl.Text = "";
        sure_lbl.Text = Global.GetTip("Sure_tip");
        sure_lbl.Node.SetActive(true);
        light.Run(() =>
        {
            ShowGetItemChatMessage();
            SetSelectEffect();
            countdown = StartRoutine(CountDown());
        });
    }

    public void SetSelectEffect()
    {
        canSure = true;
        Global.SetGreyRecursively(sure_btn, false);
    }

    public void ShowGetItemChatMessage()
    {
        if (showGetTip) return;
        showGetTip = true;
        WinnerLines.Announce(awardTypeId, awardNum);
    }

    public void Close()
    {
        ShowGetItemChatMessage();
        UIManager.GetInstance().Close(Panel);
    }

    public void CloseClick() => Close();

    public void SureClick()
    {
        if (!canSure) return;
        Close();
        Hub.DigNextTreasureMap(false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        InitBg();
        light = new RunningLight(this, selected_tf, places) { FastSeconds = 0.05f };
        Global.SetGreyRecursively(sure_btn, true);
        this.Listen<Msg_S2C_DigSystem_Notify_Lottery?>(TreasureMapPanelLogic.TreasureMapPanelData_UpdateAwardInfo, UpdateAwardInfo);
    }

    protected override void OnFirstFrame() => DigTreasureMap();

    private IEnumerator CountDown()
    {
        // The seconds stand on the button, in place of its word.
        sure_lbl.Node.SetActive(false);
        for (var left = SecondsToRead; left > 0; left--)
        {
            countTime_lbl.Text = Global.GetTip("G_I_E_11315", left);
            yield return Second;
        }
        SureClick();
    }
}

/// <summary>Something that may lie under the cross.</summary>
public sealed partial class TreasureMapItemData : Component
{
    public void Init(int typeId, int num)
    {
        ItemCell.Show(item_tf, typeId, num);
        item_name.Text = JsonDB.Get_itemdefDB(typeId) is { } row ? PrizeName.Of(row) : "";
    }

    public void PlaySound() => Global.OpenCloseSound();
}
