using Lantern;

namespace LogicLibrary;

/// <summary>What the buttons on the tip of a cell do. They are for what mounts, wings and the other growth systems wear.</summary>
public sealed partial class PubItemInitLogic
{
    /// <summary>In the order of their bags.</summary>
    private static readonly int[] GrowthSystems = [200, 100, 300, 401, 407, 408, 409];

    public void Use_Click()
    {
        if (Shown is not { } item) return;
        var system = EquipUtil.IsInFourSysEquipBag(item.mPosition) ? GrowthSystems[item.mPosition / 1000 - 10] : 0;
        var replaced = system > 0 && Definition?._DB is { } row && Me?.mPlayerSystemLevelDic.GetValueOrDefault(system) >= row._need_param
            ? Own(InterItemDef.GetSysEquipPosition(item.mTypeID))
            : null;
        MindSuit(replaced, item, () => Global.mInterClient.OrNull()?.BagUseItem(item.mPosition, item.mTypeID, 1, system, 0));
    }

    public void DownFourSystemEquip()
    {
        if (Shown is { } item) MindSuit(item, item, () => Global.mInterClient.OrNull()?.UndressItem(item.mPosition));
    }

    public void ShowEquipHardenPanel() => OpenFor(EquipFunction.Harden);

    public void OpenEquipComposePanel() => OpenFor(EquipFunction.Compose);

    public void ShowGotoItem() => MsgDispatch.SendMsg("MatItemTip_Show_Goto", null, true);

    public void ShowFourSystemEquipPanel() => MsgDispatch.SendMsg("ShowFourSystemEquipPanel", null, true);

    public void GotoSystemEquipStrong() => GotoSystemEquip(1, "FourSystemEquipPanelData_StrongTag");

    public void GotoSystemEquipSuit() => GotoSystemEquip(2, "FourSystemEquipPanelData_SuitTag");

    public void DestroyClick(int position, int typeId) =>
        Confirm.Ask(Global.GetTip("TIP_ITEM_DESTORY"), () => Global.mInterClient.OrNull()?.DestoryItem(position, typeId));

    private List<UtilButtonParam> ButtonsFor(InterItem item, UtilPubItemUIType screen)
    {
        LoggerHelper.Debug($"穿戴位置==mPosition-->{item.mPosition}");
        LoggerHelper.Debug($"穿戴位置==UIType-->{screen}");
        var (worn, forMount) = (item.mPosition < 0, InterItemDef.IsHorseEquip(item.mTypeID));
        var wearable = EquipUtil.IsInFourSysEquipBag(item.mPosition)
            && Definition?._DB is { _sub_type: not (>= 40 and <= 43 or >= 49 and <= 51) };
        (bool Offered, string Words, Action Action)[] all =
        [
            (worn && (forMount || ShowsOnlyWorn(screen)), "F_I_P_2", DownFourSystemEquip),
            (wearable && screen == UtilPubItemUIType.FourSysEqpBag, "p_10167", Use_Click),
            (forMount && worn && EquipFunction.IsOpen(EquipFunction.Harden) && EquipRules.HardenPositions.Contains(item.mPosition),
                "Common_Harden", ShowEquipHardenPanel),
            (forMount && EquipFunction.IsOpen(EquipFunction.Compose) && JsonDB.Get_EquipFusionDB(item.mTypeID) is not null,
                "M_S_P_1", OpenEquipComposePanel),
        ];
        return [.. all.Where(button => button.Offered)
            .Select(button => new UtilButtonParam { ButtonFont = Global.GetTip(button.Words), CallBack = button.Action })];
    }

    /// <summary>Asks first when the piece that leaves is part of a suit.</summary>
    private void MindSuit(InterItem? leaving, InterItem meant, Action act)
    {
        if (leaving is not { mSuitFlag: > 0 })
        {
            act();
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("TIP_TAOZHUANG"),
            LButtonFont = Global.GetTip("C_cancel2"),
            RButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = () =>
            {
                // The cell may have been filled with another piece while the question stood.
                if (pubItemInit && Shown is { } now && (now.mPosition, now.mTypeID) == (meant.mPosition, meant.mTypeID)) act();
            },
        });
    }

    private void OpenFor(int function)
    {
        if (Shown is { } item) SystemOpenUtil.OpenPanel(function, item.mPosition);
    }

    private void GotoSystemEquip(int tag, string whenOpen)
    {
        if (Shown is not { } item) return;
        var wish = new Dictionary<string, int> { ["tag"] = tag, ["clickpos"] = item.mPosition };
        if (UIManager.GetInstance().IsPanelDisplay("foursystemequippanel")) MsgDispatch.SendMsg(whenOpen, item.mPosition, true);
        else MsgDispatch.SendMsg("ShowFourSystemEquipPanel", wish, true);
    }
}
