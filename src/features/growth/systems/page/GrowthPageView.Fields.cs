using System.Numerics;
using funcsystem;
using Lantern.Engine;

namespace Lantern;

// What the layout fills, and what the page remembers.
public abstract partial class GrowthPageView
{
    public Node left_go = null!;
    public Node right_go = null!;
    public Node help_go = null!;
    public Label power_lbl = null!;
    public Label mLevel = null!;
    public Label mName = null!;
    public Sprite mModTran = null!;
    public Sprite UseButtonBG = null!;
    public List<Sprite> mStars = [];

    public ScrollView rightAttrScroll_sv = null!;
    public Grid rightAttr_grid = null!;
    public Node attrPrefab = null!;

    public Node StarBarObj = null!;
    public Node FullLevelObj = null!;
    public Node nullAward_go = null!;
    public Label mPoint = null!;
    public Sprite mBar = null!;
    public Node BarEffect = null!;
    public Node CritObj = null!;
    public Label countDown_lbl = null!;
    public Node UseVcoinGou = null!;
    public Label AutoJJFont = null!;
    public Node upOneStar_go = null!;
    public Node upOneStarRP_go = null!;
    public Sprite upOneStarSpr = null!;
    public Label upOneStarLab = null!;
    public Node costItem_transform = null!;
    public Node gradeAwardItem1_transform = null!;
    public Node gradeAwardItem2_transform = null!;

    public Sprite ZZButtonBG = null!;
    public List<Node> skillTranList = [];
    public Node skillItem_prefab = null!;
    public Sprite upGradeLevelSpr = null!;

    public Node mEquipPanel = null!;
    public Node mZBBtnGo = null!;
    public List<Node> equipParentList = [];
    public List<Label> equipLabList = [];
    public List<Node> equipAddList = [];
    public List<Node> equipBetterTagList = [];

    public Node breakShow_go = null!;
    public Grid breakCondition_grid = null!;
    public Label breakCondition_label = null!;
    public Label breakCondition2_label = null!;

    public Node pillPoint_go = null!;
    public Node materialPoint_go = null!;
    public Node gearPoint_go = null!;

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
