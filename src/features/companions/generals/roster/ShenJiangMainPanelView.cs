/*
 * Builds the roster page from the generals in ShenJiangSystemViewData. Init, a change of type,
 * news from the server and a change among the generals' things lead to Fill, which stops the
 * running Place routine and starts another. Place sorts the list, sets the stage through ShowBest,
 * then creates or reuses a card for each general to be shown and asks SpotOf where it stands. A
 * tap on a won card comes back as CLICK_INFO_ITEM and opens the training page with the general and
 * the whole list.
 */
using System.Collections;
using System.Numerics;
using DataLibrary;
using LogicLibrary;
using Slave;

namespace Lantern;

/// <summary>The roster: a card for every general of the game. Whoever is there is trained by a tap, the others are won.</summary>
public sealed partial class ShenJiangMainPanelView : CustomBehavior
{
    private const int GuideOpens = 1087;
    /// <summary>
    /// The page of the training panel that is asked for when the roster was opened for a certain
    /// general.
    /// </summary>
    private const int Stars = 1;
    private const float GrowTime = 0.1f;

    /// <summary>In the table of the places of models.</summary>
    private const int Models = 1175;

    // Cards stand four in a row; the middle of the first counts from the page, that of the others from their heading.

    private const int InARow = 4;
    /// <summary>
    /// The middles of a row stand at -282, -94, 94 and 282.
    /// </summary>
    private const float Left = -282, Across = 188, Down = 240;
    private const float FirstRow = -45, Heading = 86, BelowHeading = 130, HeadingBelowRow = 184;

    public Colour chosenColor = Colour.White;
    public Colour otherColor = Colour.White;

    public List<Node> btnList = [];
    public DeityShogunItemView? currentPetItem;
    public ShenJiangData? currentPetData;
    public int currentPetID;

    /// <summary>In the order of the roster.</summary>
    public List<ShenJiangData> petItemList = [];
    /// <summary>
    /// Cards by the id of their general. They are kept when a type hides them, so coming back to it
    /// only switches them on again.
    /// </summary>
    public readonly Dictionary<int, DeityShogunItemView> petInfoItemDict = [];

    /// <summary>0 for all.</summary>
    public int seletType;

    /// <summary>Whom the page was opened for; his card is pressed once it is there.</summary>
    public int SalveId;

    /// <summary>
    /// The routine that places the cards now or did so last; Fill alone should start one.
    /// </summary>
    private Routine? filling;
    private UI3DModel? stage;
    private ShenJiangData? best;
    /// <summary>
    /// Keeps the wanted card from being pressed again by a later Fill.
    /// </summary>
    private bool wasPressed;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    public override void Init(object? param)
    {
        // Anything but a number opens the page for nobody in particular.
        SalveId = param is int general ? general : 0;
        Fill();
    }

    public void SelectType(string type)
    {
        // The number serves both as the type to show and as the place of its button in btnList, so
        // the buttons must stand in the order of the types, with the one for all first.
        var chosen = type.QXToInt();
        if (chosen == seletType) return;
        // The old button is unmarked while seletType still names it; the next line overwrites it.
        Mark(btnList[seletType], "btn_ltxmfgaj2", otherColor);
        Mark(btnList[seletType = chosen], "btn_ltxmfgaj1", chosenColor);
        Fill();
        ResetSv();

        static void Mark(Node button, string picture, Colour colour)
        {
            button.Get<Sprite>()!.SpriteName = picture;
            button.GetBelow<Label>()!.Colour = colour;
        }
    }

    public void ResetSv() => itemInfo_sv.ResetPosition();

    public void ShowPetItemData(int petID)
    {
        // The whole page is filled, not just one card, since the news may change the order, the
        // headings and who has the stage.
        if (petInfoItemDict.ContainsKey(petID) && Model.ShenJiangDataDict.ContainsKey(petID)) Fill();
    }

    /// <summary>There is something to do for him.</summary>
    public bool CheckRedPoint(ShenJiangData general)
    {
        Func<int, int> held = InterItemDef.GetItemNumInBag;
        var (row, state) = (general.pet_baseDB, general.State);
        // Whoever is not won is judged by his things alone; the others by feeding, raising and
        // awakening, the same rules by which the server sets the point of the roster.
        return general.sSlaveInfo is null ? GeneralRules.CanWin(row, held)
            : GeneralRules.CanFeed(row._id, state.nStar, held) || GeneralRules.CanRaise(state.nLevel, state.nExp, held)
                || GeneralRules.CanAwaken(row._id, state.nLevel, state.nAwakeLevel, held);
    }

    /// <summary>The guide that leads here points at the first general of the player.</summary>
    public void InitGuide(DeityShogunItemView? item)
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        // Stops without a won general to point at, or when the guide did not lead here.
        if (!item || !guide.CheckLastStepIsOpenPanel(GuideOpens)) return;
        guide.AddGuideAllBtnDic((int)GuideManagerLogic.GuideIdentify.GuidePetItemClick, item.Node, item.ClickItem, false);
        guide.DoNextGuideStep();
    }

    public void OpenBest()
    {
        // Nothing happens before the first Fill has chosen someone.
        if (best is { sSlaveInfo: not null }) OpenPageOf(best);
        else if (best is not null) Global.ShowItemTips(best.pet_baseDB._egg_id);
    }

    protected override void OnCreate()
    {
        stage = UI3DModelMgr.Still(best_spr.Node);
        this.Listen<DeityShogunItemView>(ShenJiangSystemViewData.CLICK_INFO_ITEM, OnInfoItemSelect);
        this.Listen<S_C_ResSlaveFeedResult>(ShenJiangSystemViewData.UPDATE_TRAIN_DATA, told => ShowPetItemData(told.nSlaveID));
        this.Listen<S_C_ResSlaveStateChange>(ShenJiangSystemViewData.UPDATE_FOLLOW_STATUS, told => ShowPetItemData(told.nSlaveID));
        this.Listen<S_C_ResSlaveUpLevelResult>(ShenJiangSystemViewData.UPDATE_LEVEL_DATA, told => ShowPetItemData(told.nSlaveID));
        this.Listen<s_c_slave_awake_data>(ShenJiangSystemViewData.UPDATE_JUEXING_DATA, told => ShowPetItemData(told.slaveId));
        this.Listen<S_C_SendSingleSlaveInfo>(ShenJiangSystemViewData.UPDATE_PET_DATA, told => ShowPetItemData(told.slaveList[0].nSlaveID));
        this.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void OnInfoItemSelect(DeityShogunItemView card)
    {
        currentPetItem = card;
        var id = card.shenJiangData!.pet_baseDB._id;
        // The model is asked instead of the card, whose data may be older.
        if (!Model.ShenJiangDataDict.TryGetValue(id, out var general))
        {
            LoggerHelper.Debug($"PetSystemPanelData.OnItemSelect，服务器数据为空，id:{id}");
            return;
        }
        OpenPageOf(general);
    }

    private void OpenPageOf(ShenJiangData general)
    {
        (currentPetData, currentPetID) = (general, general.pet_baseDB._id);
        // The keys are how the training panel finds its data, so they must be the same there.
        var wish = new Dictionary<string, object> { ["curPetData"] = general, ["dataList"] = petItemList };
        if (SalveId > 0) wish["openPage"] = Stars;
        UIManager.GetInstance().Open("shenjiangpeiyangpanel", wish);
    }

    private void Process_Item_Change(object? change)
    {
        // Other items change nothing on this page, and filling it for them would be wasted work.
        if (InterItemDef.IsPetEgg(BusParam.Get<int>(change, "typeID"))) Fill();
    }

    /// <summary>Whoever is out with the player has the stage, else his strongest general, else the first to be won.</summary>
    private void ShowBest()
    {
        // Taken before best is replaced, to see below whether the model has changed.
        var last = best?.pet_baseDB._modelID;
        // The pair is compared from the left: being out beats any power, then power decides. Among
        // equals the first of the sorted list stays, so it must run after petItemList is sorted.
        best = petItemList.MaxBy(general => (general.State.nState == PubShenJIangPanelView.Out, general.State.nCE));
        if (best is not { pet_baseDB: var row }) return;
        best_lbl.Text = row._name;
        bestQuality_spr.SpriteName = PubShenJIangPanelView.GetItemQuality(row._quality);
        bestPower_lbl.Text = best.State.nCE.ToString();
        bestDo_lbl.Text = Global.GetTip(best.sSlaveInfo is null ? "GENERALS_HOW_TO_WIN" : "GENERALS_TRAIN");
        // Fill runs often; loading the same model each time would be needless work.
        if (row._modelID == last || !stage) return;
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = Models, instanceID = row._modelID, centerSprite = best_spr });
    }

    private void Fill()
    {
        // Two routines at once would place the same cards from different lists.
        filling?.Stop();
        filling = StartRoutine(Place());
    }

    /// <summary>Cards that are there are filled at once; new ones come one a frame, each grows into its place.</summary>
    private IEnumerator Place()
    {
        // A list of its own, so that sorting leaves the model alone and news arriving between two
        // frames does not disturb the loop.
        petItemList = [.. Model.ShenJiangDataDict.Values];
        petItemList.Sort(Model.SortedPetInfoFunc);
        won_lbl.Text = Global.GetTip("GENERALS_COUNT", petItemList.Count(general => general.sSlaveInfo is not null), petItemList.Count);
        ShowBest();
        // Both headings start hidden; SpotOf switches on those that have cards below them.
        yijihuo_go.SetActive(false);
        weijihuo_go.SetActive(false);
        // Placed counts the cards shown so far, not the generals gone through, so a filter leaves
        // no gaps. Won stays -1 until the first who is still to be won.
        var (placed, won) = (0, -1);
        DeityShogunItemView? first = null;
        foreach (var general in petItemList)
        {
            var shown = seletType == 0 || general.pet_baseDB._race_type == seletType;
            var isNew = !petInfoItemDict.TryGetValue(general.pet_baseDB._id, out var card);
            if (isNew)
            {
                // A general of another type gets no card until he is to be shown.
                if (!shown) continue;
                petInfoItemDict[general.pet_baseDB._id] = card = Global.AddWidget<DeityShogunItemView>(itemParent_tf, petInfoItem_pref)!;
            }
            card!.Node.SetActive(shown);
            if (!shown) continue;
            // Must come before SpotOf, which already needs it for this card. It relies on the
            // sorting to put the won ones first; whoever follows is placed under the second
            // heading.
            if (general.sSlaveInfo is null && won < 0) won = placed;
            card.Node.LocalPosition = SpotOf(placed++, won);
            card.Init(general);
            card.ChangeRedPoint(CheckRedPoint(general));
            if (general.sSlaveInfo is not null && !first) first = card;
            // Only new cards wait a frame, so filling a finished page again is done in one go. If
            // the routine is stopped at the yield, the card is already in the dictionary and is
            // used again.
            if (!isNew) continue;
            card.Node.LocalScale = Vector3.Zero;
            TweenScale.Begin(card.Node, GrowTime, Vector3.One);
            yield return null;
        }
        // Only now are the cards in place, so the guide and the tap on the wanted card come last.
        // Without a card for SalveId nothing is pressed, and a later Fill may still do it.
        InitGuide(first);
        if (wasPressed || !petInfoItemDict.TryGetValue(SalveId, out var wanted)) yield break;
        wasPressed = true;
        wanted.ClickItem();
    }

    /// <param name="won">How many stand before the heading of those who are still to be won; below 0 all so far.</param>
    private Vector3 SpotOf(int place, int won)
    {
        // Place 5 stands second in the second row: x = 188 - 282 = -94, y = -45 - 240 = -285.
        if (won < 0)
        {
            Head(yijihuo_go, Heading);
            return Spot(place, FirstRow);
        }
        // Below the last row of the won ones: with 5 of them that row is 4 / 4 = 1, so the heading
        // is at -240 - 184 = -424 and its first cards at -554. With none won it takes the top
        // itself.
        var head = won == 0 ? Heading : -(won - 1) / InARow * Down - HeadingBelowRow;
        Head(weijihuo_go, head);
        // Counting starts again at 0, so the first of them opens a new row even if the one above
        // is not full.
        return Spot(place - won, head - BelowHeading);

        static Vector3 Spot(int place, float top) => new(place % InARow * Across + Left, top - place / InARow * Down, 0);

        // Runs for each card under the heading, with the same height each time, so repeating it
        // changes nothing.
        static void Head(Node heading, float height)
        {
            heading.SetActive(true);
            heading.QXSetY(height);
        }
    }
}
