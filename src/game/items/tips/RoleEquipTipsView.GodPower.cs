using DataLibrary;
using static Lantern.TipParts;

namespace Lantern;

/// <summary>Pieces with god power come in suits. Their sub type says of which system they are, and which part of it.</summary>
public sealed partial class RoleEquipTipsView
{
    private const int BeforeFirstSystem = 75;
    private const int RegularParts = 8;
    private const int SpecialParts = 2;

    /// <summary>The suit, which of its members are worn, and what all together give. Answers how high that is.</summary>
    public int SetGodPowerEquipSuitAttr(itemdefDB itemDB, InterItem? it)
    {
        godPowerSuit_go.SetActive(false);
        if (!InterItemDef.IsGodPowerEquip(itemDB._item_id)) return 0;
        var (family, part) = Math.DivRem(itemDB._sub_type, 100);
        var (special, first, members) = part > RegularParts ? (1, RegularParts + 1, SpecialParts) : (0, 1, RegularParts);
        var key = (family - BeforeFirstSystem, itemDB._phase, special);
        var suit = JsonDB.GodPowerEquipSuitDBDict.Values.LastOrDefault(row => (row._systemId, row._grade, row._isSpecialPart) == key);
        if (suit is null)
        {
            LoggerHelper.Error($"找不到对应的套装表数据：{key.Item1}_{key._phase}_{special}");
            return 0;
        }
        var worn = it is { mPosition: >= 18001 and <= 19999 } && !IsForeign;
        var there = Enumerable.Range(first, members)
            .Select(member => worn ? PhaseAt(family * 100 + member) >= itemDB._phase : member == part).ToArray();
        var count = worn ? there.Count(member => member) : 0;
        godPowerTitle_lbl.Text = $"{(count == members ? Good : "")}{suit._suitName} ({count}/{members})";
        var names = suit._suitMemberName.Split(';').Select((name, i) => there.ElementAtOrDefault(i) ? name : $"{Unreached}{name}[-]");
        var lines = TipLine.Of(TipLine.Attributes(suit._fixedAttr.Order(Comparer<DBVectorL2>.Create(Global.SorAttriList))));
        if (suit._addBaseAttrScale > 0) lines.Add(new TipLine(suit._addBaseAttrScaleDesc, ""));
        var height = Math.Max(Heading, Section(godPowerSuit_go, godPowersuitAttr_grid, lines));
        godPowerSuit_go.SetActive(true);
        godPowerSuitName_lbl.Node.QXSetY(-height);
        return height + ShowText(godPowerSuitName_lbl, string.Join("\n", names.Chunk(4).Select(line => string.Join("    ", line))));
    }

    /// <summary>What strengthening adds to the piece that is worn there.</summary>
    public Dictionary<int, long> GetGodPowerEquipStrAttr(int pos)
    {
        var added = new Dictionary<int, long>();
        if (GodPower is null || Own?.mItems.GetValueOrDefault(pos) is not { } item) return added;
        if (JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) return added;
        var step = GetGodPowerStrDB(row._sub_type / 100 - BeforeFirstSystem, row._sub_type % 100, GodPowerAt(pos)?.nLevel ?? 0);
        foreach (var attribute in step?._fixAttr ?? []) added[attribute._key] = attribute._value;
        return added;
    }

    public GodPowerEquipStrengthenDB? GetGodPowerStrDB(int system_id, int part_pos, int str_lv) =>
        JsonDB.GodPowerEquipStrengthenDBDict.Values.FirstOrDefault(row =>
            (row._nSystemId, row._dressPos, row._level) == (system_id, part_pos, str_lv));

    private static GodPowerEquip.S_C_EnterGameSendData? GodPower => ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData;

    private GodPowerEquip.StrengthenNode? GodPowerAt(int pos) =>
        IsForeign ? null : GodPower?.Strengthenlist.Find(place => place.nPos == pos);

    private static int? PhaseAt(int subType) =>
        Own?.mItems.GetValueOrDefault(InterItemDef.GetGodPowerEquipPos(subType)) is { } piece
            ? JsonDB.Get_itemdefDB(piece.mTypeID)?._phase
            : null;
}
