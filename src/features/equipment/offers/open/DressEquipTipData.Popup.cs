using System.Numerics;

namespace Lantern;

// The popup, and what its closing does.
public sealed partial class DressEquipTipData
{
    // How it was closed.

    public const int RanOut = 0;
    public const int Pressed = 1;
    public const int Dismissed = 2;

    private const int maxShowTime = 10;
    private const float AnimDura = 0.1f;
    private const float SlideTime = 0.2f;
    private const float GuideDelay = 0.5f;
    private const float SecondShake = 5;
    private const int GuidedPanel = 10480101;

    /// <summary>Between the player and the cards below the map, below the icons.</summary>
    private static readonly Vector3 HiddenPlace = new(110, 360, 0);
    private static readonly Vector3 ShownPlace = new(-454, 360, -10);

    public InterItem? CurShowItem;
    public int MsgType;

    /// <summary>Seconds until the piece is put on; 0 while nothing counts.</summary>
    public int ShowingTime;

    private DelayedCall? guideCall;
    private DelayedCall? shakeCall;
    private bool closing;

    /// <summary>The worn piece has something that the new one lacks, and should hand it on.</summary>
    public static bool CheckIfBetterEquip(InterItem equipinrole, InterItem newItem) =>
        equipinrole.mUpgradeCount > newItem.mUpgradeCount || equipinrole.mSpiritLevel > newItem.mSpiritLevel
        || equipinrole.IsWashed && !newItem.IsWashed && RowOf(newItem)?._quality >= RowOf(equipinrole)?._quality;

    public void Button_Click() => HideObj(Pressed, true);

    public void Close_Click() => HideObj(Dismissed, true);

    public void ShowObj(bool playanim)
    {
        if (closing || CurShowItem is not { } offer || RowOf(offer) is not { } row) return;
        var better = IsBetter(offer);
        var held = Own(offer.mPosition) ?? offer;
        ShowingTime = better && !NeedsButton(row) && row._business_task_price <= 0 ? maxShowTime : 0;
        mObj.SetActive(true);
        SetButton();
        BGLabel.Text = Global.GetTip(better ? "p_10210" : row._business_task_price < 1 ? "p_10211" : "P&D_E_T_D&1");
        TipArrow.SetActive(better);
        NumObj.SetActive(!better);
        NumLabel.Text = Global.GetTip("EQUIP_OFFER_COUNT", held.mZipNum);
        mName.Text = EquipUtil.GetEffectLabelColor(row._quality) + row._name + "[-]";
        ItemCell.Show(item, new UtilItemParam { mTypeID = offer.mTypeID, mItem = held });
        guideCall?.Cancel();
        guideCall = After(GuideDelay, FollowGuide);
        if (!playanim) return;
        (mObj.LocalPosition, mObj.LocalScale) = (HiddenPlace, Vector3.One);
        Motion.Move(mObj, ShownPlace, SlideTime).Then(() =>
        {
            Global.DoShake(item);
            shakeCall = After(SecondShake, () => Global.DoShake(item));
        });
    }

    /// <summary>The first answer holds; the offer is used, if at all, while the popup shrinks.</summary>
    public void HideObj(int type, bool playanim)
    {
        if (CurShowItem is not { } offer) return;
        if (!closing)
        {
            (closing, MsgType, ShowingTime) = (true, type, 0);
            if (Global.mInterClient && Own(offer.mPosition) is { } held && IsSame(held, offer)) TrySendUseMsg(held);
        }
        Motion.Kill(mObj);
        if (playanim) Motion.Scale(mObj, new(0, 0, 1), AnimDura).Then(ClearItem);
        else ClearItem();
    }

    /// <summary>Gear with god power is put on however its offer ends, also when the player closes it.</summary>
    public bool CouldUse(itemdefDB row) => InterItemDef.IsGodPowerEquip(row._item_id) || (MsgType == Pressed
        ? UseTypeLimit(row) || row._business_task_price > 0
        : MsgType != Dismissed && (UseTypeLimit(row) && !NeedsButton(row) || row._business_task_price > 0));

    public void TrySendUseMsg(InterItem it)
    {
        if (RowOf(it) is { } row && CouldUse(row))
        {
            var better = IsBetter(it);
            if (!better && row._business_task_price > 0) SystemOpenUtil.OpenPanel(Functions.AuctionShelf, it.mPosition);
            else Use(it, row, better && Own(InterItemDef.WornPlaceOf(it.mTypeID)) is { } worn && CheckIfBetterEquip(worn, it));
        }
        betterEquipPosList.Remove(it.mPosition);
    }

    private static void Use(InterItem thing, itemdefDB row, bool transfer)
    {
        if (InterItemDef.IsGodPowerEquip(thing.mTypeID))
        {
            ToServer.GodPowerEquip.WearGodPowerEquipment(new()
            {
                nSystemId = InterItemDef.GetGodPowerEquipSystem(row._sub_type), nEquipId = thing.mTypeID, nPos = thing.mPosition,
            });
            return;
        }
        var count = row._use_type is > FirstOffered and <= OnceALogin ? thing.mZipNum : thing.mNum;
        My.Session.BagUseItem(thing.mPosition, thing.mTypeID, count, 0, transfer ? 1 : 0);
    }

    private void SetButton()
    {
        var forSale = RowOf(CurShowItem)?._business_task_price > 0;
        var word = Global.GetTip(IsBetter(CurShowItem!) ? "C_equip" : forSale ? "Good_putaway_tip" : "Use_tip");
        ButtonFont.Text = ShowingTime > 0 ? $"{word} ({ShowingTime})" : word;
    }

    private void CountDown()
    {
        if (ShowingTime <= 0) return;
        if (--ShowingTime == 0) HideObj(RanOut, true);
        else SetButton();
    }

    private void FollowGuide()
    {
        var guided = ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().CheckLastStepIsOpenPanel(GuidedPanel);
        if (guided && CurShowItem is { } offer && InterItemDef.IsNormalEquip(offer.mTypeID)) Button_Click();
    }

    private void ClearItem()
    {
        if (CurShowItem is { } offer) Forget(offer);
        EquipPower.Clear();
        closing = false;
        PutOff();
    }

    /// <summary>Nothing is shown any more. An offer that was not forgotten comes again.</summary>
    private void PutOff()
    {
        Motion.Kill(mObj);
        guideCall?.Cancel();
        shakeCall?.Cancel();
        mObj.SetActive(false);
        (CurShowItem, ShowingTime) = (null, 0);
    }
}
