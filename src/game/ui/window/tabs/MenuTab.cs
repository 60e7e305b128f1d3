namespace Lantern;

/// <summary>What the tabs of a window have in common: the red point, the count of letters, and what a click does.</summary>
public abstract class MenuTab : Component
{
    /// <summary>Tabs whose red point bears the number of another function.</summary>
    private static readonly Dictionary<string, int> RedPoints = new()
    {
        ["1075"] = 1048, ["1054"] = 1286, ["1110"] = 1013, ["1109"] = 1011, ["1039"] = 10390, ["221701"] = 2217,
        // Its own number is that of the hunt.
        ["123601"] = 1009,
    };

    /// <summary>What they show depends on the things that the player has, and on his systems.</summary>
    private static readonly string[] FollowItemsAndSystems = ["1234", "1235", "1039", "1040", "1146"];
    private static readonly string[] FollowItems = [.. FollowItemsAndSystems, "1051"];

    public string selectIconName = "";
    public string unSelectIconName = "";
    public string selectBtnName = "";
    public string unSelectBtnName = "";
    public int type;
    public int panelType;

    private QxMenuItem? item;

    public MenuBgView? _MenuBg { get; set; }

    public QxMenuItem? Item
    {
        get => item;
        set
        {
            item = value;
            SetIcon();
            SetQuality();
        }
    }

    protected abstract Label NameLabel { get; }

    protected abstract Label CountLabel { get; }

    protected abstract Node? CountArrow { get; }

    protected abstract Node? RedPoint { get; }

    private bool CountsLetters => item?.Name == Global.GetTip("S_O_U_11162");

    /// <summary>The red point that the tab of this function shows.</summary>
    public static int PointOf(string uid) => RedPoints.GetValueOrDefault(uid, uid.QXToInt());

    public void SetIcon()
    {
        if (item is null) return;
        selectIconName = item.DisplayName + "2";
        unSelectIconName = item.DisplayName + "1";
    }

    public virtual void SetQuality()
    {
        if (item is null) return;
        NameLabel.Text = item.Name;
        if (FollowItems.Contains(item.UID)) this.Listen((int)InterMsg.InterProtocol.cNotifyItemChange, OnUpdateRedPointTip);
        if (FollowItemsAndSystems.Contains(item.UID)) this.Listen(LocalMsgType.PLAYERSYSTEM_CHANGE, OnUpdateRedPointTip);
        ShowCount(item.TipCount);
        if (CountsLetters)
        {
            this.Listen(LocalMsgType.UPDATE_EMAIL_NUM, RefreshCount);
            RefreshCount();
        }
        OnUpdateRedPointTip();
    }

    public virtual void OnUpdateRedPointTip()
    {
        if (item is null || RedPoint is not { Destroyed: false } point) return;
        point.SetActive(RedPointTipsData.HasRedPoint(PointOf(item.UID)));
    }

    /// <summary>The tab of the letters says how many there are.</summary>
    public virtual void RefreshCount() => ShowCount(CountsLetters ? EmailControllerData.mEmail?.Count ?? 0 : 0);

    public virtual void SetBtnName()
    {
        selectBtnName = "img_yeqianxz";
        unSelectBtnName = "img_yeqian";
    }

    public virtual void SetHDButton(QxMenuItem menu) { }

    public abstract void ButtonSelect();

    public abstract void ButtonUnselect();

    public void ShowPullDown() => CountArrow.QXShow();

    public void HidePullDown() => CountArrow.QXHide();

    /// <summary>A click: the window changes its page, and an effect may come with it.</summary>
    public void ShowSub()
    {
        if (item is null) return;
        MsgDispatch.SendMsg("SubMenuClick", item.Name, true);
        _MenuBg.OrNull()?.ClickHandler(item, Node);
        SystemOpenUtil.SetUIEffectNode(item.UID.QXToInt());
    }

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPointTip);
        this.Listen(LocalMsgType.BAGSLOTCHANGE, OnUpdateRedPointTip);
        SetBtnName();
        if (Global.IsVietnam()) NameLabel.Width = 33;
    }

    private void ShowCount(int count)
    {
        CountLabel.Text = count.ToString();
        CountLabel.Node.SetActive(count > 0);
        if (CountArrow) CountArrow.SetActive(count > 0);
    }
}
