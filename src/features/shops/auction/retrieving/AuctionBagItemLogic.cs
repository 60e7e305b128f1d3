using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>On the seller's side a tap offers the thing. Among things to hand in, one tap shows its tip and two move it across.</summary>
public sealed class AuctionBagItemLogic : AuctionLogic<AuctionBagItemData>
{
    /// <summary>Values of <see cref="mType"/>: the list that it lies in.</summary>
    public const int ToOffer = 1, InBag = 2, Chosen = 3;

    private const float SecondTap = 0.3f, Farewell = 0.3f;
    private const int Gear = 1;

    public InterItem mInterItem = null!;
    public int mType;

    private bool mDoubleClick;
    private DelayedCall? mDelayShowMsgCor;

    /// <summary>The session fills the same item anew when another comes to its place.</summary>
    private (int Type, long Made, int Flags) identity;

    public static Dictionary<string, object?> Content(int type, InterItem item) => new() { ["type"] = type, ["item"] = item };

    public bool Shows(InterItem item) => identity == IdentityOf(item);

    public void InitData(object? param)
    {
        (mType, mInterItem) = (BusParam.Get<int>(param, "type"), BusParam.Get<InterItem>(param, "item")!);
        identity = IdentityOf(mInterItem);
        if (JsonDB.Get_itemdefDB(mInterItem.mTypeID) is not { } row) return;
        Auction.ShowIcon(mData.mIconTex, mData.mIconBg, mData.mQualitySpr, row._icon_id.ToString(), row._quality);
        ShowExcellentStar();
        mData.mNumLab.Text = Auction.IsSymbolPlace(mInterItem.mPosition) ? ""
            : row._sf_type == Gear ? Global.GetTotalLevelString(row._need_level, true, false, false)
            : InterItemDef.GetItemNumInBag(row._item_id).ToString();
    }

    public void ShowExcellentStar() => Auction.ShowStars(mData.star_go, mInterItem.mExcellentStar);

    public void ClickEvent()
    {
        mDelayShowMsgCor?.Cancel();
        if (mType == ToOffer)
        {
            Auction.Post(AuctionShelvePanelLogic.ItemChosen, AuctionShelvePanelLogic.Offer(AuctionShelvePanelLogic.PutUp, mInterItem));
        }
        else if (mDoubleClick)
        {
            MoveAcross();
        }
        else
        {
            (mDoubleClick, mDelayShowMsgCor) = (true, mData.After(SecondTap, DelayShowIteMsg));
        }
    }

    public void ShowDestroyEffect()
    {
        var effect = new UIEffectParam { effectName = "lh_liehun", parentTf = mData.Node, uiCenterSprite = mData.effect_spr };
        UIEffectManager.Instance.LoadUIEffect(effect, InterSource.StaticData.SourceLoderType.EFECT);
        mData.mUI.SetActive(false);
        mData.Node.Destroy(Farewell);
    }

    protected override void Bind()
    {
        mData.LogicInitData = param => InitData(param);
        mData.LogicClickEvent = _ => ClickEvent();
        mData.LogicShowDestroyEffect = _ => ShowDestroyEffect();
    }

    private static (int, long, int) IdentityOf(InterItem item) => (item.mTypeID, item.mCreateTime, item.mItemFlags);

    private void MoveAcross()
    {
        // Its tip may outlast it.
        if (mData.Destroyed || !mData.mUI.Active) return;
        mData.Discard();
        Auction.Post(mType == Chosen ? AuctionRetrievePanelLogic.TakenOut : AuctionRetrievePanelLogic.PutIn, mInterItem);
    }

    private void DelayShowIteMsg()
    {
        mDoubleClick = false;
        var text = mType == Chosen ? Global.GetTip("U_D_O_P_2") : Global.GetTip("A_B_I_L_10564");
        Auction.Post(ItemTipsViewData.ShowTips, new Dictionary<string, object?>
        {
            ["typeid"] = mInterItem.mTypeID,
            ["interitem"] = mInterItem,
            ["showsec"] = false,
            ["closeGoto"] = true,
            ["buttons"] = new List<UtilButtonParam> { new() { ButtonFont = text, CallBack = MoveAcross } },
        });
    }
}
