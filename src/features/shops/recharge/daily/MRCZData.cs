using LogicLibrary;

namespace Lantern;

/// <summary>What is spent in a day brings gifts, tier by tier. <see cref="MRCZLogic"/> fills it.</summary>
public sealed partial class MRCZData : CustomBehavior
{
    public MRCZLogic? Logic => typeObj as MRCZLogic;

    public Colour chosenColor, otherColor;
    public int firstLineItemNum = 3;

    /// <summary>One less is shown.</summary>
    public int secondLineItemNum = 3;

    /// <summary>For scripts that place their buttons themselves.</summary>
    public readonly List<RechargeEveryDayButtonsSerialization> serializationList = [];

    public override void Init(object? param) => MsgDispatch.SendMsg("MRCZ_QXUIInit", param, true);

    public void LQ_Click() => MsgDispatch.SendMsg("MRCZ_LQ_Click", null, true);

    public void Close_Click() => MsgDispatch.SendMsg("MRCZ_Close_Click", null, true);

    /// <summary>For scripts.</summary>
    public void Close_ClickUI() => MsgDispatch.SendMsg("MRCZ_Close_ClikckUI", null, true);

    protected override void OnCreate()
    {
        LoadLogic(nameof(MRCZLogic));
        MsgDispatch.SendMsg("MRCZ_Awake", this, true);
        this.ListenRecord<FirstRecharge.DisplayInfo>(MRCZLogic.Window, MRCZLogic.Tiers, tiers => Logic?.Show(tiers));
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("MRCZ_OnDestroy", null, true);
}

/// <summary>The button of a tier.</summary>
public sealed partial class BtnItem : Component
{
    public int itemID;

    public void Init(int id) => itemID = id;

    public void OnClick() => MsgDispatch.SendMsg("MRCZ_TopButton_Click", itemID);
}

/// <summary>Where scripts want a button.</summary>
public sealed class RechargeEveryDayButtonsSerialization
{
    public System.Numerics.Vector3 buttonPos;
    public int bgSizeWidth;
    public int bgSizeHeight;
    public System.Numerics.Vector3 labelPos;
    public int fontSize;
}
