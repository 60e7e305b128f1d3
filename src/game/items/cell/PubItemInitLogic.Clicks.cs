using Lantern;

namespace LogicLibrary;

/// <summary>What a tap does when the panel does not take it itself.</summary>
public sealed partial class PubItemInitLogic
{
    private const float SecondTap = 0.3f;
    private const int NoMaxExp = 1000;

    private DelayedCall? mWaitForDbClickCor;

    public bool mIsNeedWaitForDoubleClick => mWaitForDbClickCor is not null;

    private bool IsFilled => pubItemInit && mParam is { mTypeID: >= 1, mItem: null or { mTypeID: >= 1 } };

    public void On_Click()
    {
        if (!IsFilled) return;
        var (cell, param) = (pubItemInit!, mParam!);
        if (param.BgClick is { } own) own(cell);
        else if (TakesSecondTap(param) && cell.Node.Active) TapGrowthPiece(cell, param.mItem!);
        else if (InterItemDef.IsCardItemTypeId(param.mTypeID)) UIManager.OpenPanel("cardinfo", param.mTypeID);
        else if (InterItemDef.IsDragonBeadID(param.mTypeID)) UIManager.OpenPanel("dragonbeadtips", param.mTypeID);
        else ShowClick();
    }

    public void On_DoubleClick()
    {
        if (IsFilled) mParam!.BGDoubleClick?.Invoke(pubItemInit!);
    }

    /// <summary>Tells what the item is, and whoever wants to know of the tap.</summary>
    public void ShowClick()
    {
        if (mParam is not { } param) return;
        if (pubItemInit.OrNull()?.Node.Parent.OrNull()?.Name is { } place && place.Contains("AuctionItem"))
        {
            ShowConsigned((place.Split('_').ElementAtOrDefault(1) ?? "").QXToInt());
            return;
        }
        if (param.ShowSelect) MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, TipRequest(param), true);
        if (param.CallBackTarget is not { Destroyed: false } target) return;
        foreach (var component in target.Components.ToArray())
        {
            if (component.GetType().GetMethod(param.CallBackMethod) is not null)
            {
                HotInterface.CallMethod(component, component.GetType().Name, param.CallBackMethod, param);
            }
        }
    }

    private static bool TakesSecondTap(UtilItemParam param) =>
        param is { mItem: { } item, UIType: not (UtilPubItemUIType.FourSysEqpStr or UtilPubItemUIType.FourSysSuit) }
        && (EquipUtil.IsDressInFourSystemEquipPos(item.mPosition) || EquipUtil.IsInFourSysEquipBag(item.mPosition));

    /// <summary>A second tap puts it on or takes it off, so the tip waits a moment.</summary>
    private void TapGrowthPiece(PubItemView cell, InterItem item)
    {
        if (!mIsNeedWaitForDoubleClick)
        {
            WaitforDoubleClick(cell);
            return;
        }
        ForgetTap();
        if (item.mPosition < 0) DownFourSystemEquip();
        else Use_Click();
    }

    private void WaitforDoubleClick(PubItemView cell) => mWaitForDbClickCor = cell.After(SecondTap, () =>
    {
        ForgetTap();
        ShowClick();
    });

    private void ForgetTap()
    {
        mWaitForDbClickCor?.Cancel();
        mWaitForDbClickCor = null;
    }

    private Dictionary<string, object?> TipRequest(UtilItemParam param)
    {
        var request = new Dictionary<string, object?> { ["ItemHaveNum"] = param.haveNum };
        if (Shown is { } item)
        {
            request["interitem"] = item;
            request["buttons"] = ButtonsFor(item, param.UIType);
            if (param.otherIg is { } wearer) request["InterGhost"] = wearer;
            return request;
        }
        request["typeid"] = param.mTypeID;
        if (!InterItemDef.IsGodHood(param.mTypeID)) return request;
        var most = Definition?._DB?._client_effect.Split('|')[0].Split(';').ElementAtOrDefault(1);
        (request["level"], request["curexp"], request["maxexp"]) = (1, 0, QXUtil.ParseInt(most, NoMaxExp));
        return request;
    }

    /// <summary>What is offered at the auction is known in detail only after the server was asked.</summary>
    private static void ShowConsigned(int key)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        if (session.mConsignEquipInfoMsgTb.ContainsKey(key))
        {
            MsgDispatch.SendMsg("AuctionSheleve_SetClickUpItemBtn", true, true);
            MsgDispatch.SendMsg("Auction_ShowItemTips", key, true);
            return;
        }
        session.mReqAuctionDataPanelState.Add(AuctionUIPanelState.ShelvePanel);
        ToServer.consign.FullItemDataOfGood(new() { dConsignmentItemID = key });
    }
}
