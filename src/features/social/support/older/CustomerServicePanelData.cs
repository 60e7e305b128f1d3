/*
 * Passes what is pressed in the panel on as messages, each named "CustomerServicePanelData_" plus
 * a word, which CustomerServicePanelLogic hears. OnCreate loads that logic and posts Awake, Init
 * frames the panel and posts Start, and OnDestroy ends the list's cells before it posts its own
 * end. The cells' logic works on the state held here: the list, and the id and status of the
 * question now chosen.
 */
using System.Collections;

namespace Lantern;

/// <summary>An older layout of the same panel. It only tells its logic what was pressed.</summary>
public sealed partial class CustomerServicePanelData : CustomBehavior, IServicePanel
{
    private ServiceParts? parts;

    public Colour tabOnColor, tabOffColor;

    public List<MessageItemData> ItemList { get; } = [];

    /// <summary>
    /// Empty until a question is chosen; MessageItemLogic.SeletItem then sets it together with
    /// mNowStatus.
    /// </summary>
    public string mNowId { get; set; } = "";

    public int mNowStatus { get; set; }

    IList IServicePanel.Cells => ItemList;

    /// <summary>
    /// Built on first use and then kept, so a colour assigned to tabOnColor or tabOffColor later
    /// does not reach it.
    /// </summary>
    ServiceParts IServicePanel.Parts => parts ??= new ServiceParts(this)
    {
        Ask = mTiWenPanel, Answers = mHuiFuPanel, Tabs = (button_Bg, button_Name), TabPictures = ("btn_dalanse4", "btn_dalanse5"),
        TabColours = (tabOnColor, tabOffColor), TypeMarks = mWenTiList, Inputs = (BiaoTi, NeiRong),
        Chosen = (mEmail_Type, mShowContent, mReply, Button_Label), Contact = mKefuContact,
        List = (ItemParent, Item, mItemList.Need<ScrollView>()),
    };

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("HELP_WINDOW"), 1040, 660);
        Post("Start", this);
    }

    /// <summary>
    /// MessageItemLogic calls this for the chosen cell, and despite its name replyContentint
    /// carries the text of the reply.
    /// </summary>
    public void ShowContent(string content, int type, int status, string replyContentint) => Post(
        "ShowContent",
        new Dictionary<string, object>
        {
            ["this"] = this, ["content"] = content, ["type"] = type, ["status"] = status, ["replyContentint"] = replyContentint,
        });

    public void SendEmail_Click() => Post("SendEmail_Click", this);

    public void SeleteButton(string num) => Post("SeleteButton", new Dictionary<string, object> { ["this"] = this, ["num"] = num });

    public void DeleteOrCuiButton() => Post("DeleteOrCuiButton", this);

    public void SeleteType(Node type) => Post("SeleteType", new Dictionary<string, object> { ["this"] = this, ["type"] = type });

    public string GetTimeStamp(bool flag) => ServiceDesk.GetTimeStamp(flag);

    public string GetMD5(string source) => ServiceDesk.GetMD5(source);

    public string UrlEncode(string str) => GameSdkManager.UrlEncode(str);

    protected override void OnCreate()
    {
        // The logic comes before Awake, because its constructor is what sets up the listening.
        LoadLogic(nameof(LogicLibrary.CustomerServicePanelLogic));
        Post("Awake", this);
        ToServer.misc.CustomerServicePanelOpened();
    }

    protected override void OnDestroy()
    {
        // Remove also ends cells that were filled but never shown.
        ItemList.ForEach(cell => cell.Remove());
        Post("OnDestroy", this);
    }

    private static void Post(string what, object payload) => MsgDispatch.SendMsg("CustomerServicePanelData_" + what, payload, true);
}
