using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>A wine as the host of the list describes it.</summary>
public struct WineDetail
{
    /// <summary>That of its item.</summary>
    public string name;
    public int btn_num;

    /// <summary>On the button, or with state 1 the seconds until he may drink.</summary>
    public string btn_drink_text;
    public int btn_drink_state;

    /// <summary>None hides the second button.</summary>
    public string? btn_cube_text;
    public int btn_cube_state;
    public int exp;
    public string descript;

    /// <summary>From 1 on.</summary>
    public int page;
    public int order;
    public int npcID;
    public int pageItemMaxNum;
}

/// <summary>A wine that somebody offers, for lists that scripts bring. Its buttons tell him which one is meant.</summary>
public sealed partial class Wine : Component
{
    internal const int Running = 1;

    private const int Drinks = 3000, Cubes = 4000, Items = 1000;

    public WineDetail detail;

    private int Index => detail.order + detail.pageItemMaxNum * (detail.page - 1);

    /// <summary>65 seconds are 1:5.</summary>
    public static string SecondToHHMMSS(int time) =>
        time < 3600 ? $"{time / 60 % 60}:{time % 60}" : $"{time / 3600}:{time / 60 % 60}:{time % 60}";

    public static int HHMMSSTOSecend(string text) => text.Split(':') switch
    {
        [var hours, var minutes, var seconds] => hours.QXToInt() * 3600 + minutes.QXToInt() * 60 + seconds.QXToInt(),
        [var minutes, var seconds] => minutes.QXToInt() * 60 + seconds.QXToInt(),
        _ => 0,
    };

    /// <summary>The words of a label become the time that is left, if they are one.</summary>
    public static void RefreshButtonText(Label label, int state, Action? countOver)
    {
        if (label.Node.Get<Countdown>() is { } before) before.Stop();
        if (state == Running) Countdown.Start(label, Math.Max(1, Math.Abs(label.Text.QXToInt())), countOver, SecondToHHMMSS);
    }

    public static itemdefDB GetItemDef(string name) =>
        JsonDB.itemdefDBDict.Values.FirstOrDefault(row => row._name == name) ?? throw new KeyNotFoundException("Item Not Found " + name);

    public static int GetItemNumInBag(int typeid) => InterItemDef.GetItemNumInBag(typeid);

    public void setDetail(WineDetail detail)
    {
        this.detail = detail;
        SetLabels();
        SetCubeActive();
        SetIconAndNumAndEffect();
        RefreshButtonText(drinkButtonText, detail.btn_drink_state, CountOver);
    }

    public void SetLabels()
    {
        (descript.Text, name_lbl.Text, exp.Text) = (detail.descript, detail.name, Global.GetTip("W_11659", detail.exp));
        drinkButtonText.Text = detail.btn_drink_text;
    }

    public void SetCubeActive() => cube.SetActive(detail.btn_cube_text is not null);

    public void SetIconAndNumAndEffect()
    {
        var item = GetItemDef(detail.name)._item_id;
        ItemCell.Show(item_tf, item);
        haveNum.Text = $"{GetItemNumInBag(item)}";
    }

    /// <param name="msg">What stands on the button, and its state: "60,1?…".</param>
    public void SetButtonTextAndCountDown(string msg)
    {
        var parts = msg.Split('?')[0].Split(',');
        (detail.btn_drink_text, detail.btn_drink_state) = (parts[0], parts.ElementAtOrDefault(1)?.QXToInt() ?? 0);
        drinkButtonText.Text = parts[0];
        SetIconAndNumAndEffect();
        RefreshButtonText(drinkButtonText, detail.btn_drink_state, CountOver);
    }

    public void DrinkButtonClick() => Talk(Drinks);

    public void CubeButtonClick() => Talk(Cubes);

    public int GetItemId() => Index + Items;

    public void CountOver() => drinkButtonText.Text = Global.GetTip("W_11658");

    private void Talk(int kind) => My.Session.NpcTalk(detail.npcID, $"{Index + kind}", 0, 0);
}

/// <summary>Two wines: one to drink at once, one that takes its time.</summary>
public sealed partial class WineSheet : CustomBehavior
{
    public override void Init(object? param)
    {
        WineDetail[] wines =
        [
            new()
            {
                name = "Plum Wine", descript = "A cup before the soup.", exp = 1200, btn_drink_text = "Drink", btn_cube_text = "All",
                page = 1, order = 1, pageItemMaxNum = 6,
            },
            new()
            {
                name = "Reed Wine", descript = "A cup instead of the soup.", exp = 3600, btn_drink_text = "90",
                btn_drink_state = Wine.Running, page = 1, order = 2, pageItemMaxNum = 6,
            },
        ];
        Rows.Fill<Wine, WineDetail>(wine_grid, wine_pref, wines, (cell, wine) => cell.setDetail(wine));
    }
}
