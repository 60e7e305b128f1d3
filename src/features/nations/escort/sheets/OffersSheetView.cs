namespace Lantern;

public sealed class OffersSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var talk = new Dictionary<string, object> { ["seed"] = 7 };
        string[] offers =
        [
            "person-innkeeper#Auntie Luo#2#3#Somebody has to taste the soup.#event:playertalk_soup",
            "person-villager#Captain Han#1#4#One more guard for the north gate.#event:playertalk_gate",
            "person-villager#Trader Qiao#5#5#No questions, good pay.#event:playertalk_trade",
        ];
        foreach (var offer in offers) JYLPanelData.AddParam(JYLPanelData.MakeJYLPanelParam(talk, offer));
        UIManager.OpenPanel("jylpanel");
    }
}
