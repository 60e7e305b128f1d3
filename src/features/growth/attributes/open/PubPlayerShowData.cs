using System.Numerics;
using DataLibrary;

namespace Lantern;

/// <summary>A character between what he wears, with his power. It fills the left half of a page: x -426 to 70.</summary>
public sealed partial class PubPlayerShowData : Component
{
    /// <summary>With true the model leaves the picture, with false it comes back.</summary>
    public const string HideModel = "PubPlayerShow_HideShowModel";

    private const int OtherSystem = 3003;
    private const int ModelY = -226;
    private const int ModelAwayY = 1000;
    private const int OthersPowerY = 265;
    private const int SuitDepth = 1000;
    private const int CharacterSuit = 1;
    private const float ModelPause = 0.02f;

    private static readonly int[] Crafts =
        [EquipFunction.LevelUp, EquipFunction.Harden, EquipFunction.Compose, EquipFunction.Gem, EquipFunction.Signature];

    public PubPlayerShowParam? playerShowParam;
    public RoleModeChangeData? mModelPanel;
    public PubPowerData? powerData;
    public readonly Dictionary<int, RoleEquipData> AllEquip = [];
    public Dictionary<int, Dictionary<int, bool>> equipRpDic = [];
    public int talismanEquipPos = -28;

    private bool bagChanged;

    private bool IsOwn => playerShowParam?.isMain != false;

    public void Init(PubPlayerShowParam? param)
    {
        if (param is null) return;
        playerShowParam = param;
        if (!param.isMain) powerTrans.QXSetY(OthersPowerY);
        if (!powerData) powerData = Global.AddWidget<PubPowerData>(powerTrans, powerDataObj);
        powerData!.Node.SetActive(true);
        SetPos(param.pos);
        modelBg.SetActive(param.showModelBg);
        topObj.SetActive(param.showTop);
        ways_go.SetActive(param.isMain);
        name_lbl.Text = param.isMain ? "" : StringHelper.GetShortName(param.ig?.mName) ?? "";
        equipRpDic = ModelManager.Instance.Get<EquipUpgradeViewData>().equipRpDic;
        if (!mModelPanel) return;
        mModelPanel.isMain = param.isMain;
        mModelPanel.systemPanelUID = param.isMain ? Functions.Attributes : OtherSystem;
    }

    public void SetPower(long power) => powerData.OrNull()?.SetPower(power, false);

    public void SetPos(int pos)
    {
        if (pos == 0) (Node.LocalPosition, Node.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void HideShowModel(object? hide) => mModelPanel.OrNull()?.Node.QXSetY(hide is true ? ModelAwayY : ModelY);

    public void CreatEquip()
    {
        // A worn cape has no other place where it is seen or taken off; the talisman is that of his civil rank.
        var places = EquipUtil.roleEquipPos.Append(UtilEquipPos.Cape).Append(talismanEquipPos);
        foreach (var (pos, anchor) in places.Zip(equip_go.Children.Concat(specialEquip_tf.Children)))
        {
            if (!AllEquip.TryGetValue(pos, out var slot)) AllEquip[pos] = slot = Global.AddWidget<RoleEquipData>(anchor, slot_pref)!;
            slot.Node.SetActive(true);
            slot.InitPos(pos, playerShowParam?.ig);
            SetRp(pos, slot);
        }
    }

    public void SetRp(int pos, RoleEquipData data)
    {
        if (equipRpDic.TryGetValue(pos, out var points)) data.SetRp(Crafts.Any(points.GetValueOrDefault));
    }

    /// <summary>Switching the model on dresses it anew; the pause lets the page settle first.</summary>
    public void SetModel()
    {
        if (!mModelPanel) return;
        mModelPanel.Enabled = false;
        After(ModelPause, () => mModelPanel.Enabled = true);
    }

    public void StarLvClick() => OpenSuit("hardensuitpanel");

    public void QualityClick() => OpenSuit("qualitysuitpanel");

    public void VipClick() => SystemOpenUtil.OpenPanel(RoleFunction.Vip);

    public void TitleClick() => SystemOpenUtil.OpenPanel(Functions.Titles);

    public void RebornClick() => SystemOpenUtil.OpenPanel(Functions.Awakening);

    public void BoundaryClick() => SystemOpenUtil.OpenPanel(RoleFunction.Realm);

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifyItemChange, ItemChanged);
        this.Listen<InterItem?>(InterProtocol.cNotifyItemStrongChange, item => Check(item?.mPosition ?? 0));
        this.Listen<InterItem?>(InterProtocol.cNotifyItemTalismanChange, item => Check(item?.mPosition ?? 0));
        this.Listen("TalismanPanelLogic_SET_GongMingPanel_LEVEL", () => Check(talismanEquipPos));
        this.Listen(InterProtocol.cNotifyAttributeChange, ShowOwnPower);
        this.Listen<object?>(HideModel, HideShowModel);
        this.Listen(LocalMsgType.FRESH_RED_POINT, ShowRedPoints);
    }

    protected override void OnEnable()
    {
        ShowRedPoints();
        SetModel();
    }

    protected override void OnFirstFrame()
    {
        if (playerShowParam?.showEquip == true) CreatEquip();
        SetPower((playerShowParam?.ig ?? My.Character).mAllce);
        if (playerShowParam is { isMain: false, ig: { } other }) mModelPanel.OrNull()?.ShowOtherPlayerModel(other);
    }

    /// <summary>The bag may hold something better now. Arranging changes every cell, so the slots look only once a frame.</summary>
    protected override void OnLateUpdate()
    {
        if (!bagChanged || !My.HasSession) return;
        bagChanged = false;
        foreach (var slot in AllEquip.Values) slot.CheckCE();
    }

    private void ItemChanged(object? change)
    {
        if (!IsOwn || BusParam.Get<int>(change, "clientmsg") == 1) return;
        if (Check(BusParam.Get<int>(change, "position"))) ShowOwnPower();
        bagChanged = true;
    }

    /// <summary>Whether there is such a slot of the player's own.</summary>
    private bool Check(int pos)
    {
        if (!IsOwn || !AllEquip.TryGetValue(pos, out var slot)) return false;
        slot.CheckPos();
        return true;
    }

    private void ShowOwnPower()
    {
        if (IsOwn) SetPower(My.Character.mAllce);
    }

    private void ShowRedPoints()
    {
        foreach (var (pos, slot) in AllEquip) SetRp(pos, slot);
    }

    private void OpenSuit(string panel)
    {
        object whose = IsOwn
            ? CharacterSuit
            : new Dictionary<string, object?> { ["type"] = CharacterSuit, ["InterGhost"] = playerShowParam!.ig };
        UIManager.GetInstance().Open(panel, whose, SuitDepth, hardenSuit_tf);
    }
}
