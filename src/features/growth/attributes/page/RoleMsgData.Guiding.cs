using LogicLibrary;
using static LogicLibrary.GuideManagerLogic.GuideIdentify;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

// Three guides pass through this page: in by one of its buttons, out by closing the window.
public sealed partial class RoleMsgData
{
    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    public void InitGuide()
    {
        if (Guide.CheckIsGuideInPanel(EquipUpHeadIcon)) Lead(EquipUpRoleMsgBtn, equip_btn, EquipClick, EquipUpCloseRoleMsg);
        else if (Guide.CheckIsGuideInPanel(EquipComposeHeadIcon))
        {
            Lead(EquipComposeRoleMsgBtn, equip_btn, EquipClick, EquipCompareCloseRoleMsg);
        }
        else if (Guide.CheckIsGuideInPanel(TitleHeadIcon)) Lead(TitleBtn, title_btn, TitleClick, TitleCloseRoleMsg);
    }

    private static void Lead(Step onwards, Node button, Action click, Step closing)
    {
        Guide.AddGuideAllBtnDic((int)onwards, button, click, false);
        Guide.AddGuideAllBtnDic((int)closing, QxWindowMgrView.Instance.OrNull()?.GetCloseTransform(), static () =>
        {
            QxWindowMgrView.Instance.OrNull()?.Close();
            Guide.Finish();
        }, false);
        Guide.DoNextGuideStep();
    }
}
