namespace Lantern;

public sealed partial class UIMsgReceive
{
    /// <summary>Coins won in the treasury; the result screens show them.</summary>
    public int CoinNum;

    public void Process_GameMoneyChange(object? param)
    {
        if (_ChatMessage) _ChatMessage.GetMoneyMessage(param);
        if (Global.GetMapID() == Maps.CountingHouse) CoinNum += BusParam.Get<int>(param, "gold_change");
    }

    public void InJinKu(object? param) => CoinNum = 0;

    /// <summary>Year, month and day as they are written, without zeros before them.</summary>
    public string GetTodayString()
    {
        var today = Engine.Clock.Wall.GetLocalNow();
        return $"{today.Year}{today.Month}{today.Day}";
    }
}
