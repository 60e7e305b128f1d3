using Lantern;

namespace LogicLibrary;

public sealed partial class FuHuoLogic
{
    private const string Advice = "1295";

    // What must be paid now; 0 when it is free

    public int fuHuoMoneyId_1;
    public int fuHuoMoneyNum_1;
    public int fuHuoMoneyId_2;
    public int fuHuoMoneyNum_2;

    public void SettingShowInfo(FuHuoData view)
    {
        view.down_go.SetActive(dataInfo?.bFreeRelife == true);
        view.advice_go.SetActive(SystemOpenUtil.CheckUIDOpen(Advice));
        view.more_grid.Reposition();
        foreach (var way in dataInfo?.DeathLifgeList ?? [])
        {
            if (way.nDeathTypeId == fuHuoId_1)
            {
                (fuHuoMoneyId_1, fuHuoMoneyNum_1) =
                    Show(way, view.costInfos2_go, view.fuHuoFree2_lbl, view.fuHuoTimes2_lbl, view.goldNum2_lbl, view.goldIcon2_spr);
            }
            else if (way.nDeathTypeId == fuHuoId_2)
            {
                (fuHuoMoneyId_2, fuHuoMoneyNum_2) =
                    Show(way, view.costInfos3_go, view.fuHuoFree3_lbl, view.fuHuoTimes3_lbl, view.goldNum3_lbl, view.goldIcon3_spr);
            }
        }
        dataInfo = null;
    }

    private static (int Id, int Count) Show(DeathRelive.DeathLifeInfo way, Node cost, Label free, Label used, Label count, Sprite icon)
    {
        var isFree = way.nRemainFreeNum >= 1;
        var price = isFree ? default : PriceOf(way.nDeathTypeId, way.nUsedNum);
        cost.SetActive(price.Id > 0);
        free.Node.SetActive(isFree);
        used.Text = !isFree && way.nUsedNum > 0 ? Global.GetTip("FuHuo_TimesTip", way.nUsedNum) : "";
        count.Text = price.Count.ToString();
        if (price.Id > 0) ShowCostIcon(icon, price.Id);
        return price;
    }

    /// <summary>Money has a picture of its number, other things the one that their row names.</summary>
    private static void ShowCostIcon(Sprite icon, int item) => Icon.Set(icon, (JsonDB.Get_itemdefDB(item)?._icon_id ?? item).ToString());

    /// <summary>It rises with each use, and stays at its last step.</summary>
    private static (int Id, int Count) PriceOf(int way, int used)
    {
        var steps = JsonDB.Get_death_reliveDB(way)?._price.Split('|') ?? [];
        if (steps.Length == 0) return default;
        if (steps[Math.Clamp(used, 0, steps.Length - 1)].Split(';') is [var id, var count, ..]) return (id.QXToInt(), count.QXToInt());
        LoggerHelper.Error($"death_relive {way} has no price for {used}.");
        return default;
    }

    /// <summary>The server decides; this only says why nothing happens.</summary>
    private static void ReliveTip(int moneyId, int costMoney)
    {
        if (costMoney < 1 || ItemUtil.CountItemNumber(moneyId) >= costMoney) return;
        if (JsonDB.Get_itemdefDB(moneyId) is { } money) Global.Alert(Global.GetTip("Relive_MoneyTip", money._name));
    }
}
