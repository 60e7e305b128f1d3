/*
 * Writes the name and description of the buy dialog and, for dragon beads, its resolve line.
 * ShowName is the entry: it sets the title, hides the resolve block and then chooses one
 * description by the kind of the item. The texts end in Describe, which sets the line spacing with
 * them and scrolls back to the top. The methods read mInterItemDef, mTypeID, BuyTime and
 * gangShopItem, so these must be set before ShowName runs.
 */
using System.Globalization;
using System.Text;
using Lantern;
using static Lantern.ColorFormatHelper;

namespace LogicLibrary;

// What the dialog says about the thing.
public sealed partial class BuySellLogic
{
    private const int FirstWithOtherPower = 100_000, LastWithOtherPower = 119_999;
    /// <summary>
    /// The key of a bead's row is its type id times 1000 plus the level: type 1203 at level 7 has
    /// key 1203007. Dividing by 1000 gives the type back and the remainder gives the level, so
    /// levels must stay below 1000.
    /// </summary>
    private const int BeadLevels = 1000;
    private const int BeadSpacing = 7, GodPowerSpacing = 8;

    public void ShowName()
    {
        if (mInterItemDef?._DB is not { } item) return;
        BuySell.mName.Text = Title(item);
        // ShowBead turns this on again, so an item shown after a bead does not keep the bead's
        // resolve line.
        BuySell.resolve_go.SetActive(false);
        // The first test that fits decides. A bead without a row for level 1 fails its branch and
        // goes on to the later ones, down to the plain description.
        if (InterItemDef.IsGodHood(mTypeID)) Describe(GodHoodText(item));
        else if (InterItemDef.IsDragonBeadID(mTypeID) && JsonDB.Get_DragonBallCfgDB(mTypeID * BeadLevels + 1) is { } bead) ShowBead(bead);
        else if (InterItemDef.IsGodPowerEquip(mTypeID)) Describe(GodPowerText(item), GodPowerSpacing);
        else Describe(item._desp);
    }

    /// <summary>What a bead gives at its first level, at the next, and at the highest that the player could reach.</summary>
    public void SetAttri(DragonBallCfgDB row)
    {
        var (type, value) = CellPair.Of(row._attributes);
        var text = new StringBuilder(Heading(Global.GetTip("M_I_T_L_10900")));
        text.Append($"{GetAttrTypeColorHex()}{Global.GetAttributeName(type)}[-]  ");
        text.Append($"{GetAttrValueColorHex()}{Global.GetAttributeNum(type, value)}[-]");
        // A row without a next id is the highest level, so the gain and the best level are left
        // out for it.
        if (row._nextid > 0 && JsonDB.Get_DragonBallCfgDB(row._nextid) is { } next)
        {
            // Shows the difference, not the next total: 120 now and 150 at the next level give
            // +30.
            text.Append($"{GetAttrAddValueColorHex()} +{Global.GetAttributeNum(type, CellPair.Of(next._attributes).Amount - value)}[-]");
            // The highest level is the row of this type whose next id is 0. The player's level
            // caps it: with a top key of 1203010, a player of level 7 sees level 7 and one of
            // level 60 sees level 10.
            var top = JsonDB.DragonBallCfgDBDict.FirstOrDefault(bead => bead.Key / BeadLevels == mTypeID && bead.Value._nextid == 0).Key;
            var level = Math.Min(top % BeadLevels, My.Character.mLevel);
            if (JsonDB.Get_DragonBallCfgDB(mTypeID * BeadLevels + level) is { } best)
            {
                (type, value) = CellPair.Of(best._attributes);
                text.Append($"\n{GetAttrValueColorHex()}{Global.GetTip("DRAGON_TIP", level)}   ");
                text.Append($"{Global.GetAttributeName(type)} +{Global.GetAttributeNum(type, value)}[-]");
            }
        }
        Describe($"{text}\n{Heading(Global.GetTip("D_DEDP_TIP"))}{GetDefaultColorHex()}{mInterItemDef?._DB?._desp}", BeadSpacing);
    }

    /// <summary>The suit of a piece with god power, as if none of it were worn.</summary>
    public static string GetGodPowerEquipSuitAttr(int itemId)
    {
        const int BeforeFirstSystem = 75, PartsOfSystem = 100, RegularParts = 8, SpecialParts = 2, InLine = 4;
        if (JsonDB.Get_itemdefDB(itemId) is not { } item) return "";
        // A sub type of 7603 gives family 76 and part 3, so system 1 and a regular part; 7609
        // gives part 9, which is special.
        var (family, part) = Math.DivRem(item._sub_type, PartsOfSystem);
        var special = part > RegularParts;
        var key = $"{family - BeforeFirstSystem}_{item._phase}_{(special ? 1 : 0)}";
        // If several rows share the key, the last one in the table's order wins.
        var suit = JsonDB.GodPowerEquipSuitDBDict.Values.LastOrDefault(row => $"{row._systemId}_{row._grade}_{row._isSpecialPart}" == key);
        if (suit is null)
        {
            LoggerHelper.Error("找不到对应的套装表数据：" + key);
            return "";
        }
        // Zero-based place in the suit's list of names: regular part 3 is index 2, and special
        // part 9 is index 0, because special suits list their own parts alone. The name at this
        // index is the one coloured.
        var own = part - 1 - (special ? RegularParts : 0);
        var names = suit._suitMemberName.Split(';').Select((name, i) => i == own ? $"{GetEnoughColorHex(true, true)}{name}[-]" : name);
        var members = string.Join('\n', names.Chunk(InLine).Select(line => string.Join(special ? "      " : "    ", line)));
        var text = new StringBuilder(Heading(Global.GetTip("P&R_E_T&9")));
        text.Append(Global.GetTip(special ? "SHOP_SUIT_SPECIAL" : "SHOP_SUIT",
            suit._suitName, special ? SpecialParts : RegularParts, members));
        foreach (var attribute in suit._fixedAttr)
        {
            text.Append($"\n{Global.GetAttributeNameWithSpace(attribute._key, false, (int)My.Character.mGhostJob, true)}  ");
            text.Append(Global.GetAttributeNum(attribute._key, attribute._value));
        }
        return text.Append('\n').Append(suit._addBaseAttrScale > 0 ? suit._addBaseAttrScaleDesc : "").ToString();
    }

    private static string Heading(string text) => Global.GetTip("SHOP_HEADING", text) + "\n";

    /// <summary>Its description has two gaps for its values, which are hundredths where it speaks of per cent.</summary>
    private static string GodHoodText(itemdefDB item)
    {
        const float Hundredths = 100;
        // Needs two values parted by a bar; with fewer, the description is returned with its gaps
        // unfilled.
        if (item._use.Split('|') is not [var first, var second, ..]) return item._desp;
        // One per cent sign anywhere in the description applies to both values: 250 then becomes
        // 2.5. The invariant culture keeps the point as decimal mark whatever the device's
        // language.
        string Value(string text) =>
            item._desp.Contains('%') ? (text.QXToFloat() / Hundredths).ToString(CultureInfo.InvariantCulture) : text;
        return item._desp.Replace("{0}", Value(first)).Replace("{1}", Value(second));
    }

    private static string GodPowerText(itemdefDB item)
    {
        var lines = Global.GetBasicAttribute(item._item_id).Select(attribute =>
            $"{Global.GetAttributeNameWithSpace(attribute.Key, true, (int)My.Character.mGhostJob, true)}   "
            + $"{Global.GetAttributeNum(attribute.Key, attribute.Value, true)}\n");
        return Heading(Global.GetTip("P&L_L_I_T_P&2")) + string.Concat(lines) + GetGodPowerEquipSuitAttr(item._item_id);
    }

    /// <summary>The name, and below it what matters most for a thing of its kind.</summary>
    private string Title(itemdefDB item)
    {
        if (gangShopItem is { } wine) return Global.GetTip("BpShop_BuyTip", item._name, wine.nRemainNum, wine.mHaveTime);
        var colour = GetHexColorByQuality(item._quality, false, true);
        // Levels 0 and 1 count as no requirement and get a text without a number.
        var level = item._need_level > 1 ? Global.GetTip("B_S_L_10993") + item._need_level : Global.GetTip("B_S_L_10994");
        if (InterItemDef.IsDragonBeadID(mTypeID)) return $"{colour}{item._name}[-]\n{GetDefaultColorHex()}{level}[-]";
        // For these kinds the purchases left take the third slot of the template and the level the
        // fourth; other items put level and power there.
        if (InterItemDef.IsMaterial(mTypeID) || InterItemDef.IsBaoXiang(mTypeID))
        {
            return Global.GetTip("BuySellPanel_Name", colour, item._name, PurchasesLeft(), level);
        }
        var power = Global.GetTip(mTypeID is >= FirstWithOtherPower and <= LastWithOtherPower ? "M_I_T_L_10886" : "M_I_T_L_10883");
        return Global.GetTip("BuySellPanel_Name", colour, item._name, level, $"{power}: {item._combat_effectiveness}");
    }

    private string PurchasesLeft()
    {
        // The mark for no limit is tested first so that it is not read as a count. The number in
        // the bag is shown in that case.
        if (BuyTime == BuyDialog.NoLimit) return Global.GetTip("B_S_L_10991") + InterItemDef.GetItemNumInBag(mTypeID);
        return BuyTime < 1 ? Global.GetTip("B_S_L_11000") : Global.GetTip("B_S_L_10992") + BuyTime;
    }

    private void ShowBead(DragonBallCfgDB bead)
    {
        SetAttri(bead);
        // The description is already in place here, so a row with fewer than two parts still shows
        // its text, with the resolve block left hidden.
        if (bead._base_dragonSoul.Split(';') is not [var coin, var amount, ..]) return;
        BuySell.resolve_go.SetActive(true);
        // Sits one label height below the name, so the title must have been set first, as ShowName
        // does.
        BuySell.resolve_go.QXSetY(BuySell.mName.Node.LocalPosition.Y - BuySell.mName.Height);
        Icon.Set(BuySell.mResolveIcon, coin);
        BuySell.mResolveTip.Text = GetDefaultColorHex() + Global.GetTip("C_R_TIP");
        BuySell.mResolveNum.Text = GetDefaultColorHex() + amount;
    }

    private void Describe(string text, int spacing = 0)
    {
        (BuySell.mDesp.Text, BuySell.mDesp.SpacingY) = (text, spacing);
        BuySell.desp_sv.ResetPosition();
    }
}
