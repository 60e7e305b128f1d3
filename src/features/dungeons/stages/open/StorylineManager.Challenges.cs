/*
 * Keeps the daily count of challenges, the purchases and the current meal. Init supplies the free
 * number and the prices from the table; the server then sends what was used, bought and gained by
 * meals, and SetChallengeAndSweepTimesData works out the rest and tells the panels. The getters
 * never return less than 0 for what is left.
 */
using copy_checkpoint;

namespace Lantern;

// How often stages may still be challenged today, and the meals that add to it.
public partial class StorylineManager
{
    /// <summary>What each purchase costs, the first of the day first.</summary>
    public int[] buyCost = [];

    private static Misc.Msg_S_C_Send_Meal? meal;

    /// <summary>
    /// Holds the basic number of purchases from the first table row; Reset empties it before Init
    /// adds it again.
    /// </summary>
    private readonly List<int> canBuyChallengeTimesTimes = [];
    /// <summary>
    /// -1 in the two challenge counts means that the server has not told them yet.
    /// </summary>
    private int challengeTimes = -1, challengeTotalTimes = -1, buyChanllengeNums, costBuyNum, freeChallengeTimes, mealTimes;

    private static int VipLevel => My.Character.mVipLevel;

    public static void OnGetMeal(object? told)
    {
        // A message of another type is stored as null, which the meal panel takes for no meal.
        meal = told as Misc.Msg_S_C_Send_Meal;
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_REFRESH_MEAL, meal, true);
    }

    public static Misc.Msg_S_C_Send_Meal? GetMeal() => meal;

    /// <summary>He has been told what he received.</summary>
    public static void SetMealGetReward()
    {
        if (meal is not null) meal.getAwardRes = 0;
    }

    public void OnChallengeAndSweepTimesDataChange(object? message)
    {
        // Other messages, or one without param, leave the counts as they were.
        if (message is not S_C_Buy_Challenge_Num_Res { param: { } param }) return;
        SetChallengeAndSweepTimesData(param.costNum, param.buySum, param.costBuyNum, param.extNum);
    }

    public void SetChallengeAndSweepTimesData(int costNum, int buySum, int costBuyNum, int mealTimes)
    {
        (this.mealTimes, this.costBuyNum, buyChanllengeNums) = (mealTimes, costBuyNum, buySum - costBuyNum);
        // With 5 free, 2 bought and 1 from a meal, the total is 8; 3 used leave 5. If buySum is 4,
        // 2 purchases remain. The free number must have been read by Init before.
        challengeTotalTimes = freeChallengeTimes + costBuyNum + mealTimes;
        challengeTimes = challengeTotalTimes - costNum;
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_BUY_CHALLENG_TIMES_UPDATE_PANEL);
    }

    public int GetLeftChallengeTimes() => Math.Max(0, challengeTimes);

    public int GetTotalChanllengeTimes() => Math.Max(0, challengeTotalTimes);

    public int GetLeftCanBuyNum() => Math.Max(0, buyChanllengeNums);

    public int GetHasBuyNum() => costBuyNum;

    public int GetCurVIPGearCanBuyNum() => CanBuyAt(VipLevel);

    /// <summary>
    /// 0 at the highest level of the table, since no next one exists. With a base of 2, VIP level 3
    /// gives 2 + 4 = 6. An empty table counts as highest level 0.
    /// </summary>
    public int GetNextVIPGearCanBuyNum() => VipLevel >= JsonDB.vipfuncDBDict.Keys.DefaultIfEmpty().Max() ? 0 : CanBuyAt(VipLevel + 1);

    /// <summary>Each VIP level allows one purchase more.</summary>
    private int CanBuyAt(int vip) => canBuyChallengeTimesTimes.FirstOrDefault() + vip;

    private void SetPrices(checkpoints_copyDB first)
    {
        // "10;20;" gives 10 and 20, as empty parts are dropped.
        buyCost = Array.ConvertAll(first._buy_cost.Split(';', StringSplitOptions.RemoveEmptyEntries), price => price.QXToInt());
        canBuyChallengeTimesTimes.Add(first._buy_num);
    }
}
