namespace Lantern;

/// <summary>What the common message box shows; sent with the event <c>PUBCONFIRMWINDOWS</c>.</summary>
public class TipParam
{
    public const int defaultConfirmWidth = 642;
    public const int defaultConfirmHeight = 360;
    public const int defaultButtonBottomOffsetY = 87;
    public const int defaultLabelTopOffsetY = 20;
    public const int defaultLabelWidthAdd = -40;
    public const int defaultBgSprOffsetY = 83;
    public const int defaultBgSprWidthAdd = -139;
    public const int defaultBgSprHeightAdd = -204;
    public const int defaultSelectOffsetY = 40;

    public int Width = defaultConfirmWidth;
    public int Height = defaultConfirmHeight;
    public string? Title = Early("Title_Tip");

    // The message

    public string Text = "";
    public Pivot TextPivot = Pivot.Centre;
    public Overflow TextOverFlow = Overflow.ResizeHeight;
    public Alignment TextAlignment = Alignment.Centre;
    public int TextFontSize = 18;
    public bool isShowDrag;

    // One line more, with an icon and an amount, or an item

    public string otherTip = "";
    public string otherIconName = "";
    public int otherNum;
    public int itemType;

    // Buttons

    public string? LButtonFont = Early("Cancel");

    /// <summary>0: the quiet look; anything else looks like the right one.</summary>
    public int LBtnIconType;
    public string? RButtonFont = Early("Sure");
    public string? MButtonFont = Early("CommonTips_C_T_D_11302");

    /// <summary>Title and text only.</summary>
    public bool isFDJ;
    public bool isOneButton;
    public bool mIsNoButton;
    public int btnOffset;

    /// <summary>The caption of the box that hides the message for today; shown when <see cref="GCallBack"/> is set.</summary>
    public string? GouFont = Early("CommonTips_C_no_tip_today");

    /// <summary>Sent to the server by the confirming button, in place of its callback.</summary>
    public string mCallBackData = "";

    /// <summary>Seconds until a button presses itself, and which: "Left" or "Right".</summary>
    public int nCountDown;
    public string countDownButton = "Right";

    public bool isAutoClose = true;
    public bool mShowLoading;
    public bool isSystemTip;

    /// <summary>Nothing goes on without one of its buttons, so nothing else closes it.</summary>
    public bool mustAnswer;

    public CommTipData.GouClick? GCallBack;
    public CommTipData.ButtonClick? LCallBack;
    public CommTipData.ButtonClick? RCallBack;
    public CommTipData.ButtonClick? MCallBack;
    public CommTipData.ButtonClick? XXCallBack;

    /// <summary>These captions are needed before the tables are loaded.</summary>
    private static string? Early(string key) => AssetsManager.instance.GetPreLoadConfigConfig(key);
}
