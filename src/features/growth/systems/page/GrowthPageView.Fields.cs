using System.Numerics;
using funcsystem;

namespace Lantern;

// What the page remembers.
public abstract partial class GrowthPageView
{
    public Node UseVcoinGou = null!;

    /// <summary>The function of the tab; empty until the page has been asked for.</summary>
    public string mType = "";

    /// <summary>1: the window with the gear opens as soon as there is an answer.</summary>
    public int OpenBag;

    /// <summary>The step that the server named last, and its definition.</summary>
    public int mTypeID;
    public PlayerSystemDef? def;
    public int showingTypeid;

    /// <summary>The look that is worn in place of the step's own; -1 before the first answer.</summary>
    public int nDressFashion = -1;
    public int currentLayerNum;

    public int NeedTypeID1;
    public int NeedTypeID2;

    /// <summary>How many pills of each kind can be taken, as the last notice said.</summary>
    public int LowNum;
    public int HighNum;

    public int ziZhiOpenLv = 2;

    /// <summary>The look on show is that many after the one that is worn.</summary>
    public int curModelId;
    public int curIndex;
    public readonly Dictionary<int, int> dicAvata = [];

    public int upOneLevelItemID;
    public readonly Dictionary<int, int> upOneLeveItemDic = [];

    public readonly Dictionary<int, S_C_SystemSkill> skillCache = [];
    public readonly Dictionary<int, WingSkillItemView> passiveSkillItemDataDict = [];
    public WingSkillItemView? activeSkillItemData;
    public S_C_SystemSkill? activeSystemSkill;

    public float deltaAnimDuration = 0.7f;
    public float deltaPosY = 60;

    protected Vector3 critPlace;

    /// <summary>What there is to do with pills, materials and gear.</summary>
    public IReadOnlyList<Node> YellowTips => [pillPoint_go, materialPoint_go, gearPoint_go];
}
