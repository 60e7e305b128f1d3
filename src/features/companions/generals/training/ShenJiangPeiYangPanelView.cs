/*
 * Drives the training window of one general, with a page each for level, stars and awakening. Init
 * takes the general and the list from the caller, adds the shared side panel, builds the tabs and
 * lights the red points; building the tabs also draws the first page. The action buttons send
 * requests to the server and change nothing here. What changed comes back as messages that lead to
 * Update, which reads the general again from the model and redraws. currentPetID, currentPetData
 * and selectIndex describe the same general, so Browse moves them together.
 */
using DataLibrary;
using LogicLibrary;
using Slave;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>Raises one general: his level, his stars, his awakening. Arrows lead to the player's other generals.</summary>
public sealed partial class ShenJiangPeiYangPanelView : CustomBehavior
{
    /// <summary>
    /// These numbers serve both as the ids that ClickTag gets and as places in TagBtn_list, so the
    /// ids in the tab config have to run 0, 1, 2 in the order of the buttons.
    /// </summary>
    private const int LevelPage = 0, StarPage = 1, AwakeningPage = 2;

    private const string Reached = "[EEC34E]", Needed = "[84675D]";

    public List<Sprite> starList = [];
    public readonly List<ShenJiangMenuBtnView> TagBtn_list = [];
    public readonly List<UpLevelItemView> upItem_list = [];

    /// <summary>What he is fed with.</summary>
    public UpLevelItemView? CurUpLevelItem;
    public PubShenJIangPanelView? pubPeiYang;

    public ShenJiangData? currentPetData;
    public int currentPetID;
    public List<ShenJiangData> petDataList = [];
    public List<ShenJiangData> havePetDataList = [];

    /// <summary>His place among those whom the player has.</summary>
    public int selectIndex;
    public int OpenPage;
    public int panelId;
    public bool isMaxLv;
    public bool isMaxStar;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    /// <summary>
    /// Null for a general whom the player has not won; UpLevelClick and the red points rely on
    /// that.
    /// </summary>
    private sSlaveInfo? Info => currentPetData?.sSlaveInfo;

    public override void Init(object? param)
    {
        currentPetData = BusParam.Get<ShenJiangData>(param, "curPetData");
        petDataList = BusParam.Get<List<ShenJiangData>>(param, "dataList") ?? [];
        OpenPage = BusParam.Get<int>(param, "openPage");
        if (currentPetData is null) return;
        // Only won generals are kept, so the arrows pass over the others. If the shown one is not
        // among them, IndexOf gives -1 and Browse does nothing.
        havePetDataList = petDataList.FindAll(general => general.sSlaveInfo is not null);
        selectIndex = havePetDataList.IndexOf(currentPetData);
        currentPetID = currentPetData.pet_baseDB._id;
        pubPeiYang = Global.AddWidget<PubShenJIangPanelView>(right_tf, pubShenJiangPanel_pre)!;
        pubPeiYang.Node.SetActive(true);
        pubPeiYang.ChangeItemInfo(currentPetData);
        // Has to come before ChangeRedPoint, which finds the tab buttons in the list that is
        // filled here.
        CreateTags();
        ChangeRedPoint();
        PointGuide();
    }

    public void ClickTag(int id)
    {
        // The old button is switched off before panelId changes, since panelId alone tells which
        // one it was. A place outside the list gives null and is passed over.
        TagBtn_list.ElementAtOrDefault(panelId).OrNull()?.ChangeBtnBg(false);
        panelId = id;
        TagBtn_list.ElementAtOrDefault(panelId).OrNull()?.ChangeBtnBg(true);
        PeiYangPanel_go.SetActive(id == LevelPage);
        ShengXingPanel_go.SetActive(id == StarPage);
        JueXingPanel_go.SetActive(id == AwakeningPage);
        ShowPage();
    }

    public void ClickLeftBtn() => Browse(-1);

    public void ClickRightBtn() => Browse(1);

    /// <summary>At a breakthrough too he is sent what is chosen; the server takes what that needs.</summary>
    public void UpLevelClick()
    {
        if (!CurUpLevelItem || Info is null) return;
        var food = CurUpLevelItem.itemId;
        if (!IsAtBreak) CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(food, 1, true, false);
        // The whole stock goes into one request: with 37 in the bag, nUseNum is 37.
        var held = InterItemDef.GetItemNumInBag(food);
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = currentPetID, nItemID = food, nUseNum = held });
    }

    public void ShengXingClick()
    {
        if (currentPetData is not null) ToServer.slave.RaiseStarsOfGeneral(new() { nSlaveID = currentPetID });
    }

    public void JueXingBtnClick()
    {
        if (currentPetData is not null) ToServer.slave.AwakeningOfGeneral(new c_s_slave_awake_action { slaveId = currentPetID });
    }

    /// <summary>For scripts. The server cannot tell this question from the awakening itself, so no control asks it.</summary>
    public void OpenAwake() => ToServer.slave.AwakeningOfGeneral(new c_s_slave_awake_get_data { slaveId = currentPetID });

    public void ClosePanel() => UIManager.GetInstance().Close("shenjiangpeiyangpanel");

    protected override void OnCreate()
    {
        upLevel_go.OnClick(UpLevelClick);
        shengXing_btn.OnClick(ShengXingClick);
        this.Listen<int>(ShenJiangSystemViewData.ShenJiang_ClickTagBtn, ClickTag);
        this.Listen<UpLevelItemView>(UpLevelItemView.Clicked, SelectUpLevelItem);
        this.Listen<int>(PubShenJIangPanelView.ToPrevious, _ => ClickLeftBtn());
        this.Listen<int>(PubShenJIangPanelView.ToNext, _ => ClickRightBtn());
        this.Listen<S_C_ResSlaveUpLevelResult>(ShenJiangSystemViewData.UPDATE_LEVEL_DATA, told => Update(told.nSlaveID));
        this.Listen<S_C_ResSlaveFeedResult>(ShenJiangSystemViewData.UPDATE_TRAIN_DATA, told => Update(told.nSlaveID));
        this.Listen<s_c_slave_awake_data>(ShenJiangSystemViewData.UPDATE_JUEXING_DATA, told => Update(told.slaveId));
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => ChangeRedPoint());
    }

    private void CreateTags()
    {
        // An entry that does not split into exactly two parts is dropped, so "0;a|1;b|2" makes two
        // buttons.
        var tags = Global.GetGlobalConfig("ShenJiangTab").Split('|').Select(tag => tag.Split(';')).Where(tag => tag.Length == 2);
        Rows.Fill<ShenJiangMenuBtnView, string[]>(tag_grid, ShenJiangMenuBtn_pre, tags, (button, tag) =>
        {
            button.SetInfo(tag[0].QXToInt(), tag[1]);
            if (!TagBtn_list.Contains(button)) TagBtn_list.Add(button);
        });
        ClickTag(Math.Max(OpenPage, LevelPage));
    }

    private void Update(int general)
    {
        // The player may have turned to another general before the answer came; news of the
        // earlier one must not redraw this one.
        if (general != currentPetID) return;
        // The answer is used just for its id. The state comes from the model, and the old record
        // stays if the model has none.
        currentPetData = Model.ShenJiangDataDict.GetValueOrDefault(general) ?? currentPetData;
        ShowPage();
        pubPeiYang.OrNull()?.ChangeItemInfo(currentPetData);
        ChangeRedPoint();
    }

    private void ShowPage()
    {
        if (currentPetData is null) return;
        if (panelId == LevelPage) SetPanelInfo();
        else if (panelId == StarPage) SetShengXingPanel();
        else if (panelId == AwakeningPage) SetJueXingPanelInfo();
    }

    private void Browse(int step)
    {
        var count = havePetDataList.Count;
        // Also covers an empty list, where the remainder below would divide by zero.
        if (selectIndex < 0 || selectIndex >= count) return;
        // Goes round at both ends. The count is added because a remainder in C# keeps the minus
        // sign: with 3 generals, place 0 and step -1 give (0 - 1 + 3) % 3 = 2, and place 2 and
        // step 1 give 0.
        selectIndex = (selectIndex + step + count) % count;
        currentPetID = havePetDataList[selectIndex].pet_baseDB._id;
        currentPetData = Model.ShenJiangDataDict.GetValueOrDefault(currentPetID) ?? havePetDataList[selectIndex];
        ShowPage();
        pubPeiYang.OrNull()?.ChangeItemInfo(currentPetData);
        ChangeRedPoint();
    }

    /// <summary>What there is to do for him: on the buttons and on the pages that hold them.</summary>
    private void ChangeRedPoint()
    {
        if (currentPetData is null) return;
        Func<int, int> held = InterItemDef.GetItemNumInBag;
        var (isWon, state) = (Info is not null, currentPetData.State);
        Light(LevelPage, UpLvRedPoint_go, isWon && GeneralRules.CanRaise(state.nLevel, state.nExp, held));
        Light(StarPage, ShenXingRed_go, isWon && GeneralRules.CanFeed(currentPetID, state.nStar, held));
        Light(AwakeningPage, JueXingRed_go, isWon && GeneralRules.CanAwaken(currentPetID, state.nLevel, state.nAwakeLevel, held));

        // One answer lights both the tab and the button on its page, so the hint can be seen while
        // that page is hidden.
        void Light(int page, Node button, bool on)
        {
            TagBtn_list.ElementAtOrDefault(page).OrNull()?.ChangeRedPoint(on);
            button.SetActive(on);
        }
    }

    private void PointGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(Step.GuidePetItemClick)) return;
        guide.AddGuideAllBtnDic((int)Step.GuidePetInLevel, upLevel_go, UpLevelClick, true);
        guide.AddGuideAllBtnDic((int)Step.GuidePetEquipInClose, close_go, ClosePanel, true);
        guide.PointAtWindowClose(Step.GuidePetInClose);
        guide.DoNextGuideStep();
    }
}
