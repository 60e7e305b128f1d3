namespace Lantern;

/// <summary>
/// Battles behind one row of tabs. Each page is a panel of its own, loaded by name when its tab is first chosen and then kept, only
/// hidden, until the hub closes.
/// </summary>
public abstract class BattleHubView : CustomBehavior
{
    public readonly List<int> allPanelId = [];

    /// <summary>Where the pages lie that were opened so far, and the tabs, both by function.</summary>
    public readonly Dictionary<int, Node> allPanelDic = [];

    public readonly Dictionary<int, Node> allBtnSprDic = [];

    public Grid top_grid = null!;
    public Node tab_pref = null!;
    public Node panel_tf = null!;

    public int curPanelId { get; protected set; } = -1;

    public int firstOpenId { get; protected set; } = -1;

    /// <summary>In the order of their tabs.</summary>
    protected abstract IReadOnlyList<Entry> Entries { get; }

    /// <summary>Also the tabs of functions that he has not reached.</summary>
    protected virtual bool ShowsClosed => false;

    /// <param name="param">The function to begin with; one that is closed, and none, leave it at the first open tab.</param>
    public override void Init(object? param)
    {
        if (param?.ToString().QXToInt() is > 0 and var id && SystemOpenUtil.CheckUIDOpen(id.ToString())) firstOpenId = id;
        if (Entries.Any(entry => entry.Function == firstOpenId)) Choose(firstOpenId);
        else LumoClick();
    }

    /// <summary>A tab was pressed: its page comes, and is made if need be.</summary>
    public void Choose(int id)
    {
        if (Entries.FirstOrDefault(entry => entry.Function == id) is not { } entry) return;
        if (!allPanelDic.ContainsKey(id) && entry.Exists) Make(entry);
        SetSelect(id);
    }

    public void SetSelect(int id)
    {
        if (id == curPanelId || !allPanelId.Contains(id)) return;
        curPanelId = id;
        foreach (var each in allPanelId)
        {
            if (allPanelDic.TryGetValue(each, out var page)) page.SetActive(each == id);
            if (allBtnSprDic.TryGetValue(each, out var tab)) tab.Part("on").SetActive(each == id);
        }
    }

    public void InitButtonState(int id, Node go)
    {
        var open = ShowsClosed || SystemOpenUtil.CheckUIDOpen(id.ToString());
        go.SetActive(open);
        if (open && firstOpenId < 1) firstOpenId = id;
    }

    /// <summary>For scripts: the hub was opened for a tab that they have added.</summary>
    public virtual void LumoClick()
    {
    }

    /// <summary>For scripts: the place to add tabs.</summary>
    public virtual void LumoInitAllPanelAdd()
    {
    }

    protected void Make(Entry entry)
    {
        var holder = allPanelDic[entry.Function] = new Node(entry.Panel);
        holder.SetParent(panel_tf);
        if (entry.IsBlock)
        {
            Resources.Load<Node>(entry.Panel)!.Copy(holder).SetActive(true);
            // What scrolls in it lies above the ground of the hub.
            UIManager.GetInstance().ChangeInternalLayer(holder, 10, 0);
        }
        else UIManager.GetInstance().Open(entry.Panel, entry.Param, 0, holder);
    }

    protected override void OnCreate()
    {
        foreach (var entry in Entries)
        {
            var (id, tab) = (entry.Function, tab_pref.Copy(top_grid.Node));
            tab.Name = id.ToString();
            tab.Part("text").Get<Label>()!.Text = entry.Title;
            tab.OnClick(() => Choose(id));
            RedDot.Follow(this, tab.Part("red"), id);
            allPanelId.Add(id);
            allBtnSprDic[id] = tab;
            // A page that is still to come has no tab.
            if (entry.Exists) InitButtonState(id, tab);
            else tab.SetActive(false);
        }
        LumoInitAllPanelAdd();
        top_grid.Reposition();
    }

    protected override void OnDestroy()
    {
        var opened = Entries.Where(entry => !entry.IsBlock && allPanelDic.ContainsKey(entry.Function));
        foreach (var entry in opened) UIManager.GetInstance().Close(entry.Panel);
    }

    /// <param name="Function">Says whether the tab is open, and has its red point.</param>
    /// <param name="Panel">
    /// Opened inside, with <paramref name="Param"/>. One named as a block, <c>CrossPlay/ImmortalWarPanel</c>, is copied: two hubs may
    /// show it.
    /// </param>
    /// <param name="Name">A row of <c>activity_name_config</c>; without one the tab is called as its function.</param>
    protected sealed record Entry(int Function, string Panel, int Name, object? Param = null)
    {
        public bool IsBlock => Panel.Contains('/');

        public bool Exists => IsBlock || PanelTemplates.Has(Panel);

        public string Title =>
            JsonDB.Get_activity_name_configDB(Name)?._activity_name ?? JsonDB.Get_system_openDB(Function)?._t_system_name ?? "";
    }
}
