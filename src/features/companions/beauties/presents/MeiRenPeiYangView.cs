/*
 * Shows the presents for the beauty set by SetMeiRenItem, sends them to the server and lets her
 * bar run when the answer comes. OnEnable builds the rows anew each time the panel is turned on,
 * so she has to be set before that. Afterwards Given reacts to answers about her, and ShowPresents
 * to changes in the bag. ChangeExpValue, shared with the page through her row, holds the
 * experience last shown.
 */
using System.Collections;
using BeautySystem;
using DataLibrary;

namespace Lantern;

/// <summary>Presents for the chosen beauty, one by one or all at once.</summary>
public sealed partial class MeiRenPeiYangView : Component
{
    private const int ShownWithoutScrolling = 6;
    private const float BetweenPresents = 0.01f;

    public MeiRenItemDataView? curSelectItemData;
    public readonly List<LiWuItemDataView> liwuLists = [];

    private readonly EffectSet effects = new();
    private Routine? moving;

    private MeiRenData? Beauty => curSelectItemData.OrNull()?.mData;

    public void SetMeiRenItem(MeiRenItemDataView item) => curSelectItemData = item;

    public void CloseButton() => Node.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();

    public void OnOneKeyGiveGift()
    {
        if (Beauty is not { } beauty) return;
        // The top level and an empty bag are told here without asking the server. With nItemId
        // left at 0, its Give goes through the kinds and sets the amounts itself.
        if (beauty.IsAtTop) Global.Alert(Global.GetTip("TIP_GODSKILL_MAXLEVEL"));
        else if (!beauty.HasGift()) Global.Alert(Global.GetTip("NoItem_tips"));
        else ToServer.BeautySystem.GiveGiftsToBeauty(new() { nBeautyId = beauty.t_id, bSelectAllSend = true });
    }

    /// <summary>
    /// The step may be a fraction here: a target of 20 moves 20 / 15 = 1.33 a frame, about 15
    /// frames from 0. Targets below 15 move 1 a frame.
    /// </summary>
    public IEnumerator PlayExpChange(float nowEx, int target, int maxValue) => RegardBar.Run(
        proValue_spr, qinMiExpValue_lbl, nowEx, target, maxValue, Math.Max(1, (float)target / RegardBar.Steps), () =>
        {
            if (curSelectItemData) curSelectItemData.ChangeExpValue = curSelectItemData.mData.t_exp;
        });

    /// <summary>For scripts: gives what the level still takes, kind after kind.</summary>
    public IEnumerator OneKeyGiveRealize()
    {
        if (Beauty is not { } beauty) yield break;
        var left = BeautyRules.Need(beauty.t_id, beauty.t_lv) - beauty.t_exp;
        var held = liwuLists.Where(gift => gift.LiWuNum > 0).ToArray();
        // When all that is held does not exceed what the level takes, each kind goes in one
        // request. Otherwise presents are sent singly until left is used up.
        if (held.Sum(gift => gift.LiWuNum * gift.addIntimacyvalue) <= left)
        {
            foreach (var gift in held)
            {
                gift.Give(all: true);
                yield return Engine.Wait.Seconds(BetweenPresents);
            }
            yield break;
        }
        foreach (var gift in held)
        {
            // An upper bound; the loop also ends when left runs out. With 90 left and a worth of
            // 30 it is 4, yet 3 are given; with 100 left it takes all 4. The remainder carries
            // over to the next kind.
            var most = Math.Min(gift.LiWuNum, left / gift.addIntimacyvalue + 1);
            for (var i = 0; i < most && left > 0; i++, left -= gift.addIntimacyvalue)
            {
                gift.Give(all: false);
                yield return Engine.Wait.Seconds(BetweenPresents);
            }
        }
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_reqBeautyMsg>(MeiRenViewData.AddIntiMacy, Given);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => ShowPresents());
    }

    protected override void OnEnable()
    {
        if (Beauty is not { } beauty) return;
        liwuLists.Clear();
        var gifts = CellPair.WholeOf(beauty._beautyDb._expItemAddExp);
        Rows.Fill<LiWuItemDataView, CellPair>(WupItemGrids, LiWuItemPre, gifts, (cell, gift) =>
        {
            cell.Init(gift.Id, gift.Amount, this, curSelectItemData!);
            liwuLists.Add(cell);
        });
        scrollView.Enabled = liwuLists.Count > ShownWithoutScrolling;
        ChangeproValue();
        SetPoint();
    }

    private void ChangeproValue()
    {
        var beauty = Beauty!;
        label_InitMacyLv.Text = beauty.t_lv.ToString();
        // An older run is stopped first, else both would write to the same bar. The new one has
        // equal ends, so it draws once without running.
        moving?.Stop();
        moving = StartRoutine(PlayExpChange(beauty.t_exp, beauty.t_exp, BeautyRules.Need(beauty.t_id, beauty.t_lv)));
    }

    private void Given(S_C_reqBeautyMsg answer)
    {
        if (!Node.Active || Beauty is not { } beauty || !answer.bSuccess || answer.beautyList?.nBeautyId != beauty.t_id) return;
        label_InitMacyLv.Text = beauty.t_lv.ToString();
        // Her model already has the new experience, while this is still the old one. If it is the
        // higher, a level was finished: going from 80 to 30, the bar starts at 0.
        var before = curSelectItemData!.ChangeExpValue;
        moving?.Stop();
        moving = StartRoutine(PlayExpChange(before > beauty.t_exp ? 0 : before, beauty.t_exp, BeautyRules.Need(beauty.t_id, beauty.t_lv)));
        effects.Play("meiren_peiyang_effect", effect_tf);
        ShowPresents();
        if (beauty.IsAtTop) Global.Alert(Global.GetTip("TIP_GODSKILL_MAXLEVEL"));
    }

    private void ShowPresents()
    {
        if (!Node.Active || Beauty is null) return;
        // Show reads the counts from the bag again; SetPoint sums them, so it has to follow.
        foreach (var gift in liwuLists) gift.Show();
        SetPoint();
    }

    /// <summary>There are enough presents for the next level.</summary>
    private void SetPoint()
    {
        var beauty = Beauty!;
        var missing = BeautyRules.Need(beauty.t_id, beauty.t_lv) - beauty.t_exp;
        // Multiplied as long, so that large counts do not overflow.
        redPoint_spr.Node.SetActive(!beauty.IsAtTop && liwuLists.Sum(gift => (long)gift.LiWuNum * gift.addIntimacyvalue) >= missing);
    }
}
