using Lantern;

namespace LogicLibrary;

// Touches, and what scripts may put on buttons of their own.
public sealed partial class EQItemLogic
{
    private const int RaiseStar = 1301;
    private const int RaiseQuality = 1052;
    private const int RaiseStage = 1051;
    private const int RaiseDivineWeapon = 1098;
    private const int RaiseEarring = 1099;
    private const int Rare = 3;

    /// <summary>Nothing has been done to the piece.</summary>
    public static bool IsCanSelec(InterItem? it) => MaterialSystemLogic.MaterialSystemLogic_IsCanSelect(it);

    public static bool CouldUpStar(InterItem it, InterItemDef def) =>
        InterItemDef.IsEquip(it.mTypeID) && IsCanSelec(it) && it.mExcellentStar == 2
        && def.DB is { _quality: > Rare, _phase: > 2 } row && FitsJob(row);

    public void On_Click()
    {
        IsDoubleClicked = false;
        if (EQItem.Node.Active) EQItem.StartRoutine(WaitCheckIsDoubleClick(() => IsDoubleClicked));
    }

    public void Double_Click()
    {
        IsDoubleClicked = true;
        DoubleTap();
    }

    public void On_DragEnd()
    {
        if (IsKept) PageSwipe.End(StartDragPosX, mPostion, inDecompose);
    }

    public override void HeCheng_Click()
    {
        if (EQItem.Name.Contains("constellationitem")) ToServer.constellation.ComposeConstellationItem(mPostion.ToString());
        else base.HeCheng_Click();
    }

    /// <summary>The piece is worth a question before it goes.</summary>
    public bool ShowTips() => Row is { _quality: > Rare } || mInterItem is { } item && (item.mUpgradeCount > 0 || item.IsWashed);

    public void UpStarBtnClick() => SystemOpenUtil.OpenPanel(RaiseStar, mTypeID); // may be absent

    /// <summary>Shows it in the chat.</summary>
    public void Show_Click() => SystemOpenUtil.OpenPanel(
        Functions.Chat, new Dictionary<string, string> { ["way"] = "0", ["name"] = Row is { } row ? $"##{mPostion},{row._name}##" : "" });

    public void ShowGotoItem() => MsgDispatch.SendMsg("MatItemTip_Show_Goto", null, true);

    public void Discard_Click()
    {
        if (ShowsBound(mInterItem))
        {
            Global.Alert("EQI_L_10610", true);
            return;
        }
        var (position, type) = (mPostion, mTypeID);
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("EQI_L_10611"),
            Text = Global.GetTip("EQI_L_10612"),
            RCallBack = () => My.Session.DropItem(position, type),
        });
    }

    public void Destroy_Click()
    {
        var (position, type) = (mPostion, mTypeID);
        Confirm.Ask(Global.GetTip("TIP_ITEM_DESTORY"), () => My.Session.DestoryItem(position, type));
    }

    public void SendDecomposeMsg() => My.Session.DecomposeEquip(mPostion, mTypeID, 1);

    public void UpGrade_Click() => SystemOpenUtil.OpenPanel(Functions.Forge, skipzhiyin: true);

    public void ShengPin_Click() => SystemOpenUtil.OpenPanel(RaiseQuality); // may be absent

    public void Gem_Click() => SystemOpenUtil.OpenPanel(EquipFunction.Gem, skipzhiyin: true);

    public void ShengJie_Click() => SystemOpenUtil.OpenPanel( // may be absent
        InterItemDef.Isshenqi(mTypeID) ? RaiseDivineWeapon : InterItemDef.IsTopEarring(mTypeID) ? RaiseEarring : RaiseStage);

    public void Check_Pet() => ToServer.slave.ActivateGeneral(mPostion.ToString());

    /// <summary>Wears it, and takes over what was done to the piece before.</summary>
    public void onConfirmZhuanYi() => Use(1, transfer: true);

    public void onCancelZhuanYi() => Use(1);
}
