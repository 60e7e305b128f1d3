using LogicLibrary;

namespace Lantern;

/// <summary>A tab with a list of gifts: first those that are still to be had, each part by its number.</summary>
public abstract class GiftTabView(int kind, string tooEarly) : Component
{
    public Grid myGrid_grid = null!;
    public Node JiangLiItem_pref = null!;

    public readonly Dictionary<int, JiangLiItemView> mDic_Items = [];

    public Action<int, int> ItemBtnAction => ItemBtnCall;

    public bool isInitBool { get; private set; }

    protected abstract GiftTabData ViewDataLogic { get; }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        Hear("CreatorItem", gift =>
        {
            var row = JiangLiItem_pref.Copy(myGrid_grid.Node).Get<JiangLiItemView>()!;
            row.Node.SetActive(true);
            mDic_Items[gift.Key] = row;
            row.Init(gift.Key, gift.Value, ItemBtnAction, kind);
            SetChildPos();
        });
        Hear("UpdataItem", gift =>
        {
            if (!mDic_Items.TryGetValue(gift.Key, out var row)) return;
            row.SetView(gift.Value);
            SetChildPos();
        });
        this.Listen<bool>(GetType().Name + "_ResetItemData", changed =>
        {
            if (changed) myGrid_grid.Reposition();
        });
        ViewDataLogic.IsShown = true;
        ViewDataLogic.InitReset();
    }

    protected override void OnEnable()
    {
        ViewDataLogic.IsShown = true;
        if (isInitBool) ViewDataLogic.InitReset();
    }

    protected override void OnDisable()
    {
        ViewDataLogic.IsShown = false;
        isInitBool = true;
    }

    protected void Hear(string what, Action<KeyValuePair<int, int>> heard) => this.Listen($"{GetType().Name}_{what}", heard);

    private void ItemBtnCall(int id, int state)
    {
        if (state == JiangLiItemView.Ahead) Global.Alert(tooEarly, true);
        else ViewDataLogic.ReqItemMsg(id);
    }

    private void SetChildPos()
    {
        var sorted = mDic_Items.Values.OrderBy(row => row.mState == JiangLiItemView.Claimed).ThenBy(row => row.childNum);
        foreach (var (place, row) in sorted.Index()) row.Node.SiblingIndex = place;
    }
}

/// <summary>Time online.</summary>
public sealed partial class ZaiXianPanelView() : GiftTabView(JiangLiItemView.Online, "FuLi_Duration")
{
    /// <summary>The seconds that gifts still take.</summary>
    public readonly Dictionary<int, int> mDic_Times = [];

    protected override GiftTabData ViewDataLogic => ModelManager.Instance.Get<ZaiXianPanelViewDataLogic>();

    protected override void OnCreate()
    {
        this.Listen("ZaiXianPanelView_TimesClear", mDic_Times.Clear);
        Hear("mDic_AddTimes", time => mDic_Times[time.Key] = time.Value);
        base.OnCreate();
    }
}

/// <summary>Levels.</summary>
public sealed partial class DengJiLiBaoPanelView() : GiftTabView(JiangLiItemView.Levels, "p_10205")
{
    protected override GiftTabData ViewDataLogic => ModelManager.Instance.Get<DengJiLiBaoPanelViewDataLogic>();
}
