/*
 * Builds a dialog window from JSON text and answers its clicks. StartLoad clears the earlier
 * layout and passes the text to StartInsertData, which copies a template for each widget; CopyList
 * holds the copies until Clear destroys them. Links from the widgets come to handle, which runs an
 * action of the window, opens the purchase panel or passes the link to Links. In that panel the
 * slider holds the count: Plus and Minus only move it, and OnSliderChange writes count and total
 * into the labels, from which buybuybuy reads.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>A window that the server lays out: words, pictures, buttons and things for sale, each where its text says.</summary>
public sealed partial class NewDialogControllerSpecial : CustomBehavior, DialogEventHandler
{
    private const string ForSale = "_showbuy";
    private const int Most = 99, iScrollfalse = -1;
    private const float Patience = 0.5f;

    /// <summary>
    /// A copy that is missing here outlives its layout, because Clear destroys nothing else.
    /// </summary>
    private readonly List<Node> CopyList = [];
    private Node? HelpTipPrefab;

    /// <summary>Check boxes tell it what to do.</summary>
    private NewDialogButton? ChangeButton;
    private HelpTip? helpTip;
    private int iScroll = iScrollfalse;
    private int mOneItemPrice;
    /// <summary>
    /// The offer's link up to "_showbuy"; buybuybuy puts the count behind it.
    /// </summary>
    private string Event_link = "";

    /// <summary>For scripts: the last purchase.</summary>
    public string Buy_Event_Link { get; private set; } = "";

    private static XmlDataParse Links => XmlDataParse.mInstance!;

    public override void Init(object? param) => StartLoad(param as string ?? "");

    /// <summary>Replaces whatever the window showed.</summary>
    public void StartLoad(string text)
    {
        // Labels are built before the content entry, so without this they would take the scroll
        // number of the earlier layout.
        iScroll = iScrollfalse;
        mBuyPanel.SetActive(false);
        Clear();
        ShowRegion(810, 325);
        StartInsertData(text);
    }

    /// <summary>
    /// Adds to what is there; only StartLoad clears first.
    /// </summary>
    public void StartInsertData(string text)
    {
        if (text.Length == 0) return;
        // Text without a "window" object builds no widgets, but the name and the place of the
        // content are still set below.
        if (QXJsonUtil.ObjectOf(text)?["window"] is JsonObject window)
        {
            if (window["widgets"] is JsonObject widgets) BuildAll(widgets);
            if (QXJsonUtil.GetString(window, "helptip") is { Length: > 0 } help) AddHelp(help);
        }
        mNpcName.Text = Links.mTalkNPCName;
        // Places are the server's: a first line further down must stay there.
        (mContent.Node.LocalPosition, mContent.Panel.ClipOffset) = (default, default);
    }

    public void ButtonInit(DialogButtonDetail detail, bool guide)
    {
        var button = Copy<NewDialogButton>(buttonOrigin, DiaLogSpecial, detail.x, detail.y);
        if (detail.isChange == 1) ChangeButton = button;
        button.init(this, detail, guide);
    }

    public void handle(string event_link, Component? sender)
    {
        // "event:function_Plus" has exactly two parts and runs Plus. There is no return
        // afterwards, so the same link also goes through the test below.
        if (event_link.Split('_') is ["event:function", var action]) Act(action);
        if (event_link.Contains("showbuy")) OfferToBuy(event_link);
        else Links.ParseLinkText(event_link, "", false, 0, false);
    }

    /// <summary>
    /// Only sends the message; the copies stay until OnDisable clears them.
    /// </summary>
    public void CloseDialog()
    {
        iScroll = iScrollfalse;
        MsgDispatch.SendMsg(LocalMsgType.QUITDIALOGPANEL);
    }

    public void CancleButton_Click()
    {
        mBuyPanel.SetActive(false);
    }

    public void dpPlus() => Plus();

    public void doMinus() => Minus();

    public void OnSliderChange()
    {
        // What a hundred steps of the slider round away is still one more.
        const float Rounding = 0.1f;
        // A count kept as a fraction may come back a little too small, and the cast would then
        // drop a whole one. A slider at 0.5 gives 49.6, so 49; at 0 the clamp makes it 1.
        var count = Math.Clamp((int)(mSlider.Value * Most + Rounding), 1, Most);
        Buyitemnum.Text = count.ToString();
        Buyitemamount.Text = (mOneItemPrice * count).ToString();
        // Snaps the slider to the whole count. If this assignment calls the method again, 49/99
        // gives 49 once more, so the value settles.
        mSlider.Value = (float)count / Most;
    }

    public void dobuylabelchange() => buylabelchange();

    public void buybuybuy()
    {
        // Three of the example in OfferToBuy make "event:talk_12||3". The property is set before
        // the link is parsed, so whatever the link starts can already read it.
        Buy_Event_Link = $"{Event_link}||{Buyitemnum.Text}";
        Links.ParseLinkText(Buy_Event_Link, "", false, 0, false);
        CancleButton_Click();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => mSlider.Changed = OnSliderChange;

    /// <summary>
    /// A window that was disabled comes back without its widgets and needs StartLoad again.
    /// </summary>
    protected override void OnDisable() => Clear();

    /// <summary>The server may name these actions of the window, and no others.</summary>
    private void Act(string name)
    {
        // Most cases are method names taken with nameof, so renaming such a method also changes
        // the word that a link must carry.
        switch (name)
        {
            case nameof(ShowHelpTips): ShowHelpTips(); break;
            case nameof(Plus): Plus(); break;
            case nameof(Minus): Minus(); break;
            case nameof(buylabelchange): buylabelchange(); break;
            // Accepted without doing anything; otherwise it would be logged as unknown.
            case "CheckNpcDistance": break;
            default: LoggerHelper.Debug($"NewDialogControllerSpecial中找不到名为 {name} 的方法"); break;
        }
    }

    private void ShowHelpTips() => helpTip.OrNull()?.Node.SetActive(true);

    private void Plus() => SetCount(Buyitemnum.Text.QXToInt() + 1);

    private void Minus() => SetCount(Buyitemnum.Text.QXToInt() - 1);

    private void buylabelchange()
    {
        if (mBuyPanel.Active) SetCount(Buyitemnum.Text.QXToInt());
    }

    /// <summary>
    /// Moves the slider only, held to 1/99 up to 99/99; the labels follow through OnSliderChange.
    /// </summary>
    private void SetCount(int count) => mSlider.Value = (float)Math.Clamp(count, 1, Most) / Most;

    /// <param name="link">"event:talk_WORD_showbuy_NAME_PRICE": the purchase says "WORD||count".</param>
    private void OfferToBuy(string link)
    {
        // "event:talk_12_showbuy_Potion_50" becomes talk, 12, showbuy, Potion, 50, so the name is
        // the fourth part and the price the fifth. A name with an underscore would push the price
        // out of its place, and no panel would open.
        var parts = link[(link.IndexOf(':') + 1)..].Split('_');
        if (parts is not [_, _, _, var name, var price, ..] || !int.TryParse(price, out mOneItemPrice)) return;
        Event_link = link.Split(ForSale)[0];
        (Buyitemname.Text, Buyitemprice.Text) = (name, price);
        mBuyPanel.SetActive(true);
        SetCount(1);
        // Called directly because a slider that already stands at 1/99 may report no change, and
        // the total must follow the new price.
        OnSliderChange();
    }

    private void BuildAll(JsonObject widgets)
    {
        (string Kind, Action<JsonObject> Build)[] kinds =
        [
            ("label", BuildLabel), ("button", BuildButton), ("checkbox", BuildCheckBox), ("spite", BuildSprite), ("spirte", BuildSprite),
            ("content", BuildContent), ("item", BuildItem),
        ];
        // This list sets the order, not the JSON: buttons come before check boxes, since
        // BuildCheckBox hands on the ChangeButton that ButtonInit has stored.
        foreach (var (kind, build) in kinds)
        {
            // A kind may hold one object or an array of them; entries of an array that are no
            // objects are skipped.
            if (widgets[kind] is JsonObject one) build(one);
            else if (widgets[kind] is JsonArray all) foreach (var each in all.OfType<JsonObject>()) build(each);
        }
    }

    private void BuildLabel(JsonObject json) => Copy<DialogLabel>(mLabel, LabelParent, Number(json, "x"), Number(json, "y")).init(
        Text(json, "text"), Number(json, "depth", 1), Number(json, "w", 750), Number(json, "h", 320), Number(json, "align", 10),
        this, Text(json, "event"), Math.Max(iScroll, Number(json, "collider")));

    private void BuildButton(JsonObject json) => ButtonInit(new DialogButtonDetail
    {
        buttonevent = Text(json, "event"), text = Text(json, "text"), fontsize = Number(json, "fontsize", 26),
        x = Number(json, "x"), y = Number(json, "y"), w = Number(json, "w", 100), h = Number(json, "h", 100),
        isChange = Number(json, "isChange"), spname = Text(json, "spname"), alname = Text(json, "alname"),
        bgname = Text(json, "bgname"), bgAtlas = Text(json, "bgatlas"),
        bgSpriteOffsetX = QXJsonUtil.GetFloat(json, "bgSpriteOffsetX"), bgSpriteOffsetY = QXJsonUtil.GetFloat(json, "bgSpriteOffsetY"),
    }, guide: false);

    private void BuildCheckBox(JsonObject json)
    {
        var box = Copy<DialogCheckBox>(CheckboXGroup, DiaLogSpecial, Number(json, "x"), Number(json, "y"));
        // Null until a button with isChange 1 has been built.
        box.GetBtton(ChangeButton);
        box.init(this, Text(json, "event"), Number(json, "w", 50), Number(json, "h", 50), Text(json, "text"));
    }

    private void BuildSprite(JsonObject json) => Copy<DialogSpite>(mSpite, DiaLogSpecial, Number(json, "x"), Number(json, "y")).init(
        Text(json, "alname"), Text(json, "spname"), Number(json, "depth"), Number(json, "w"), Number(json, "h"),
        Number(json, "Rx"), Number(json, "Ry"), Number(json, "Rz"), this, Text(json, "event"), Number(json, "spcolider"));

    /// <summary>Its "h" is how wide the words may be, its "w" how high.</summary>
    private void BuildContent(JsonObject json)
    {
        ShowRegion(Number(json, "h", 810), Number(json, "w", 325));
        iScroll = Number(json, "scroll", iScrollfalse);
    }

    private void BuildItem(JsonObject json) =>
        ShowItem(Number(json, "typeid", -1), Number(json, "x"), Number(json, "y"), Number(json, "depth"));

    /// <summary>What is not known yet is asked for until it is.</summary>
    private void ShowItem(int typeid, int x, int y, int depth)
    {
        // Each retry passes here too, so the asking ends once the window is inactive. A missing
        // typeid arrives as -1 and shows nothing.
        if (typeid == -1 || !Node.Active) return;
        if (InterClient.mItemDesp2.ContainsKey(typeid)) Copy<DialogTexture>(mTexture, DiaLogSpecial, x, y).init(typeid, depth);
        else
        {
            My.Session.GetItemDesp(typeid, "");
            After(Patience, () => ShowItem(typeid, x, y, depth));
        }
    }

    private void AddHelp(string text)
    {
        if (UIMsgReceive.BuiltIn(ref HelpTipPrefab, "HelpTip/HelpTip") is not { } template) return;
        var tip = template.Copy(DiaLogSpecial);
        tip.SetActive(true);
        // Listed by hand, because this copy is not made by Copy, which does it for the others.
        CopyList.Add(tip);
        helpTip = tip.Get<HelpTip>();
        helpTip.OrNull()?.SetHelpTips(text);
    }

    private void ShowRegion(int width, int height) => mContent.Panel.BaseClipRegion = new Vector4(400, -171, width, height);

    private T Copy<T>(Node template, Node parent, int x, int y) where T : Component
    {
        var copy = template.Copy(parent);
        copy.LocalPosition = new Vector3(x, y, 0);
        copy.SetActive(true);
        CopyList.Add(copy);
        // The template must carry a T: callers use the result without a check.
        return copy.Get<T>()!;
    }

    private void Clear()
    {
        foreach (var copy in CopyList) copy.OrNull()?.DestroyNow();
        CopyList.Clear();
    }

    /// <summary>
    /// The usual value stands in only for a missing key; a key that is present goes to GetInt
    /// whatever it holds.
    /// </summary>
    private static int Number(JsonObject json, string key, int usual = 0) => json.ContainsKey(key) ? QXJsonUtil.GetInt(json, key) : usual;

    private static string Text(JsonObject json, string key) => QXJsonUtil.GetString(json, key);
}
