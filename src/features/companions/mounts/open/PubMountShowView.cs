using DataLibrary;

namespace Lantern;

/// <summary>The player's own mount, as all pages of its window show it: he browses its grades, names it and dresses it.</summary>
public sealed partial class PubMountShowView : MountStageView
{
    private const int Window = 1235, Looks = 103502, StepsOfAGrade = 1000;
    private const string Gear = "123506";

    public readonly MountBasePanelViewData logic = ModelManager.Instance.Get<MountBasePanelViewData>();
    public Mount.S_C_MountData? info;
    public MountAdvancedCfgDB? advabceDB;
    public MountPublicCfgDB? publicDB;

    /// <summary>The grade that the arrows have come to.</summary>
    public int showId;
    public PubMountShowParam? ShowParam;
    public PlayerSystemDef? def;

    public Mount.S_C_MountData? Info
    {
        get => info;
        set
        {
            if ((info = value) is not { } mount)
            {
                LoggerHelper.Debug("仙骑页面==info-->空异常");
                return;
            }
            showId = mount.nGrade;
            advabceDB = JsonDB.Get_MountAdvancedCfgDB(mount.nGrade * StepsOfAGrade + mount.nStar);
            if (mount.nFacadeId != showModelId) ShowModel(mount.nFacadeId, 0);
            LoggerHelper.Debug($"仙骑页面==sMountName-->{mount.sMountName}==nFacadeId-->{mount.nFacadeId}");
            SetName(mount.sMountName);
            SetLv(mount.nGrade);
        }
    }

    protected override int SystemId => Window;

    protected override object SuitOwner => OfMount;

    public void Init(PubMountShowParam? param)
    {
        if (param is null) return;
        Info = logic.mountInfo;
        (ShowParam, def) = (param, param.def);
        Place(param);
        CreatEquip();
    }

    public void ShowModel(int avata, int type) => Show(avata);

    /// <summary>Without a name of its own it has that of its look.</summary>
    public void SetName(string? name) =>
        name_lbl.Text = string.IsNullOrEmpty(name) ? Info?.sDefauleMountName ?? advabceDB?._name ?? "" : name;

    /// <summary>Back to the first grade, and one further than its own.</summary>
    public void LClick()
    {
        if (showId > 1) ShowGrade(showId - 1);
    }

    public void RClick()
    {
        if (Info is not { } mount || showId == mount.nGrade && advabceDB is { _next_id: 0 }) return;
        if (showId > mount.nGrade) Global.Alert(Global.GetTip("M_L_T"));
        else ShowGrade(showId + 1);
    }

    public void FashionClick() => SystemOpenUtil.OpenPanel(Looks);

    protected override void OnCreate()
    {
        base.OnCreate();
        SetChangeNamePriceInfo();
        RedDot.Follow(this, fashionRp_go, Looks);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => CreatEquip());
        this.Listen<object?>(InterProtocol.cNotifyLevelChange, _ => CheckGear());
        this.Listen<object?>(MountBasePanelViewData.MOUNST_INFO, mount =>
        {
            if (mount is not null) Info = logic.mountInfo;
        });
        this.Listen<Mount.S_C_MountRenameResult>(MountBasePanelViewData.MOUNST_NAME_INFO, ResultName);
        CheckGear();
    }

    /// <summary>Whatever he had browsed to, he comes back to his own.</summary>
    protected override void OnEnable()
    {
        if (Info is { } mount) ShowGrade(mount.nGrade);
    }

    private void ShowGrade(int grade)
    {
        showId = grade;
        if (JsonDB.Get_MountAdvancedCfgDB(grade * StepsOfAGrade) is not { } row) return;
        // Its own grade is shown as it is: with its name, and in the look that it wears.
        if (Info is { } mount && grade == mount.nGrade)
        {
            Info = mount;
            ShowModel(mount.nFacadeId, 0);
            return;
        }
        name_lbl.Text = row._name;
        SetLv(row._grade);
        ShowModel(row._facadeId, 0);
    }

    private void CheckGear()
    {
        equip_go.SetActive(SystemOpenUtil.CheckUIDOpen(Gear));
        fashion_go.SetActive(SystemOpenUtil.CheckUIDOpen(Looks.ToString()));
    }
}
