using TaskInfo;

namespace Lantern;

/// <summary>Ways to grow for whoever the story lets wait. The server says which; beside the quests they pop up.</summary>
public sealed partial class TaskHelpView : CustomBehavior
{
    private const int ButtonHeight = 50;
    private const int Edges = 28;
    private const int AbsenceWindow = 57;

    private static readonly (string Words, Func<IHelpHandler> Make)[] Handlers =
    [
        ("S_O_U_11147", () => new RewardTaskHandler()),
        ("U_A_I_1", () => new GuildTaskHandler()),
        ("S_O_U_11148", () => new BorderTaskHandler()),
        ("T_H_11440", () => new GoToHookHandler()),
        ("K_W_1", () => new KingworshipHandler()),
    ];

    /// <summary>Does what an entry promises. False leaves the list open.</summary>
    public interface IHelpHandler
    {
        bool OnHelp(TaskHelpButtonView button);
    }

    /// <summary>An entry is known by its words; all others open their function.</summary>
    public static IHelpHandler GetHandler(TaskHelpButtonView button) =>
        Array.Find(Handlers, handler => Global.GetTip(handler.Words) == button.buttonName).Make?.Invoke() ?? new OpenUIHandler();

    /// <summary>For scripts.</summary>
    public static void AddGotoHook(Taskfunclist list) =>
        list.funclist.Add(new Taskfuncinfo { strname = Global.GetTip("T_H_11440"), nfuncid = 0 });

    public override void Init(object? param)
    {
        if (param is not Taskfunclist list) return;
        MakeButtons(list);
        SetBgHeight(list);
    }

    public void MakeButtons(Taskfunclist list)
    {
        foreach (var entry in list.funclist) CreateButton().Init(this, entry.strname ?? "", entry.nfuncid);
        item_grid.Reposition();
    }

    public TaskHelpButtonView CreateButton()
    {
        var button = TaskHelpButton_pref.Copy(item_grid.Node);
        button.SetActive(true);
        item_grid.Reposition();
        return button.Get<TaskHelpButtonView>()!;
    }

    public void SetBgHeight(Taskfunclist list) => bg_spr.Height = list.funclist.Count * ButtonHeight + Edges;

    public void OnButtonClick(TaskHelpButtonView button)
    {
        if (GetHandler(button).OnHelp(button)) OnBgClick();
    }

    public void OnBgClick() => Node.Destroy();

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>For scripts.</summary>
    public void InitHookPoint() { }

    protected override void OnCreate()
    {
        CloseOutside.On(Node, null, OnBgClick);
        this.Listen<object?>(InterMsg.InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        // He has grown, or is shown one of the ways.
        this.Listen(InterMsg.InterProtocol.cNotifyLevelChange, OnBgClick);
        this.Listen<object?>(LogicLibrary.GuideManagerLogic.GuidePanelData_DoGuideStep, _ => OnBgClick());
    }

    protected override void OnFirstFrame() => InitHookPoint();

    /// <summary>Fighting while he is away has begun, so there is nothing left to advise.</summary>
    private void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") == AbsenceWindow && BusParam.Get<int>(param, "talkid") == 2
            && BusParam.Get(param, "msg") is Stream { Length: > 0 }) OnBgClick();
    }
}

/// <summary>One way to grow.</summary>
public sealed partial class TaskHelpButtonView : Component
{
    public string buttonName = "";
    public int id;
    public TaskHelpView helpPanel = null!;

    public void Init(TaskHelpView helpPanel, string buttonName, int id)
    {
        (this.helpPanel, this.buttonName, this.id) = (helpPanel, buttonName, id);
        name_lbl.Text = buttonName;
    }

    public void ItemClick(Node sender) => helpPanel.OnButtonClick(this);

    public void PlaySound() => Global.OpenCloseSound();
}
