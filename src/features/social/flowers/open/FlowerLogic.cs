using CommonSpace;
using Lantern;

namespace LogicLibrary;

/// <summary>What both logics of the flowers do alike.</summary>
public abstract class FlowerLogic : ModelBase
{
    public const string UPDATE_GIVEN_EVENT = "FlowerSystemLogic_UPDATE_GIVEN_EVENT";
    public const string UPDATE_FLORAL_MONEY = "FlowerSystemLogic_UPDATE_FLORAL_MONEY";
    public const string UPDATE_ACCEPT_RECORD = "FlowerSystemLogic_UPDATE_ACCEPT_RECORD";
    public const string SET_RECEIVE_STATUS = "FlowerSystemLogic_SET_RECEIVE_STATUS";
    public const string UPDATE_GIVEN_MEM_DATA = "FlowerSystemLogic_UPDATE_GIVEN_MEM_DATA";
    public const string UPDATE_FLOWER_VALUE = "FlowerSystemLogic_UPDATE_FLOWER_VALUE";
    public const string CLICK_FLOWER_ITEM = "FlowerSystemLogic_CLICK_FLOWER_ITEM";

    public const int Friend = 100;

    private const int UsualSeconds = 20;

    public bool isPlayFlowerEffect;

    public void OnReceiveFlowerResult(FlowerSystem.S_C_InformReceIcon gift) => MsgDispatch.SendMsg(SET_RECEIVE_STATUS, gift);

    /// <summary>Plays an effect over everything. One that comes while another plays is left out.</summary>
    public void OnFlowerResult(string effectName)
    {
        if (Setting3DStatic.hideFlowerEffect || isPlayFlowerEffect) return;
        var seconds = Global.GetGlobalConfig("FLOWER_EFFECT_DURATION") is { Length: > 0 } setting ? setting.QXToInt() : UsualSeconds;
        if (Global.ShowUIEffectPanel(effectName, seconds, 0, 0, false, () => isPlayFlowerEffect = false)) isPlayFlowerEffect = true;
    }

    /// <summary>What he is to the player: 100 a friend, 0 nobody.</summary>
    public int GetFriendStatus(long roleId) => My.Character.mFriends.GetValueOrDefault(roleId)?.title ?? 0;

    public int SortCreateTimeFunc(FlowerMember a, FlowerMember b) => b.createTime.CompareTo(a.createTime);

    public int SortFriendFunc(FlowerMember a, FlowerMember b) =>
        (b.intimacy, b.online, b.facade.nCE).CompareTo((a.intimacy, a.online, a.facade.nCE));

    public int SortUnionFunc(FlowerMember a, FlowerMember b) => (b.title, b.facade.nCE).CompareTo((a.title, a.facade.nCE));
}

/// <summary>Somebody who may be given flowers.</summary>
public sealed class FlowerMember
{
    public int online = 1;
    public int intimacy;
    public int love;
    public int title;

    /// <summary>When he was listed, in ticks of the local time.</summary>
    public long createTime;
    public PlayerFacadeInfo facade = new();
}
