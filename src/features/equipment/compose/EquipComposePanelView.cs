/*
 * Lets the player pick a main piece and materials for fusing, and asks the server to fuse them.
 * ShowPiece empties the slots for a newly shown piece; they are then filled one at a time through
 * the selection panel or together by OneKeySelectClick, and both ways end in Place. The dictionary
 * of slots and positions is the shared state: it limits what may still be chosen and becomes the
 * material list of the request. A result plays an effect, and when its delay has run out the list
 * is set up again.
 */
using DataLibrary;
using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>Fuses a piece with others of its quality and level. The page only chooses them; the server knows what comes of it.</summary>
public sealed partial class EquipComposePanelView : EquipPageView
{
    private const int Help = 214;
    private const int SelectorZ = 1000;
    private const float EffectSeconds = 1.5f;

    /// <summary>The order of the bag's pieces in the list.</summary>
    private static readonly Predicate<int>[] Kinds =
    [
        InterItemDef.IsWeapon, InterItemDef.IsCloth, InterItemDef.IsDeputy, InterItemDef.IsReins, InterItemDef.IsSaddle,
        InterItemDef.IsStirrup, InterItemDef.IsHorseshoe, InterItemDef.IsHorsewhip, _ => true,
    ];

    private readonly EffectSet effects = new();

    /// <summary>The positions of the materials, by their slots.</summary>
    private readonly Dictionary<Node, int> hasSelectPos = [];

    /// <summary>
    /// The slot that waits for the selection panel's answer, which itself names no slot.
    /// </summary>
    private Node? selectMatParent;
    private DelayedCall? delayShowResult;

    /// <summary>
    /// The pending call doubles as the flag, so it must be set to null once it has run, or the
    /// buttons stay blocked.
    /// </summary>
    private bool isShowingEffect => delayShowResult is not null;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.Compose;

    /// <summary>What may still go into a slot.</summary>
    private EquipSelection? Selection => Piece is { } piece && JsonDB.Get_itemdefDB(piece.mTypeID) is { } row
        ? new(SelectEquipType.Compose, row._quality, row._need_level, [.. hasSelectPos.Values], piece.mPosition)
        : null;

    public override void Init(object? param)
    {
        base.Init(param);
        InitGuide();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        OfferBagItems("_EquipComposeShowBag");
        this.Listen<InterItem>(EquipUpgradeViewData.EquipSelectItemClick, EquipSelectItemClick);
        this.Listen(EquipUpgradeViewData.EquipFusionResult, EquipFusionResult);
    }

    protected override IEnumerable<InterItem> Pieces()
    {
        // The bag's pieces are sorted by kind, then from high to low by quality, and last by
        // needed level and grade together.
        var loose = from piece in My.Session.BagItemDic.Values
                    where isShowBagItem && InterItemDef.IsEquip(piece.mTypeID)
                    let row = JsonDB.Get_itemdefDB(piece.mTypeID)
                    orderby GetSortIndex(piece.mTypeID), piece.mQuality descending, (row?._need_level, row?._phase_grade) descending
                    select piece;
        // Worn pieces stand first, outside the sorting; the filter then drops pieces without a
        // fusion row from both groups.
        return Worn([.. EquipUtil.roleEquipPos, .. EquipUtil.horseEquipPos]).Concat(loose)
            .Where(piece => JsonDB.Get_EquipFusionDB(piece.mTypeID) is not null);
    }

    protected override void ShowPiece(InterItem piece, bool same)
    {
        // The materials were chosen to match the piece shown before, so none is carried over, even
        // when the same piece is shown again.
        hasSelectPos.Clear();
        foreach (var slot in materialItem_tf.Children) ShowMaterial(slot, null);
        ShowTarget(targetItem_tf, targetName_lbl, piece);
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is { } row)
        {
            var level = Global.GetTotalLevelString(row._need_level, false);
            needs_lbl.Text = Global.GetTip("FUSING_WANTED", ColorFormatHelper.GetColorNameByQuality(row._quality), level);
        }
        if (JsonDB.Get_EquipFusionDB(piece.mTypeID)?._consume is [var fee, ..]) PriceTag.ShowCost(consumeMoney_go, fee._key, fee._value);
    }

    /// <summary>
    /// The first match counts: a weapon gives 0, reins give 3. The last test accepts any type, so
    /// the result is never -1 and the rest sort behind at 8.
    /// </summary>
    private static int GetSortIndex(int typeId) => Array.FindIndex(Kinds, isOfKind => isOfKind(typeId));

    private static void ShowMaterial(Node slot, InterItem? material)
    {
        var place = slot.Part("item");
        slot.Part("img_jia1").SetActive(material is null);
        place.SetActive(material is not null);
        if (material is null) return;
        ItemCell.Show(place, new UtilItemParam { mItem = material, mTypeID = material.mTypeID, CanClick = false });
    }

    private void ClickAddMat(Node slot)
    {
        selectMatParent = slot;
        // The request carries the main piece's position and those already placed, so that the
        // panel knows what is taken.
        if (Selection is { } wanted) UIManager.GetInstance().Open(EquipSelectPanelView.PanelName, wanted, SelectorZ, selectEquip_tf);
    }

    private void EquipSelectItemClick(InterItem material)
    {
        // The slot is forgotten after one answer, so a second choice without a new click on a slot
        // changes nothing.
        if (selectMatParent) Place(selectMatParent, material);
        selectMatParent = null;
    }

    private void Place(Node slot, InterItem material)
    {
        // Keyed by slot, so another choice for the same slot replaces its old position.
        hasSelectPos[slot] = material.mPosition;
        ShowMaterial(slot, material);
    }

    private void OneKeySelectClick()
    {
        var open = materialItem_tf.Children.Where(slot => !hasSelectPos.ContainsKey(slot)).ToList();
        if (isShowingEffect || open.Count == 0 || Selection is not { } wanted) return;
        // Pairing stops at the shorter side: three open slots and two fitting pieces fill two
        // slots. The pairs are fixed in a list before Place changes the chosen positions.
        var pairs = open.Zip(wanted.InBag()).ToList();
        foreach (var (slot, material) in pairs) Place(slot, material);
        // The hint appears when nothing fits at all; a partial filling passes without it.
        if (pairs.Count == 0) Global.Alert(Global.GetTip("P&E_S_P&3"));
    }

    private void ComposeClick()
    {
        if (isShowingEffect || Piece is not { } piece) return;
        ToServer.EquipSystem.FuseEquipment(new() { nMainEqpPos = piece.mPosition, nAssistiveEqpPos = [.. hasSelectPos.Values] });
    }

    private void EquipFusionResult()
    {
        EquipUpgradeViewData.Instance.RefreshSoon();
        effects.Play("zhuangbei_hecheng_effect", effect_tf);
        // A second result within the 1.5 seconds starts the wait anew, so the list is set up once,
        // after the later effect.
        delayShowResult?.Cancel();
        delayShowResult = After(EffectSeconds, () =>
        {
            // Cleared before the list is set up, so the page no longer counts as showing an effect
            // by then.
            delayShowResult = null;
            InitEquipItem();
        });
    }

    private void HelpClick() => Global.ShowHelp(Help);

    private void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        // The guide's next step points at this button, so without it the guide is broken off and
        // nothing is registered.
        if (!oneKeySelect_go.Active)
        {
            guide.BreakOff();
            return;
        }
        // The guide gets the same handlers as the page, so their checks hold for guided clicks
        // too.
        guide.AddGuideAllBtnDic((int)GuideIdentify.EquipComposeOneKeySelBtn, oneKeySelect_go, OneKeySelectClick, true);
        guide.AddGuideAllBtnDic((int)GuideIdentify.EquipComposeNowBtn, compose_go, ComposeClick, true);
        guide.DoNextGuideStep();
    }
}
