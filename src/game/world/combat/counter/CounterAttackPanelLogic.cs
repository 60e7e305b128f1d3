using Lantern;

namespace LogicLibrary;

/// <summary>Who has attacked the player lately, and whether he may strike back.</summary>
public sealed class CounterAttackPanelLogic : ModelBase
{
    public const string Attacker_Data = "CounterAttackPanelLogic_Attacker_Data";
    public const string Counterattack_Result = "CounterAttackPanelLogic_Counterattack_Result";
    public const string ProtoName = "Counterattack";
    public const string TIP_COUNTERATTACKPANEL_TIPS = "TIP_COUNTERATTACKPANEL_TIPS";
    public const string TIP_COUNTATTACKTARGETMISS_TIPS = "TIP_COUNTATTACKTARGETMISS_TIPS";

    public void UpdateAttackerData(Counterattack.S_C_AttackerData attackers) => MsgDispatch.SendMsg(Attacker_Data, attackers);

    public void UpdateCounterattackResult(Counterattack.S_C_CounterattackResult result) =>
        MsgDispatch.SendMsg(Counterattack_Result, result);

    public void Send_C_S_ChooseAttacker(int id, string? roleId) =>
        ToServer.Counterattack.StrikeBackAtAttacker(new() { iId = id, sRoleId = roleId });
}
