using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>A client without a game: speaks the real protocol over a line in memory and keeps all that it hears.</summary>
internal sealed class Visitor
{
    private readonly PracticeServer server;
    private readonly ILink line;
    private readonly FrameReader reader = new(toServer: false);

    public Visitor(PracticeServer server)
    {
        this.server = server;
        (line, var far) = MemoryLink.Pair();
        server.Connect(far);
    }

    public List<BinaryMessage> Heard { get; } = [];

    public bool IsOpen => line.IsOpen;

    public Player Player => server.World.Players.Single(player => player.Name == Name);

    public string Name { get; private set; } = "";

    public void Say(BinaryMessage message)
    {
        var body = new ByteArray();
        message.Write(body);
        var frame = new byte[body.wpos + FrameCodec.HeaderSize];
        FrameCodec.Write(body.bytes.AsSpan(0, body.wpos), frame, toServer: true, FrameKeys.Current);
        line.Send(frame);
    }

    public void Say(string system, int id, ProtoRecord? record = null) => Say(new cReqCommonLuaMsg
    {
        sysname = system, msgid = id, payload = record is null ? [] : ModelSerializer.ToBytes(record), end = record is not null,
    });

    /// <summary>Lets time pass in steps of a frame and listens.</summary>
    public void Wait(int milliseconds = 33)
    {
        for (var time = 0; time < milliseconds; time += 33)
        {
            server.Step(33);
            Listen();
        }
    }

    /// <summary>Says something and gives back what came of it.</summary>
    public List<BinaryMessage> Ask(BinaryMessage message, int wait = 33)
    {
        var before = Heard.Count;
        Say(message);
        Wait(wait);
        return Heard.GetRange(before, Heard.Count - before);
    }

    public T Last<T>() where T : BinaryMessage => Heard.OfType<T>().Last();

    /// <summary>All records that have come to an address.</summary>
    public List<T> Records<T>(int window, int talk) where T : ProtoRecord, new() =>
    [
        .. Heard.OfType<cResCommonLuaMsg>().Where(message => (message.windowid, message.talkid) == (window, talk))
            .Select(message => ModelSerializer.FromBytes<T>(message.record)),
    ];

    /// <summary>Logs in, makes a character and stands in the world.</summary>
    public Visitor Enter(string name, int job = 100)
    {
        Name = name;
        Ask(new cReqAuthenticate { authType = 101, uid = "local_" + name, plat_id = "local" });
        Ask(new cReqListCharacter { areaid = 1 });
        var id = Last<cResListCharacter>().characters.Select(role => role.roleId).FirstOrDefault();
        if (id == 0)
        {
            Ask(new cReqCreateCharacter { chrname = name, job = job, gender = 200, country = 1, areaid = 1 });
            id = Last<cResCreateCharacter>().ullRoleID;
        }
        Ask(new cReqEnterGame { mCurServerId = 1, charcter_uid = id, character_name = name });
        return this;
    }

    /// <summary>Goes on as somebody who was chosen before, as clients do that come from another server.</summary>
    public Visitor Resume(string name, long role)
    {
        Name = name;
        Ask(new cReqAuthenticate { authType = 101, uid = "local_" + name, plat_id = "local" });
        Ask(new cReqEnterGame { mCurServerId = 1, charcter_uid = role, character_name = name });
        return this;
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
        var monster = server.World.Places.SelectMany(place => place.Things).OfType<Monster>().First(monster => monster.Name == name && !monster.Dead);
        server.World.Get<Travel>().Go(Player, monster.Place!.Id, monster.X + 1, monster.Y);
        Wait();
        return monster;
    }

    /// <summary>Somebody or something by its number in the tables, waited for when there is none just now.</summary>
    public Thing Find(int kind)
    {
        while (true)
        {
            var found = server.World.Places.SelectMany(place => place.Things).FirstOrDefault(thing => thing switch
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
        server.World.Get<Travel>().Go(Player, who.Place!.Id, who.X, who.Y - 2);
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

    private void Listen()
    {
        var buffer = new byte[65536];
        for (int count; (count = line.Receive(buffer)) > 0;) reader.Append(buffer.AsSpan(0, count));
        while (reader.Read() is { } body)
        {
            while (body.rpos < body.wpos)
            {
                var type = body.readShort();
                var message = BinaryMessage.Create(type) ?? throw new InvalidDataException($"message {type}");
                message.Read(body);
                Assert.Equal(771, body.readShort());
                Assert.False(body.Overread);
                Heard.Add(message);
            }
        }
    }
}
