using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player of level 30 whose requests are written down.</summary>
public abstract class Shopper : MainScreen
{
    private readonly List<cReqCommonLuaMsg> requests = [];

    protected Shopper()
    {
        Command("/level 30");
        World.Server.Heard += message => requests.AddRange(message is cReqCommonLuaMsg request ? [request] : []);
    }

    protected static BuySellData Dialog => Seen<BuySellData>()!;

    protected static List<GoodsCard> Cards() => Ui.Root.GetAllBelow<GoodsCard>(inactive: false);

    protected static GoodsCard Card(string name) => Cards().First(card => card.name_lbl.Text.Contains(name) && CanBuy(card));

    protected static bool CanBuy(GoodsCard card) => card.bg_go.Active || card.buy_go.Active;

    protected List<T> Sent<T>(string system, int id) where T : ProtoRecord, new() =>
    [
        .. requests.Where(request => (request.sysname, request.msgid) == (system, id))
            .Select(request => Global.ProtoDeserialize<T>(new MemoryStream([.. request.payload])) ?? new T()),
    ];

    /// <summary>On its price or its button: the thing in the middle shows its tip.</summary>
    protected void Press(GoodsCard card)
    {
        Tap(card.buy_go.Active ? card.buy_go : card.bg_go);
        Hands.Wait(0.4f);
    }

    protected void Open(int function, object? param = null)
    {
        SystemOpenUtil.OpenPanel(function, param);
        Hands.Wait(1);
    }

    protected void Own(int item, int count)
    {
        var more = count - Player.Count(item);
        if (more > 0) Player.Reward(new Pile(item, more));
        else if (more < 0) Player.Pay(new Pile(item, -more));
        Hands.Wait(0.3f);
    }

    protected void TalkTo(string name)
    {
        var person = Player.Place!.Things.OfType<Person>().Single(person => person.Name == name);
        Command($"/go lanternford {(int)person.X} {(int)person.Y - 2}");
        Hands.Wait(2);
        Session.NpcTalk((int)person.Id, "100", 0, 0);
        Hands.Wait(1);
    }
}
