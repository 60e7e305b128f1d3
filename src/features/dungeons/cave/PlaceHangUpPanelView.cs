using DiGongGuaJi;
using LogicLibrary;

namespace Lantern;

/// <summary>The layers of the caves, the hunting grounds of one, and the incense that burns.</summary>
public sealed partial class PlaceHangUpPanelView : Component
{
    public const string PanelName = "placehanguppanel", ItemPanel = "hup_expaddpanel";
    public const string RefreshRightListShow = "RefreshRightListShow", RefreshSelectId = "RefreshSelectId";
    public const string ConfirmUseExpBuffId = "ConfirmUseExpBuff";

    private const int HelpText = 221, PanelData = 100, Freeze = 102;
    private const int LayersInSight = 3;
    private const float Whole = 10000, AfterLayout = 0.02f;

    /// <summary>The incense that burns; -1: none that is known.</summary>
    public static int curUseExpId = -1;

    public int curCengNum, recommendedCengNum, limittime, lefttime, nFreeze, curSelectId = -1;
    public float expMul, counttime;
    public bool stopIs = true;

    public PlaceHangUpPanelLogic GetPanelLogic() => PlaceHangUpPanelLogic.Instance;

    public void SengMsg(int id, object? param1, object? param2) => GetPanelLogic().SendMsg(id, param1, param2);

    public void RefreshPanelInfoShow()
    {
        curCengNum = Global.GetRecommendedPlacedCengNnum();
        RefreshLeftPanelShow();
        RefreshRightPanelShow(curCengNum);
        RefreshOtherInfoShow();
    }

    public void RefreshLeftPanelShow()
    {
        recommendedCengNum = Global.GetRecommendedPlacedCengNnum();
        Rows.Fill(leftItem_grid, leftItem, JsonDB.DiGongGuaJiCfgDBDict, (cell, layer, _) =>
            cell.Get<PHU_LeftItemView>()!.InitShowInfo(left_sv, layer.Value, layer.Key, layer.Key == recommendedCengNum));
        left_sv.ResetPosition();
        After(AfterLayout, ResetListScrollBarL);
    }

    public void RefreshRightPanelShow(object? placeCengNumInfo)
    {
        if (!int.TryParse(placeCengNumInfo?.ToString(), out var layer)) return;
        var row = JsonDB.Get_DiGongGuaJiCfgDB(layer);
        Rows.Fill(rightItem_grid, rightItem, row?._monPos ?? [], (PHU_RightItemView cell, string spot) =>
            cell.InitShowInfo(right_sv, row!, layer, spot));
        right_sv.ResetPosition();
        After(AfterLayout, ResetListScrollBar);
    }

    public void RefreshOtherInfoShow() => infoTip_lbl.Text = "";

    public void ResetListScrollBar() => right_sv.ResetPosition();

    /// <summary>The layer that suits him is in sight.</summary>
    public void ResetListScrollBarL()
    {
        left_sv.ResetPosition();
        if (leftItem_grid.GetChildList() is { Count: > LayersInSight } cells) left_sv.CentreOn(cells[curCengNum - 1]);
    }

    public void UpdatePanelMultExpData(object? param)
    {
        if (param is not MultExpNode bonus) return;
        GetPanelLogic().MyDebugLog($"倍率=={bonus.nMult}=={bonus.nFreeze}");
        limittime = lefttime = bonus.nRemainTime;
        (nFreeze, expMul, counttime) = (bonus.nFreeze, bonus.nMult / Whole, 0);
        stopIs = nFreeze != 0;
        jieDongBtn_lbl.Text = Global.GetTip(stopIs ? "PHU_JieDong" : "PHU_DongJie");
        var multiplier = bonus.nMult.ToString();
        var burning = JsonDB.itemdefDBDict.Values.FirstOrDefault(row => row._use.Split(';') is [_, _, var mult] && mult == multiplier);
        curUseExpId = burning?._item_id ?? curUseExpId;
        ShowTime();
    }

    /// <summary>A second at a time; the server's next word corrects what is lost on the way.</summary>
    public void UpDateTime()
    {
        if (stopIs) counttime = 0;
        if (stopIs || lefttime < 1) return;
        counttime += Clock.Delta;
        if (counttime < 1) return;
        (counttime, lefttime) = (0, lefttime - 1);
        ShowTime();
    }

    public void RefreshSelectItemID(object? param)
    {
        if (int.TryParse(param?.ToString(), out var item)) curSelectId = item;
    }

    /// <summary>Another incense would end the one that burns, so he is asked.</summary>
    public void ConfirmUseExpBuff(object? param)
    {
        var (position, item) = (BusParam.Get<int>(param, "Position"), BusParam.Get<int>(param, "TypeID"));
        if (curUseExpId < 0 || item == curUseExpId) Use();
        else MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Width = 468, Height = 330, Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("PHU_ConfirmUseTip", JsonDB.Get_itemdefDB(curUseExpId)?._name ?? "", lefttime / 60),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = Use,
        });

        void Use()
        {
            Global.mInterClient.OrNull()?.BagUseItem(position, item, 1, 0, 0);
            UIManager.GetInstance().Close(ItemPanel);
        }
    }

    public void CloseClick()
    {
        PlaySound();
        UIManager.GetInstance().Close(PanelName);
    }

    public void TipClick()
    {
        PlaySound();
        Global.ShowHelp(HelpText);
    }

    /// <summary>The button follows with the server's answer.</summary>
    public void JieDongClick()
    {
        PlaySound();
        GetPanelLogic().MyDebugLog("点击解冻按钮");
        SengMsg(Freeze, null, null);
    }

    public void JiaClick()
    {
        PlaySound();
        GetPanelLogic().MyDebugLog("点击加经验按钮");
        UIManager.GetInstance().Open(ItemPanel, null, 1000);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>(PlaceHangUpPanelLogic.updatePanelMultExpData, UpdatePanelMultExpData);
        this.Listen<object?>(RefreshRightListShow, RefreshRightPanelShow);
        this.Listen<object?>(RefreshSelectId, RefreshSelectItemID);
        this.Listen<object?>(ConfirmUseExpBuffId, ConfirmUseExpBuff);
    }

    protected override void OnFirstFrame()
    {
        SengMsg(PanelData, null, null);
        RefreshPanelInfoShow();
    }

    protected override void OnUpdate() => UpDateTime();

    private void ShowTime()
    {
        if (lefttime < 1)
        {
            (curUseExpId, stopIs, infoTip_lbl.Text) = (-1, true, Global.GetTip("PHU_AddExpTipNo"));
            return;
        }
        infoTip_lbl.Text = Global.GetTip("PHU_AddExpTip", expMul, $"{lefttime / 3600:00}:{lefttime / 60 % 60:00}:{lefttime % 60:00}");
    }
}
