using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

// The page for quenching: the weapon's force and its set, what quenching has given, and what it takes.
public sealed partial class HiddenWeaponPanelView
{
    private const int QuenchHelp = 292;

    private readonly Dictionary<int, refineSuitItemView> suitAttriGoDic = [];

    private static void InitSuitDic()
    {
        if (viewData.suitAttriDic.Count == 0) viewData.suitAttriDic = HiddenWeaponRules.Sets();
    }

    private void SetRefineUI()
    {
        SetRefineSuitType();
        InitRefineSuitAttri();
        CreateRefineBaseAttri();
        SetSuitBar();
        SetRefineConsume();
        CreateSuitAttri();
        InitTagItem();
        ShowRp(refineRp_go, Quenching);
    }

    private void SetRefineSuitType()
    {
        var force = lastSelectInfo?.nSuitType ?? 0;
        none_go.SetActive(force == 0);
        tag_spr.Node.SetActive(force != 0);
        tag_spr.SpriteName = viewData.GetSuitTypeBig(force);
        mainSuitTypeName_lbl.Text = force == 0 ? Global.GetTip("HIDDEN_NO_FORCE") : HiddenWeaponTexts.SetName(force);
    }

    private void InitRefineSuitAttri()
    {
        if (suitAttriGoDic.Count > 0) return;
        foreach (var (force, tiers) in viewData.suitAttriDic)
        {
            var block = refineSuitItem_pref.Copy(refineAttriTb_tb.Node);
            block.SetActive(true);
            suitAttriGoDic[force] = block.Get<refineSuitItemView>()!;
            suitAttriGoDic[force].SetInfo(force, tiers);
        }
    }

    /// <summary>The set that it belongs to, or all that it could join.</summary>
    private void CreateSuitAttri()
    {
        var own = lastSelectInfo?.nSuitType ?? 0;
        foreach (var (force, block) in suitAttriGoDic)
        {
            block.Node.SetActive(own == 0 || force == own);
            block.RefreshActive(viewData.typeDic.GetValueOrDefault(force));
        }
        refineAttriTb_tb.Reposition();
        refineAttri_sv.ResetPosition();
    }

    private void CreateRefineBaseAttri()
    {
        if (lastSelectInfo is not { } weapon || lastSelectDB is not { } row) return;
        var level = weapon.nSuitLv;
        var (now, next) = (LevelList.At(level, row._quenching_attr), LevelList.At(level + 1, row._quenching_attr));
        // Past the last level nothing is lost.
        if (next.Count == 0) next = now;
        var types = now.Concat(next).Select(value => value.Key).Where(type => type > 0).Distinct().ToList();
        Rows.Fill<lightWeaponAttriItemView, int>(refineBaseAttri_tf, lightWeaponAttriItem_pref, types, (line, type) =>
        {
            var value = Of(now, type);
            line.SetUI(type, value, Of(next, type) - value, 0, false);
        });
        var title = Global.GetTip("P&H_W_A_P&2");
        refineName_lbl.Text = types.Count == 0 ? $"{title}  {Global.GetTip("T_P_D_11723")}" : level > 0 ? $"{title} Lv {level}" : title;

        static int Of(List<(int Key, int Value)> values, int type) => values.Find(value => value.Key == type).Value;
    }

    private void SetSuitBar()
    {
        if (lastSelectInfo is not { } weapon || pubDB?._suit_level_exp is not { Length: > 0 } needs) return;
        var need = needs[Math.Min(weapon.nSuitLv, needs.Length - 1)]._value;
        var have = weapon.nSuitLv < needs.Length ? weapon.nSuitExp : need;
        refineBar_spr.FillAmount = need > 0 ? (float)have / need : 1;
        refineLv_lbl.Text = $"Lv {weapon.nSuitLv}";
        barValue_lbl.Text = $"{have}/{need}";
    }

    private void SetRefineConsume() =>
        ShowCosts(refineItem_tf, LevelList.At(lastSelectInfo?.nSuitLv ?? 0, lastSelectDB?._quenching_consume ?? ""));

    private void InitTagItem()
    {
        var force = lastSelectInfo?.nSuitType ?? 0;
        ShowForces(tagItem_tf.Children.Select((_, i) => force > 0 ? force : i + 1));
    }

    private void ShowForces(IEnumerable<int> forces)
    {
        foreach (var (slot, force) in tagItem_tf.Children.Zip(forces)) slot.Get<Sprite>()!.SpriteName = viewData.GetSuitTypeBig(force);
    }

    private void RefineHelpClick() => Global.ShowHelp(QuenchHelp);

    private void RefineGouClick()
    {
        refineGouSpr_go.SetActive(!refineGouSpr_go.ActiveSelf);
        nAutoBuy = refineGouSpr_go.ActiveSelf ? 1 : 0;
    }
}
