using System.Numerics;
using DataLibrary;
using GodWeapon;

namespace Lantern;

/// <summary>
/// All divine weapons and the one that is chosen. A sleeping weapon is fed on <see cref="ShenBingLockPanelView"/>, one that is
/// awake is strengthened on <see cref="ShenBingLevelPanelView"/>.
/// </summary>
public sealed partial class ShenBingPanelView : CustomBehavior
{
    /// <summary>What the model tells of. These are ids of the bus, apart from numbers of the same value.</summary>
    public enum EnumTypeName
    {
        ShenBingSetItem,
        ShenBingInitView,
        ShenBingUpNatureView,
        ShenBingSizePanel,
    }

    private const int Help = 233, ModelSettings = 1098;

    /// <summary>Somebody woke, and is still to be presented.</summary>
    public static bool isShowUnlock;

    public readonly Dictionary<int, ShenBingItemView> mDic_ItemCount = [];

    public ShenBingPanelViewDataLogic viewDataLogic = null!;
    public ShenBingLockPanelView shenBingLockPanel = null!;
    public ShenBingLevelPanelView ShenBingLevelPanel = null!;
    public int oldNumID = -1;

    private readonly EffectSet effects = new();
    private UI3DModel? ui3DModel;

    public static void OpenActivePanel(int id)
    {
        if (JsonDB.Get_godWeapon_baseDB(id) is not { } row) return;
        isShowUnlock = false;
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = row._unlock_id });
    }

    /// <summary>Adds a weapon to the list, or marks anew whether it can be fed or strengthened.</summary>
    public void SetItem(GodWeaponInfo info)
    {
        if (!mDic_ItemCount.TryGetValue(info.id, out var cell))
        {
            cell = mDic_ItemCount[info.id] = Global.AddWidget<ShenBingItemView>(itemGrid_grid.Node, ShenBingItem_pref)!;
            cell.Node.QXShow();
            cell.InitData(SetItemSelState, info);
            itemGrid_grid.Reposition();
        }
        cell.SetMeetBool(SetItemMeed(info));
    }

    /// <summary>Only the first list chooses a weapon.</summary>
    public void InitView()
    {
        if (oldNumID < 0 && viewDataLogic.weaponInfos is [var first, ..]) SetItemSelState(first.id);
    }

    public bool SetItemMeed(GodWeaponInfo info)
    {
        var cost = WeaponRows.Cost(info);
        if (!info.lockState) return cost.Exists(food => InterItemDef.GetItemNumInBag(food.Id) > 0);
        var canRise = WeaponRules.Step(info.id, info.strengthenLv)?._next_lv > 0;
        return canRise && cost.TrueForAll(each => each.InBag);
    }

    public void SetItemSelState(int id)
    {
        if (id == oldNumID || viewDataLogic.weaponInfos.Find(weapon => weapon.id == id) is not { } weapon) return;
        if (mDic_ItemCount.TryGetValue(oldNumID, out var old)) old.SetClickView(false);
        mDic_ItemCount[id].SetClickView(true);
        oldNumID = id;
        ShowWeapon(weapon, false);
        if (JsonDB.Get_godWeapon_baseDB(id) is not { } row) return;
        weaponName_lbl.Text = row._name;
        if (ui3DModel) ui3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSettings, instanceID = row._avatar_id, _defaultAni = 1, centerSprite = model_tf.Get<Sprite>(),
        });
    }

    protected override void OnCreate()
    {
        viewDataLogic = ModelManager.Instance.Get<ShenBingPanelViewDataLogic>();
        this.Listen<GodWeaponInfo>(EventId.From(EnumTypeName.ShenBingSetItem), SetItem);
        this.Listen(EventId.From(EnumTypeName.ShenBingInitView), InitView);
        this.Listen<Dictionary<int, object>>(EventId.From(EnumTypeName.ShenBingUpNatureView), UpNatureView);
        this.Listen<Node>(EventId.From(EnumTypeName.ShenBingSizePanel), ResetSizePanel);
        this.Listen(InterProtocol.cNotifyItemChange, Process_Item_Change);
        ui3DModel = UI3DModelMgr.Pool(model_tf);
        if (ui3DModel) ui3DModel.SetRotateStatus(true);
        viewDataLogic.InitReset();
    }

    /// <summary>For scripts: lets a panel of theirs cover the screen.</summary>
    private void ResetSizePanel(Node panel)
    {
        if (panel.Get<Widget>() is { } widget) (widget.Width, widget.Height) = ((int)Ui.DesignWidth, (int)Ui.DesignHeight);
        (panel.LocalPosition, panel.LocalScale, panel.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
    }

    private void ShowWeapon(GodWeaponInfo weapon, bool isResult)
    {
        shenBingLockPanel.SetViewPanel(weapon, isResult);
        ShenBingLevelPanel.SetViewPanel(weapon, isResult);
    }

    private void UpNatureView(Dictionary<int, object> result)
    {
        if (result[1] is not GodWeaponInfo weapon || !mDic_ItemCount.TryGetValue(weapon.id, out var cell)) return;
        cell.SetMeetBool(SetItemMeed(weapon));
        cell.SetStateView(weapon.lockState, weapon.strengthenLv);
        if (weapon.id != oldNumID) return;
        ShowWeapon(weapon, true);
        if (result[0] is ShenBingPanelViewDataLogic.Strengthened) effects.Play("shenbing_qianghua_success_effect", Effect_spr.Node);
    }

    private void Process_Item_Change()
    {
        foreach (var weapon in viewDataLogic.weaponInfos) SetItem(weapon);
        shenBingLockPanel.UpItem();
        ShenBingLevelPanel.UpItem();
    }

    private void HelpClick() => Global.ShowHelp(Help);
}

/// <summary>A weapon in the list.</summary>
public sealed partial class ShenBingItemView : Component
{
    private const string Asleep = "[B73527]", Awake = "[367B3A]";

    public int childNum;
    public Action<int>? ClickAction;
    public int oldLevel;
    public bool oldStateBool;
    public int MaxLevel;

    public void InitData(Action<int> action, GodWeaponInfo info)
    {
        (childNum, ClickAction, oldLevel, oldStateBool) = (info.id, action, info.strengthenLv, info.lockState);
        if (JsonDB.Get_godWeapon_baseDB(info.id) is { } row)
        {
            MaxLevel = row._qh_max;
            itemName_lbl.Text = row._name;
            Icon.Set(icon_spr, row._icon_id.ToString());
        }
        SetView(info.lockState, info.strengthenLv);
    }

    public void SetView(bool isBool, int level)
    {
        stateName_lbl.Text = !isBool ? Asleep + Global.GetTip("TIP_SHEHUNPANEL_UNLOCKTIP")
            : level < MaxLevel ? Awake + Global.GetTip("P_F_S_I_D_11783", level) : "";
        fullLevel_go.SetActive(isBool && level == MaxLevel);
        Global.SetGrey(icon_spr, !isBool);
    }

    /// <summary>Whoever wakes is presented.</summary>
    public void SetStateView(bool state, int level)
    {
        ShenBingPanelView.isShowUnlock |= state != oldStateBool;
        (oldStateBool, oldLevel) = (state, level);
        SetView(state, level);
        if (ShenBingPanelView.isShowUnlock) ShenBingPanelView.OpenActivePanel(childNum);
    }

    public void SetClickView(bool isSelBool) => select_go.SetActive(isSelBool);

    public void SetMeetBool(bool isBool) => meet_go.SetActive(isBool);

    private void Click() => ClickAction?.Invoke(childNum);
}
