using DataLibrary;
using GodPowerEquip;

namespace Lantern;

/// <summary>
/// Gear with god power: its places around the figure, what one system gives, its suits and the level that all make together.
/// The same page shows the gear of a player who is looked at.
/// </summary>
public sealed partial class GodPowerEquipPanelData : CustomBehavior
{
    /// <summary>The tab in the window about another player.</summary>
    private const string OfAnother = "123302";

    private const int ModelSetting = 2213, OthersModelSetting = 123301, Help = 265;
    private const int Centred = 5;

    public RoleModeChangeData mModelPanel = null!, previewModel_spr = null!;

    public readonly Dictionary<int, GodPowerEquipTypeItemData> equipTypeItemDic = [];

    private readonly Dictionary<string, GodPowerEquipStrengthenDB> strengthenDBDic = GodPowerRules.StrengtheningRows();
    private readonly GodPowerEquipPanelLogic logic = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
    /// <summary>Of the level on the page, in the window that pages through the levels, and of the chosen system.</summary>
    private readonly EffectSet effects = new(), previews = new(), systems = new();

    private GodPowerUIType uiType = GodPowerUIType.Main;
    private GodPowerEquipTypeItemData? lastSelectTypeItemData;
    private PubPowerData? pubPowerData;

    /// <summary>Something came or went in this frame; and whether it was in one of the places on the page.</summary>
    private bool changed, dressed;

    public static uint curPlayerId
    {
        get => GodPowerEquipPanelLogic.curPlayerId;
        set => GodPowerEquipPanelLogic.curPlayerId = value;
    }

    public static long curPlayerRoleId
    {
        get => GodPowerEquipPanelLogic.curPlayerRoleId;
        set => GodPowerEquipPanelLogic.curPlayerRoleId = value;
    }

    private bool IsOwn => uiType == GodPowerUIType.Main;

    private InterGhost? Viewed => Global.GetMiniPlayer(curPlayerId);

    private int SystemId => lastSelectTypeItemData.OrNull()?.SubSystemId ?? 0;

    public override void Requestor(FullShieldWindowMsg menu) => uiType = menu.menuUid == OfAnother ? GodPowerUIType.Other : uiType;

    public override void Init(object? param)
    {
        LoggerHelper.Debug("神装页面==param-->" + param);
        if (param as string == OfAnother) uiType = GodPowerUIType.Other;
        SetModelSystemID();
        if (IsOwn) curPlayerId = My.Character.mID;
        else ShowViewed(mModelPanel);
    }

    public void SetModelSystemID()
    {
        if (mModelPanel) mModelPanel.systemPanelUID = IsOwn ? ModelSetting : OthersModelSetting;
    }

    public bool HasData() => IsOwn ? logic.godPowerEquipData is not null : logic.otherPlayerData is not null;

    public void SetPower(long power)
    {
        if (pubPowerData) pubPowerData.SetPower(power, false);
        else pubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(power_tf, power);
    }

    public void UpgradeClick() => OpenWork(GodPowerEquipUpPhasePanelData.Strengthening);

    public void UpPhaseClick() => OpenWork(GodPowerEquipUpPhasePanelData.Upgrading);

    public void HelpClick() => Global.ShowHelp(Help);

    protected override void OnCreate()
    {
        this.Listen(GodPowerEquipPanelLogic.UPDATE_ENTERGAME_SENDDATA, LoadGodPowerEquipData);
        this.Listen<S_C_GodPowerPanelData>(GodPowerEquipPanelLogic.UPDATE_GODPOWEREQUIPPANEL_DATA, UpdateGodPowerEquipPanelData);
        this.Listen<GodPowerEquipTypeItemData>(GodPowerEquipPanelLogic.CLICK_TYPE_ITEM, ClickTypeItem);
        this.Listen<ItemChange>(InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen(GodPowerEquipPanelLogic.UPDATE_STRENGTHEN_DATA, UpdateStrengthenData);
        this.Listen(GodPowerEquipPanelLogic.UPDATE_UPGRADESUCC_DATA, RefreshOwn);
        this.Listen(GodPowerEquipPanelLogic.UPDATE_SUBSYSTEM_DATA, () => EachTab(tab => tab.UpdateOpen()));
        this.Listen(GodPowerEquipPanelLogic.UPDATE_POWERVALUE_DATA, UpdatePowerValue);
    }

    protected override void OnFirstFrame()
    {
        LoadPosParents();
        LoadJsonDB();
        LoadGodPowerEquipData();
        SetSkillData();
    }

    /// <summary>Many changes of a frame, and pieces that have left the bag too, make one refresh.</summary>
    protected override void OnLateUpdate()
    {
        if (!changed) return;
        RefreshOwn();
        // What the system gives depends on what is worn there, not on loot and potions.
        if (dressed) AskForAttributes();
        (changed, dressed) = (false, false);
    }

    private void Process_Item_Change(ItemChange change)
    {
        if (change.clientmsg == 1) return;
        changed = true;
        dressed |= IsOwn && IsOnPage(change.position);
    }

    private void ShowViewed(RoleModeChangeData model)
    {
        (model.GetScrid, model.isMain) = (curPlayerId, false);
        if (Viewed is { } other) model.ShowOtherPlayerModel(other);
    }

    private void OpenWork(int tag) => UIManager.OpenPanel(
        GodPowerEquipUpPhasePanelData.PanelName, new Dictionary<string, object> { ["systemID"] = SystemId, ["tag"] = tag });

    private void EachTab(Action<GodPowerEquipTypeItemData> act)
    {
        foreach (var tab in equipTypeItemDic.Values) act(tab);
    }

    private void LoadJsonDB()
    {
        upPhase_go.SetActive(IsOwn && My.Character.mLevel >= Global.GetGlobalConfig("GodPowerEquipPhaseOpenLv").QXToInt());
        upgrade_go.SetActive(IsOwn);
        btn_grid.Reposition();
        LoadNames();
        LoadTabs(IsOwn ? My.Character.mLevel : Viewed?.mLevel ?? My.Character.mLevel);
    }

    private void LoadTabs(int level)
    {
        var all = JsonDB.GodPowerSubSystemDBDict.Values.OrderBy(row => row._subSystemId).ToArray();
        var open = (IsOwn ? logic.godPowerEquipData?.nOpenSystem : logic.otherPlayerData?.nOpenSystem) ?? [];
        var offered = all.Where(row => level >= row._openNeedPlyLevel).ToArray();
        Rows.Fill<GodPowerEquipTypeItemData, GodPowerSubSystemDB>(typeItem_grid, GodPowerEquipTypeItem_pref, offered, (tab, row) =>
        {
            tab.InitData(row, open.Contains(row._subSystemId), IsOwn, strengthenDBDic);
            equipTypeItemDic[row._subSystemId] = tab;
        });
        typeItem_sv.Node.SetActive(offered.Length > 1);
        onlyType_lbl.Text = offered is [var only] ? only._name : "";
        typeItem_grid.Pivot = typeItem_sv.ContentPivot = offered.Length > Centred ? Pivot.Left : Pivot.Centre;
        typeItem_grid.Reposition();
        typeItem_sv.ResetPosition();
        if (all.Length > 0 && equipTypeItemDic.TryGetValue(all[0]._subSystemId, out var first)) first.ItemClick();
    }

    private void LoadGodPowerEquipData()
    {
        if (!HasData()) return;
        if (IsOwn)
        {
            SetPower(My.Character.mAllce);
            score_lbl.Text = $"{logic.godPowerEquipData!.nGodPowerValue}";
        }
        else
        {
            if (Viewed is { } other)
            {
                LoggerHelper.Debug("神装页面==其他玩家数据==mAllce-->" + other.mAllce);
                SetPower(other.mAllce);
            }
            score_lbl.Text = $"{logic.otherPlayerData!.nGodPowerValue}";
        }
    }

    private void ClickTypeItem(GodPowerEquipTypeItemData tab)
    {
        // The page of another window hears it too.
        if (!equipTypeItemDic.ContainsValue(tab)) return;
        lastSelectTypeItemData = tab;
        typeSelect_tf.SetParent(tab.Node);
        typeSelect_tf.LocalPosition = default;
        typeSelect_tf.QXHideShow();
        InitEquipAttrData();
        LoadCenterTex();
        LoadEffect();
        if (IsOwn) AskForAttributes();
        else if (logic.otherPlayerData?.GodPowerEquipList.Find(shown => shown.nSystemId == SystemId) is { } attributes)
        {
            UpdateGodPowerEquipPanelData(attributes);
        }
    }

    private void AskForAttributes() => ToServer.GodPowerEquip.AttributesOfGodPowerSystem(new() { nSystemId = SystemId });

    private void LoadCenterTex() => UITextureManager.Instance.LoadTexture(new UITextureParam(center_tex.Node)
    {
        texture = center_tex, isMakePixelPerfect = true,
        texturePath = AssetsManager.data_CommonTexPath + lastSelectTypeItemData!.SubSysDB!._pic,
    }, true);

    private void UpdateStrengthenData()
    {
        if (!IsOwn) return;
        LoadGodPowerEquipData();
        RefreshOwn();
    }

    private void RefreshOwn()
    {
        if (!IsOwn || !lastSelectTypeItemData) return;
        EachTab(tab => tab.CheckRedPoint());
        InitEquipAttrData();
    }

    private void UpdatePowerValue()
    {
        if (!IsOwn || !HasData()) return;
        score_lbl.Text = $"{logic.godPowerEquipData!.nGodPowerValue}";
        SetSkillData();
    }
}
