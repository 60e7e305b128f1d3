namespace Lantern;

/// <summary>What the message box shows, and where.</summary>
public sealed partial class CommTipData
{
    private const string BodyColour = "[381414]";

    /// <summary>Height of title and edges.</summary>
    private const int WithoutButtons = 120;

    private const int Apart = 8;
    private const float DragBar = 156;

    private void SetButtons(TipParam param)
    {
        var any = !param.mIsNoButton && !param.isFDJ;
        var (one, two) = (any && param.isOneButton, any && !param.isOneButton);
        mButton_tf.SetActive(one);
        lButton_tf.SetActive(two);
        rButton_tf.SetActive(two);
        mButtonFont_lbl.Text = param.MButtonFont ?? "";
        lButtonFont_lbl.Text = Caption(param.LButtonFont, "C_cancel2");
        rButtonFont_lbl.Text = Caption(param.RButtonFont, "Sure_tip2");
        lButton_tf.GetBelow<Sprite>()!.SpriteName = param.LBtnIconType == 0 ? LeftPicture : RightPicture;
        mBtnLoading_spr.Node.SetActive(param.mShowLoading);
        rButton_tf.GetBelow<TouchArea>()!.Enabled = !param.mShowLoading;

        buttonData = param.mCallBackData;
        ClickLButton = param.LCallBack;
        ClickRButton = buttonData.Length > 0 ? MCalk : param.RCallBack;
        // Alone and in no hurry, a button only puts the message away.
        ClickMButton = buttonData.Length > 0 && param.nCountDown > 0 ? MCalk : param.MCallBack;
        ClickXXButton = two ? param.XXCallBack : null;
    }

    private void SetTick(TipParam param)
    {
        ClickGou = param.GCallBack;
        gouFont_lbl.Text = param.GouFont ?? "";
        gou_go.SetActive(false);
        gouObj_go.SetActive(ClickGou is not null);
    }

    private void SetText(TipParam param)
    {
        content_lbl.FontSize = param.TextFontSize;
        content_lbl.Alignment = param.TextAlignment;
        content_lbl.Overflow = param.TextOverFlow;
        content_lbl.Text = BodyColour + param.Text;
    }

    private void Arrange(TipParam param)
    {
        var (width, height) = (param.Width, param.Height);
        // A long text without buttons makes the box higher.
        content_lbl.Width = width + TipParam.defaultBgSprWidthAdd + TipParam.defaultLabelWidthAdd;
        if (param.isFDJ) height = Math.Max(height, content_lbl.Height + WithoutButtons);
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(param.Title, normal_go, Close, PubBgPrefabType.BgType1, width, height);
        frame.ShowCloseBtn = !param.mustAnswer;
        frame.isBgShieldClosed = !param.mShowLoading;
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);

        SetBGAndPos(width, height, param.TextPivot, param.btnOffset, param.isFDJ ? WithoutButtons : -TipParam.defaultBgSprHeightAdd);
        SetOther(param.otherTip, param.otherIconName, param.otherNum, height);
        SetItemType(param.itemType);
        if (param.TextOverFlow is not (Overflow.ResizeHeight or Overflow.ResizeFreely)) content_lbl.Height = blackClip_spr.Height;
        // What is too long for its part would run over the buttons.
        SetTextDrag(param.isShowDrag || content_lbl.Height > blackClip_spr.Height && !otherObj_go.ActiveSelf && !itemType_go.ActiveSelf);
    }

    /// <summary>The part of the box that is for the text, the text in it, and the row of buttons below.</summary>
    private void SetBGAndPos(int width, int height, Pivot pivot, int btnOffsetY, int notForText)
    {
        blackClip_spr.Width = width + TipParam.defaultBgSprWidthAdd;
        blackClip_spr.Height = height - notForText - (gouObj_go.ActiveSelf ? 50 : 0);
        var top = height / 2 - TipParam.defaultBgSprOffsetY;
        var middle = top - blackClip_spr.Height / 2;
        blackClip_spr.Node.QXSetXY(0, top);

        content_lbl.SetPivotInPlace(pivot);
        var left = pivot is Pivot.Left or Pivot.TopLeft ? -content_lbl.Width / 2 : 0;
        content_lbl.Node.QXSetXY(left, pivot is Pivot.Left or Pivot.Centre ? middle : top - TipParam.defaultLabelTopOffsetY);
        gouObj_go.QXSetXY(0, top - blackClip_spr.Height - TipParam.defaultSelectOffsetY);

        var fromMiddle = Math.Max(107, width * 111 / 500f);
        var y = btnOffsetY - height / 2 + TipParam.defaultButtonBottomOffsetY;
        lButton_tf.QXSetXY(-fromMiddle, y);
        rButton_tf.QXSetXY(fromMiddle, y);
        mButton_tf.QXSetXY(0, y);
    }

    /// <summary>A line below the text: an icon, words, an amount.</summary>
    private void SetOther(string tip, string iconName, int num, int height)
    {
        otherObj_go.SetActive(tip.Length > 0);
        if (tip.Length == 0) return;
        other_lbl.Text = tip;
        otherNum_lbl.Text = num > 0 ? num.ToString() : "";
        otherIcon_spr.Node.SetActive(iconName.Length > 0);
        otherIcon_tex.Node.SetActive(iconName.Length > 0);
        if (iconName.Length > 0) Icon.Set(otherIcon_spr, otherIcon_tex, iconName, AssetsManager.data_CommonTexPath);
        // Words, icon and amount stand together in the middle.
        var icon = iconName.Length > 0 ? otherIcon_spr.Width + Apart : 0;
        var left = -(other_lbl.Width + Apart + icon + otherNum_lbl.Width) / 2;
        other_lbl.Node.QXSetX(left);
        otherIcon_tf.QXSetX(left + other_lbl.Width + Apart + otherIcon_spr.Width / 2);
        otherNum_lbl.Node.QXSetX(left + other_lbl.Width + Apart + icon);
        content_lbl.Node.QXSetY(height / 2 - 142);
        otherObj_go.QXSetY(height / 2 - content_lbl.Height / 2 - 177);
    }

    private void SetItemType(int itemType)
    {
        itemType_go.SetActive(itemType > 0);
        if (itemType < 1) return;
        content_lbl.Node.QXSetY(-24);
        item_tf.QXSetY(45);
        ItemCell.Show(item_tf, itemType);
    }

    /// <summary>A long text is cut at the edge of its part, and can be moved there.</summary>
    private void SetTextDrag(bool scrolls)
    {
        var view = drag_tf.Get<ScrollView>()!;
        view.DisableSpring();
        view.Enabled = view.Panel.Clips = scrolls;
        view.Panel.ClipOffset = default;
        drag_tf.QXSetXY(0, 0);
        var area = blackClip_spr.Area.Move(new(0, blackClip_spr.Node.LocalPosition.Y));
        view.Panel.BaseClipRegion = new(area.Centre, area.Width - 30, area.Height);
        drag_sbar.Node.SetActive(scrolls && content_lbl.Height > area.Height);
        drag_sbar.Node.QXSetXY(area.Right, area.Centre.Y);
        drag_sbar.Node.LocalScale = new(1, area.Height / DragBar, 1);
        if (!scrolls) return;
        view.ContentPivot = content_lbl.Height > area.Height ? Pivot.Top : Pivot.Centre;
        blackClip_spr.Node.Need<DragScroll>().ScrollView = view;
        view.ResetPosition();
    }

    private static string Caption(string? text, string otherwise) => string.IsNullOrEmpty(text) ? Global.GetTip(otherwise) : text;
}
