namespace Lantern;

/// <summary>Hears of taps on what a window of the server is made of.</summary>
public interface DialogEventHandler
{
    void handle(string event_link, Component? sender);
}

/// <summary>A button as the server describes it.</summary>
public sealed class DialogButtonDetail
{
    public string buttonevent = "";
    public int x, y;
    public int w = 100, h = 100;
    public int isChange;
    public int fontsize = 26;
    public string spname = "";
    public string text = "";
    public string alname = "";
    public string bgname = "";
    public string? bgAtlas;
    public float bgSpriteOffsetX, bgSpriteOffsetY;
}

/// <summary>A button with words or a picture of them.</summary>
public sealed partial class NewDialogButton : Component
{
    private const string FlyEffect = "_FlyEffect";
    private const int Natural = 100;

    public DialogEventHandler? handler;
    public string event_link = "";

    public void init(DialogEventHandler handler, DialogButtonDetail detail, bool guide)
    {
        (this.handler, event_link) = (handler, detail.buttonevent);
        if (detail.spname.Length > 0)
        {
            mTextImg.SpriteName = detail.spname;
            mTextImg.MakePixelPerfect();
            mTextImg.Node.SetActive(true);
        }
        if (detail.bgname.Length > 0) mBg.SpriteName = detail.bgname;
        if (detail.text.Length > 0)
        {
            (mlabel.Text, mlabel.FontSize) = (detail.text, detail.fontsize);
            mlabel.Node.SetActive(true);
        }
        if (detail is { w: Natural, h: Natural }) mBg.MakePixelPerfect();
        else (mBg.Width, mBg.Height) = (detail.w, detail.h);
        var (x, y) = (detail.bgSpriteOffsetX, detail.bgSpriteOffsetY);
        if (x != 0 || y != 0) mBg.Node.LocalPosition = new(x, y, 0);
    }

    public void receiveEvent(string event_link) => this.event_link = event_link;

    public void OnClick()
    {
        if (event_link.IndexOf(FlyEffect, StringComparison.Ordinal) is >= 0 and var at)
        {
            XmlDataParse.mInstance.OrNull()?.PlayFlyEffect();
            event_link = event_link[..at];
        }
        handler?.handle(event_link, this);
    }
}

public sealed partial class DialogLabel : Component
{
    private const int FromCorner = 11;

    public DialogEventHandler? handler;
    public string event_link = "";

    public void init(string text, int depth, int width, int height, int align, DialogEventHandler handler, string event_link, int collider)
    {
        (this.handler, this.event_link) = (handler, event_link);
        if (text.Length > 0) Label.Text = text;
        if (align == FromCorner) Label.Pivot = Pivot.TopLeft;
        (Label.Depth, Label.Width, Label.Height) = (depth, width, height);
        // One that nobody shall tap must not lie over buttons.
        Label.Node.Need<TouchArea>().Enabled = collider > 0;
    }

    public void OnClick() => handler?.handle(event_link, this);
}

public sealed partial class DialogSpite : Component
{
    /// <summary>All pictures of the game lie in one book; these are the names that a server may give it.</summary>
    private static readonly string[] Atlases = ["GameUI", "GameUI2", "GameUI3", "GmaeUI4"];

    public DialogEventHandler? handler;
    public string event_link = "";

    public void init(
        string alname, string spname, int depth, int width, int height, int Rx, int Rz, int Ry,
        DialogEventHandler handler, string event_link, int spcolider)
    {
        (this.handler, this.event_link) = (handler, event_link);
        if (alname.Length == 0 || spname.Length == 0) return;
        if (Atlases.Contains(alname)) Spite.SpriteName = spname;
        Node.LocalAngles = new(Rx, Ry, Rz);
        Spite.Depth = depth;
        if (width == 0 && height == 0) Spite.MakePixelPerfect();
        else (Spite.Width, Spite.Height) = (width, height);
        Spite.Node.SetActive(true);
        Spite.Node.Need<TouchArea>().Enabled = spcolider > 0;
    }

    public void OnClick() => handler?.handle(event_link, this);
}

/// <summary>A tap on it tells the button beside it what to do.</summary>
public sealed partial class DialogCheckBox : Component
{
    private NewDialogButton? Button;
    private string event_link = "";

    public void init(DialogEventHandler handler, string event_link, int width, int height, string text)
    {
        this.event_link = event_link;
        CheckBox.Node.SetActive(text.Length > 0);
        Label.Text = text;
        (CheckBox.Width, CheckBox.Height) = (width, height);
        ShowMark();
    }

    public void GetBtton(NewDialogButton? button) => Button = button;

    /// <summary>The first thing that the button would do is marked already.</summary>
    public void ShowMark() => mark_go.SetActive(Button.OrNull()?.event_link == event_link);

    public void OnClick()
    {
        if (!Button) return;
        Button.receiveEvent(event_link);
        foreach (var box in Node.Parent!.Children.Select(node => node.Get<DialogCheckBox>())) box.OrNull()?.ShowMark();
    }
}

/// <summary>The picture of a thing; until it is there, something turns in its place.</summary>
public sealed partial class DialogTexture : Component
{
    private const float DegreesInSecond = 300;

    private bool isEmpty = true;

    public void init(int typeid, int depth)
    {
        if (depth > 0) mTexture.Depth = depth;
        var icon = InterClient.mItemDesp2.GetValueOrDefault(typeid)?._DB?._icon_id;
        UITextureManager.Instance.LoadTexture(new UITextureParam(mTexture.Node)
        {
            texture = mTexture, texturePath = AssetsManager.data_GoodIconPath + icon, loadDoneAction = (_, _) => isEmpty = false,
        }, true);
    }

    protected override void OnUpdate()
    {
        LoadingTexture.Node.SetActive(isEmpty);
        if (isEmpty) LoadingTexture.Node.LocalAngles -= new System.Numerics.Vector3(0, 0, DegreesInSecond * Clock.Delta);
    }
}

public sealed partial class HelpTip : Component
{
    public void SetHelpTips(string text)
    {
        mShowLabel.Text = text;
        Node.SetActive(false);
    }

    public void Close() => Node.SetActive(false);
}
