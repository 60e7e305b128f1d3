using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

/// <summary>A slot for an inscription. An inscription with a higher number is the better one.</summary>
public sealed partial class inscriptionItemView : Component
{
    private const int LargeSlot = 7;

    private readonly List<int> haveList = [];

    private List<int> canInlayList = [];
    private int pos;
    private bool isLock;
    private inspriptionInfo? Info;
    private int betterType;

    private static LightWeaponSystemViewData Requests => ModelManager.Instance.Get<LightWeaponSystemViewData>();

    public int GetPos() => pos;

    /// <summary>No weapon: all of them share the slots.</summary>
    public int GetnID() => 0;

    public inspriptionInfo? GetInfo() => Info;

    public List<int> GetPosItem() => canInlayList;

    public List<int> GetCheckHave() => haveList;

    /// <param name="lv">The level of the light weapons.</param>
    /// <param name="posLock">The slot, and the level that opens it.</param>
    public void SetInfo(int lv, DBVector2 posLock, inspriptionInfo? posInfo)
    {
        (betterType, pos, isLock, Info) = (0, posLock._key, lv < posLock._value, posInfo);
        lock_lbl.Text = isLock ? Global.GetTip("LW_LOCKTip", posLock._value) : "";
        if (!isLock && posInfo is not null)
        {
            betterType = posInfo.nItemId;
            ShowTexts(posInfo.nItemId);
            Icon.Set(icon_spr, posInfo.nItemId.ToString());
        }
        icon_tex.Node.SetActive(false);
        canInlayList = LightWeaponSystemViewData.GetPosInscript(pos);
        CheckHave();
        lock_go.SetActive(isLock);
        info_go.SetActive(!isLock && posInfo is not null);
        add_go.SetActive(!isLock && posInfo is null && haveList.Count == 0);
        add_go.LocalScale = new(pos == LargeSlot ? 1.5f : 1);
    }

    /// <summary>Looks through the bag for what fits.</summary>
    public void CheckHave()
    {
        haveList.Clear();
        haveList.AddRange(canInlayList.Where(item => InterItemDef.GetItemNumInBag(item) > 0));
        // Counted anew, or one that has left the bag would still be offered.
        betterType = Math.Max(Info?.nItemId ?? 0, haveList.DefaultIfEmpty().Max());
        var filled = !isLock && Info is not null;
        better_go.SetActive(!isLock && (filled ? betterType != Info!.nItemId : haveList.Count > 0));
        var row = filled ? JsonDB.Get_lightWeaponInscriptionDB(Info!.nItemId) : null;
        canUp_go.SetActive(row is not null && InterItemDef.GetItemNumInBag(row._id) >= row._need_num - 1);
    }

    protected override void OnCreate() => this.Listen((int)InterProtocol.cNotifyItemChange, Process_Item_Change);

    private void ShowTexts(int item)
    {
        if (JsonDB.Get_lightWeaponInscriptionDB(item) is { } row) attri_lbl.Text = LightWeaponRows.Lines(row);
        if (LightWeaponRows.Name(item) is { } name) name_lbl.Text = name;
    }

    private void Process_Item_Change()
    {
        CheckHave();
        add_go.SetActive(!isLock && Info is null && haveList.Count == 0);
        if (pos == LightWeaponSystemViewData.selectPos) MsgDispatch.SendMsg(LightWeaponSystemViewData.LightW_UpdateInsctiptItem, this);
    }

    private void OnClickIcon()
    {
        AddClick();
        Global.OpenCloseSound();
    }

    private void AddClick()
    {
        CheckHave();
        MsgDispatch.SendMsg(LightWeaponSystemViewData.LightW_SelectPos, this);
    }

    private void BetterClick() => Requests.Send_SetInscription(LightWeaponSystemViewData.Inlay, GetnID(), pos, betterType);
}

/// <summary>An inscription that he could inlay, or the first one that would fit while he has none.</summary>
public sealed partial class inlayInscriptItemView : Component
{
    private int mType;
    private bool isNone;

    public void SetInfo(int Type, bool None, bool isBetter)
    {
        (mType, isNone) = (Type, None);
        add_go.SetActive(isNone);
        better_go.SetActive(isBetter);
        var several = InterItemDef.GetItemNumInBag(mType) > 1;
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = mType, mZipNum = several ? InterItemDef.GetItemNumInBag(mType) : 0, freshNum = true, mAlwaysShowNum = several,
        });
        if (LightWeaponRows.Name(mType) is not { } name) return;
        name_lbl.Text = name;
        if (JsonDB.Get_lightWeaponInscriptionDB(mType) is { } row) attri_lbl.Text = LightWeaponRows.Lines(row);
    }

    /// <summary>Also for one that he does not have: the server then says where it comes from.</summary>
    private void OnClickItem()
    {
        MsgDispatch.SendMsg(LightWeaponSystemViewData.LightW_SelectInscriptItem, mType);
        Global.OpenCloseSound();
    }
}
