using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>
/// Some people speak at length: with a quest and its reward in a dialogue, or in a window that is laid out here. What the player answers
/// comes back as a word, to <see cref="Service.Replied"/>.
/// </summary>
public sealed class Dialogues : Service
{
    private const string Menu = "menu";
    private const int MostDishes = 3;

    private ILookup<int, Dish> menus = null!;

    public static void Tell(Player player, Person person, JsonObject text) =>
        player.Tell(new cResNPCTalk { srcid = person.Id, title = person.Name, msg = text.ToJsonString() });

    /// <summary>Offers a quest, or asks for one that is done. The answer is its number.</summary>
    public static void Tell(Player player, Person person, int quest, QuestStep step, bool isDone)
    {
        var rewards = QuestRewards.Things(step.Things, player.Role.Job).Select(pile => (pile, row: JsonDB.Get_itemdefDB(pile.Item)!))
            .Select(gift => new JsonObject { ["img"] = "i/" + gift.row._icon_id, ["num"] = gift.pile.Count, ["name"] = gift.row._name });
        Tell(player, person, new JsonObject
        {
            ["taskroot"] = new JsonObject
            {
                ["title"] = step.Name, ["content"] = step.Word, ["reward"] = new JsonArray([.. rewards]),
                ["task"] = new JsonObject { ["id"] = quest, ["stat"] = isDone ? "done" : "acpt" },
            },
        });
    }

    protected internal override void Start() => menus = Starter.Rows("menus.csv")
        .Select(row => new Dish(row.Whole("person"), row.Whole("item"), row.Whole("price"))).ToLookup(dish => dish.Person);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (menus.Contains(person.Spawn.Kind)) yield return Choices.Link(1, Starter.Say("WORLD_MENU"), "event:talk_" + Menu);
    }

    protected internal override void Replied(Player player, Person person, string word)
    {
        if (!word.StartsWith(Menu, StringComparison.Ordinal) || !menus.Contains(person.Spawn.Kind)) return;
        if (word == Menu)
        {
            Tell(player, person, Card([.. menus[person.Spawn.Kind].Take(MostDishes)]));
            return;
        }
        // "menu10071||3"
        if (word[Menu.Length..].Split("||") is not [var item, var count]) return;
        if (Parse.Number(count) is not (>= 1 and <= 99 and var many)) return;
        if (menus[person.Spawn.Kind].FirstOrDefault(dish => dish.Item == Parse.Number(item)) is not { } dish) return;
        World.Get<Costs>().Trade(player, [new Pile(Money.Gold, dish.Price) * many], new Pile(dish.Item, many));
    }

    /// <summary>Dishes side by side. The boxes below them say which one the button sells.</summary>
    private static JsonObject Card(Dish[] dishes)
    {
        const int First = 140, Apart = 260;
        var columns = dishes.Select((dish, i) => (dish, x: First + i * Apart, name: JsonDB.Get_itemdefDB(dish.Item)!._name)).ToArray();
        string Order(Dish dish, string name) => $"event:talk_{Menu}{dish.Item}_showbuy_{name}_{dish.Price}";
        JsonNode[] labels =
        [
            Label(Starter.Say("WORLD_MENU_WORDS"), 20, -28, 720, 40),
            .. columns.Select(column =>
                Label($"[7A2F24]{column.name}[-]\n{Starter.Say("WORLD_MENU_PRICE", column.dish.Price)}", column.x - 60, -212, 220, 56)),
        ];
        var items = columns.Select(column => new JsonObject { ["typeid"] = column.dish.Item, ["x"] = column.x, ["y"] = -150 });
        var boxes = columns.Select(column => new JsonObject
        {
            ["text"] = " ", ["x"] = column.x - 90, ["y"] = -224, ["w"] = 28, ["h"] = 28, ["event"] = Order(column.dish, column.name),
        });
        return new JsonObject
        {
            ["window"] = new JsonObject
            {
                ["widgets"] = new JsonObject
                {
                    ["label"] = new JsonArray(labels),
                    ["item"] = new JsonArray([.. items]),
                    ["button"] = new JsonObject
                    {
                        ["text"] = Starter.Say("WORLD_MENU_BUY"), ["fontsize"] = 20, ["bgname"] = "button-red",
                        ["x"] = 400, ["y"] = -384, ["w"] = 200, ["h"] = 48,
                        ["isChange"] = 1, ["event"] = Order(columns[0].dish, columns[0].name),
                    },
                    ["checkbox"] = new JsonArray([.. boxes]),
                    ["spirte"] = new JsonObject
                    {
                        ["alname"] = "GameUI", ["spname"] = "help", ["x"] = 782, ["y"] = -32, ["w"] = 34, ["h"] = 34,
                        ["spcolider"] = 1, ["event"] = "event:function_ShowHelpTips",
                    },
                },
                ["helptip"] = Starter.Say("WORLD_MENU_HELP"),
            },
        };
    }

    private static JsonObject Label(string text, int x, int y, int width, int height) =>
        new() { ["text"] = text, ["x"] = x, ["y"] = y, ["w"] = width, ["h"] = height, ["align"] = 11 };

    private sealed record Dish(int Person, int Item, int Price);
}
