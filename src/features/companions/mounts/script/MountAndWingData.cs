namespace Lantern;

/// <summary>A panel that levels mounts and wings, whose logic a script brings. It hands every step and every tap on as an event.</summary>
public sealed partial class MountAndWingData : CustomBehavior
{
    public AttributeLabels attrLabels = new();
    public AttributeUpLabels attrUpLabes = new();
    public FightDesp fdesp = new();
    public List<Node> attrUpIcons = [];

    /// <summary>The script's object.</summary>
    public new object? typeObj => GetTypeObj();

    public override void Init(object? param) => Post("Init", param);

    public override void Requestor(FullShieldWindowMsg menu) => Post("Requestor", menu);

    public void WingLevelUp() => Post("WingLevelUp");

    public void Close_Guide() => Post("Close_Guide");

    public void Up() => Post("Up");

    public void OnkeyUp() => Post("OnkeyUp");

    public void SelectVcoin(Node togg) => Post("SelectVcoin", togg);

    public void OnHelpClick() => Post("OnHelpClick");

    public void MountOnekeyUp() => Post("MountOnekeyUp");

    public void LevelUp() => Post("LevelUp");

    public void CreatMount() => Post("CreatMount");

    public void MountItem_Click(int mountID) => Post("MountItem_Click", mountID);

    protected override void OnCreate()
    {
        Gather(attrLabels, now_go);
        Gather(attrUpLabes, gain_go);
        (fdesp.min, fdesp.max) = (minPower_lbl, maxPower_lbl);
        LoadLogic("MountAndWingLogic");
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    private static void Gather(AttributeLabels labels, Node column)
    {
        var all = column.Children.Select(line => line.Get<Label>()!).ToArray();
        (labels.life, labels.min_attack, labels.max_attack, labels.min_mdefend) = (all[0], all[1], all[2], all[3]);
        (labels.max_mdefend, labels.min_adefend, labels.max_adefend) = (all[4], all[5], all[6]);
    }

    private void Post(string operation) => MsgDispatch.SendMsg("mountAndWing_" + operation, this, true);

    private void Post(string operation, object? param) =>
        MsgDispatch.SendMsg("mountAndWing_" + operation, new Dictionary<string, object?> { ["this"] = this, ["param"] = param }, true);
}

public class AttributeLabels
{
    public Label? life, min_attack, max_attack, min_mdefend, max_mdefend, min_adefend, max_adefend;
}

public sealed class AttributeUpLabels : AttributeLabels;

public sealed class FightDesp
{
    public Label? max, min;
}

/// <summary>A mount as the script describes it.</summary>
public sealed class MountData
{
    public string Name = "";

    /// <summary>The thing that stands for it.</summary>
    public int mMountTypeId;
    public int mMountID, mMountLife, mMountAttack, mMountAttackMax;
    public int mMountDefense, mMountDefenseMax, mMountMagicDefense, mMountMagicDefenseMax;
    public int mMountSpeed, mMountPower, mMountStar, mMountPhase;
    public float mMountExp, mMountExpMax;
}

/// <summary>A mount in the list of that panel.</summary>
public sealed partial class MountAndWingItem : Component
{
    private const int Side = 68;

    public MountAndWingData? controller;
    public int mMountID;

    public void OnClick() => controller.OrNull()?.MountItem_Click(mMountID);

    public void Select() => frame.SetActive(true);

    public void UnSelect() => frame.SetActive(false);

    public void SetData(MountData data)
    {
        if (InterClient.mItemDesp2.GetValueOrDefault(data.mMountTypeId)?._DB is { } row) SetQuality(row._quality);
    }

    public void SetQuality(int quality) => EquipUtil.AddItemEffect(ItemEffect, quality, Side);
}
