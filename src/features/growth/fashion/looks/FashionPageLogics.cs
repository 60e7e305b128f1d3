using fashion;
using Lantern;

namespace LogicLibrary;

// What scripts know each tab's own logic by. All tabs work with FashionSurfacePanelLogic.

public sealed class FashionChiBangPanelLogic : ModelBase;

public sealed class FashionLiaoTianPanelLogic : ModelBase;

public sealed class FashionTouXiangPanelLogic : ModelBase;

public sealed class FashionZuoQiPanelLogic : ModelBase
{
    public const string FashionZuoQiPanel_ResPartInfo = "FashionZuoQiPanel_ResPartInfo";

    public void ResHuanHuaZhuangBanInfo(S_C_ResHuanHuaZhuangBanInfo? record) => MsgDispatch.SendMsg(FashionZuoQiPanel_ResPartInfo, record);
}
