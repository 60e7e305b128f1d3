using LogicLibrary;

namespace Lantern;

/// <summary>A small panel about flowers that have changed hands.</summary>
public abstract class FlowerNotice : CustomBehavior
{
    private const int SocialChat = 1296;

    /// <summary>Opens the giving of flowers for somebody.</summary>
    protected static void Give(string role, string name, bool isFriend) =>
        SystemOpenUtil.OpenPanel(Functions.Flowers, new Ranking3DDetailData.OpenParam
        {
            type = 0, roleid = role.QXToInt64(), playerName = name, rank = -1,
            mainData = new() { ["name"] = name, ["ullRoleID"] = role, ["title"] = isFriend ? FlowerLogic.Friend : 0 },
        });

    protected static void OpenFriends() => SystemOpenUtil.OpenPanel(SocialChat);
}
