using System.Numerics;
using GodBeast;

namespace Lantern;

// The beads of one beast at one stage, and its sets.
public sealed partial class GodBeastPanelView
{
    private const float LargeBead = 1.5f;

    private static readonly string[] EffectNames =
    [
        "shengshou_qinglong_effect", "shengshou_baihu_effect", "shengshou_xuanwu_effect",
        "shengshou_zhuque_effect", "shengshou_zhulong_effect", "shengshou_qilin_effect",
    ];

    private readonly EffectSet effects = new();
    private readonly List<godBeadItemView> beadList = [];
    private readonly List<Node> lineList = [];

    private godBeadItemView? selectBeadItem;
    private godBeastRfreshPanelView? refreshView;
    private int beadTypeId;

    /// <summary>The bead that was last lit or drawn from here; its answer opens the wheel.</summary>
    private int beadPos;

    /// <summary>A single draw turns the wheel, unless he has switched that off.</summary>
    private bool ShowsDraws => !auto.IsOn && IsAutoEnd == Idle && !animGou_go.ActiveSelf;

    private int KeyOf(int place) => BeadRules.Key(mType, showStage, place);

    private void ShowArrows()
    {
        left_go.SetActive(showStage > 1);
        right_go.SetActive(showStage < maxStage);
    }

    private void RightClick()
    {
        if (showStage < stage && showStage < maxStage) Browse(showStage + 1);
        else if (showStage == stage) Global.Alert("S_UN_A_T", true);
    }

    private void LeftClick()
    {
        if (showStage > 1) Browse(showStage - 1);
    }

    private void Browse(int to)
    {
        showStage = to;
        ShowArrows();
        OnResetUI();
        Requests.Send_SingleBeastInfo(mType, showStage);
        consumUI_go.SetActive(showStage >= stage);
    }

    private void SetSingleBeastUI(s_c_godBeast_base_data told)
    {
        if (mType == 0 || told.tp != mType) return;
        readFirst.Answered();
        lv_lbl.Text = Global.GetTip("B_L_T", told.stage);
        var layout = singleBeastTfArr[mType - 1];
        Connect(layout.Children);
        var next = BeastRows.NextSet(told.tp, told.stage, told.suitIdList);
        var opensWheel = told.stage == showStage && ShowsDraws;
        if (IsAutoEnd == JustStopped) IsAutoEnd = Idle;
        var chosen = -1;
        for (var i = 0; i < Math.Min(told.list.Count, layout.ChildCount); i++)
        {
            var isLast = i == told.list.Count - 1;
            var bead = told.list[i];
            var cell = BeadAt(i, layout.Children[i], i == 4 || isLast);
            if (bead.state == BeadState.Ready && told.stage > stage) bead.state = BeadState.Locked;
            if (opensWheel && bead.pos == beadPos) ShowWheel(bead, cell);
            chosen = Choose(chosen, i, bead, isLast);
            cell.SetPosInfo(bead, KeyOf(bead.pos));
        }
        foreach (var surplus in beadList.Skip(told.list.Count)) surplus.Node.SetActive(false);
        if (chosen >= 0) OnClickBeadItem(beadList[chosen]);
        else ShowNothingToDo(told);
        ShowSets(told, next);
    }

    /// <summary>The bead that was chosen stays so; after it was lit, the next one that can be.</summary>
    private int Choose(int chosen, int i, PosInfo bead, bool isLast)
    {
        var isReady = bead.state == BeadState.Ready;
        if (selectBeadItem is not { } cell || !cell) return isReady ? i : chosen;
        if (cell.GetPos() == bead.pos && cell.GetPosInfo() is { } known)
        {
            cell.ShowRefreshEff();
            if (known.state == bead.state) chosen = i;
            else if (known.state == BeadState.Ready && isLast && bead.state == BeadState.Lit) chosen = -1;
        }
        return isReady && chosen < 0 ? i : chosen;
    }

    private void ShowNothingToDo(s_c_godBeast_base_data told)
    {
        consum_go.SetActive(false);
        if (told.list is [.., { state: BeadState.Lit }]) HideMark();
        full_go.SetActive(true);
        full_lbl.Text = told.stage < stage ? Global.GetTip("BEAST_CHOOSE")
            : told.stage == maxStage && stage == maxStage ? Global.GetTip("F_GB_T")
            : Global.GetTip("N_GB_S_T", stage + 1);
        if (told.stage > stage) Global.Alert("S_UN_A_T", true);
    }

    private void ShowSets(s_c_godBeast_base_data told, godBeast_suitDB? next)
    {
        var rows = new List<(godBeast_suitDB Row, bool IsActive)>();
        if (told.suitIdList.Count > 0 && JsonDB.Get_godBeast_suitDB(told.suitIdList.Max()) is { } reached) rows.Add((reached, true));
        if (next is not null) rows.Add((next, false));
        var activeNum = told.list.Count(bead => bead.state == BeadState.Lit && bead.quality >= next?._quality);
        Rows.Fill(attriTable_tf, godBeastAttriItem_pref, rows, (line, set, _) =>
            line.Get<godBeastAttriItemView>()!.SetDB(set.Row, set.IsActive, set.IsActive ? 0 : activeNum));
    }

    private godBeadItemView BeadAt(int i, Node place, bool large)
    {
        if (i == beadList.Count)
        {
            beadList.Add(godBeadItem_pref.Copy(place).Get<godBeadItemView>()!);
            if (large)
            {
                beadList[i].Node.LocalScale = new(LargeBead);
                beadList[i].name_lbl.Node.LocalScale = new(1 / LargeBead);
            }
        }
        var cell = beadList[i];
        if (!ReferenceEquals(cell.Node.Parent, place)) cell.Node.SetParent(place);
        cell.Node.LocalPosition = default;
        cell.Node.SetActive(true);
        cell.HideRefreshEff();
        return cell;
    }

    /// <summary>A line from each place to the next.</summary>
    private void Connect(IReadOnlyList<Node> places)
    {
        for (var i = 0; i + 1 < places.Count; i++)
        {
            if (i == lineList.Count) lineList.Add(line_go.Copy(lines_tf));
            var way = places[i + 1].LocalPosition - places[i].LocalPosition;
            lineList[i].SetActive(true);
            lineList[i].LocalPosition = places[i].LocalPosition;
            lineList[i].LocalAngles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
            lineList[i].GetBelow<Sprite>()!.Width = (int)way.Length();
        }
    }

    private void ShowWheel(PosInfo bead, godBeadItemView cell)
    {
        var key = KeyOf(bead.pos);
        if (refreshView)
        {
            refreshView!.SetInfo(bead, key, cell);
            return;
        }
        UIManager.GetInstance().Open(Wheel, null, 0, refresh_tf, (panel, _) =>
        {
            refreshView = panel.Get<godBeastRfreshPanelView>();
            if (typeDB is not { } row || !refreshView) return;
            refreshView!.SetIcon(row._btnPic);
            refreshView.SetInfo(bead, key, cell);
        });
    }

    private void OnClickBeadItem(godBeadItemView cell)
    {
        if (selectBeadItem.OrNull() is { } before && before.GetPos() != cell.GetPos()) SetAutoFalse();
        selectBeadItem = cell;
        select_tf.SetParent(cell.Node);
        select_tf.LocalPosition = default;
        select_tf.LocalScale = Vector3.One;
        beadTypeId = KeyOf(cell.GetPos());
        consumUI_go.SetActive(true);
        SetDownUI();
    }

    private void HideMark()
    {
        select_tf.SetParent(beastDetails_go);
        select_tf.LocalPosition = new(OutOfSight, 0, 0);
    }

    private void OnResetUI()
    {
        full_go.SetActive(false);
        consum_go.SetActive(false);
        autoRefresh_go.SetActive(false);
        IsAutoQuality = 0;
        SetAutoFalse();
        selectBeadItem = null;
        beadPos = 0;
        HideMark();
    }
}
