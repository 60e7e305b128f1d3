using DataLibrary;

namespace Lantern;

/// <summary>A gift for whoever speaks in the anchor's room, with a note that the room reads.</summary>
public sealed partial class SendGiftsPanelView : Component
{
    private const string Panel = "sendgiftspanel";
    private const int GiftLine = 1;

    /// <summary>The gifts up to this one are too small for a note.</summary>
    private const int WithoutNote = 2;

    /// <summary>By which numbers the provider knows the gifts.</summary>
    private const int FirstGift = 1453, LastGift = 1456;

    public AnchorGiftDB? giftDB;

    /// <summary>Its key, from 1.</summary>
    public int mIndex;
    public int itemTypeId;
    public int haveNum;
    public int typeId;
    public int maxInputNum = 15;
    public string gameID = "";

    private readonly Dictionary<int, Node> names = [];
    private PubItemView? cell;

    /// <summary>Until the answer has come the bag still shows what was given: a second tap would buy one unasked.</summary>
    private bool isSending;

    public void CloseClick()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(Panel);
    }

    public void CreateGiftItem()
    {
        for (var key = 1; key <= JsonDB.AnchorGiftDBDict.Count; key++)
        {
            if (JsonDB.Get_AnchorGiftDB(key) is not { } gift) continue;
            var label = item_lbl.Node.Copy(item_tf);
            label.Name = key.ToString();
            label.SetActive(true);
            label.Need<Label>().Text = JsonDB.Get_itemdefDB(gift._nGiftId)?._name ?? "";
            label.OnClick(OnClickItem);
            names[key] = label;
        }
        item_tf.Get<Grid>()!.Reposition();
        if (itemTypeId == 0 && names.Count > 0) OnClickItem(names.Values.First());
    }

    public void OnClickItem(Node go)
    {
        if (JsonDB.Get_AnchorGiftDB(mIndex = go.Name.QXToInt()) is not { } gift) return;
        (giftDB, itemTypeId) = (gift, gift._nGiftId);
        ShowList(false);
        select_tf.Position = go.Position;
        num_lbl.Text = go.Need<Label>().Text;
        value_lbl.Text = Global.GetTip("GIFT_POINTS", gift._anchorGetGiftValue);
        CreateAwardItem(itemTypeId, 1);
        var takesNote = mIndex > WithoutNote;
        dragbox_go.Node.Need<TouchArea>().Enabled = takesNote;
        if (!takesNote) AnchorSystemViewData.msg = dragbox_go.Value = "";
    }

    public void CreateAwardItem(int typeID, int num)
    {
        var param = new UtilItemParam { mTypeID = typeID, mZipNum = num, mParent = gift_tf, ShowNumInBag = true, freshNum = true };
        if (cell) cell!.Create(param);
        else cell = Global.uiMsgReceive.OrNull()?.CreatPubItem(param);
    }

    public void OnChange()
    {
        if (mIndex <= WithoutNote) return;
        if (dragbox_go.Value.Length > maxInputNum)
        {
            dragbox_go.Value = dragbox_go.Value[..maxInputNum];
            Global.Alert(Global.GetTip("I_N_L_11080", maxInputNum));
        }
        AnchorSystemViewData.msg = dragbox_go.Value;
    }

    /// <summary>Asks when several could be given, and before one is bought.</summary>
    public void ShowSurePanel()
    {
        if (isSending || AnchorSystemViewData.anchorName.Length == 0) return;
        if (AnchorSystemViewData.msg.Length == 0) AnchorSystemViewData.msg = Global.GetTip("P&S_G_P&5");
        haveNum = InterItemDef.GetItemNumInBag(itemTypeId);
        if (giftDB is null || JsonDB.Get_itemdefDB(itemTypeId) is not { } item) return;
        Announce(item);
        if (haveNum == 1)
        {
            SendGift();
            return;
        }
        var name = ColorFormatHelper.GetHexColorByQuality(item._quality, true, false) + item._name + "[-]";
        if (haveNum > 1) AskHowMany(item, name);
        else AskToBuy(giftDB, name);
    }

    public void SendGift()
    {
        isSending = true;
        if (FirstGift + mIndex - 1 is var gift and <= LastGift) typeId = gift;
        ModelManager.Instance.Get<AnchorSystemViewData>().Send_Gift(itemTypeId, haveNum);
    }

    /// <summary>Only then the room hears of it.</summary>
    public void Result_SendGiftSucc(Misc.S_C_SendGift? param)
    {
        isSending = false;
        if (param is not { bSuccess: true }) return;
        var me = My.Character;
        var (room, text) = (GameParlasdkConfig.mIMChannelID, AnchorSystemViewData.sendText);
        var sender = Global.GetSendAnchorMsg(GiftLine, me.roleID, me.mName, me.mGender, me.mJob, me.GetAppearanceID(PlayerHead.FrameLook),
            me.GetAppearanceID(PlayerHead.BubbleLook), me.GetAppearanceID(PlayerHead.IconLook), me.mFromServerID);
        ModelManager.Instance.Get<AnchorSystemViewData>().Send_Msg(text, sender + "|0", RoomChat.Room);
        GameKeshManager.instance.SendGift(AnchorSystemViewData.anchorId, room, typeId, haveNum);
        if (UtilGameHelper.CheckMessagesCanBeSent(false))
        {
            MsgDispatch.SendMsg(LocalMsgType.RECV_PR_MESSAGE, new RoomText(room, "", text, sender + "|0"));
        }
        haveNum = InterItemDef.GetItemNumInBag(itemTypeId);
        UIManager.GetInstance().Close(Panel);
    }

    protected override void OnCreate()
    {
        (AnchorSystemViewData.msg, AnchorSystemViewData.sendText, name_lbl.Text) = ("", "", Global.GetTip("GIFT_NOBODY"));
        GameVoxManager.instance.GetAnchor(duty =>
        {
            if (!this || duty is null) return;
            AnchorSystemViewData.anchorId = gameID = duty.GameID;
            GameVoxManager.instance.GetAnchorInfo(duty.GameID, duty.AnchorID, anchor =>
            {
                AnchorSystemViewData.anchorName = anchor.Nickname;
                if (this) name_lbl.Text = anchor.Nickname;
            });
        });
        this.Listen<Misc.S_C_SendGift?>(AnchorSystemViewData.SendGiftToAnchor, Result_SendGiftSucc);
        num_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            ShowList(!showNum_go.ActiveSelf);
        });
        send_go.OnClick(() =>
        {
            ShowSurePanel();
            Global.OpenCloseSound();
        });
        rank_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            SystemOpenUtil.OpenPanel(Functions.Guardians);
        });
        zhezhaohei_go.OnClick(CloseClick);
        showMask_go.OnClick(() => ShowList(false));
    }

    protected override void OnFirstFrame() => CreateGiftItem();

    private void ShowList(bool open)
    {
        showNum_go.SetActive(open);
        arrow_spr.Flip = open ? Flip.Vertical : Flip.None;
    }

    private void AskHowMany(itemdefDB item, string name) => Confirm.Show(new TipParam
    {
        Text = Global.GetTip("S_G_T1", haveNum, name),
        LButtonFont = Global.GetTip("ZZDA_P_1"),
        LCallBack = SendGift,
        RButtonFont = Global.GetTip("SongHua_UseOne"),
        RCallBack = () =>
        {
            haveNum = 1;
            Announce(item);
            SendGift();
        },
    });

    private void AskToBuy(AnchorGiftDB gift, string name)
    {
        haveNum = 1;
        if (!AnchorSystemViewData.todayShowTip)
        {
            SendGift();
            return;
        }
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip(mIndex == 1 ? "S_G_T2" : "S_G_T3", gift._anchorGetGiftValue, name),
            RCallBack = SendGift,
            GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
        }, ticked => AnchorSystemViewData.todayShowTip = !ticked);
    }

    private void Announce(itemdefDB item)
    {
        var giver = StringHelper.GetShortName(My.Character.mName) ?? "";
        AnchorSystemViewData.sendText = Global.GetTip("ANCHOR_MSG", giver, Math.Max(1, haveNum), item._name, AnchorSystemViewData.msg);
    }
}
