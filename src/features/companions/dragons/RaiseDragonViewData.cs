using Lantern;
using RaiseDragons;

namespace DataLibrary;

/// <summary>Hands what the server says about dragons to their pages.</summary>
public sealed class RaiseDragonViewData : ModelBase
{
    public const string RaiseDragonPanel_CultureOpenPanel = "RaiseDragonPanel_CultureOpenPanel";
    public const string RaiseDragonPanel_Culture = "RaiseDragonPanel_Culture";
    public const string RaiseDragonPanel_CultureNoScc = "RaiseDragonPanel_CultureNoScc";
    public const string RaiseDragonPanel_WashOpenPanel = "RaiseDragonPanel_WashOpenPanel";
    public const string RaiseDragonPanel_Wash = "RaiseDragonPanel_Wash";
    public const string RaiseDragonPanel_HuanHua = "RaiseDragonPanel_HuanHua";
    public const string RaiseDragonPanel_GradOpenPanel = "RaiseDragonPanel_GradOpenPanel";
    public const string RaiseDragonPanel_UpGrad = "RaiseDragonPanel_UpGrad";
    public const string RaiseDragonPanel_Activate = "RaiseDragonPanel_Activate";

    // What the pages hear from their own cells

    public const string RaiseDragonItemClick = "RaiseDragonItemClick";
    public const string SelectRaiseDragonCultureAttrItem = "SelectRaiseDragonCultureAttrItem";
    public const string RaiseDragonWashAttrLockChange = "RaiseDragonWashAttrLockChange";

    public void Result_CultureOpenPanel(S_C_CulturePanel answer) => MsgDispatch.SendMsg(RaiseDragonPanel_CultureOpenPanel, answer);

    public void Result_Culturel(S_C_CultureSuccResult answer) => MsgDispatch.SendMsg(RaiseDragonPanel_Culture, answer);

    /// <summary>Training was refused.</summary>
    public void Result_CulturelNoScc() => MsgDispatch.SendMsg(RaiseDragonPanel_CultureNoScc);

    public void Result_WashOpenPanel(S_C_WashPanel answer) => MsgDispatch.SendMsg(RaiseDragonPanel_WashOpenPanel, answer);

    public void Result_Wash(S_C_WashResult answer) => MsgDispatch.SendMsg(RaiseDragonPanel_Wash, answer);

    public void Result_HuanHua(S_C_HuanHuaResult answer) => MsgDispatch.SendMsg(RaiseDragonPanel_HuanHua, answer);

    public void Result_GradOpenPanel(S_C_UpGradePanel answer) => MsgDispatch.SendMsg(RaiseDragonPanel_GradOpenPanel, answer);

    public void Result_UpGrade(S_C_UpGradeSucc answer) => MsgDispatch.SendMsg(RaiseDragonPanel_UpGrad, answer);

    public void Result_Activate(S_C_ActivateSucc answer) => MsgDispatch.SendMsg(RaiseDragonPanel_Activate, answer);
}
