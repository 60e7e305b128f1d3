using InterMsg;
using Lantern.Practice;

namespace Lantern;

/// <summary>A client without a game: speaks the real protocol over a line in memory and keeps all that it hears.</summary>
public class LineClient
{
    private readonly ILink line;
    private readonly FrameReader reader = new(toServer: false);
    private readonly byte[] buffer = new byte[65536];

    public LineClient(PracticeServer server)
    {
        Server = server;
        (line, var far) = MemoryLink.Pair();
        server.Connect(far);
    }

    protected PracticeServer Server { get; }

    public List<BinaryMessage> Heard { get; } = [];

    public bool IsOpen => line.IsOpen;

    public Player Player => Server.World.Players.Single(player => player.Name == Name);

    public string Name { get; private set; } = "";

    public void Say(BinaryMessage message)
    {
        var body = new ByteArray();
        message.Write(body);
        var frame = new byte[body.wpos + FrameCodec.HeaderSize];
        FrameCodec.Write(body.bytes.AsSpan(0, body.wpos), frame, toServer: true, FrameKeys.Current);
        line.Send(frame);
    }

    public void HangUp() => line.Close();

    /// <summary>Lets time pass in steps of a frame and listens.</summary>
    public void Wait(int milliseconds = 33)
    {
        for (var time = 0; time < milliseconds; time += 33)
        {
            Server.Step(33);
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

    /// <summary>Makes a character, unless the account has one, and stands in the world.</summary>
    public void LogIn(string name, int job = 100)
    {
        Authenticate(name);
        Ask(new cReqListCharacter { areaid = 1 });
        var id = Last<cResListCharacter>().characters.Select(role => role.roleId).FirstOrDefault();
        if (id == 0)
        {
            Ask(new cReqCreateCharacter { chrname = name, job = job, gender = 200, country = 1, areaid = 1 });
            id = Last<cResCreateCharacter>().ullRoleID;
        }
        EnterAs(id);
    }

    public void Listen()
    {
        for (int count; (count = line.Receive(buffer)) > 0;) reader.Append(buffer.AsSpan(0, count));
        while (reader.Read() is { } body)
        {
            while (body.rpos < body.wpos)
            {
                var type = body.readShort();
                var message = BinaryMessage.Create(type) ?? throw new InvalidDataException($"message {type}");
                message.Read(body);
                var isWhole = body.readShort() == Client.EndTag && !body.Overread;
                if (!isWhole) throw new InvalidDataException($"message {type} does not end where it should");
                Heard.Add(message);
            }
        }
    }

    protected void Authenticate(string name)
    {
        Name = name;
        Ask(new cReqAuthenticate { authType = 101, uid = "local_" + name, plat_id = "local" });
    }

    protected void EnterAs(long role) => Ask(new cReqEnterGame { mCurServerId = 1, charcter_uid = role, character_name = Name });
}
