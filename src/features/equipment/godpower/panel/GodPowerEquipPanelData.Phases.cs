using GodPowerEquip;

namespace Lantern;

// The suits of all ten parts: their name over the figure, and a window with the one that is reached and the next.
public sealed partial class GodPowerEquipPanelData
{
    private const string Met = "[45BC55]", Missing = "[8A8A8A]";
    private const int NamesToALine = 5;

    private readonly SortedDictionary<int, PhaseGradeSuitData> phaseGradeSuitDic = [];

    private static GodPowerEquipSuitDB[] PhaseSuits =>
    [
        .. from suit in JsonDB.GodPowerEquipSuitDBDict
           where suit.Value._isSpecialPart == GodPowerRules.PhaseSuit
           orderby suit.Key
           select suit.Value,
    ];

    public void CheckPhaseGradeName()
    {
        var reached = phaseGradeSuitDic.Values.LastOrDefault(suit =>
            posEquipDataDic.Values.Count(slot => slot.Row?._phase_grade >= suit.pahseGrade) >= suit.needNum);
        phaseGradeName_lbl.Text = (reached ?? phaseGradeSuitDic.Values.FirstOrDefault())?.suitName ?? "";
        Global.SetGreyRecursively(phaseGradeBg_go, reached is null);
    }

    public void PhaseGradeBgClick()
    {
        suitAttrPanel_go.SetActive(true);
        var suits = PhaseSuits;
        var reached = Array.FindLastIndex(suits, suit => posEquipDataDic.Values.All(slot => Meets(slot, suit)));
        var (current, next) = (suits.ElementAtOrDefault(Math.Max(0, reached)), reached < 0 ? null : suits.ElementAtOrDefault(reached + 1));
        ShowSuit(current, suitName_lbl, partDesp_lbl, suitAttr_grid, reached >= 0);
        nextPanel_go.SetActive(next is not null);
        if (next is not null) ShowSuit(next, nextSuitName_lbl, nextPartDesp_lbl, nextSuitAttr_grid, active: false);
        suitNoActive_go.SetActive(reached < 0);
        suitHasMaxLv_go.SetActive(reached >= 0 && next is null);
        suits_table.Reposition();
        suit_sv.ResetPosition();
    }

    public void CloseSuitPanelClick() => suitAttrPanel_go.SetActive(false);

    private static bool Meets(GodPowerEquipPosData slot, GodPowerEquipSuitDB suit) =>
        slot.Row is { } row && row._phase_grade >= suit._phase_grade && row._phase >= suit._grade;

    private void LoadPhaseNames(string names)
    {
        foreach (var parts in names.Split('|').Select(entry => entry.Split(';')).Where(parts => parts.Length >= 3))
        {
            phaseGradeSuitDic[parts[0].QXToInt()] = new(parts[0].QXToInt(), parts[1], parts[2].QXToInt());
        }
    }

    private void ShowSuit(GodPowerEquipSuitDB? suit, Label title, Label parts, Grid values, bool active)
    {
        if (suit is null || JsonDB.Get_GodPowerEquipPublicDB(1) is not { } common) return;
        var names = common._equipPosName.Split(';');
        var met = names.Select((_, i) => posEquipDataDic.TryGetValue(i, out var slot) && Meets(slot, suit)).ToArray();
        title.Text = $"{suit._suitName} ({met.Count(isMet => isMet)}/{names.Length})";
        var coloured = names.Zip(met, (name, isMet) => (isMet ? Met : Missing) + name + "[-]");
        parts.Text = string.Join("\n", coloured.Chunk(NamesToALine).Select(line => string.Join("    ", line)));
        Rows.Fill<GodPowerEquipSuitAttrView, DBVectorL2>(values, GodPowerEquipSuitAttr_pref, suit._fixedAttr, (row, pair) =>
            row.InitData(pair._key, pair._value, active));
    }
}

/// <summary>What a suit of all ten parts gives; grey until it is reached.</summary>
public sealed partial class GodPowerEquipSuitAttrView : Component
{
    public Colour unactivtColor, activeTypeColor, activeValueColor;

    public void InitData(int attr_type, long attr_value, bool active)
    {
        attrType_lbl.Text = Global.GetAttributeNameWithSpace(attr_type, false, 0, false);
        attrValue_lbl.Text = Global.GetAttributeNum(attr_type, attr_value);
        (attrType_lbl.Colour, attrValue_lbl.Colour) = active ? (activeTypeColor, activeValueColor) : (unactivtColor, unactivtColor);
    }
}
