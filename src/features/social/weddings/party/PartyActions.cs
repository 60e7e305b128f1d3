using System.Globalization;
using LogicLibrary;
using WeddingParty;

namespace Lantern;

/// <summary>What a guest can do at a wedding; the panels at the left and above offer the same.</summary>
internal static class PartyActions
{
    private const int Packet = 3030, Party = 1, Gathers = 103;

    public static void GiveFlowers() => SystemOpenUtil.OpenPanel(Functions.Flowers);

    public static void GivePacket() => SendRedPacketPanelLogic.Open("sendredpacketpanel", new Dictionary<string, object?>
    {
        ["MianJin"] = 0, ["Data"] = JsonDB.Get_player_red_packetDB(Packet),
    });

    /// <summary>Leads to one of the tables.</summary>
    /// <param name="rest">Seconds until the next cup.</param>
    public static void Drink(S_C_LeftRankPanel? ranking, float rest)
    {
        if (rest > 0)
        {
            Global.Alert(Global.GetTip("TIP_WEDDING_DRINK_TIME", rest.ToString("f1", CultureInfo.InvariantCulture)));
            return;
        }
        if (ranking is null) LoggerHelper.Debug("S_C_LeftRankPanel.nWeddingType - 1空了");
        if (ranking is null || JsonDB.Get_wedding_partyDB(Party) is not { } party) return;
        var kind = party._collect_item_id.ElementAtOrDefault(ranking.nWeddingType - 1);
        if (kind is null || JsonDB.Get_mondefDB(kind.QXToInt()) is not { } table) return;
        var places = party._collect_item_pos.Split('|');
        if (places[Chance.Source.Next(places.Length)].Split(';') is not [var map, var x, var z, ..]) return;
        XmlDataParse.mInstance.OrNull()?.ParseLinkText($"event:local_goto_{map}_{x}_{z}_{table._id}_{Gathers}", "", false, 0, false);
    }
}
