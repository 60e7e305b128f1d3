using BossAttention;
using DataLibrary;

namespace Lantern;

/// <summary>
/// A page of one kind of bosses, on the template <c>boss-page</c>: their list, and of the chosen one the figure, what it leaves, what
/// it asks for and the way there. It stands in a window with tabs or in one of the two hosts, which ask for its data.
/// </summary>
public abstract partial class BossPageView : CustomBehavior
{
    private const int HuntPoint = 123601, ModelSystem = 1009;

    public readonly List<BossItemView> cacheItems = [];

    public NewBossViewData mLogic = null!;
    public UI3DModel? ui3DModel;
    public BossItemView? curItem;
    public bool firstOpen = true;

    /// <summary>Null where nobody can be followed.</summary>
    private FollowedMonsters? followed;
    private bool wasShown;

    public Msg_S_C_Boss_Attention_State_Res? mAttentionInfo => followed?.States;

    /// <summary>The number by which its bosses are followed; 0: they are not.</summary>
    protected virtual int FollowType => 0;

    /// <summary>The data have been asked for since the page was shown last.</summary>
    protected bool HasAsked { get; set; }

    /// <summary>What a boss asks for is red while the player lacks it.</summary>
    public static string Needed(bool met, string text) => met ? text : ColorFormatHelper.GetEnoughColorHex(false, false) + text + "[-]";

    /// <summary>Called by the host each time the page is chosen.</summary>
    public virtual void SendPanelMsg() => HasAsked = true;

    public void RefreshRedPoint(object? param) => targetRP_go.SetActive(RedPointTipsData.HasRedPoint(HuntPoint));

    public void CheckTargetBtnOpen() => target_btn.SetActive(SystemOpenUtil.CheckUIDOpen(Functions.BossHunt.ToString()));

    public void TargetClick() => SystemOpenUtil.OpenPanel(Functions.BossHunt, model_z: 2000);

    public void AttentionBgClick()
    {
        if (curItem is { Monster: > 0 } boss) followed?.Ask(boss.Monster, !attentionState_go.ActiveSelf);
    }

    public void OnClickItem(object? param)
    {
        var item = param as BossItemView;
        if (item == curItem) return;
        curItem = item;
        ChangeButtons();
        FreshPanel();
    }

    public void ChangeButtons()
    {
        foreach (var item in cacheItems) item.SetSelectState(item == curItem);
    }

    public void ShowModel(int avata) =>
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = avata, _modelRotate = GreatBossView.HalfAside,
            centerSprite = modelParent_tf.Get<Sprite>(),
        });

    /// <summary>All that the page says of the chosen boss.</summary>
    protected abstract void FreshPanel();

    public abstract void ClickHelp();

    /// <summary>To the chosen boss, or why not.</summary>
    public abstract void ClickOperateBtn();

    protected override void OnCreate()
    {
        mLogic = ModelManager.Instance.Get<NewBossViewData>();
        ui3DModel = UI3DModelMgr.Pool(modelParent_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        attentionMsg_go.SetActive(FollowType > 0);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
        // Whoever sets out for a boss on his own map would not see the fight.
        this.Listen(InterProtocol.cNotifyMapLeave, () => UIManager.GetInstance().CloseAll());
        if (FollowType > 0) followed = new(this, FollowType, ChangeItemsAttentionState, mLogic.ShowAttentionSuccessTip);
    }

    /// <summary>Where no host asks, the page does.</summary>
    protected override void OnFirstFrame()
    {
        wasShown = true;
        CheckTargetBtnOpen();
        RefreshRedPoint(null);
        if (!HasAsked) SendPanelMsg();
    }

    protected override void OnEnable()
    {
        UIManager.GetInstance().AddInternalPanelLayer(Node, false, 1000);
        if (wasShown && !HasAsked) SendPanelMsg();
    }

    protected override void OnDisable()
    {
        UIManager.GetInstance().RemoveInternalPanelLayer(Node);
        HasAsked = false;
    }

    /// <summary>Fills the list from above. Whoever has no row leaves no gap.</summary>
    protected void FillItems<T>(IEnumerable<T> bosses, Action<BossItemView, T> fill)
    {
        Rows.Fill(buttonsParent_grid, bossItem_pre, bosses, (cell, boss, index) =>
        {
            var item = cell.Get<BossItemView>()!;
            if (index == cacheItems.Count) cacheItems.Add(item);
            fill(item, boss);
        });
        ChangeItemsAttentionState();
    }

    protected BossItemView? FirstItem => cacheItems.Find(item => item.Node.ActiveSelf);

    protected void ResetList() => leftList_sv.ResetPosition();

    /// <param name="drops">Things with a mark for the rare ones and a count: <c>3052#1;3001#0#4</c>.</param>
    protected void CreateDropItems(string drops)
    {
        ItemCell.Fill(itemsParent_grid, BossDrops.Read(drops));
        dropItem_sv.ResetPosition();
    }

    /// <summary>What all pages say of a boss: its figure and name, where it lives, and what it leaves.</summary>
    /// <param name="level">Where it is not the map that asks for one.</param>
    protected void ShowChosen(string drops, string map, int model = 0, int? level = null)
    {
        if (curItem is not { } item) return;
        var monster = JsonDB.Get_mondefDB(item.Monster);
        boss_lbl.Text = item.name_lbl.Text;
        condition_lbl.Text = monster?._t_headtext is { Length: > 0 } words ? Global.GetTip("BOSS_SAYS", words) : "";
        stateTip_spr.Node.SetActive(item.FightMode > 0);
        stateTip_spr.SpriteName = item.FightMode > 1 ? "img_kfPK" : "img_zyPK";
        CreateDropItems(drops);
        ChangeAttentionState();
        ShowPlace(map, level);
        if (model > 0 || monster is not null) ShowModel(model > 0 ? model : monster!._res_id.QXToInt());
    }

    private void ShowPlace(string map, int? level)
    {
        var row = JsonDB.Get_mapinfoDB(map);
        place_lbl.Text = row?._mapname ?? "";
        limitLv_lbl.Text = (level ?? row?._need_level) is not { } needed ? ""
            : Needed(My.Character.mLevel >= needed, Global.GetTip("W_B_P_D_11599", "", Global.GetTotalLevelString(needed, false)));
    }

    protected void ChangeAttentionState() => attentionState_go.SetActive(curItem.OrNull()?.attention_go.ActiveSelf == true);

    protected void ChangeItemsAttentionState()
    {
        if (mAttentionInfo is null) return;
        foreach (var item in cacheItems.Where(item => item.Node.ActiveSelf)) item.SetAttentionState(followed!.Contains(item.Monster));
        ChangeAttentionState();
    }
}
