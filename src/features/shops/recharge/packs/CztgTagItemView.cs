using GameActivity;
using GameActivity2;

namespace Lantern;

/// <summary>The tab of one sale.</summary>
public sealed partial class CztgTagItemView : Component
{
    /// <summary>Of the chosen one, then of the others.</summary>
    public List<Colour> btnLabColorList =
    [
        ColorFormatHelper.CreateColor(255, 254, 239, 255),
        ColorFormatHelper.CreateColor(197, 207, 203, 255),
    ];

    private IconPic? iconPic;

    public IconPic? IconPic => iconPic;

    public void Init(IconPic icon_pic)
    {
        iconPic = icon_pic;
        tagName_lbl.Text = icon_pic.sActName;
        ShowRedPoint(RedPointTipsData.HasRedPoint(icon_pic.nID));
    }

    public void TagClick() => MsgDispatch.SendMsg("GameActivityView_CztgClickBtn", this, true);

    public void Select(bool sel)
    {
        tag_go.Get<Sprite>()!.SpriteName = sel ? "img_czth_anjian1" : "img_czth_anjian2";
        if (btnLabColorList.Count > (sel ? 0 : 1)) tagName_lbl.Colour = btnLabColorList[sel ? 0 : 1];
        tagName_lbl.EffectStyle = sel ? TextEdge.Outline : TextEdge.None;
    }

    public void ShowRedPoint(bool showRP) => redPoint_go.SetActive(showRP);

    public void OnUpdateRedPoint(object? param)
    {
        if (iconPic is not null && param is int id && id == iconPic.nID) ShowRedPoint(RedPointTipsData.HasRedPoint(id));
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        tag_go.OnClick(TagClick);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.ListenRecord<S_C_SendSuperValueSpeicalPurchasingPanel>(CztgPanelView.Window, CztgPanelView.Packs, CommonLuaMsg);
    }

    private void CommonLuaMsg(S_C_SendSuperValueSpeicalPurchasingPanel packs)
    {
        if (packs.nActType == iconPic?.nActType) OnUpdateRedPoint(iconPic.nID);
    }
}
