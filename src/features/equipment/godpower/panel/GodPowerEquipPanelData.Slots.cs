using DataLibrary;
using GodPowerEquip;

namespace Lantern;

// The ten places around the figure.
public sealed partial class GodPowerEquipPanelData
{
    /// <summary>By the number of the place, from 0: it holds the part after that.</summary>
    public readonly SortedDictionary<int, GodPowerEquipPosData> posEquipDataDic = [];

    public static int GetEquipPosInUI(int pos) => GodPowerRules.PartAt(pos);

    private bool IsOnPage(int place) =>
        GodPowerRules.SystemAt(place) == SystemId && posEquipDataDic.ContainsKey(GetEquipPosInUI(place) - 1);

    private void LoadPosParents()
    {
        foreach (var place in equipPos_tf.Children)
        {
            var slot = new GodPowerEquipPosData(place);
            posEquipDataDic[place.Name.QXToInt()] = slot;
            slot.posNameLbl.Node.OnClick(() => ClickNameToGetEquip(place));
            slot.dressBtn.OnClick(() => ClickQuickDressEquip(place));
            slot.betterBtn.OnClick(() => ClickQuickDressEquip(place));
        }
    }

    private void LoadNames()
    {
        if (JsonDB.Get_GodPowerEquipPublicDB(1) is not { } common) return;
        foreach (var (i, name) in common._equipPosName.Split(';').Index())
        {
            if (posEquipDataDic.TryGetValue(i, out var slot)) slot.posNameLbl.Text = name;
        }
        LoadPhaseNames(common._phaseGradeName);
    }

    private void InitEquipAttrData()
    {
        if (!HasData()) return;
        var shows = IsOwn || logic.otherPlayerData!.GodPowerEquipList.Exists(system => system.attrList.Count > 0);
        rightPanel_go.SetActive(shows);
        noAttrTips_go.SetActive(!shows);

        foreach (var (key, slot) in posEquipDataDic) ShowSlot(key + 1, slot);
        var phases = posEquipDataDic.Values.Select(slot => slot.Row?._phase ?? 0).ToArray();
        twoSuit.Show(SuitOf(phases[GodPowerRules.RegularParts..], GodPowerRules.SpecialSuit), phases[GodPowerRules.RegularParts..]);
        eightSuit.Show(SuitOf(phases[..GodPowerRules.RegularParts], GodPowerRules.RegularSuit), phases[..GodPowerRules.RegularParts]);
        values_table.Reposition();
        CheckEquipRedPoint();
        LoggerHelper.Debug("玩家的神力数据==CheckPhaseGradeName");
        CheckPhaseGradeName();
    }

    /// <summary>The suit of the lowest phase that is worn there; an incomplete one shows the first.</summary>
    private GodPowerEquipSuitDB? SuitOf(int[] phases, int kind)
    {
        var key = (SystemId, Math.Max(1, phases.Min()), kind);
        return JsonDB.GodPowerEquipSuitDBDict.Values.LastOrDefault(suit => (suit._systemId, suit._grade, suit._isSpecialPart) == key);
    }

    private void ShowSlot(int part, GodPowerEquipPosData slot)
    {
        var place = GodPowerRules.PlaceOf(SystemId, part);
        var worn = (IsOwn ? My.Character.mItems : Viewed?.mInfoItems)?.GetValueOrDefault(place);
        slot.betterEquipItem = IsOwn ? GodPowerPieces.Best(SystemId, part) : null;
        slot.itemID = worn?.mTypeID ?? 0;
        slot.strLevel = IsOwn
            ? logic.LevelAt(SystemId, place)
            : logic.otherPlayerData!.Strengthenlist.Find(node => node.nSystemId == SystemId && node.nPos == place)?.nLevel ?? 0;
        slot.strLvLbl.Text = slot.strLevel > 0 ? $"+{slot.strLevel}" : "";
        var offers = worn is null && slot.betterEquipItem is not null;
        slot.dressBtn.SetActive(offers);
        slot.posNameLbl.Node.SetActive(worn is null && !offers);
        slot.betterBtn.SetActive(worn is not null && worn.mComat_effectiveness < slot.betterEquipItem?.mComat_effectiveness);
        if (worn is null)
        {
            slot.pubItemData.OrNull()?.Node.SetActive(false);
            return;
        }
        var shown = new UtilItemParam { mItem = worn, mTypeID = worn.mTypeID, otherIg = IsOwn ? null : Viewed };
        slot.pubItemData = ItemCell.Show(slot.itemParent, shown);
    }

    private void CheckEquipRedPoint()
    {
        var state = IsOwn && lastSelectTypeItemData ? logic.godPowerEquipData : null;
        var worn = posEquipDataDic.Values.Where(slot => slot.itemID != 0).ToArray();
        upgradeRP_go.SetActive(state is not null && Array.Exists(worn, slot =>
            GodPowerRules.CanStrengthen(strengthenDBDic, slot.Row, slot.strLevel, InterItemDef.GetItemNumInBag)));
        upPhaseRP_go.SetActive(state is not null && Array.Exists(worn, slot =>
            GodPowerRules.CanUpgrade(slot.itemID, state.nGodPowerValue, InterItemDef.GetItemNumInBag)));
    }

    /// <summary>Leads to where a missing piece is found. The setting lists places, and functions with the level that each needs.</summary>
    private void ClickNameToGetEquip(Node place)
    {
        if (!IsOwn) return;
        var entry = Global.GetGlobalConfig("GodPowerEquipGet").Split('$', StringSplitOptions.RemoveEmptyEntries)
            .Select(text => text.Split('#')).FirstOrDefault(parts => parts.Length > 1 && parts[0].Split(';').Contains(place.Name));
        var ways = entry?[1].Split('|').Select(way => Array.ConvertAll(way.Split(';'), part => part.QXToInt())) ?? [];
        var way = ways.FirstOrDefault(way => way.Length < 3 || way[1] > 0 && My.Character.mLevel >= way[1]);
        if (way is not [> 0 and var function, ..]) return;
        SystemOpenUtil.OpenPanel(function, way is [_, _, >= 1 and var param, ..] ? param : null);
    }

    private void ClickQuickDressEquip(Node place)
    {
        var slot = posEquipDataDic[place.Name.QXToInt()];
        if (IsOwn && lastSelectTypeItemData && slot.betterEquipItem is { } piece) GodPowerPieces.Wear(SystemId, piece);
    }
}
