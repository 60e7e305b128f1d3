using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Asking the customer service and reading its answers, whichever panel shows it.</summary>
public partial class ServiceDesk
{
    private const int Waiting = 1, Answered = 2, Refused = -1;

    private static readonly string[] TypeNames = ["C_S_P_L_10711", "C_S_P_L_10712", "C_S_P_L_10713"];

    private IServicePanel panel = null!;

    /// <summary>0 asks, 1 reads.</summary>
    public int mShowType;
    public int mType = 1;

    /// <summary>The last question that arrived: nobody needs it twice.</summary>
    public string? mNowTitle;
    public string? mNowContent;
    public string time = "";

    /// <summary>Something answered is on the list and was not looked at yet.</summary>
    public bool replyBtnRpState;

    /// <summary>Where lines for the developers go.</summary>
    public Action<string> Note { get; init; } = static text => LoggerHelper.Debug(text);

    private ServiceParts Parts => panel.Parts;

    private IEnumerable<IServiceCell> Cells => panel.Cells.Cast<IServiceCell>();

    public void Serve(IServicePanel owner) => panel = owner;

    public static string GetTimeStamp(bool flag)
    {
        var passed = Clock.Wall.GetUtcNow() - DateTimeOffset.UnixEpoch;
        return $"{Math.Round(flag ? passed.TotalSeconds : passed.TotalMilliseconds)}";
    }

    public static string GetMD5(string source) => FileHelper.GetMD5HashHex(source);

    // Asking

    public void SendEmail_Click(object? param)
    {
        var (title, text) = (Parts.Inputs.Title.Value.Trim(), Parts.Inputs.Text.Value.Trim());
        if (sending) return;
        if (title.Length == 0 || text.Length == 0) Global.Alert(Global.GetTip("C_S_P_L_10715"));
        else if (title == mNowTitle) Global.Alert(Global.GetTip("C_S_P_L_10716"));
        else if (text == mNowContent) Global.Alert(Global.GetTip("C_S_P_L_10717"));
        else
        {
            time = GetTimeStamp(true);
            Run(LoadItemData(SubmitForm, $"{mType}", title, text));
        }
    }

    public void SeleteType(object? param)
    {
        var chosen = BusParam.Get<Node>(param, "type").OrNull()?.Name;
        if (chosen is ['I', 't', 'e', 'm', >= '1' and <= '4']) mType = chosen[^1] - '0';
        for (var i = 0; i < Parts.TypeMarks.Count; i++) Parts.TypeMarks[i].SetActive(i + 1 == mType);
    }

    // Tabs

    public void SeleteButton(object? param)
    {
        var tab = (BusParam.Get<string>(param, "num") ?? "").QXToInt();
        if (tab == mShowType) return;
        mShowType = tab;
        if (tab == 1 && BusParam.Get(param, "isChanege") is not null) Run(LoadListData(ListAddress));
        ChangeButton();
        ChangeButtonName();
        ShowLeftPanel();
    }

    public void ChangeButton()
    {
        foreach (var (i, ground) in Parts.Tabs.Grounds.Index())
        {
            ground.SpriteName = i == mShowType ? Parts.TabPictures.On : Parts.TabPictures.Off;
        }
    }

    public void ChangeButtonName()
    {
        foreach (var (i, name) in Parts.Tabs.Names.Index())
        {
            name.Colour = i == mShowType ? Parts.TabColours.On : Parts.TabColours.Off;
        }
    }

    public void ShowLeftPanel()
    {
        Parts.Ask.SetActive(mShowType == 0);
        Parts.Answers.SetActive(mShowType != 0);
        if (mShowType == 0 || !Parts.Mark) return;
        ShowMark(false);
        Run(Reposition());
    }

    // Reading

    /// <summary>Replaces the list: of several answers on their way only the last one counts.</summary>
    public void GetItemList(string result)
    {
        if (IssuesIn(result) is not { } issues) return;
        Clear();
        for (var index = issues.Count - 1; index >= 0; index--)
        {
            var issue = issues[index];
            var status = QXJsonUtil.GetInt(issue, "status");
            replyBtnRpState |= status == Answered;
            CreateMessageItem(index, new EmailItemParam
            {
                id = QXJsonUtil.GetString(issue, "id"), type = QXJsonUtil.GetInt(issue, "type"), time = QXJsonUtil.GetInt(issue, "time"),
                title = QXJsonUtil.GetString(issue, "title"), content = QXJsonUtil.GetString(issue, "content"), status = status,
                reply = status == Answered ? QXJsonUtil.GetString(issue, "reply") : "",
            });
        }
        ShowMark(replyBtnRpState);
    }

    public void CreateMessageItem(int index, EmailItemParam itemParam)
    {
        var node = Parts.List.Cell.Copy(Parts.List.Grid.Node);
        node.SetActive(true);
        var cell = node.Get<IServiceCell>()!;
        panel.Cells.Add(cell);
        cell.SetData(index, panel, itemParam);
        Run(Reposition());
    }

    public IEnumerator Reposition()
    {
        yield return null;
        Parts.List.Grid.Reposition();
        Parts.List.Scroll.ResetPosition();
    }

    public void ShowContent(object? param)
    {
        var status = BusParam.Get<int>(param, "status");
        var type = BusParam.Get<int>(param, "type");
        var (kind, text, reply, button) = Parts.Chosen;
        text.Text = BusParam.Get<string>(param, "content") ?? "";
        reply.Text = BusParam.Get<string>(param, "replyContentint") ?? "";
        if (status == Answered) button.Text = Global.GetTip("E_P_delete");
        if (status == Waiting) (reply.Text, button.Text) = (Global.GetTip("C_S_P_L_10709"), Global.GetTip("C_S_P_L_10710"));
        kind.Text = Global.GetTip(TypeNames.ElementAtOrDefault(type - 1) ?? "C_S_P_L_10714");
        Parts.Texts.ForEach(one => one.ResetPosition());
    }

    /// <summary>What is answered can go; what is not cannot be hurried.</summary>
    public void DeleteOrCuiButton(object? param)
    {
        if (panel.mNowStatus == Answered) Run(LoadItemData(config.gmActIssueDelUrl + "?id={0}"));
        else Global.Alert(Global.GetTip("C_S_P_L_10709"));
    }

    public void DeleteItem(string result) => DeleteItem(result, panel.mNowId);

    /// <summary>Adds a question that has just been sent, without asking for the list again.</summary>
    public void CreateItem(string? result)
    {
        if (QXJsonUtil.ObjectOf(result) is not { } answer) return;
        var status = QXJsonUtil.GetInt(answer, "status");
        if (status == Refused)
        {
            Global.Alert(QXJsonUtil.GetString(answer, "msg"));
            return;
        }
        CreateMessageItem(-1, new EmailItemParam
        {
            id = QXJsonUtil.GetString(answer["data"], "id"), type = mType, time = time.QXToInt(), status = status,
            title = mNowTitle ?? "", content = mNowContent ?? "", reply = Global.GetTip("C_S_P_L_10709"),
        });
        (Parts.Inputs.Title.Value, Parts.Inputs.Text.Value) = ("", "");
        Global.Alert(Global.GetTip("C_S_P_L_10718"));
    }

    private void DeleteItem(string result, string id)
    {
        Note(QXJsonUtil.GetString(QXJsonUtil.ObjectOf(result), "msg"));
        if (Cells.FirstOrDefault(cell => cell.mId == id) is not { } gone) return;
        panel.Cells.Remove(gone);
        gone.Remove();
        if (id == panel.mNowId) ChooseFirst();
        Run(Reposition());
    }

    private void ShowMark(bool on)
    {
        replyBtnRpState = on;
        if (Parts.Mark) Parts.Mark.SetActive(on);
    }

    private void Clear()
    {
        foreach (var cell in Cells) cell.Remove();
        panel.Cells.Clear();
        replyBtnRpState = false;
        ChooseFirst();
    }

    private void ChooseFirst()
    {
        if (Cells.FirstOrDefault() is { } first)
        {
            first.SeletItem();
            return;
        }
        (panel.mNowId, panel.mNowStatus) = ("", 0);
        var (kind, text, reply, button) = Parts.Chosen;
        (kind.Text, text.Text) = (Global.GetTip("HELP_NONE"), Global.GetTip("HELP_NONE_TEXT"));
        (reply.Text, button.Text) = ("", Global.GetTip("C_S_P_L_10710"));
    }

    /// <summary>The list travels as a text inside the answer.</summary>
    private static JsonArray? IssuesIn(string result)
    {
        try
        {
            return JsonNode.Parse(QXJsonUtil.GetString(QXJsonUtil.ObjectOf(result), "data")) as JsonArray;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
