using BossAttention;
using DataLibrary;
using WorldBoss;

namespace Lantern;

/// <summary>The bosses of the open world, one nation at a time, with whoever felled each last.</summary>
public sealed partial class WorldBossPanelView : GreatBossView
{
    private const int Help = 2000, Unknown = -1, SecondsBetween = 5;

    /// <summary>The latest that was told of each, by its row.</summary>
    public readonly Dictionary<int, sWorldBossInfo> bossDic = [];

    /// <summary>By nation.</summary>
    public readonly Dictionary<int, Node> redPointDic = [];

    public int selectId;
    public bossItemView? selectBossItem;

    /// <summary>Only those that are up.</summary>
    public bool IsRefresh;
    public int worldLevel;
    public Sprite? selectBtn;

    private int nationType = Unknown;
    private AutoRoutine poll = null!;

    public int NationType
    {
        get => nationType;
        set
        {
            if (value == nationType) return;
            nationType = value;
            CreateItem(value, true);
            if (selectBossItem && Shown.FirstOrDefault() is { } first) OnSelectItem(first);
        }
    }

    protected override int FollowType => NewBossViewData.TYPE_WorldBoss;

    protected override int ModelSystem => 123601;

    protected override int CellsBeforeArrow => 8;

    protected override bossItemView? Chosen => selectBossItem;

    private static BossSystemViewData Hub => ModelManager.Instance.Get<BossSystemViewData>();

    private WorldBossDB? Row => selectBossItem.OrNull()?.GetWorldBossDB();

    /// <summary>The player's own nation comes first. Each tab is named after its nation.</summary>
    public void SetBtn()
    {
        var own = My.Character.mNation;
        var nations = JsonDB.country_baseDBDict.Keys.Where(nation => nation != own).Prepend(own);
        foreach (var (tab, nation) in btn_tf.Children.ToArray().Zip(nations, (tab, nation) => (tab, nation)))
        {
            tab.Name = nation.ToString();
            var seal = tab.Part("seal").Get<Sprite>()!;
            seal.SpriteName = Global.GetBossNationIcon(nation);
            redPointDic[nation] = tab.Part("red");
            tab.OnClick(() => OnClickNation(tab));
            tab.SetActive(NationSystemPanelViewData.GetNationIDShow(nation));
        }
        Mark(btn_tf.Children.First());
    }

    public void OnClickNation(Node tab)
    {
        Mark(tab);
        PlaySound();
        NationType = tab.Name.QXToInt();
    }

    public void Update_OpenInfo(Msg_S2C_WorldBoss_Notify_WorldBossInfo list)
    {
        worldLevel = list.nWorldLevel;
        Hub.ResetRpArr();
        foreach (var boss in list.WorldBossInfo)
        {
            bossDic[boss.nWorldBossID] = boss;
            if (JsonDB.Get_WorldBossDB(boss.nWorldBossID) is not { } row || boss.nReliveTime > 0) continue;
            if (My.Character.mLevel >= JsonDB.Get_mondefDB(row._boss_id)?._lvl) BossSystemViewData.TypeRpArr[row._country - 1] = true;
        }
        if (NationType == Unknown) NationType = My.Character.mNation;
        // A tab that was tapped before the first answer has shown nobody yet.
        else if (!selectBossItem) CreateItem(NationType, true);
        foreach (var (nation, point) in redPointDic) point.SetActive(BossSystemViewData.TypeRpArr[nation - 1]);
    }

    public void CreateItem(int type, bool reset)
    {
        var rows = BossSystemViewData.bossDbDic.GetValueOrDefault(type) ?? [];
        FillItems(
            rows.Where(row => bossDic.TryGetValue(row._id, out var boss) && !(IsRefresh && boss.nReliveTime > 0)),
            (item, row) => item.SetWorldBossInfo(bossDic[row._id], row, worldLevel));
        if (rows.Count > 0) newBossViewData.Send_Msg_C_S_Boss_Attention_State_Req(FollowType);
        if (!selectBossItem && Shown.FirstOrDefault() is { } first) OnSelectItem(first);
        if (reset) item_sv.ResetPosition();
    }

    public void OnSelectItem(bossItemView item)
    {
        if (item.GetWorldBossDB() is not { } row || row._id == selectId) return;
        if (selectBossItem is { } before) before.Select = false;
        (selectBossItem, selectId) = (item, row._id);
        item.Select = true;
        SetUI();
        ShowFollowed();
    }

    public void SetUI()
    {
        if (Row is not { } row) return;
        ShowModel(row._model);
        boss_lbl.Text = row._name;
        nationName_lbl.Text = JsonDB.Get_mapinfoDB(row._mapid)?._mapname ?? "";
        nation_spr.SpriteName = Global.GetBossNationIcon(row._country);
        worldLvTip_lbl.Text = worldLevel < row._needWorldLevel ? Global.GetTip("P&W_B_P&8", row._needWorldLevel) : "";
        time_lbl.Text = string.Join('/', row._refresh_time.Split('|').Select(BossHours.WithoutSeconds));
        var team = selectBossItem!.GetWorldBossInfo()?.sLastHighestDmgTeam ?? [];
        skillName_lbl.Text = team.Count == 0 ? Global.GetTip("A_H_11413") : string.Join('\n', team.Select(StringHelper.GetShortName));
        skillName_sv.ResetPosition();
        CreateDropItems(row._drop_item);
    }

    public override void HelpClick() => Global.ShowHelp(Help);

    public void RefreshClick()
    {
        refreshGou_go.SetActive(!refreshGou_go.ActiveSelf);
        IsRefresh = refreshGou_go.ActiveSelf;
        CreateItem(NationType, false);
        selectId = 0;
        if (Shown.FirstOrDefault() is { } first) OnSelectItem(first);
    }

    public void SkillClick()
    {
        if (Row is not { } row) return;
        if (worldLevel < row._needWorldLevel)
        {
            Global.Alert(Global.GetTip("P&W_B_P&9", row._needWorldLevel));
            return;
        }
        Hub.Send_EnterWorldBoss(row._boss_id);
        UIManager.GetInstance().CloseAll("");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Hub.InitDic();
        dragBoxName_go.Need<DragScroll>().ScrollView = skillName_sv;
        IsRefresh = refreshGou_go.ActiveSelf;
        SetBtn();
        this.Listen<Msg_S2C_WorldBoss_Notify_WorldBossInfo>(BossSystemViewData.Boss_WorldOpen, Update_OpenInfo);
        this.Listen<bossItemView>(BossSystemViewData.Select_WorldBossItem, OnSelectItem);
        poll = AutoRoutine.On(this, SecondsBetween, Hub.Send_OpenWroldBossInfo);
    }

    protected override void OnEnable() => poll.Start();

    protected override void ShowAttentionSuccessTip(BossAttentionState state) => newBossViewData.ShowWorldAttentionSuccessTip(state);

    private void Mark(Node tab)
    {
        select_tf.SetParent(tab);
        select_tf.LocalPosition = default;
        selectBtn = tab.Get<Sprite>();
    }
}
