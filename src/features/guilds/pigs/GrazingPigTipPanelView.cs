/*
 * Asks to which of two lands the player wants to go for a grazing pig, and starts the journey
 * there. Both land buttons end in Go, which turns the land into a map through the activity logic,
 * picks a point and hands both to Travel. Go then closes the window, even when it could only show
 * a notice.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>The call for a pig works on the fields and marches of one's nation. Where to?</summary>
public sealed partial class GrazingPigTipPanelView : CustomBehavior
{
    public const string panelName = "grazingpigtippanel";

    public override void Init(object? param) => tipContent_lbl.Text = Global.GetTip("GrazePig_Tip");

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("RaiseTip_Tip_7"), 560, 324);
        jydy_go.OnClick(() => Go(Maps.DawnFields));
        moJie_go.OnClick(() => Go(Maps.DawnMarches));
        cancel_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            Close();
        });
    }

    private static void Close() => UIManager.GetInstance().Close(panelName);

    /// <summary>Points stand as <c>x;y|x;y</c>.</summary>
    private static (float X, float Y)? Anywhere()
    {
        // A setting of 1;2|3;4 gives two points. Pieces without exactly two parts are dropped, so
        // a missing or empty setting leaves none and the result is null.
        var points = (Global.GetGlobalConfig("DragonEggRandom_Pos") ?? "").Split('|')
            .Select(point => point.Split(';')).Where(point => point.Length == 2).ToArray();
        if (points.Length == 0) return null;
        var point = points[Chance.Source.Next(points.Length)];
        return (point[0].QXToFloat(), point[1].QXToFloat());
    }

    private static void Go(string land)
    {
        Global.OpenCloseSound();
        var map = BangPaiActivityPanelLogic.GrazingMap(land);
        // On guild land the player gets only a notice, and a map without a row starts no journey.
        if (Global.GetMapID().Contains(Maps.GuildLand)) Global.Alert("Scene_NoTip_1", true);
        else if (JsonDB.Get_mapinfoDB(map) is { } row)
        {
            // The fields alone use a random point; the marches, or fields without a usable point,
            // take the position from the map's row.
            Travel(map, land == Maps.DawnFields && Anywhere() is { } point ? point : (row._trans_x, row._trans_y));
        }
        Close();
    }

    /// <summary>On flying shoes if there are any for him, else on foot.</summary>
    private static void Travel(string map, (float X, float Y) place)
    {
        if (FlyingShoesChoice.Choose() is not null)
        {
            (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (map, place.X, place.Y);
            // DisplayMap already holds the target when the request goes out. The return keeps the
            // walk below from starting too.
            My.Session.Send_C_S_UseFlyingShoes(map, place.X, place.Y, 0);
            return;
        }
        UIManager.GetInstance().Close(UIManager.WindowName);
        DisplayMap.CrossAutoFindRoad(map, place.X, place.Y, "", 1, FindCountryType.SameCountry, false, false);
    }
}
