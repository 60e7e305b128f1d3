namespace Lantern.Practice;

/// <summary>Gives a player ideas when he has stood about.</summary>
public sealed class Hints : Service
{
    /// <summary>An idea has the number of its function. Its owner may word it or take it away.</summary>
    [Answer("autopushfunction", 100)]
    private void Suggest(Player player)
    {
        var texts = JsonDB.auto_push_functionDBDict.Keys.ToDictionary(key => key, _ => Starter.Say("HINT_ANY_TIME"));
        World.Each(player, service => service.AddIdeas(player, texts));
        var ideas = texts.Where(idea => JsonDB.Get_system_openDB(idea.Key) is null || player.HasOpen(idea.Key)).ToArray();
        player.Tell(new AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo
        {
            nKey = [.. ideas.Select(idea => idea.Key)], strDisNum = [.. ideas.Select(idea => idea.Value)],
        });
    }
}
