namespace Lantern.Practice;

/// <summary>People are spoken to. What they offer comes from all services; what is chosen goes back to them.</summary>
public sealed class Talks : Service
{
    private const string Greeting = "100";

    /// <summary>A line in the chat of whoever has listened.</summary>
    public static void Say(Player player, Person person, string words)
    {
        if (words.Length > 0) player.Tell(Herald.Note(Starter.Say("WORLD_SAYS", person.Name, words)));
    }

    [Answer]
    private void Speak(Player player, cReqNPCTalk ask)
    {
        if (player.Place?.Find<Person>(ask.npcid) is not { } person || player.Distance(person) > Rules.TalkReach) return;
        if (ask.iFunTaskID != 0)
        {
            World.Each(player, service => service.Chose(player, person, ask.iFunTaskID));
            return;
        }
        if (ask.param is { Length: > 0 } word && word != Greeting)
        {
            World.Each(player, service => service.Replied(player, person, word));
            return;
        }
        Begin(player, person);
    }

    /// <summary>Shows what somebody offers, also unasked.</summary>
    public void Begin(Player player, Person person)
    {
        var options = new Npc.Buttons();
        World.Each(player, service => options.msgBtns.AddRange(service.Offer(player, person)));
        player.Tell(new S_C_NPCProtoTalk { npcID = person.Id, msg = options });
        if (options.msgBtns.Count == 0) Chatter(player, person);
    }

    /// <summary>Who has nothing to offer adds something of his own.</summary>
    private void Chatter(Player player, Person person)
    {
        var lines = JsonDB.words_configDBDict.Where(word => word.Key.StartsWith($"WORLD_TALK_{person.Spawn.Kind}_")).ToArray();
        if (lines.Length > 0) Say(player, person, lines[World.Chance.Next(lines.Length)].Value._content);
    }
}
