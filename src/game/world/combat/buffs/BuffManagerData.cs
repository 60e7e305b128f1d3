using LogicLibrary;

namespace Lantern;

/// <summary>A row of blessings and ailments with a list that tells more: those of the player, or those of his target.</summary>
public sealed partial class BuffManagerData : QXBaseData
{
    public static BuffManagerData? Instance;
    public static BuffManagerData? InstanceOther;

    /// <summary>The player's own.</summary>
    public bool isMainBuff;

    public BuffManagerLogic logic = null!;

    /// <summary>Shows those of somebody on the map.</summary>
    public void Init(uint paramID) => logic.Init(paramID);

    public void Clear() => logic.Clear();

    public uint GetTargetParam() => logic.paramID;

    public void OnHideItemPanel() => logic.OnClickBuff(true);

    public void OnClickBuff() => logic.OnClickBuff(false);

    public void HideClick(Node sender) => OnHideItemPanel();

    /// <summary>For scripts.</summary>
    public void BuffClick(Node sender) => OnClickBuff();

    protected override void OnCreate()
    {
        if (isMainBuff) Instance = this;
        else InstanceOther = this;
        logic = new BuffManagerLogic(this);
        MsgDispatch.SendMsg("BuffManagerData_Awake", this, true);
        Every(1, 1, logic.CountDown);
    }

    protected override void OnDisable() => OnHideItemPanel();
}
