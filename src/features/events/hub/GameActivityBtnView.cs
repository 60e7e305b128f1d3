using DataLibrary;
using GameActivity;
using GameActivity2;

namespace Lantern;

/// <summary>A tab of the hub: one event.</summary>
public partial class GameActivityBtnView : Component
{
    // Every layout has a template of its own.
    public Node bg_go = null!, redPoint_go = null!;
    public Label name_lbl = null!;

    /// <summary>The look of the chosen one, then that of the others.</summary>
    public List<string> btnNameList = ["tab-side-on", "tab-side"];
    public List<Colour> btnLabColorList = [ColorFormatHelper.CreateColor(255, 254, 239), ColorFormatHelper.CreateColor(197, 207, 203)];
    public List<Colour> btnLabEffectColorList = [];

    private IconPic? iconPic;

    /// <summary>The session's record of it, which the server may have replaced meanwhile.</summary>
    public IconPic? IconPicData => iconPic is null ? null : UtilGameHelper.GetActIconPic(iconPic.nID) ?? iconPic;

    public void Init(IconPic icon)
    {
        iconPic = icon;
        name_lbl.Text = icon.sActName;
        ShowRedPoint(RedPointTipsData.HasRedPoint(icon.nID));
    }

    public void BgClick() => MsgDispatch.SendMsg(GameActivityViewData.GameActivityView_ClickBtn, this, true);

    public void Select(bool sel)
    {
        if (btnNameList.Count < 2) return;
        var look = sel ? 0 : 1;
        bg_go.Get<Sprite>()!.SpriteName = btnNameList[look];
        if (look < btnLabColorList.Count) name_lbl.Colour = btnLabColorList[look];
        if (look < btnLabEffectColorList.Count) name_lbl.EffectColour = btnLabEffectColorList[look];
    }

    public void ShowRedPoint(bool show) => redPoint_go.SetActive(show);

    public void OnUpdateRedPoint(object? param)
    {
        if (param is int id && id == iconPic?.nID) ShowRedPoint(RedPointTipsData.HasRedPoint(id));
    }

    protected override void OnCreate()
    {
        bg_go.OnClick(BgClick);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.ListenRecord<S_C_GetActivityFreeAwardsSucc>(61, 148, taken => OnUpdateRedPoint(taken.nIconId));
    }
}

/// <summary>The same in the layout of a festival.</summary>
public sealed class GameActivityType1BtnView : GameActivityBtnView;
