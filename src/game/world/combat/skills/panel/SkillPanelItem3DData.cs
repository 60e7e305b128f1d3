namespace Lantern;

/// <summary>A skill of the school, or a place for one that is learnt from a book.</summary>
public sealed partial class SkillPanelItem3DData : Component
{
    private const string Risen = "jinengshengji_success_effect";

    public SkillPanel3DData panelData = null!;

    /// <summary>The character's level from which on the place is open.</summary>
    public int skillNumber;
    public int SkillIndex;

    /// <summary>0 while no book was read.</summary>
    public int skillId;
    public skilldefDB? skillDefDB;

    /// <summary>1 for a place for books.</summary>
    public int skillType;
    public bool isLock;
    public int saveLevel = -1;
    public bool isZhuanBei;

    /// <summary>Skills that can be learnt here, and their books.</summary>
    public readonly List<int> jobMijis = [];
    public readonly List<int> MiJiIds = [];

    private readonly EffectSet effects = new();

    private static InterCharacter Own => Global.mInterClient!.mMainCharacter;

    /// <summary>Of the first book that can be read here.</summary>
    public string BookIcon => IconOfBook(MiJiIds.FirstOrDefault());

    /// <summary>What its next level costs.</summary>
    public SkillCost Next => SkillCost.Of(SkillUtil.GetDefByIDAndLevel(skillId, skillDefDB!._t_grade + 1));

    internal static string IconOfBook(int book) => JsonDB.Get_itemdefDB(book)?._icon_id.ToString() ?? "";

    public void Init(SkillPanel3DData panelData, int skillId, int lv, int index)
    {
        (this.panelData, this.skillId, skillNumber, SkillIndex, saveLevel) = (panelData, skillId, lv, index, -1);
        jobMijis.Clear();
        MiJiIds.Clear();
        var books = JsonDB.optional_skillDBDict.Values.Where(book => book._role_level_min == lv);
        foreach (var book in books.Where(book => book._job_type == 0 || book._job_type == Own.mJob))
        {
            jobMijis.Add(book._skill_id);
            MiJiIds.Add(book._miji_id);
        }
        if (jobMijis.Count > 0 && (skillId == 0 || jobMijis.Contains(skillId)))
        {
            skillType = 1;
            this.skillId = jobMijis.FindLast(SkillUtil.HaveSkill);
        }
        Fresh();
    }

    public void Fresh()
    {
        var known = panelData.GetNowSkillLevel(skillId);
        isLock = Own.mLevel < skillNumber;
        var level = isLock ? 1 - skillType : known;
        if (saveLevel != -1 && saveLevel < level) effects.Play(Risen, effectParent_tf);
        saveLevel = level;
        skillDefDB = skillId == 0 ? null : SkillUtil.GetDefByIDAndLevel(skillId, level);
        label_skillName.Text = skillDefDB?._t_name ?? Global.GetTip("SKILL_BOOK_PLACE");
        label_skillLevel.Text = isLock ? Global.GetTip("Skill_JieSuoJieNeng", skillNumber)
            : skillDefDB is null ? Global.GetTip("Skill_KeXuexi") : Global.GetTip("SKILL_LEVEL", skillDefDB._t_grade);
        Icon.Set(sprite_icon, skillDefDB?._t_icon ?? (isLock ? BookIcon : ""));
        sprite_icon.Effect = isLock ? WidgetEffect.Grey : WidgetEffect.None;
        sprite_suo.SetActive(isLock);
        sprite_skillKong.SetActive(skillDefDB is null && !isLock);
        sprite_skilltype.SpriteName = GetSkillTrigger_Type(skillId) switch
        {
            SkillUtil.Active => "img_jn_zdicon",
            SkillUtil.Passive => "img_jn_bdicon",
            _ => "img_jn_mjicon",
        };
        // The words for a place that is closed or empty need the room.
        sprite_skilltype.Node.SetActive(!isLock && skillDefDB is not null);
        redPoint.SetActive(!isLock && (skillDefDB is null ? IsShowPoint() : known > 0 && CanRise()));
        FreshSkillLan();
    }

    public void FreshSkillLan()
    {
        isZhuanBei = skillId > 0 && RotaryContrillerView.skillLists.Contains(skillId);
        yizhuanbei_spr.SetActive(isZhuanBei);
    }

    public bool IsMaxLevel() => skillDefDB is { } row && SkillUtil.GetDefByIDAndLevel(skillId, row._t_grade + 1) is null;

    private bool CanRise() => !IsMaxLevel() && Own.mLevel >= Next.Level && Next.CanPay(Own);

    public int GetSkillTrigger_Type(int IDNum) => SkillUtil.GetDefByIDAndLevel(IDNum, 1)?._t_trigger_type ?? 0;

    /// <summary>A book in the bag could be read now.</summary>
    public bool IsShowPoint() => jobMijis.Select(skill => SkillCost.Of(SkillUtil.GetDefByIDAndLevel(skill, 1)))
        .Any(cost => InterItemDef.GetItemNumInBag(cost.Book) >= cost.Books && cost.CanPay(Own));

    public int GetSkillID() => skillId;

    public bool IsLock() => isLock;

    public void ClickSkill()
    {
        Global.OpenCloseSound();
        panelData.ClickSkillItem(this, 0);
    }

    /// <summary>Its book is forgotten: the place is free again.</summary>
    public void ForgetButton_Click()
    {
        if (skillType == 1) Init(panelData, 0, skillNumber, SkillIndex);
    }

    public void Select(bool on) => sprite_select.SetActive(on);

    public void Process_Item_Change(ItemChange change)
    {
        if (MiJiIds.Contains(change.typeID)) Fresh();
    }

    protected override void OnCreate() => this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
}
