using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>The face of a bond's member, grey while the player has not won him.</summary>
public sealed partial class JiBanSlaveItemView : Component
{
    public int slaveId;
    public pet_baseDB? pet_BaseDB;
    public ShenJiangData? shenjiangData;
    public FetterStarNode? slaveNode;

    public void SetInfo(int general, FetterStarNode? bond)
    {
        (slaveId, slaveNode, pet_BaseDB) = (general, bond, JsonDB.Get_pet_baseDB(general));
        shenjiangData = ModelManager.Instance.Get<ShenJiangSystemViewData>().ShenJiangDataDict.GetValueOrDefault(general);
        SetTx();
        ChangeTxColor(GetItemIsHave() > 0);
        Bg_spr.SpriteName = EquipUtil.GetQualityBgSprName(pet_BaseDB?._quality ?? 0);
    }

    public void SetTx() => Icon.Set(slaveTx_spr, pet_BaseDB?._iconID ?? "");

    public void ChangeTxColor(bool coloured) => Global.SetGrey(slaveTx_spr, !coloured);

    public int GetItemIsHave() => shenjiangData?.sSlaveInfo is null ? 0 : 1;
}
