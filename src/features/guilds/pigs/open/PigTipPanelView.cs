/*
 * Shows a notice with up to three buttons, each with a callback supplied by the sender. The
 * RaisePigTipData comes on opening or, while the window stands, in a PigTipPanelRefresh message,
 * and both ways lead to RefreshPanelInfoShow. It is kept in pigTipData, where the clicks look for
 * their callbacks.
 */
namespace Lantern;

/// <summary>A notice about the guild's pig, with the ways to it.</summary>
public sealed partial class PigTipPanelView : CustomBehavior
{
    public const string panelName = "pigtippanel";
    public const string PigTipPanelRefresh = "PigTipPanelRefresh";

    private const string OwnTitle = "RaiseTip_Tip_1";

    public delegate void ButtonClick();

    public RaisePigTipData? pigTipData { get; private set; }

    public override void Init(object? param) => RefreshPanelInfoShow(param);

    /// <summary>A later notice takes the place of one that stands open.</summary>
    public void RefreshPanelInfoShow(object? param)
    {
        // Null or another type clears the stored notice: the old texts stay, but the buttons then
        // just close the window.
        pigTipData = param as RaisePigTipData;
        if (pigTipData is { } notice)
        {
            title_lbl.Text = notice.Title.Length > 0 ? notice.Title : Global.GetTip(OwnTitle);
            content_lbl.Text = notice.Text;
            ShowButton(leftBtn_go, quXiaoBtn_lbl, notice.LButtonFont);
            ShowButton(middleBtn_go, qianWangBtn_lbl, notice.MButtonFont);
            ShowButton(rightBtn_go, chuanBtn_lbl, notice.RButtonFont);
            price_go.SetActive(notice.RCostNum > 0);
            ShowIcon(notice.RCostIconName);
            goldNum_lbl.Text = notice.RCostNum.ToString();
        }
        // Hidden buttons would leave gaps, so the grid is laid out after the captions are set.
        button_grid.Reposition();
    }

    public void ShowIcon(string name) => Icon.Set(goldIcon_spr, name);

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Around(this, "", 560, 352);
        this.Listen<object?>(PigTipPanelRefresh, RefreshPanelInfoShow);
        // The callback is looked up at the click, so a later notice brings its own without the
        // buttons being wired again.
        quXiao_go.OnClick(() => Choose(pigTipData?.LCallBack));
        qianWang_go.OnClick(() => Choose(pigTipData?.MCallBack));
        chuan_go.OnClick(() => Choose(pigTipData?.RCallBack));
    }

    private static void ShowButton(Node button, Label label, string caption)
    {
        button.SetActive(caption.Length > 0);
        label.Text = caption;
    }

    private void Choose(ButtonClick? chosen)
    {
        PlaySound();
        // Runs before the window closes, so a notice that the callback sends to this window is
        // closed with it.
        chosen?.Invoke();
        ClosePanel();
    }
}
