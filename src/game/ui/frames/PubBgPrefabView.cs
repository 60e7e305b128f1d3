using System.Numerics;

namespace Lantern;

/// <summary>The frame of popups: ground, title, close button, and the shade over everything behind it.</summary>
public sealed partial class PubBgPrefabView : Component
{
    public const int defaultWidth = 992;
    public const int defaultHeight = 616;
    public const int defaultTitleFontsize = 26;
    public const int defaultTitleFontsize_mid = 24;
    public const int defaultTitleFontsize_other = 20;
    public const int defaultClostSize_other = 63;
    public const string closeBtnName = "btn_tcgb";
    public const string closeBtnNameOther = "btn_tcgb";

    private const int TitleFromLeft = 92;
    private const string NoShield = "none";

    public Action? closeFunc;

    public static PubBgPrefabParam BuildPubBgPrefabParam(string? titleName, Node? parent, Action? closeFunction) =>
        new() { TitleName = titleName, Parent = parent, CloseFunction = closeFunction };

    public static PubBgPrefabParam BuildPubBgPrefabParam(
        string? titleName, Node? parent, Action? closeFunction, PubBgPrefabType bgType, int width, int height) =>
        new() { TitleName = titleName, Parent = parent, CloseFunction = closeFunction, BgType = bgType, Width = width, Height = height };

    public void Init(PubBgPrefabParam? param)
    {
        if (param is null)
        {
            LoggerHelper.Error("调用通用框传入参数错误！！");
            return;
        }
        SetTransform(param.Parent, param.LocalPostion, param.LocalRotation, param.LocalScale);
        SetSize(param.Width, param.Height);
        SetPanelDepth(param.PanelDepth);
        SetTitle(param.ShowTitleName, param.TitleName);
        SetBgShield(param.ShowBgShield, param.BgShieldName);
        SetCloseBtn(param.ShowCloseBtn, param.CloseFunction, param.isBgShieldClosed);
    }

    public void SetTransform(Node? parent, Vector3 place, Vector3 angles, Vector3 scale)
    {
        Node.SetParent(parent);
        Node.PlaceLocally(place, angles, scale);
    }

    public void SetSize(int width, int height)
    {
        (bgSpr.Width, bgSpr.Height) = (width, height);
        // Paintings come with the world; questions before that stand on plain lacquer.
        evening_tex.Node.SetActive(Global.mInterClient is { Destroyed: false });
        titleTrans.QXSetXY(-width / 2 + TitleFromLeft, height / 2 - 38);
        closeTrans.QXSetXY(width / 2 - 31, height / 2 - 37);
        // The words stand in the middle of the frame, wherever their node is.
        titleLabel.Node.QXSetX(width / 2 - TitleFromLeft);
        titleLabel.Width = width - 2 * TitleFromLeft;
        bgType0Title.Node.QXSetX(width / 2 - TitleFromLeft);
        bgType0Title.Width = width - 80;
    }

    public void SetPanelDepth(int depth)
    {
        if (depth > 0) Node.Need<Panel>().Depth = depth;
    }

    public void SetTitle(bool show, string? title)
    {
        titleLabel.Text = show ? title ?? "" : "";
        titleTrans.SetActive(titleLabel.Text.Length > 0);
    }

    public void SetCloseBtn(bool show, Action? close, bool shieldCloses)
    {
        closeTrans.SetActive(show);
        closeFunc = show ? close : null;
        closeSpr.Node.OnClick(OnClose);
        bgShieldSpr.Node.OnClick(shieldCloses ? OnClose : null);
        SetCloseBtnSize();
    }

    public void SetCloseBtnSize()
    {
        closeSpr.SpriteName = closeBtnName;
        closeSpr.MakePixelPerfect();
    }

    /// <summary>Without its picture the world behind stays bright; it keeps touches off all the same.</summary>
    public void SetBgShield(bool show, string picture) => bgShieldSpr.SpriteName = show ? picture : NoShield;

    public void OnClose(Node go)
    {
        if (closeFunc is not { } close) return;
        close();
        PlaySound();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void AddUIListeners() { }
}
