using Slave;

namespace Lantern;

/// <summary>
/// The page of the bonds. What it could ask for besides is for scripts, which choose a general, a food or a formation
/// themselves: the roster and the formations have buttons of their own.
/// </summary>
public sealed partial class ShenJIangSystemPanelView : CustomBehavior
{
    public PubShenJiangJiBanPanelView? pubJiBan;

    public DeityShogunItemView? curSelectData;
    public DouZhenItemView? curSelectData_DouZhen;
    public UpLevelItemView? CurUpLevelItem;

    private int? General => curSelectData.OrNull()?.shenJiangData?.pet_baseDB._id;

    public override void Init(object? param) => PanelInfo();

    public void PanelInfo()
    {
        if (!pubJiBan) pubJiBan = Global.AddWidget<PubShenJiangJiBanPanelView>(leftPanel_tf, pubShenJiangJiBanPanel_pre)!;
        pubJiBan.Node.SetActive(true);
    }

    public void SelectUpLevelItem(object? param)
    {
        if (param is null) return;
        CurUpLevelItem.OrNull()?.IsSelect(false);
        CurUpLevelItem = param as UpLevelItemView;
        CurUpLevelItem.OrNull()?.IsSelect(true);
    }

    public void UpLevelClick()
    {
        if (General is not { } general || CurUpLevelItem.OrNull() is not { itemId: var food }) return;
        var held = InterItemDef.GetItemNumInBag(food);
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = general, nItemID = food, nUseNum = held });
    }

    public void ShengXingBtnClick()
    {
        if (General is { } general) ToServer.slave.RaiseStarsOfGeneral(new() { nSlaveID = general });
    }

    public void PeiYangActiveItem()
    {
        if (General is { } general) ToServer.slave.ActivateGeneral(new C_S_Slave_Active { slaveId = general });
    }

    public void JueXingBtnClick()
    {
        if (General is { } general) ToServer.slave.AwakeningOfGeneral(new c_s_slave_awake_action { slaveId = general });
    }

    public void DouZhenActiveClick()
    {
        if (curSelectData_DouZhen.OrNull()?.pet_EmbattleDB is not { } row) return;
        ToServer.slave.RaiseOrActivateFormation(new() { nFormationId = row._id });
    }

    public void ClickClose() => UIManager.GetInstance().Close("shenjiangsystempanel");
}
