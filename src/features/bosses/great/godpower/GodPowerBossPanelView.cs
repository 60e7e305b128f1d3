using BossAttention;
using DataLibrary;
using GodPowerEquip;

namespace Lantern;

/// <summary>The bosses of god power by layer and system, and the player's energy for them.</summary>
public sealed partial class GodPowerBossPanelView : GreatBossView
{
    private const int Help = 269, ShopDepth = 2000, Unset = -1, FirstType = 1, SecondsBetween = 5;

    /// <summary>The server may be so far from the countdown before it begins anew.</summary>
    private const int Tolerance = 3;

    /// <summary>By layer and by system, each in the order of the table.</summary>
    public readonly SortedDictionary<int, SortedDictionary<int, List<GodPowerBossDB>>> bossDBDic = [];

    /// <summary>The lowest level that a boss of the layer asks for.</summary>
    public readonly Dictionary<int, int> layerOpenLevel = [];
    public readonly Dictionary<int, GodBossStu> bossInfoDic = [];
    public readonly List<GodPowerLayerItemView> layerItemList = [];

    public GodPowerEquipPanelLogic godPowerLogic = null!;
    public int selectLayer = Unset;
    public GodPowerLayerItemView? selectLayerItem;
    public GodPowerTypeItemView? selectTypeItem;
    public bossItemView? selectBossItem;
    public int selectItemId;

    /// <summary>The first list has been shown.</summary>
    public bool IsRefresh;

    private AutoRoutine refresh = null!;

    /// <summary>Seconds until the next point; 0 when none is counted.</summary>
    public int energyTime => energyCountTime_lbl.Node.Get<Countdown>() is { Enabled: true } running ? running.SecondsLeft : 0;

    protected override int FollowType => NewBossViewData.TYPE_GodPowerBoss;

    protected override int ModelSystem => 123604;

    protected override int CellsBeforeArrow => 8;

    protected override bossItemView? Chosen => selectBossItem;

    private static GodPowerEquipPublicDB? Public => JsonDB.Get_GodPowerEquipPublicDB(1);

    /// <param name="param">The layer to open.</param>
    public override void Init(object? param)
    {
        if (param?.ToString().QXToInt() is > 0 and var layer) selectLayer = layer;
        refresh.Stop();
        newBossViewData.Send_Msg_C_S_Boss_Attention_State_Req(FollowType);
    }

    public void LoadBossDBData()
    {
        foreach (var row in JsonDB.GodPowerBossDBDict.Values)
        {
            if (!bossDBDic.TryGetValue(row._layer, out var types)) bossDBDic[row._layer] = types = [];
            if (!types.TryGetValue(row._godPowerType, out var bosses)) types[row._godPowerType] = bosses = [];
            bosses.Add(row);
            layerOpenLevel[row._layer] = Math.Min(row._needPlyLevel, layerOpenLevel.GetValueOrDefault(row._layer, int.MaxValue));
        }
        CreateLayer();
    }

    /// <summary>The first locked layer is the last one shown.</summary>
    public void CreateLayer()
    {
        var open = bossDBDic.Keys.TakeWhile(layer => My.Character.mLevel >= layerOpenLevel[layer]).ToArray();
        Rows.Fill(layer_grid, GodPowerLayerItem_pref, bossDBDic.Keys.Take(open.Length + 1), (GodPowerLayerItemView cell, int layer) =>
        {
            cell.SetLayerData(layer, GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSLAYER);
            layerItemList.Add(cell);
        });
        if (selectLayer < 0) selectLayer = open.LastOrDefault();
    }

    public void Update_OpenInfo(S_C_GodPowerBossPanel bosses)
    {
        foreach (var boss in bosses.list) bossInfoDic[boss.nBossId] = boss;
        if (!IsRefresh)
        {
            IsRefresh = true;
            layerItemList.ElementAtOrDefault(Math.Max(0, selectLayer - 1)).OrNull()?.ItemCliclClick();
        }
        else
        {
            foreach (var item in Shown)
            {
                var row = item.GetGodPowerBossDB();
                if (row is not null && bossInfoDic.TryGetValue(row._bossId, out var boss)) item.SetGodPowerBossInfo(boss, row);
            }
            // Nobody has touched it, so it makes no sound.
            if (selectBossItem is { } chosen) OnSelectItem(chosen);
        }
        RefreshEnergyTime(bosses.nGap);
    }

    public void SelectLayerItem(GodPowerLayerItemView cell)
    {
        if (!bossDBDic.ContainsKey(cell.Layer)) return;
        if (cell.Layer != selectLayer) item_sv.ResetPosition();
        if (selectLayerItem is { } before) before.Select(false);
        (selectLayer, selectLayerItem) = (cell.Layer, cell);
        cell.Select(true);
        if (selectBossItem is { } boss) boss.Select = false;
        selectBossItem = null;
        layerSelect_tf.SetParent(cell.Node);
        layerSelect_tf.LocalPosition = default;
        CreateGodPowerType();
    }

    /// <summary>The chosen system stays chosen where the layer has it.</summary>
    public void CreateGodPowerType()
    {
        if (!bossDBDic.TryGetValue(selectLayer, out var types)) return;
        var open = types.Keys.Where(type => My.Character.mLevel >= JsonDB.Get_GodPowerSubSystemDB(type)?._openNeedPlyLevel);
        List<GodPowerTypeItemView> cells = [];
        Rows.Fill(type_grid, GodPowerTypeItem_pref, open, (GodPowerTypeItemView cell, int type) =>
        {
            cell.SetTypeData(type, GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSTYPE);
            cells.Add(cell);
        });
        type_sv.ResetPosition();
        var wanted = selectTypeItem ? selectTypeItem.Type : FirstType;
        if (selectTypeItem is { } before) before.Select = false;
        selectTypeItem = null;
        cells.OrderBy(cell => cell.Type != wanted).FirstOrDefault().OrNull()?.ItemClick();
    }

    /// <summary>Bosses of which the server has not told are not listed.</summary>
    public void SelectTypeItem(GodPowerTypeItemView cell)
    {
        if (selectTypeItem.OrNull()?.Type == cell.Type
            || bossDBDic.GetValueOrDefault(selectLayer)?.GetValueOrDefault(cell.Type) is not { } rows) return;
        if (selectTypeItem is { } before) before.Select = false;
        selectTypeItem = cell;
        cell.Select = true;
        FillItems(rows.Where(row => bossInfoDic.ContainsKey(row._bossId)), (item, row) =>
            item.SetGodPowerBossInfo(bossInfoDic[row._bossId], row));
        item_sv.ResetPosition();
        if (Shown.FirstOrDefault() is { } first) OnSelectItem(first);
    }

    public void OnSelectItem(bossItemView item)
    {
        if (selectBossItem is { } before) before.Select = false;
        var isSame = selectBossItem && selectItemId == item.GetGodPowerBossId();
        (selectBossItem, selectItemId) = (item, item.GetGodPowerBossId());
        item.Select = true;
        SetUI(isSame);
    }

    /// <param name="isSame">It was shown before: figure and drops stay as they are.</param>
    public void SetUI(bool isSame)
    {
        if (selectBossItem.OrNull()?.GetGodPowerBossDB() is not { } row) return;
        var met = My.Character.mLevel >= row._needPlyLevel && My.Character.mVipLevel >= row._needVipLevel;
        needLevel_lbl.Text = ColorFormatHelper.GetEnoughColorHex(met, false)
            + Global.GetTip("P&G_P_B_P&5", Global.GetTotalLevelString(row._needPlyLevel, false))
            + (row._needVipLevel > 0 ? Global.GetTip("P&G_P_B_P&7") + "VIP" + row._needVipLevel : "");
        ShowEnergy();
        if (!isSame)
        {
            boss_lbl.Text = row._name;
            ShowModel(row._model);
            CreateDropItems(row._drop_item);
        }
        ShowFollowed();
    }

    /// <param name="time">Seconds until the next point, as the server says.</param>
    public void RefreshEnergyTime(int time)
    {
        var counted = energyTime;
        var waits = Public is not null && time > 0 && godPowerLogic.godPowerEquipData is { } god && god.nEnergy < god.nEnergyMax;
        energyCountTime_lbl.Node.SetActive(waits);
        if (!waits) energyCountTime_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        else if (counted == 0 || Math.Abs(time - counted) > Tolerance)
        {
            Countdown.Start(energyCountTime_lbl, time, godPowerLogic.GetGodPowerBossPanel);
        }
    }

    public void AddEnergyClick() => GodPowerPurchase.Ask();

    public void ShopClick() => SystemOpenUtil.OpenPanel(Functions.GodPowerShop, model_z: ShopDepth);

    public override void HelpClick() => Global.ShowHelp(Help);

    /// <summary>Whether he may is the server's to say.</summary>
    public void KillClick()
    {
        if (!selectBossItem) return;
        godPowerLogic.lastSelectTargetBossId = selectItemId;
        godPowerLogic.GoToKillGodPowerBoss_Req(selectItemId);
        UIManager.GetInstance().CloseAll("");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        godPowerLogic = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
        refresh = AutoRoutine.On(this, SecondsBetween, godPowerLogic.GetGodPowerBossPanel);
        LoadBossDBData();
        this.Listen<S_C_GodPowerBossPanel>(GodPowerEquipPanelLogic.UPDATE_GODPOWERBOSSPANEL, Update_OpenInfo);
        this.Listen<GodPowerLayerItemView>(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSLAYER, SelectLayerItem);
        this.Listen<GodPowerTypeItemView>(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSTYPE, SelectTypeItem);
        this.Listen<Msg_S_C_Boss_Attention_State_Res>(NewBossViewData.Boss_Attention_State_Res, UpdateAttentionStateRes);
        this.Listen<bossItemView>(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSITEM, OnSelectItem);
        this.Listen<object?>(GodPowerEquipPanelLogic.UPDATE_ENERGY_DATA, UpdateEnergy);
    }

    /// <summary>A page that is shown again goes on asking; the first time it waits until it knows whom the player follows.</summary>
    protected override void OnEnable()
    {
        if (IsRefresh) refresh.Start();
    }

    private void UpdateAttentionStateRes(Msg_S_C_Boss_Attention_State_Res states)
    {
        refresh.Stop();
        refresh.Start();
    }

    protected override void ShowAttentionSuccessTip(BossAttentionState state) => newBossViewData.ShowAttentionSuccessTip(state);

    private void UpdateEnergy(object? energy)
    {
        ShowEnergy();
        RefreshEnergyTime(energyTime);
    }

    private void ShowEnergy()
    {
        if (godPowerLogic.godPowerEquipData is not { } god) return;
        if (Public is not null) energy_lbl.Text = $"{god.nEnergy}/{god.nEnergyMax}";
        time_lbl.Text = god.nPartInAwardsCnt.ToString();
    }
}
