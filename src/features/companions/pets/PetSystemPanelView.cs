using HousePet;

namespace Lantern;

/// <summary>The window of the house pets. Its tabs feed the chosen one, give it stars and wash its aptitudes.</summary>
public sealed partial class PetSystemPanelView : PetHostView
{
    private const int BaseTab = 131903, StarTab = 131901, WashTab = 131902;
    private const int Function = 1319;

    /// <summary>Ratios are kept in ten-thousandths.</summary>
    private const int PerCent = 100;

    private const int FrameSize = 68;

    public Colour selectBtnLblColor = Colour.White;
    public Colour unSelectBtnLblColor = Colour.White;

    public PetBaseItemView? fateItem;
    public Node? selectBtnGo;

    private int selectBtnId;

    public int SelectBtnId
    {
        get => selectBtnId;
        set
        {
            selectBtnId = value;
            ShowTab();
        }
    }

    public override void Init(object? param)
    {
        if (selectBtnId != 0) return;
        var tab = param?.ToString().QXToInt() ?? Function;
        selectBtnId = tab is StarTab or WashTab ? tab : BaseTab;
        foreach (var button in itemParent_tf.Children)
        {
            button.Part("btnName").Get<Label>()!.Colour = unSelectBtnLblColor;
            button.OnClick(OnClickBtnItem);
            if (button.Name == selectBtnId.ToString()) MarkTab(button);
        }
        FRESH_RED_POINT();
        ShowTab();
    }

    public void CheckRp(object? param) => CheckHints();

    protected override void OnCreate()
    {
        SetWashKeyArr();
        base.OnCreate();
        stage.talent_go.OnClick(TalentClick);
        this.Listen<object?>(DataLibrary.PetSystemViewData.Pet_WashInfo, answer => Result_WashInfo(answer as s_c_housePet_refine));
        this.Listen<UtilItemParam>("MountBase_ClickUseItem", OnClickUseItem);
        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
    }

    protected override string Fated(housePet_baseDB pet) => pet._attr;

    protected override void Choose(PetBaseItemView cell) => OnSelectPetItem(cell);

    protected override void ShowChosen(UtilPetParam pet, Dictionary<int, long> values)
    {
        fate_go.SetActive(false);
        SetFade();
        AttributeLines.Fill(attri_grid, values);
        add_go.SetActive(pet.lv < PetRules.LevelCap);
        MaxLevel_go.SetActive(pet.lv >= PetRules.LevelCap);
        materials.Choose(canUpIndex);
        SetShowInfo();
        ShowHints();
    }

    protected override void SetFate(PetBaseItemView partner)
    {
        if (Chosen?.db is not { } pet || partner.DB is not { } row) return;
        fateItem = partner;
        fate_go.SetActive(true);
        Icon.Set(icon_tex, row._h_id);
        EquipUtil.SetItemQua(iconBg_spr, row._quality, FrameSize);
        var name = ColorFormatHelper.ChangeSingleUIColor(row._name, UtilUIColor.Orange);
        var (stars, most) = (partner.param.starNum, PetRules.Groups(pet._fate_star_attr).Length);
        if (!partner.param.IsOwned)
        {
            other_lbl.Text = Global.GetTip("PET_OTHERTIP");
            attri_lbl.Text = Quiet(Global.GetTip("MAX_ADD_ATTR", Ratio(most)));
            petName_lbl.Text = Quiet(Global.GetTip("G_S_M_L_I_D_5")) + name;
            return;
        }
        other_lbl.Text = stars < most
            ? Global.GetTip("PET_NEXT_ADD", Ratio(stars + 1))
            : ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("FULL_STAR"), UtilUIColor.Red);
        attri_lbl.Text = Quiet(Global.GetTip("S_E_P_L_11708") + Ratio(stars));
        petName_lbl.Text = name + Quiet(Global.GetTip("Pet_star", stars));

        string Ratio(int of) => $"{PetRules.Fate(pet, of) / PerCent}%";
        static string Quiet(string text) => ColorFormatHelper.ChangeSingleUIColor(text, UtilUIColor.Brown_Light);
    }

    /// <summary>What there is to do for each pet: on its cell, and for the chosen one on the buttons.</summary>
    protected override void CheckHints()
    {
        var food = HasFood();
        // Crystals come long before their page opens.
        var washes = SystemOpenUtil.CheckUIDOpen($"{WashTab}") && HasWashMaterial();
        foreach (var pet in itemDic.Values)
        {
            if (!baseItemDic.TryGetValue(pet.id, out var cell)) continue;
            cell.SetRpState(
                food && pet.lv < PetRules.LevelCap,
                cell.nextDb is { } next && pet.lv >= next._level_limit && InterItemDef.GetItemNumInBag(cell.itemId) >= cell.need,
                washes && !pet.washFull);
            cell.SetRp(cell.isCanLvUp || cell.isCanStarUp || cell.isCanWash || !DataLibrary.PetSystemViewData.haveFight);
        }
        ShowHints();
        // The material of the next star may have come or gone.
        if (selectBtnId == StarTab && SelectPetItem.OrNull() is { nextDb: { } star } chosen) SetStarNum(chosen, star);
    }

    private void ShowHints()
    {
        if (!SelectPetItem) return;
        addRp_go.SetActive(SelectPetItem.isCanLvUp);
        starUpRp_go.SetActive(SelectPetItem.isCanStarUp);
        buttons.washRp_go.SetActive(SelectPetItem.isCanWash);
    }

    private void ShowTab()
    {
        petBasePanel_go.SetActive(selectBtnId == BaseTab);
        petStarPanel_go.SetActive(selectBtnId == StarTab);
        petWashPanel_go.SetActive(selectBtnId == WashTab);
        bar_go.SetActive(selectBtnId != WashTab);
        if (selectBtnId == WashTab) talentTips_go.SetActive(false);
        if (useTipData) useTipData.OnClickClose();
        HelpId = selectBtnId switch { StarTab => 228, WashTab => 229, _ => 227 };
        SetShowInfo();
    }

    private void SetShowInfo()
    {
        if (!SelectPetItem) return;
        if (selectBtnId == WashTab)
        {
            AskForRoll(SelectPetItem.param);
            return;
        }
        SetLvBar(SelectPetItem.param);
        if (selectBtnId == StarTab) SetStarUI(SelectPetItem);
        else CreateBar(aptitude_grid, SelectPetItem, null);
    }

    private void MarkTab(Node button)
    {
        Mark(selectBtnGo, unSelectBtnLblColor, false);
        Mark(selectBtnGo = button, selectBtnLblColor, true);

        static void Mark(Node? button, Colour colour, bool on)
        {
            if (!button) return;
            button.Part("btnName").Get<Label>()!.Colour = colour;
            button.Part("selectGo").SetActive(on);
        }
    }

    private void OnClickBtnItem(Node button)
    {
        Global.OpenCloseSound();
        if (!SystemOpenUtil.CheckUIDOpen(button.Name))
        {
            Global.Alert(SystemOpenUtil.GetUIDErrorText(button.Name.QXToInt()));
            return;
        }
        MarkTab(button);
        SelectBtnId = button.Name.QXToInt();
    }

    private void FRESH_RED_POINT()
    {
        foreach (var button in itemParent_tf.Children)
        {
            button.Part("redPoint").SetActive(RedPointTipsData.HasRedPoint(button.Name.QXToInt()));
        }
    }

    private void TalentClick()
    {
        if (Chosen?.db is not { } pet) return;
        SetTalentShow(pet);
        talentTips_go.SetActive(!talentTips_go.ActiveSelf);
        CloseOutside.On(talentTips_go, stage.talent_go, () => talentTips_go.SetActive(false));
    }

    private void SetTalentShow(housePet_baseDB pet)
    {
        talentName_lbl.Text = $"[fffeef]{Global.GetTip("PET_Talent_T", pet._name)}";
        var green = ColorFormatHelper.GetUIColorStr(UtilUIColor.Green, true);
        talentAttri_lbl.Text = string.Concat(CellPair.WholeOf(pet._talent_attr).Select(value =>
            $"[0788C0]{value.AttributeName}[-]   {green}+{value.AttributeValue}\n[-]"));
    }

    /// <summary>To the partner, as if its cell were tapped.</summary>
    private void GoClick() => fateItem.OrNull()?.BgClick();

    private void CloseClick() => UIManager.GetInstance().Close("petsystempanel");
}
