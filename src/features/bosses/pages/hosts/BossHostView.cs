using DataLibrary;

namespace Lantern;

/// <summary>
/// A window whose tabs are boss pages. Each page is made when it is first chosen, kept, and asked for its data at each choice.
/// </summary>
public abstract partial class BossHostView : CustomBehavior
{
    private const int None = -1;

    public readonly OrderedDictionary<int, BossTabView> cacheItems = [];
    public readonly Dictionary<int, Node> cachePanelDic = [];

    public BossTabView? curItemData;
    public int openUidParam = None;
    public NewBossViewData mLogic = null!;

    /// <summary>The setting that lists its pages.</summary>
    protected abstract string Pages { get; }

    /// <summary>A position in the list of floors that the opener asked for.</summary>
    protected int AskedLayer { get; set; } = None;

    public override void Init(object? param)
    {
        mLogic = ModelManager.Instance.Get<NewBossViewData>();
        InitPageItems();
        ReadParam(param);
        PrioritySelectItem();
        LuaCall();
    }

    public void InitPageItems()
    {
        var pages = Global.GetGlobalConfig(Pages).Split('|').Where(SystemOpenUtil.CheckUIDOpen).Select(page => page.QXToInt());
        Rows.Fill(itemParent_grid, tab_pref, pages, (cell, page, _) =>
        {
            var tab = cell.Get<BossTabView>()!;
            tab.SetUid(page, mLogic.GetPageName(page));
            LoggerHelper.Debug($"BOSS==页签Id-->{page}==页签名称-->{mLogic.GetPageName(page)}");
            cacheItems[page] = tab;
        });
    }

    public void PrioritySelectItem()
    {
        if (openUidParam < 0 && cacheItems.Count > 0) openUidParam = cacheItems.GetAt(0).Key;
        if (cacheItems.TryGetValue(openUidParam, out var tab)) tab.ClickItem();
        else LoggerHelper.Error("!!! cacheItems 键值对中没有键 ----->" + openUidParam);
    }

    public void OnClickItem(object? param)
    {
        if (param is not BossTabView tab || tab == curItemData) return;
        curItemData = tab;
        LoadPanelUI();
        foreach (var each in cacheItems.Values) each.FreshSelectBg(each == tab);
    }

    public void FreshRedPoint(object? param)
    {
        foreach (var tab in cacheItems.Values) tab.FreshRedPoint();
    }

    public void LoadPanelUI()
    {
        var key = LoadPage(curItemData!.uid);
        foreach (var (other, page) in cachePanelDic) page.SetActive(other == key);
    }

    /// <summary>For scripts: brings the page of a function that the client does not know.</summary>
    public void LuaLoadPanel() { }

    /// <summary>For scripts.</summary>
    public void LuaCall() { }

    public abstract void ClosePanel();

    protected abstract void ReadParam(object? param);

    /// <summary>Makes the page if it is not there yet, asks for its data, and answers the key that it is kept under.</summary>
    protected abstract int LoadPage(int uid);

    /// <param name="begin">Only for a page that has just been made.</param>
    protected T Page<T>(int key, string resource, Action<T>? begin = null) where T : BossPageView
    {
        if (cachePanelDic.TryGetValue(key, out var known)) return known.Get<T>()!;
        Node? template = null;
        var page = cachePanelDic[key] = UIMsgReceive.BuiltIn(ref template, resource)!.Copy(panelParent_tf);
        page.SetActive(true);
        var view = page.Get<T>()!;
        begin?.Invoke(view);
        return view;
    }

    protected override void OnCreate() => this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, FreshRedPoint);
}

/// <summary>A tab of such a window.</summary>
public abstract partial class BossTabView : Component
{
    public int uid;

    public void SetUid(int id, string name)
    {
        uid = id;
        name_lbl.Text = name;
        FreshRedPoint();
    }

    public int GetUid() => uid;

    /// <summary>Its own one: the number of a tab may also stand for the whole window.</summary>
    public void FreshRedPoint()
    {
        if (uid > 0) redPoint_go.SetActive(RedPointTipsData.CheckRedPoint(uid));
    }

    public void FreshSelectBg(bool isSelect) => btn_spr.Node.SetActive(isSelect);

    public void ClickItem() => MsgDispatch.SendMsg(GetType().Name + "_ClickItem", this);
}
