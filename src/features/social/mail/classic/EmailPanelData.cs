namespace Lantern;

/// <summary>
/// The mail panel in its first form: all that is done to it passes as events to <see cref="LogicLibrary.EmailPanelLogic"/>.
/// </summary>
public sealed partial class EmailPanelData : MailPanel<EmailItemData>
{
    /// <summary>What the names of its events begin with.</summary>
    public const string Events = "EmailPanelData";

    private const int DeleteBesideTake = 205;

    protected override string TextTag => "[381414]";

    public override void DeleteEmail_Msg() => Post("DeleteEmail_Msg");

    public override void DeleteAllEmail_Msg() => Post("DeleteAllEmail_Msg");

    public override void GetAll_FuJian() => Post("GetAll_FuJian");

    public override void Get_FuJian() => Post("Get_FuJian");

    public override void LingquSucess() => MsgDispatch.SendMsg(Events + "_LingquSucess", null, true);

    public override void ShowFuJian(int istate, object? items) => Post("ShowFuJian", ("items", items), ("istate", istate));

    public override void ShowData(string title, string content, int istate, int type) =>
        Post("ShowData", ("title", title), ("content", content), ("istate", istate), ("type", type));

    public override void Open(MailEntry entry)
    {
        HideCells();
        MsgDispatch.SendMsg(Events + "_SetCurIndex", entry.mIndex);
        mNowEmail_Index = entry.mIndex;
        foreach (var other in ItemList) other.ShowLight(ReferenceEquals(other, entry));
    }

    // What the logic does with its host.

    internal void DeleteShown() => base.DeleteEmail_Msg();

    internal void Begin()
    {
        mDescLab.Text = Global.GetTip("TIP_YOUJIAN", "");
        base.OnFirstFrame();
    }

    internal void Fill(object? param)
    {
        if (BusParam.Get(param, "items") is System.Collections.IEnumerable items) ShowThings(BusParam.Get<int>(param, "istate"), items);
        else HideCells();
    }

    internal void Write(object? param) => ShowLetter(
        BusParam.Get<string>(param, "title") ?? "", BusParam.Get<string>(param, "content") ?? "",
        BusParam.Get<int>(param, "istate"), BusParam.Get<int>(param, "type"));

    protected override void OnCreate()
    {
        base.OnCreate();
        ListenForDetails(this);
        this.Listen<object?>(InterProtocol.cResMail, LoadEmail);
        this.Listen<object?>(InterProtocol.cResMailTitle, GetTitle);
        this.Listen<object?>(InterProtocol.cNotifyDeleteMessages, DeleteEmail);
        this.Listen<object?>(InterProtocol.cNotifyEmailChangePack, OnEmailChangePack);
        this.Listen<int>(Events + "_SetCurIndex", SetCurIndex);
        this.Listen(Events + "_LingquSucess", base.LingquSucess);
        LoadLogic("EmailPanelLogic");
        Post("Awake");
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnDestroy() => Post("OnDestroy");

    protected override MailWidgets FindWidgets() => new(
        LeftList.Get<ScrollView>()!, mTtemParent, mItem, mTitle, mContent, mFromName, mRecieveBtn.Node, mDeleteBtn, mFuJianParent, None_tf);

    /// <summary>Cells are made anew for each letter.</summary>
    protected override Dictionary<int, PubItemView> FillCells(Grid grid, SortedDictionary<int, UtilItemParam> things)
    {
        foreach (var old in grid.Node.Children.ToArray())
        {
            old.SetActive(false);
            old.Destroy();
        }
        var cells = new Dictionary<int, PubItemView>();
        foreach (var (place, thing) in things)
        {
            thing.mParent = grid.Node;
            if (Global.uiMsgReceive.OrNull()?.CreatPubItem(thing) is { } cell) cells[place] = cell;
        }
        After(0, grid.Reposition);
        return cells;
    }

    protected override void ShowTake(bool show)
    {
        mRecieveBtn.Node.SetActive(show);
        mDeleteBtn.QXSetX(show ? DeleteBesideTake : LoneDeleteX);
    }

    private void Post(string operation, params (string Name, object? Value)[] values)
    {
        object param = this;
        if (values.Length > 0)
        {
            var map = values.ToDictionary(value => value.Name, value => value.Value);
            map["this"] = this;
            param = map;
        }
        MsgDispatch.SendMsg(Events + "_" + operation, param, true);
    }
}
