using static Lantern.TipParts;

namespace Lantern;

/// <summary>The sections of the card. Each answers how high it is; one with nothing to say is hidden.</summary>
public sealed partial class RoleEquipTipsView
{
    private const int RateUnit = 10_000;

    private Dictionary<int, EquipSystem.EquipSignatureNode> Signed => IsForeign ? Global.otherPlayerSignatureNodeDic : SignatureSuit.Signed;

    public int ShowBasicAttr(itemdefDB item_db, int pos, InterItem? itOther)
    {
        var type = item_db._item_id;
        var item = itOther ?? Own?.mItems.GetValueOrDefault(pos);
        var isWorn = InterItemDef.IsItemEquiped(pos);
        var worn = isWorn ? null : Own?.mItems.GetValueOrDefault(InterItemDef.WornPlaceOf(type));
        var lines = TipLine.Of(BasicOf(type, item), worn is null ? null : BasicOf(worn.mTypeID, worn), isWorn ? BonusOf(type, pos) : null);
        return Section(basicAttr_go, basicAttr_grid, lines);
    }

    public int ShowSpecialAttr(InterItem? it, int id) => Section(specialAttr_go, specialAttr_grid, TipLine.Of(SpecialOf(it, id)));

    public int ShowWashAttr(InterItem? it) => Section(washAttr_go, washAttr_grid,
    [
        .. from washed in it is { mCapeDataParam.washPower: > 0 } && InterItemDef.IsCape(it.mTypeID) ? it.mCapeDataParam.washDataList : []
           let line = TipLine.Of(washed.attrKey, washed.attrValue)
           select (line with { Name = $"{line.Name} {Global.GetTip("UIM_R_10506", washed.washStar)}" })
               .In(EquipUtil.GetEffectLabelColor(EquipUtil.GetCapeAttrQualityByStar(washed.washStar))),
    ]);

    public int ShowSignatureAttr(itemdefDB item_db, int pos)
    {
        var soul = SoulAt(pos);
        signatureName_lbl.Text = JsonDB.Get_itemdefDB(soul) is { } card ? NameOf(card) : "";
        return Section(signatureAttr_go, signatureAttr_grid,
            TipLine.Of(TipLine.Attributes(JsonDB.Get_EquipSignatureDB(soul)?._attr ?? [])));
    }

    public int ShowSuitAttr(itemdefDB item_db, int pos)
    {
        var soul = SoulAt(pos);
        var suit = JsonDB.Get_EquipSignatureDB(soul) is { } row ? new SignatureSuit(row._suitId, Signed) : null;
        suitName_lbl.Text = suit is null ? "" : EquipUtil.GetEffectLabelColor(JsonDB.Get_itemdefDB(soul)?._quality ?? 0) + suit.Title;
        return Section(suitAttr_go, suitAttr_grid, suit?.Lines ?? []);
    }

    public int ShowGemAttr(itemdefDB item_db, int pos) => ShowSection<RoleEquipTipsGemAttrView, int>(
        gemAttr_go,
        gemAttr_grid,
        RoleEquipTipsGemAttr_pref,
        [.. (otherIg ?? Own)?.mEquipGemInfoDic.GetValueOrDefault(pos)?.mGemItemIdList.Where(gem => gem > 0) ?? []],
        (view, gem) => view.InitGemId(gem));

    private int Section(Node section, Grid grid, List<TipLine> lines) => ShowSection(section, grid, RoleEquipTipsAttr_pref, lines);

    private int SoulAt(int pos) => Signed.GetValueOrDefault(pos)?.nSoulId ?? 0;

    /// <summary>Nobody tells it of a cape that is shown in the chat or lies in a letter.</summary>
    private static UtilCapeDataParam? GrowthOf(InterItem? cape) =>
        cape?.mCapeDataParam is { capeAttrPosLevel.Count: > 0 } growth ? growth : null;

    /// <summary>A cape has what its level gives; where that is not known, it shows its first.</summary>
    private static Dictionary<int, long> BasicOf(int type, InterItem? item)
    {
        if (!InterItemDef.IsCape(type)) return Global.GetBasicAttribute(type);
        var growth = GrowthOf(item);
        var level = growth?.level ?? 1;
        var ofLevel =
            TipLine.Attributes(level > 0 ? JsonDB.Get_EquipCapeUpLevelDB(InterItemDef.GetCapeUpLevelDBId(type, level))?._attr ?? [] : []);
        if (growth is not null) return ofLevel;
        LoggerHelper.Debug("物品提示==强制显示披风基础属性==1级");
        return Global.GetBasicAttribute(type).UnionBy(ofLevel, attribute => attribute.Key).ToDictionary();
    }

    /// <summary>What strengthening adds to an attribute of a piece that is worn.</summary>
    private Func<int, long, long>? BonusOf(int type, int pos)
    {
        if (InterItemDef.IsCape(type)) return null;
        if (pos >= 0)
        {
            var added = IsForeign ? [] : GetGodPowerEquipStrAttr(pos);
            return (key, _) => added.GetValueOrDefault(key);
        }
        var hardening = Hardening(pos);
        var rate = JsonDB.EquipHardenDBDict.Values.FirstOrDefault(row =>
            row._hardenLevel == hardening[0] && row._progress == hardening[1])?._upEqpBaseAttrRate ?? 0;
        return (_, value) => value * rate / RateUnit;
    }

    private static Dictionary<int, long> SpecialOf(InterItem? item, int type)
    {
        var cape = InterItemDef.IsCape(type);
        if (!cape && item is { mEquipExtraAttrDic.Count: > 0 }) return item.mEquipExtraAttrDic;
        var special = new Dictionary<int, long>();
        if (item is not null && InterItemDef.IsFourSystemEquip(type))
        {
            foreach (var (key, value) in item.mFourSystemEquipAttributeKeyList.Zip(item.mFourSystemEquipAttributeValueList))
            {
                special.TryAdd(key, value);
            }
        }
        if (!cape) return special;
        foreach (var (place, level) in (GrowthOf(item)?.capeAttrPosLevel ?? [1, 1, 1, 1]).Index())
        {
            var trained = level > 0 ? JsonDB.Get_EquipCapeCultureDB(InterItemDef.GetCapeCulturelDBId(place + 1, level)) : null;
            if (trained?._attr_1.Split(';') is [var key, var text, ..] && long.TryParse(text, out var value))
            {
                special.TryAdd(key.QXToInt(), value);
            }
        }
        return special;
    }
}
