using hero;

namespace Lantern;

/// <summary>Heroes on their way to the panel that shows them: those who were called, or the cards of a draw.</summary>
internal static class HeroResults
{
    public const string Refreshed = "refreshShowInfo_Result";
    public const string Panel = "xiakeresultpanel";

    /// <summary>Presents each of them alone, before the results.</summary>
    public const string Presentation = "getnewxiakepanel";

    private const string Kind = "type", Data = "data", Called = "1", Drawn = "2";

    public static Dictionary<string, object> Of(List<int> heroes) => new() { [Kind] = Called, [Data] = heroes };

    public static Dictionary<string, object> Of(List<RecruitResultNode> draws) => new() { [Kind] = Drawn, [Data] = draws };

    /// <summary>Somebody who comes while others are shown joins without a presentation.</summary>
    public static void Present(object results)
    {
        var panels = UIManager.GetInstance();
        if (panels.IsPanelDisplay(Presentation) || panels.IsPanelDisplay(Panel)) return;
        panels.Open(Presentation, results);
    }

    public static void Show(object results)
    {
        if (UIManager.GetInstance().IsPanelDisplay(Panel)) MsgDispatch.SendMsg(Refreshed, results);
        else UIManager.GetInstance().Open(Panel, results, 1000);
    }

    /// <summary>A draw can be repeated, a call cannot.</summary>
    public static bool IsDraw(object? results) => BusParam.Get(results, Kind) is Drawn;

    /// <summary>Each with the stars on his card; none for anything else.</summary>
    public static List<(HeroCfgDB? Hero, int Stars)>? Read(object? results) =>
        (BusParam.Get(results, Kind), BusParam.Get(results, Data)) switch
        {
            (Called, List<int> heroes) => [.. heroes.Select(id => JsonDB.Get_HeroCfgDB(id)).Select(row => (row, row?._initStar ?? 0))],
            (Drawn, List<RecruitResultNode> draws) => [.. draws.Select(draw => (HeroRules.ByCard(draw.nId), draw.nParam))],
            _ => null,
        };
}
