using System.Numerics;
using funcsystem;

namespace Lantern;

// What the system gives: its look, values, skills and pills.
public abstract partial class GrowthPageView
{
    private const int ActiveSkill = 1;

    private readonly List<FaZhenRightAttrView> attrObjList = [];
    private UI3DModel? ui3DModel;

    /// <summary>Wearing other looks. Its button is hidden: only scripts bring some.</summary>
    public virtual void UseModClick() => Global.Alert(Global.GetTip("Function_OpenTip"));

    /// <summary>A second tap closes what the first has opened.</summary>
    public virtual void OnSkillItemClick(S_C_SystemSkill systemSkill)
    {
        if (skillTipData.SystemSkill?.nSkillTypeID == systemSkill.nSkillTypeID)
        {
            skillTipData.OnCloseClick();
            return;
        }
        skillTipData.Node.SetActive(true);
        skillTipData.SetData(Kind.System, systemSkill);
    }

    public void InitAvataDic()
    {
        foreach (var row in JsonDB.playersystem_lua_jsonDBDict.Values) dicAvata[row._avata] = row._id;
    }

    public void InitShow()
    {
        ui3DModel = UI3DModelMgr.Pool(mModTran.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        var geared = SystemOpenUtil.CheckUIDOpen(Kind.Gear.ToString());
        mZBBtnGo.SetActive(geared);
        mEquipPanel.SetActive(geared);
        var grades = Global.GetGlobalConfig("Zhizi_open").Split('|');
        if (Kind.PillGrade < grades.Length) ziZhiOpenLv = grades[Kind.PillGrade].QXToInt();
        foreach (var (label, place) in equipLabList.Zip(Kind.Places)) label.Text = Global.GetFourSystemEquipNameByPos(place);
        InitSkills();
    }

    public void ShowModel(int avata)
    {
        if (avata != 0 && ui3DModel) LoadModel(ui3DModel, avata);
    }

    public void LeftClick() => PreviewModel(false);

    public void RightClick() => PreviewModel(true);

    /// <summary>Looks have numbers that follow one another; the grade after the player's own may be seen too.</summary>
    public void PreviewModel(bool isNext)
    {
        var index = curIndex + (isNext ? 1 : -1);
        if (GetPlayerSystemMattri(dicAvata.GetValueOrDefault(curModelId + index)) is not { } shown || (isNext && def is null)) return;
        if (isNext && shown.grade > def!.grade + 1)
        {
            Global.Alert(Global.GetTip("H_D_S_Tip_7"));
            return;
        }
        curIndex = index;
        ShowModel(curModelId + curIndex);
        ShowGrade(shown.grade);
        mName.Text = shown.name;
    }

    public void SetUseButton()
    {
        var locked = mTypeID / 100 < showingTypeid / 100;
        Global.SetGrey(UseButtonBG, locked);
    }

    public void SettingPowerShow(string nCe) => power_lbl.Text = Global.GetTip("F_Z_AttrNce", nCe);

    public void UpdateRightDate(SystemAttNtfy? values)
    {
        if (values is not null && values.SystemID == GetIntType()) SetRightDate(values);
    }

    /// <summary>Each attribute of the step, and what the next step adds to it.</summary>
    public void SetRightDate(SystemAttNtfy values)
    {
        if (def is null) return;
        SetCurrentProp(values, def);
        if (GetPlayerSystemMattri(def.next_id) is { } next) SetNextProp(values, def, next);
    }

    public void SetCurrentProp(SystemAttNtfy att, PlayerSystemDef matt1)
    {
        SettingPowerShow(att.CE.ToString());
        var lines = AttributeLine.Of(Sorted(matt1).Select(type => (type, Attributes.GetValueOrDefault(type))));
        for (var i = 0; i < lines.Count; i++)
        {
            if (i == attrObjList.Count) attrObjList.Add(Global.AddWidget<FaZhenRightAttrView>(rightAttr_grid.Node, attrPrefab)!);
            attrObjList[i].Node.SetActive(true);
            attrObjList[i].SettingInfo(Global.GetTip("F_Z_AttrColor1", lines[i].Name), lines[i].Now, "", false);
        }
        SettAttrUpIconState();
        rightAttr_grid.Reposition();
        rightAttrScroll_sv.ResetPosition();
    }

    public void SetNextProp(SystemAttNtfy att, PlayerSystemDef matt1, PlayerSystemDef matt2)
    {
        var gains = AttributeLine.Of(Sorted(matt1).Select(type => (type, Math.Max(0L, Of(matt2, type) - Of(matt1, type)))));
        foreach (var (row, gain) in attrObjList.Zip(gains)) row.SettingAttrName2(Global.GetTip("F_Z_AttrColor2", gain.Now));

        static long Of(PlayerSystemDef step, int type) => step.attributecolumn?.GetValueOrDefault(type) ?? 0;
    }

    public void SettAttrUpIconState()
    {
        foreach (var row in attrObjList) row.SettingUpIconState(!IsFullLevel());
    }

    /// <summary>By the order of the table; equal ones stay as they are.</summary>
    public int ComparedPeiYang(int left, int right) => SortOf(left).CompareTo(SortOf(right));

    public void UpdateSkillList(S_C_SystemSkillInfo? skills)
    {
        foreach (var skill in skills?.skillList.Take(skills.Size) ?? [])
        {
            var risen = skillCache.TryGetValue(skill.nSkillTypeID, out var before) && before.nLevel < skill.nLevel;
            // Several pages hear the same lists.
            var isActive = skill.nType == ActiveSkill && skill.nSkillTypeID == activeSystemSkill?.nSkillTypeID;
            if (isActive) activeSystemSkill = skill;
            var cell = isActive ? activeSkillItemData : passiveSkillItemDataDict.GetValueOrDefault(skill.nSkillTypeID);
            cell.OrNull()?.SetData(Kind.System, skill, OnSkillItemClick, true, risen);
            skillCache[skill.nSkillTypeID] = skill;
        }
    }

    public void ZZClick()
    {
        if (def?.grade < ziZhiOpenLv) Global.Alert(Global.GetTip("F_Z_S_D_11549", ziZhiOpenLv));
        else if (mType.Length > 0 && NeedTypeID1 > 0 && NeedTypeID2 > 0)
        {
            MsgDispatch.SendMsg("ZZDAttribute_ShowZZDAttr", new Dictionary<string, object>
            {
                ["type"] = mType, ["typeid1"] = NeedTypeID1, ["typeid2"] = NeedTypeID2, ["systemId"] = Kind.System,
            });
        }
    }

    protected virtual void LoadModel(UI3DModel stage, int look) =>
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = mType.QXToInt(), instanceID = look, centerSprite = mModTran });

    private static int SortOf(int type) => JsonDB.Get_character_attributeDB(type)?._sort ?? 0;

    private IEnumerable<int> Sorted(PlayerSystemDef step) => (step.attributecolumn ?? []).Keys.Order(Comparer<int>.Create(ComparedPeiYang));

    /// <summary>The first place is that of the active skill; places without a skill stay locked.</summary>
    private void InitSkills()
    {
        var rows = JsonDB.playerSystemSkillDBDict.Values.Where(row => row._system_id == Kind.System).ToArray();
        var active = rows.LastOrDefault(row => row._skill_type == ActiveSkill);
        var passive = rows.Where(row => row._skill_type != ActiveSkill).ToArray();
        for (var i = 0; i < skillTranList.Count; i++)
        {
            var row = i == 0 ? active : passive.ElementAtOrDefault(i - 1);
            if (row is null || Global.AddWidget<WingSkillItemView>(skillTranList[i], skillItem_prefab) is not { } cell) continue;
            cell.Node.SetActive(true);
            var skill = new S_C_SystemSkill { nSkillTypeID = row._skill_id, nType = row._skill_type };
            cell.SetData(Kind.System, skill, OnSkillItemClick, true, false);
            if (i == 0) (activeSkillItemData, activeSystemSkill) = (cell, skill);
            else passiveSkillItemDataDict[row._skill_id] = cell;
        }
    }
}
