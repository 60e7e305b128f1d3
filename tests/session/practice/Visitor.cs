using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Somebody who talks to the server alone, and what tests let him do.</summary>
internal sealed class Visitor(PracticeServer server) : LineClient(server)
{
    public void Say(string system, int id, ProtoRecord? record = null) => Say(new cReqCommonLuaMsg
    {
        sysname = system, msgid = id, payload = record is null ? [] : ModelSerializer.ToBytes(record), end = record is not null,
    });

    /// <summary>All records that have come to an address.</summary>
    public List<T> Records<T>(int window, int talk) where T : ProtoRecord, new() =>
    [
        .. Heard.OfType<cResCommonLuaMsg>().Where(message => (message.windowid, message.talkid) == (window, talk))
            .Select(message => ModelSerializer.FromBytes<T>(message.record)),
    ];

    public Visitor Enter(string name, int job = 100)
    {
        LogIn(name, job);
        return this;
    }

    /// <summary>Goes on as somebody who was chosen before, as clients do that come from another server.</summary>
    public Visitor Resume(string name, long role)
    {
        Authenticate(name);
        EnterAs(role);
        return this;
    }

    /// <summary>Deletes somebody's character instead of entering with it.</summary>
    public void Delete(string name)
    {
        Authenticate(name);
        Ask(new cReqDeleteCharacter { chrname = name });
    }

    /// <summary>Walks in steps that legs can do.</summary>
    public void Walk(float x, float y)
    {
        while (Player.Distance(x, y) > 0.01f)
        {
            var distance = Player.Distance(x, y);
            var share = Math.Min(1, 0.6f / distance);
            Say(new cReqSlowWalk { newx = Player.X + (x - Player.X) * share, newy = Player.Y + (y - Player.Y) * share, dir = Player.DirectionTo(x, y) });
            Wait(132);
        }
    }

    /// <summary>Goes to the first living monster of a name, wherever that is.</summary>
    public Monster Meet(string name)
    {
        var monster = Server.World.Places.SelectMany(place => place.Things).OfType<Monster>().First(monster => monster.Name == name && !monster.Dead);
        Server.World.Get<Travel>().Go(Player, monster.Place!.Id, monster.X + 1, monster.Y);
        Wait();
        return monster;
    }

    /// <summary>Somebody or something by its number in the tables, waited for when there is none just now.</summary>
    public Thing Find(int kind)
    {
        while (true)
        {
            var found = Server.World.Places.SelectMany(place => place.Things).FirstOrDefault(thing => thing switch
            {
                Person person => person.Spawn.Kind == kind,
                Monster monster => monster.Spawn.Kind == kind && !monster.Dead,
                Plant plant => plant.Spawn.Kind == kind,
                _ => false,
            });
            if (found is not null) return found;
            Wait(1000);
        }
    }

    /// <summary>Goes to somebody and speaks to him.</summary>
    public S_C_NPCProtoTalk Talk(int person)
    {
        var who = Find(person);
        Server.World.Get<Travel>().Go(Player, who.Place!.Id, who.X, who.Y - 2);
        Ask(new cReqNPCTalk { npcid = who.Id, param = "100" });
        return Last<S_C_NPCProtoTalk>();
    }

    /// <summary>Strikes the combo until one of them falls.</summary>
    public void Fight(Monster monster)
    {
        var first = JsonDB.Get_jobskilldefDB(Player.Role.Job)!._attack1;
        for (var blow = 0; !monster.Dead && !Player.Dead; blow = (blow + 1) % 4)
        {
            Use(first + blow, monster);
            Wait(600);
        }
        Wait(600);
    }

    public List<BinaryMessage> Use(int skill, Fighter target) => Ask(new cReqUseSkill
    {
        skill_type = skill, paramID = target.Id, paramX = target.X, paramY = target.Y, playerX = Player.X, playerZ = Player.Y,
    });
}
