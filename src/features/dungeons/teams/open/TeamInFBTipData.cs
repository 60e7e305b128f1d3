namespace Lantern;

/// <summary>Asks a team whether it enters the dungeon that its leader has chosen, and shows who has agreed.</summary>
public sealed partial class TeamInFBTipData : QXBaseData
{
    /// <summary>Those of the members.</summary>
    public new List<Label> Name = [];

    public void Button1_Click() => MsgDispatch.SendMsg("MiniMember_Button1_Click", null, true);

    public void MaskCloseClick() => Button1_Click();

    public void Button3_Click() => MsgDispatch.SendMsg("MiniMember_Button3_Click", null, true);

    public void BuyClick() => MsgDispatch.SendMsg("MiniMember_BuyClick", null, true);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic("TeamInFBTipLogic");
        MsgDispatch.SendMsg("TeamInFBTip_Awake", this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("TeamInFBTip_OnDestroy", null, true);
}
