using System.Numerics;
using GameActivity;
using LogicLibrary;

namespace Lantern;

/// <summary>A look for sale, worn by nobody yet: a model that turns, or a frame or bubble as it would look on the player.</summary>
public sealed partial class FashionSnatchItemData : Component
{
    public const string ClickBuy = "FashionSnatchItemData_ClickItemBuy";

    private const int Models = 3013;
    private const int HeadIcon = 2200;
    private const int FrameSize = 80, FaceSize = 62;
    private const float FrameScale = 1.5f;

    /// <summary>Its place on the page, from 1; it is bought by that.</summary>
    public int index;
    public NotifyGoodCount? mInfo;
    public InterItemDef? itemDef;

    private UI3DModel? ui3DModel;

    public void SetInfo(int place, NotifyGoodCount good)
    {
        (index, mInfo) = (place, good);
        FreshUIShow();
    }

    public void FreshInfo(Msg_S2C_Activity_Update_Buy_Info update)
    {
        if (mInfo is null) return;
        (mInfo.nID, mInfo.nItemID, mInfo.nPrice, mInfo.nOriPrice) = (update.nID, update.nItemID, update.nPrice, update.nOriPrice);
        (mInfo.nLeftCount, mInfo.nBuyTimes, mInfo.nSingleMaxBuy) = (update.nLeftCount, update.nBuyTimes, update.nSingleMaxBuy);
        FreshUIShow();
    }

    public void FreshUIShow()
    {
        if (mInfo is null) return;
        var parts = StringHelper.SplitString(mInfo.strFashion, ';');
        var (look, count) = parts is [var id, var number] ? (id.QXToInt(), number.QXToInt()) : (0, 1);
        itemDef = My.Session.TryGetItemDesp(mInfo.nItemID);
        if (itemDef?._DB is { } row)
        {
            name_lbl.Text = $"{row._name} x{count}";
            SetPower(row._combat_effectiveness > 0 ? row._combat_effectiveness : PowerOf(look));
        }
        SetBtnState(mInfo.nLeftCount);
        stock_lbl.Text = Global.GetTip("F_S_I_D_11359") + mInfo.nLeftCount;
        price_lbl.Text = mInfo.nPrice.ToString();
        if (look > 0) LoadUIorModel(look);
    }

    public void SetBtnState(int leftCount)
    {
        Global.SetGrey(buy_spr, price_lbl, leftCount < 1);
        Global.SetGrey(money_spr, leftCount < 1);
    }

    public void LoadUIorModel(int id)
    {
        LoggerHelper.Debug("时装抢购==LoadUIorModel==id-->" + id);
        if (JsonDB.Get_fashionsystemDB(id) is not { } row) return;
        var me = My.Character;
        var kind = FashionSystemPanelLogic.GetItemType(id);
        ShowModelOrUI(kind is not (FashionSystemPanelLogic.chatBubbleIndex or FashionSystemPanelLogic.headIconBgIndex));
        headFrame_spr.Node.SetActive(kind == FashionSystemPanelLogic.headIconBgIndex);
        chat_go.SetActive(kind == FashionSystemPanelLogic.chatBubbleIndex);
        switch (kind)
        {
            case FashionSystemPanelLogic.chatBubbleIndex:
                Icon.Set(chatFrame_spr, chatFrame_tex, row._spriteName);
                chat_lbl.Text = Global.GetTip(FashionSystemPanelLogic.ChatBgTip);
                break;
            case FashionSystemPanelLogic.headIconBgIndex:
                headFrame_spr.SpriteName = row._spriteName;
                (headFrame_spr.Width, headFrame_spr.Height) = (FrameSize, FrameSize);
                headFrame_spr.Node.LocalScale = new Vector3(FrameScale, FrameScale, 1);
                Icon.Set(headIcon_spr, Global.GetPlayerHeadIconName(me.GetAppearanceID(HeadIcon), me.mGender, me.mJob));
                (headIcon_spr.Width, headIcon_spr.Height) = (FaceSize, FaceSize);
                break;
            default:
                ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
                {
                    systemUId = Models, instanceID = row._avata, centerSprite = model_go.Get<Sprite>(), gender = me.mGender, job = me.mJob,
                    _modelRotate = new Vector3(0, kind == FashionSystemPanelLogic.fashionMountIndex ? 150 : 180, 0),
                });
                break;
        }
    }

    public void ShowModelOrUI(bool isModel)
    {
        model_go.SetActive(isModel);
        otherUI_go.SetActive(!isModel);
    }

    public void SetPower(long power) => mPowerData.SetPower(power, false);

    /// <summary>For scripts: one of the painted grounds.</summary>
    public void SetBgTexture(int n) => CommonTexture.Change(bg_tex, "img_szqgditu" + n);

    public void ClickItemBuy()
    {
        if (mInfo is { nLeftCount: > 0 }) MsgDispatch.SendMsg(ClickBuy, this, true);
        else Global.Alert(Global.GetTip("TIP_FASHIONSNATCH_CANNOTBUYTIP"));
    }

    public void ClickBg()
    {
        if (itemDef?._DB is { } row) Global.ShowItemTips(row._item_id);
    }

    /// <summary>What the look gives without a star.</summary>
    private static long PowerOf(int look)
    {
        var row = JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionSystemPanelLogic.FashionGetAttrConfigId(look, 0));
        return Global.ComputeFightByAttri(row?._attributecolumn.ToDictionary(value => value._key, value => (long)value._value) ?? []);
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_go);
        ui3DModel.OrNull()?.SetRotateStatus(true);
    }
}
