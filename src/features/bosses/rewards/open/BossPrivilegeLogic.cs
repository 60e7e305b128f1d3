using BossPrivilege;
using Lantern;

namespace DataLibrary;

/// <summary>The cards of the boss hunters, each of which opens one more floor of the supreme bosses.</summary>
public sealed class BossPrivilegeLogic : ModelBase
{
    public const string ProtoName = "BossPrivilege";
    public const string BossPrivilege_OpenInfo = "BossPrivilege_OpenInfo";
    public const string BossPrivilege_PrivilegeAward = "BossPrivilege_PrivilegeAward";

    /// <summary>The highest card that was bought; 0 for none.</summary>
    public int ActiveId;

    public void Send_OpenPanel() => ToServer.BossPrivilege.BossPrivilegeCards();

    public void Send_GetAward(int id) => ToServer.BossPrivilege.ClaimRewardOfPrivilegeCard(new() { nId = id });

    public void Update_OpenInfo(S_C_BossPrivilegePanel cards)
    {
        foreach (var card in cards.privilegeList.Where(card => card.nRechargeState > 0)) ActiveId = Math.Max(ActiveId, card.nId);
        MsgDispatch.SendMsg(BossPrivilege_OpenInfo, cards);
    }

    public void Update_PrivilegeAward(S_C_BossPrivilegeAward card) => MsgDispatch.SendMsg(BossPrivilege_PrivilegeAward, card);

    public void UpdatePrivilegeId(S_C_ActiveBossPrivilegeId active) => ActiveId = active.nActiveId;
}
