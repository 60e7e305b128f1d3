using Lantern;

namespace LogicLibrary;

/// <summary>Tells the panels what the server says of flowers, and knows who got some last.</summary>
public sealed partial class FlowerSystemLogic : FlowerLogic
{
    private const int MostMembers = 10;

    /// <summary>The latest first.</summary>
    public readonly List<FlowerMember> givenMemData = [];

    public void UpdateGivenRecord(FlowerSystem.S_C_SendFlowerPanel record) => MsgDispatch.SendMsg(UPDATE_GIVEN_EVENT, record);

    public void UpdateFloralMoney(FlowerSystem.S_C_FlowerLanguagePanel record) => MsgDispatch.SendMsg(UPDATE_FLORAL_MONEY, record);

    public void UpdateAcceptRecord(FlowerSystem.S_C_ReceiveFlowerPanel record) => MsgDispatch.SendMsg(UPDATE_ACCEPT_RECORD, record);

    public void UpdateGivenMemData(FlowerSystem.S_C_GivePlayerInfo record)
    {
        AddRecentMember(new FlowerMember { facade = record.facadeInfo ?? new() });
        MsgDispatch.SendMsg(UPDATE_GIVEN_MEM_DATA, record);
    }

    public void OnReceiveFlowerValue(FlowerSystem.S_C_Send_Flower_Val value) => MsgDispatch.SendMsg(UPDATE_FLOWER_VALUE, value.nFlowerVal);

    /// <summary>Who is on the list keeps his place.</summary>
    public void AddRecentMember(FlowerMember member)
    {
        member.createTime = Clock.Wall.GetLocalNow().DateTime.Ticks;
        var known = givenMemData.FindIndex(other => other.facade.strRoleID == member.facade.strRoleID);
        if (known >= 0)
        {
            givenMemData[known] = member;
            return;
        }
        if (givenMemData.Count >= MostMembers) givenMemData.RemoveAt(givenMemData.Count - 1);
        givenMemData.Insert(0, member);
    }
}
