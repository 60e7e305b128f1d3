using DataLibrary;

namespace Lantern;

/// <summary>The page that a list of equipment serves.</summary>
public enum EquipUpgradeItemShowType
{
    LevelUp = 0,
    Compose = 1,
    Harden = 2,
    Gem = 3,
    Signature = 4,
    CapeTrain = 5,
    CapeWash = 6,
}

/// <summary>One piece in the list at the left of a page of the forge.</summary>
public sealed partial class EquipUpgradeEQItemView : Component
{
    public EquipUpgradeItemShowType curShowType;
    public PubItemView? pubItemView;

    /// <summary>Kept for the page of the gems.</summary>
    public StoneInlay.sStoneInlayEquipInfo? stoneEquipInfo;

    public InterItem? ItemIt { get; private set; }

    public bool isShow => redPoint_go.ActiveSelf;

    /// <summary>The pages of the cape know their red points themselves.</summary>
    private int? Function => curShowType switch
    {
        EquipUpgradeItemShowType.LevelUp => EquipFunction.LevelUp,
        EquipUpgradeItemShowType.Compose => EquipFunction.Compose,
        EquipUpgradeItemShowType.Harden => EquipFunction.Harden,
        EquipUpgradeItemShowType.Gem => EquipFunction.Gem,
        EquipUpgradeItemShowType.Signature => EquipFunction.Signature,
        _ => null,
    };

    public void InitItem(InterItem item, EquipUpgradeItemShowType showType, StoneInlay.sStoneInlayEquipInfo? stoneEquipInfo = null)
    {
        (ItemIt, curShowType, this.stoneEquipInfo) = (item, showType, stoneEquipInfo);
        pubItemView = ItemCell.Show(item_tf, new UtilItemParam { mItem = item, mTypeID = item.mTypeID });
        if (JsonDB.Get_itemdefDB(item.mTypeID) is { } row)
        {
            (name_lbl.Text, name_lbl.Colour) = (row._name, EquipUtil.GetLabelColor(row._quality, false));
            level_lbl.Text = showType switch
            {
                EquipUpgradeItemShowType.Signature => SuitAt(item.mPosition),
                EquipUpgradeItemShowType.CapeTrain or EquipUpgradeItemShowType.CapeWash => Level(item.mCapeDataParam.level),
                _ => Level(row._need_level),
            };
        }
        CheckRedPoint();
    }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    public void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.SelectUpgradeEquipItem, this, true);

    public void CheckRedPoint()
    {
        if (ItemIt is not { } item || Function is not { } function) return;
        redPoint_go.SetActive(EquipUpgradeViewData.Instance.IsLit(item.mPosition, function));
    }

    public void CheckCapTrainRP(bool lit) => redPoint_go.SetActive(lit && ItemIt is { mPosition: < 0 });

    public void CheckCapeWashRP(bool lit) => CheckCapTrainRP(lit);

    protected override void OnCreate() => this.Listen(LocalMsgType.FRESH_RED_POINT, CheckRedPoint);

    private static string Level(int level) => Global.GetTip("G_I_E_11316", Global.GetTotalLevelString(level, false));

    private static string SuitAt(int pos) =>
        JsonDB.Get_EquipSignatureDB(SignatureSuit.Signed.GetValueOrDefault(pos)?.nSoulId ?? 0) is { } soul
            ? EquipUtil.GetEffectLabelColor(JsonDB.Get_itemdefDB(soul._SoulId)?._quality ?? 0) + new SignatureSuit(soul._suitId).Title
            : Global.GetTip("EQUIP_UNSIGNED");
}
