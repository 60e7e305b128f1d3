using System.Collections;

namespace Lantern;

/// <summary>Page of the settings: questions to the customer service, and its answers.</summary>
public sealed partial class CustomerServicePanelView : CustomBehavior, IServicePanel
{
    public const string ShowContent_Str = "ShowContent";
    public const string SendEmailClick_Str = "SendEmail_Click";
    public const string SeleteButton_Str = "SeleteButton";
    public const string DeleteOrCuiButton_Str = "DeleteOrCuiButton";
    public const string SeleteType_Str = "SeleteType";

    private readonly ServiceDesk desk = new() { mShowType = -1, Note = static text => GetPanelLogic().MyDebugLog(text) };
    private ServiceParts? parts;

    public Colour tabOnColor, tabOffColor;

    public List<MessageItemNewView> ItemList { get; } = [];

    public string mNowId { get; set; } = "";

    public int mNowStatus { get; set; }

    IList IServicePanel.Cells => ItemList;

    ServiceParts IServicePanel.Parts => parts ??= new ServiceParts(this)
    {
        Ask = tiWenPanel_go, Answers = huiFuPanel_go, Tabs = (button_Bg, button_Name), TabPictures = ("btn_anniu_t", "btn_anniu_t1"),
        TabColours = (tabOnColor, tabOffColor), TypeMarks = mWenTiList, Inputs = (BiaoTi, NeiRong),
        Chosen = (describeTitle_lbl, describeInfo_lbl, replyInfo_lbl, cuiKeFu_lbl), Contact = kefuContent_lbl,
        List = (replyItem_grid, messageItem, messageList_go.Need<ScrollView>()),
        Mark = replyBtnRp_spr.Node, Texts = [describe_sv, reply_sv],
    };

    public override void Init(object? param)
    {
        InitShowInfo();
        SeleteButton("0");
    }

    public void InitShowInfo() => desk.InitShowInfo();

    // Whatever is pressed goes over the bus, where scripts can hear it.

    public void ShowContent(string content, int type, int status, string replyContentint) => Post(
        ShowContent_Str,
        new Dictionary<string, object>
        {
            ["this"] = this, ["content"] = content, ["type"] = type, ["status"] = status, ["replyContentint"] = replyContentint,
        });

    public void SendEmail_Click() => Post(SendEmailClick_Str, this);

    public void SeleteButton(string num) => Post(SeleteButton_Str, new Dictionary<string, object> { ["this"] = this, ["num"] = num });

    public void DeleteOrCuiButton() => Post(DeleteOrCuiButton_Str, this);

    public void SeleteType(Node go) => Post(SeleteType_Str, new Dictionary<string, object> { ["this"] = this, ["type"] = go });

    public void Tab(string num) => SeleteButton(num);

    public void TiWenClick(Node go) => SendEmail_Click();

    public void CuiKeFuClick(Node go)
    {
        // The second tap of two would delete the next answer unread.
        secondTap.BeginAtFinger(ReadFirst.UntilAnswered);
        DeleteOrCuiButton();
    }

    public void SeleteTypeClick(Node go) => SeleteType(go);

    protected override void OnCreate()
    {
        desk.Serve(this);
        this.Listen<object>(ShowContent_Str, ShowContent);
        this.Listen<object>(SendEmailClick_Str, SendEmail_Click);
        this.Listen<object>(SeleteButton_Str, SeleteButton);
        this.Listen<object>(DeleteOrCuiButton_Str, DeleteOrCuiButton);
        this.Listen<object>(SeleteType_Str, SeleteType);
        ToServer.misc.CustomerServicePanelOpened();
    }

    private static void Post(string id, object payload) => MsgDispatch.SendMsg(id, payload, true);
}
