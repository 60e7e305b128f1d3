/*
 * Takes the server's balance messages and writes the new amounts into the player's record. The
 * Currencies table ties a currency id to two things: the name under which its change travels in
 * the event, and the setter for its balance. MoneyChanged looks up the entries of a message there,
 * stores the balances in mMainCharacter and CurrencyNumDic, and sends one event with the changes
 * by name. GainOf reads such a set of changes back through the same table, so both sides agree on
 * the names. Adding a currency therefore means adding a row here.
 */
namespace Lantern;

/// <summary>Currencies and points.</summary>
public sealed partial class InterClient
{
    /// <summary>Under which name event 175 carries a change, and where the balance stands.</summary>
    private sealed record Currency(string Change, Action<InterCharacter, int> Set);

    /// <summary>
    /// The order of the rows matters, because GainOf walks them from top to bottom and keeps the
    /// last gain. The walk follows insertion order only as long as nothing is removed from the
    /// dictionary. A second row with the same id would silently replace the first, since the
    /// indexer form does not throw.
    /// </summary>
    private static readonly Dictionary<int, Currency> Currencies = new()
    {
        [UtilCurrencyItemID.Gold] = new("gold_change", (me, balance) => me.mGold = balance),
        [UtilCurrencyItemID.Diamond] = new("diamond_change", (me, balance) => me.mDiamond = balance),
        [UtilCurrencyItemID.DiamondBind] = new("diamond_bind_change", (me, balance) => me.mDiamondBind = balance),
        [UtilCurrencyItemID.Yinzi] = new("yinzi_change", (me, balance) => me.mYinzi = balance),
        [UtilCurrencyItemID.SkillPotential] = new("skill_potential_change", (me, balance) => me.mSkillPotential = balance),
        [UtilCurrencyItemID.Courage] = new("courage_change", (me, balance) => me.mCourage = balance),
        [UtilCurrencyItemID.Honor] = new("honor_change", (me, balance) => me.mHonor = balance),
        [UtilCurrencyItemID.UnionContribution] = new("banggong_change", (me, balance) => me.mBangGong = balance),
        [UtilCurrencyItemID.HuntingIntegrate] = new("huntintegrate_change", (me, balance) => me.mHuntingIntegrate = balance),
        [UtilCurrencyItemID.UnionMoney] = new("gangmoney_change", (me, balance) => me.mGangMoney = balance),
        [UtilCurrencyItemID.UnionConstruction] = new("gangconstruction_change", (me, balance) => me.mGangConstruction = balance),
        [UtilCurrencyItemID.MeritoriousService] = new("gongxun_change", (me, balance) => me.mGongXun = balance),
        [UtilCurrencyItemID.AchievePoint] = new("achievepoint_change", (me, balance) => me.mAchievePoint = balance),
        [UtilCurrencyItemID.Perstige] = new("shengwang_change", (me, balance) => me.mShengWang = balance),
        [UtilCurrencyItemID.SpiritValue] = new("spiritValue_change", (me, balance) => me.mSpiritValue = balance),
        [UtilCurrencyItemID.BloodValue] = new("bloodValue_change", (me, balance) => me.mBloodValue = balance),
        [UtilCurrencyItemID.HeroValue] = new("heroValue_change", (_, _) => { }),
        [UtilCurrencyItemID.RedPacketIntegral] = new("redPacketIntegral_change", (me, balance) => me.mRedPacketIntegral = balance),
        [UtilCurrencyItemID.DragonSuol] = new("dragonSoulValue_change", (me, balance) => me.mDragonSuol = balance),
        [UtilCurrencyItemID.DragonCrystal] = new("dragonCrystalValue_change", (me, balance) => me.mDragonCrystal = balance),
        [UtilCurrencyItemID.GodPowerScore] = new("godpowerscore_change", (me, balance) => me.mGodPowerScore = balance),
        [UtilCurrencyItemID.GnosisValue] = new("gnosisValue_change", (me, balance) => me.mGnosisValue = balance),
        [UtilCurrencyItemID.FashionClothCoin] = new("fashionClothCoin_change", (me, balance) => me.mFashionClothCoin = balance),
        [UtilCurrencyItemID.Anchor_Score] = new("anchor_score_change", (me, balance) => me.mAnchorScore = balance),
        [UtilCurrencyItemID.BlueDiamond] = new("blueDiamond_change", (me, balance) => me.mBlueDiamond = balance),
        [UtilCurrencyItemID.EquipTreasureHuntScore] =
            new("equiptreasurehuntscore_change", (me, balance) => me.mEquipTreasureHuntScore = balance),
        [UtilCurrencyItemID.DiamondTreasureHuntScore] =
            new("diamondtreasurehuntscore_change", (me, balance) => me.mDiamondTreasureHuntScore = balance),
        [UtilCurrencyItemID.FashionTreasureScore] = new("fashiontreasurescore_change", (me, balance) => me.FashionTreasureScore = balance),
        [UtilCurrencyItemID.DragonGod] = new("dragongod_change", (me, balance) => me.mDragonGodValue = balance),
        [UtilCurrencyItemID.CashPoint] = new("cashpoint_change", (me, balance) => me.mCashPoint = balance),
    };

    /// <summary>The one gain of event 175 that is announced: of several, the last in the list above.</summary>
    public static (int Item, int Amount) GainOf(object? changes)
    {
        // Losses and zeros drop out here. With gold at +50 and diamonds at +5 both pass, and
        // diamonds win because their row stands further down, whatever the amounts.
        var gains = from each in Currencies
                    let amount = BusParam.Get<int>(changes, each.Value.Change)
                    where amount > 0
                    select (each.Key, amount);
        // Without a gain this is (0, 0), so callers can test the amount.
        return gains.LastOrDefault();
    }

    [Incoming]
    private void MoneyChanged(cNotifyGameMoneyChange msg)
    {
        // Keyed by change name, so if a currency comes twice in one message the later change
        // stands alone; the two are not added up.
        var changes = new Dictionary<string, int>();
        foreach (var entry in msg.currencies)
        {
            // An id without a row is skipped entirely and does not reach CurrencyNumDic either.
            if (!Currencies.TryGetValue(entry.currencyId, out var currency)) continue;
            // Must run before Set below, since it needs the old balance: 100 stored and 130
            // received reports 30. After Set the difference would be 0.
            if (entry.currencyId == UtilCurrencyItemID.Diamond) Report("transactionInfo", entry.balance - mMainCharacter.mDiamond);
            if (entry.currencyId == UtilCurrencyItemID.DiamondBind) Report("bindCoinUpload", entry.balance - mMainCharacter.mDiamondBind);
            if (entry.currencyId == UtilCurrencyItemID.RedPacketIntegral)
            {
                LoggerHelper.Info($"收到的红包积分----》{entry.balance}==={entry.change}");
            }
            currency.Set(mMainCharacter, entry.balance);
            // For HeroValue this is the only store written here, as its setter does nothing.
            CurrencyNumDic[entry.currencyId] = entry.balance;
            changes[currency.Change] = entry.change;
        }
        // Sent once after the loop, when the whole message has been stored, and with an empty set
        // if no entry was known.
        dispatchMsg(InterProtocol.cNotifyGameMoneyChange, changes);
    }

    /// <summary>
    /// The callers pass new balance minus old, so spending arrives as a negative number.
    /// </summary>
    private static void Report(string key, long change) => GameSdkManager.instance.CommonUToS(key, change.ToString());
}
