using DataLibrary;

namespace Lantern;

/// <summary>
/// Hears from everywhere which item the player wants to know about, and shows its tip; equipment beside the piece he wears.
/// </summary>
public sealed partial class ItemTipsPanelView : CustomBehavior
{
    private const int WearableKind = 1;
    private const int WearableSubtype = 70;
    private const int BesideWorn = 200;
    private const int WornPlace = -256;

    public NormalItemTipsView? normalItemTips;
    public RoleEquipTipsView? roleEquipTips;

    /// <summary>What the player wears in the same place.</summary>
    public RoleEquipTipsView? dressEquipTips;

    private static Dictionary<int, InterItem> Things => Global.mInterClient.OrNull()?.mMainCharacter.mItems ?? [];

    public void ShowTips(object? param)
    {
        if (param is null) return;
        CloseTips(null);
        var item = BusParam.Get(param, "interitem") as InterItem;
        if (item is null && BusParam.Get(param, "typeid") is null)
        {
            LoggerHelper.Error("typeid 或 interitem 必传其一");
            return;
        }
        var type = BusParam.Get(param, "typeid") is int named ? named : item?.mTypeID ?? 0;
        if (JsonDB.Get_itemdefDB(type) is not { } row)
        {
            LoggerHelper.Error("找到不到道具，id：" + type);
            return;
        }
        tipsPanel_tf.QXShow();
        var buttons = BusParam.Get(param, "buttons") as List<UtilButtonParam>;
        var pos = item?.mPosition ?? UtilItemParam.NoPosition;
        if (row._sf_type == WearableKind || row._sub_type == WearableSubtype)
        {
            ShowEquipment(new UtilRoleEquipTipsData(type, buttons, pos)
            {
                interItem = item,
                otherIg = BusParam.Get(param, "InterGhost") as InterGhost,
            }, BusParam.Get(param, "IsMain") is null);
            return;
        }
        normalItemTips = Shown(normalItemTips, NormalItemTips_pref, 10);
        normalItemTips.countDown_lbl.Text = item is { mRemainTime: >= 1 }
            ? $"{Global.GetTip("T_P_8")}：{TimeFormatHelper.BuildTimeString(item.mRemainTime)}"
            : "";
        normalItemTips.InitItemData(new UtilNormalItemTipsData(type, buttons, pos)
        {
            haveNum = QXUtil.ParseInt(BusParam.Get(param, "ItemHaveNum")?.ToString()),
        });
    }

    public void CloseTips(object? param)
    {
        tipsPanel_tf.QXHide();
        foreach (var view in new Component?[] { normalItemTips, roleEquipTips, dressEquipTips })
        {
            if (view) view.Node.QXHide();
        }
    }

    public void ResetGameData(object? param) => CloseTips(param);

    public void BgClick(Node? go) => CloseTips(null);

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>Lifts all panels of the node over this one, in the order in which they lie.</summary>
    public void ChangePanelLayer(Component view, int offset)
    {
        var depth = Node.Need<Panel>().Depth + offset;
        foreach (var panel in view.Node.GetAllBelow<Panel>()) panel.Depth = depth++;
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(ItemTipsViewData.ShowTips, ShowTips);
        this.Listen<object?>(ItemTipsViewData.CloseTips, CloseTips);
        this.Listen<object?>(LocalMsgType.ResetGameData, ResetGameData);
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.ItemTips);
        bgClick_go.OnClick(BgClick);
        CloseTips(null);
    }

    private void ShowEquipment(UtilRoleEquipTipsData data, bool compare)
    {
        roleEquipTips = Shown(roleEquipTips, RoleEquipTips_pref, 10);
        roleEquipTips.InitItemData(data);
        var slot = InterItemDef.WornPlaceOf(data.itemId);
        var worn = data.pos >= 0 && compare && slot != data.pos ? Things.GetValueOrDefault(slot) : null;
        roleEquipTips.Node.QXSetX(worn is null ? 0 : BesideWorn);
        roleEquipTips.ShowWorn(false);
        if (worn is null) return;
        dressEquipTips = Shown(dressEquipTips, RoleEquipTips_pref, 20);
        dressEquipTips.Node.QXSetX(WornPlace);
        dressEquipTips.InitItemData(new UtilRoleEquipTipsData(worn.mTypeID, null, slot));
        dressEquipTips.ShowWorn(true);
        dressEquipTips.AlignWith(roleEquipTips);
    }

    private T Shown<T>(T? view, Node template, int depth) where T : Component
    {
        if (!view)
        {
            view = Global.AddWidget<T>(tipsPanel_tf, template)!;
            ChangePanelLayer(view, depth);
        }
        view.Node.QXShow();
        return view;
    }
}
