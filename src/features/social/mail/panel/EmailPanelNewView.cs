using System.Collections;

namespace Lantern;

/// <summary>The page Mail.</summary>
public sealed partial class EmailPanelNewView : MailPanel<EmailItemView>
{
    private const int None = -999;

    public EmailPanelNewView() => mNowEmail_Index = None;

    public int GetNowEmail_Index => mNowEmail_Index;

    public int GetCurShowEmailIndex => mCurShowEmailIndex;

    protected override string TextTag => "[927A71]";

    public void LingQuClick() => Get_FuJian();

    public void DeleteClick()
    {
        // The second tap of two would delete the next letter unread.
        secondTap.BeginAtFinger();
        DeleteEmail_Msg();
    }

    public void YiJianDeleteClick()
    {
        LoggerHelper.Debug("按钮事件===一键删除");
        DeleteAllEmail_Msg();
    }

    public void YiJianGetClick()
    {
        LoggerHelper.Debug("按钮事件===一键领取");
        GetAll_FuJian();
    }

    public override void Open(MailEntry entry)
    {
        ShowFuJian(entry.State, null);
        MsgDispatch.SendMsg("SetCurIndex", entry.mIndex);
        mNowEmail_Index = entry.mIndex;
        foreach (var other in ItemList) other.ShowLight(ReferenceEquals(other, entry));
    }

    public override void ShowFuJian(int istate, object? items) => MsgDispatch.SendMsg(
        "ShowFuJian", new Dictionary<string, object?> { ["this"] = this, ["items"] = items, ["istate"] = istate }, true);

    public override void ShowData(string title, string content, int istate, int type) => MsgDispatch.SendMsg(
        "ShowData",
        new Dictionary<string, object?> { ["this"] = this, ["title"] = title, ["content"] = content, ["istate"] = istate, ["type"] = type },
        true);

    public override void RefeshEmailNumShow()
    {
        var letters = emailsItem_grid.Node.Children.Count(entry => entry.ActiveSelf);
        Note($"刷新邮件数量显示==={letters}");
        emailsNums_lbl.Text = Global.GetTip("TIP_YOUJIAN", letters);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen(InterProtocol.cNotifyNewMail, My.Session.OpenMail);
        this.Listen<object?>(InterProtocol.cResMail, LoadEmail);
        this.Listen<object?>(InterProtocol.cResMailTitle, GetTitle);
        foreach (var id in new EventId[] { InterProtocol.cNotifyDeleteMessages, "DeleteEmail" }) this.Listen<object?>(id, DeleteEmail);
        // On a slow line the button means the next letter only now.
        this.Listen<object?>(InterProtocol.cNotifyDeleteMessages, _ => secondTap.Begin());
        foreach (var id in new EventId[] { InterProtocol.cNotifyEmailChangePack, "OnEmailChangePack" })
        {
            this.Listen<object?>(id, OnEmailChangePack);
        }
        this.Listen<int>("SetCurIndex", SetCurIndex);
        this.Listen<object?>("ShowFuJian", ShowFuJian);
        this.Listen<object?>("ShowData", ShowData);
        this.Listen("LingquSucess", LingquSucess);
        ListenForDetails(this);
        this.Listen<object?>("ChangeStrongMsg", ChangeStrongMsg);
        this.Listen<object?>("ChangeWashPrayMsg", ChangeWashPrayMsg);
        this.Listen<object?>("ChangeRefineMsg", ChangeRefineMsg);
        this.Listen<object?>("ChangePurifyMsg", ChangePurifyMsg);
        this.Listen<object?>("ChangeCommonMsg", ChangeCommonMsg);
        this.Listen<object?>("ChangeAttrMsg", ChangeAttrMsg);
    }

    protected override MailWidgets FindWidgets() => new(
        emailsScrollView_sv, emailsItem_grid, emailsItemPrefab, emailTitle_lbl, emailsContent_lbl, sendName_lbl,
        lingQu_go, delete_go, fuJian_grid, none_tf);

    protected override Dictionary<int, PubItemView> FillCells(Grid grid, SortedDictionary<int, UtilItemParam> things)
    {
        var cells = ItemCell.Fill(grid, things.Values);
        things_go.SetActive(cells.Count > 0);
        After(0, fuJianScrollView_sv.ResetPosition);
        return things.Keys.Zip(cells).ToDictionary(cell => cell.First, cell => cell.Second);
    }

    protected override void ShowTake(bool show)
    {
        lingQu_go.SetActive(show);
        rightDownBtn_grid.Reposition();
    }

    /// <summary>Values that the session keeps of gear in a letter.</summary>
    protected override UtilItemParam Describe(UtilItemParam thing, int place)
    {
        Note($"邮件==附件==Item ID=={thing.mTypeID}");
        thing.mItem = new InterItem { mTypeID = thing.mTypeID };
        thing.shortNum = thing.mZipNum > 999999;
        if (My.Session.EmailItemAttrInfos.GetValueOrDefault(mCurShowEmailIndex)?.Values.FirstOrDefault(told => told.mailSubIndex == place)
            is { attrInfoList: [{ } values, ..] })
        {
            foreach (var pair in values.kvList) thing.mItem.mEquipExtraAttrDic[pair.subKey] = pair.value;
        }
        return thing;
    }

    private static void Note(string text) => ModelManager.Instance.Get<LogicLibrary.FriendPanelLogic>().MyDebugLog(text);

    private void ShowFuJian(object? param)
    {
        if (BusParam.Get(param, "items") is IEnumerable items) ShowThings(BusParam.Get<int>(param, "istate"), items);
        else HideCells();
    }

    private void ShowData(object? param)
    {
        ShowLetter(
            BusParam.Get<string>(param, "title") ?? "", BusParam.Get<string>(param, "content") ?? "",
            BusParam.Get<int>(param, "istate"), BusParam.Get<int>(param, "type"));
        content_sv.ResetPosition();
    }
}
