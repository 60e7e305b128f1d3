namespace Lantern;

/// <summary>
/// Keeps the numbers and pictures that rise in a fight: a template for each kind, and those that wait for their next use. In a great
/// melee only so many of a kind are seen; the others are left out.
/// </summary>
public partial class FightLabelManager : Component
{
    public enum LabelType
    {
        addExp,
        mainCutHp,
        otherCutHp,
        miss,
        addHp,
        crit,
        poJia,
        shenSheng,
        bigHit,
        FlyPaneSkillPicture,
        FlyCombatSkillPicture,
        slave,
        soulQieGeDmg,
        soulDuanHunDmg,
        soulLongYin,
    }

    private const int Limit = 10;

    public static FightLabelManager? Instance;

    public readonly Dictionary<LabelType, Stack<RisingText>> cacheDic = [];

    /// <summary>How many there are of each kind.</summary>
    public readonly Dictionary<LabelType, int> maxCountDic = [];

    /// <summary>None when enough of that kind are on their way.</summary>
    public Node? Get(LabelType type)
    {
        if (GetFromCache(type) is { Destroyed: false } idle) return idle;
        return IsMaxLimit(type) ? null : NewLabel(type);
    }

    public Node? GetFromCache(LabelType type) =>
        cacheDic.TryGetValue(type, out var idle) && idle.TryPop(out var label) ? label.Node : null;

    public bool IsMaxLimit(LabelType type) => maxCountDic.GetValueOrDefault(type) >= Limit;

    public Node? NewLabel(LabelType type)
    {
        // In the order of their kinds; all blows of souls look alike.
        var template = templates.ElementAtOrDefault(Math.Min((int)type, (int)LabelType.soulQieGeDmg));
        if (!template) return null;
        var label = template.Copy(Node);
        label.SetActive(true);
        label.Need<RisingText>().labelType = type;
        maxCountDic[type] = maxCountDic.GetValueOrDefault(type) + 1;
        return label;
    }

    public void Recycle(RisingText label)
    {
        label.Node.LocalScale = default;
        if (!cacheDic.TryGetValue(label.labelType, out var idle)) cacheDic[label.labelType] = idle = new();
        idle.Push(label);
    }

    /// <summary>It went with the place where it was shown, so another may take its turn.</summary>
    public void Forget(RisingText label)
    {
        maxCountDic[label.labelType]--;
        if (cacheDic.TryGetValue(label.labelType, out var idle) && idle.Contains(label))
        {
            cacheDic[label.labelType] = new(idle.Where(other => !ReferenceEquals(other, label)));
        }
    }

    protected override void OnCreate() => Instance = this;
}
