using System.Collections;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>The game's own chat rooms and voice clips.</summary>
public sealed class HouseMessaging : IMessagingService
{
    private const int Refused = -1;

    private readonly HouseLine line;
    private readonly Dictionary<ulong, string> received = [];
    private IMessagingListener? listener;
    private Recording? recording;
    private ulong requests;
    private AudioSource? player;
    private string played = "";
    private int playing;
    private bool fetchesBySelf;
    private string downloads = "";

    public HouseMessaging(HouseLine line)
    {
        this.line = line;
        line.Heard += Hear;
        line.Passed += Pass;
    }

    public IMessagingListener? Listener { set => listener = value; }

    public bool IsPlaying => player.OrNull()?.IsPlaying == true;

    public float Volume { get; set; } = 1;

    public string RecordingFolder { get; set; } = "";

    public int Initialise(string appKey, string secret) => appKey.Length > 0 && secret.Length > 0 ? 0 : Refused;

    public int LogIn(string user, string password) => Order("login", new() { ["password"] = password });

    public int LogOut() => Order("logout");

    public int JoinRoom(string room) => Order("enter", new() { ["room"] = room });

    public int LeaveRoom(string room) => Order("exit", new() { ["room"] = room });

    public int LeaveAllRooms() => Order("exitall");

    public int SendText(string receiver, RoomChat kind, string content, string attachParam) => Order("text", new()
    {
        ["to"] = receiver, ["room"] = kind == RoomChat.Room, ["text"] = content, ["attach"] = attachParam, ["request"] = ++requests,
    });

    public int SendGift(string anchor, string room, int gift, int count, GiftSender? sender) => Order("gift", new()
    {
        ["to"] = room, ["anchor"] = anchor, ["gift"] = gift, ["count"] = count, ["request"] = ++requests,
    });

    public string Filter(string text, int level = 0)
    {
        foreach (var word in Global.GetTip("VOICE_MASKED").Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            text = text.Replace(word, new string('*', word.Length), StringComparison.OrdinalIgnoreCase);
        }
        return text;
    }

    public int RecordMessage(string receiver, RoomChat kind, bool withText)
    {
        var code = StartSpeech(withText, out _);
        if (code == 0) recording!.Receiver = (receiver, kind);
        return code;
    }

    public int SendRecording(string param)
    {
        if (recording is { } done) done.Param = param;
        return StopSpeech();
    }

    public int CancelRecording()
    {
        if (recording is null) return Refused;
        Audio.Microphone?.Stop();
        recording = null;
        return 0;
    }

    public int StartSpeech(bool translate, out ulong request)
    {
        request = ++requests;
        if (recording is not null || Audio.Microphone?.Start() != true) return Refused;
        recording = new Recording(request);
        // The line may not be open yet, and it brings the frames.
        _ = line.Frames;
        return 0;
    }

    public int StopSpeech()
    {
        if (recording is not { } done) return Refused;
        done.Listen();
        CancelRecording();
        line.Frames.StartRoutine(Upload(done));
        return 0;
    }

    public int Download(ulong request)
    {
        if (!received.TryGetValue(request, out var clip)) return Refused;
        line.Frames.StartRoutine(Fetch(clip, downloads + request + ".amr", (code, path) => listener?.OnDownload(code, request, path)));
        return 0;
    }

    public int Download(string url, string path)
    {
        if (!Serves(url)) return Refused;
        line.Frames.StartRoutine(Fetch(url, path, (code, _) => listener?.OnDownloadByUrl(code, url, path)));
        return 0;
    }

    public bool Serves(string url) => line.Own(url) is not null;

    public int Play(string path)
    {
        StopPlaying();
        line.Frames.StartRoutine(Start(path, ++playing));
        return 0;
    }

    public int StopPlaying()
    {
        playing++;
        played = "";
        player.OrNull()?.Stop();
        return 0;
    }

    public bool ClearRecordings()
    {
        if (Directory.Exists(RecordingFolder)) Directory.Delete(RecordingFolder, true);
        return true;
    }

    public int SetDownloadFolder(string path)
    {
        downloads = path;
        return 0;
    }

    public int DownloadBySelf(bool on)
    {
        fetchesBySelf = on;
        return 0;
    }

    private int Order(string what, JsonObject? details = null)
    {
        line.Order(what, details);
        return 0;
    }

    private void Pass()
    {
        recording?.Listen();
        if (played.Length == 0 || IsPlaying) return;
        var path = played;
        played = "";
        listener?.OnPlayCompletion(0, path);
    }

    private void Hear(string what, JsonObject news)
    {
        if (listener is null) return;
        string room = Text("room"), from = Text("from");
        switch (what)
        {
            case "login": listener.OnLogin(Number("code"), Text("user")); break;
            case "logout": listener.OnLogout(); break;
            case "kicked": listener.OnKickOff(); break;
            case "entered": listener.OnJoinRoom(0, room); break;
            case "exited": listener.OnLeaveRoom(0, room); break;
            case "exitedall": listener.OnLeaveAllRooms(0); break;
            case "sent": listener.OnSendMessageStatus((ulong)Number("request"), Number("code")); break;
            case "text": listener.OnRecvMessage(new RoomText(room, from, Text("text"), Text("attach"))); break;
            case "gift": listener.OnRecvMessage(new RoomGift(room, from, Number("gift"), Number("count"), Text("anchor"))); break;
            case "clip":
                received[++requests] = Text("url");
                listener.OnRecvMessage(new RoomClip(room, from, requests, Number("seconds"), ""));
                if (fetchesBySelf) Download(requests);
                break;
        }

        string Text(string name) => QXJsonUtil.GetString(news, name);

        int Number(string name) => QXJsonUtil.GetInt(news, name);
    }

    /// <summary>What is shorter than a second goes nowhere.</summary>
    private IEnumerator Upload(Recording done)
    {
        // Rounded up: whoever hears it stops after so many seconds.
        var seconds = done.Samples.Count < AudioClip.Rate ? 0 : (done.Samples.Count + AudioClip.Rate - 1) / AudioClip.Rate;
        var path = $"{RecordingFolder}{done.Request}.amr";
        var (url, size) = ("", 0);
        if (seconds > 0)
        {
            var encoding = Background.Run(() => done.Save(path));
            while (!encoding.IsCompleted) yield return null;
            if (encoding.IsCompletedSuccessfully)
            {
                size = encoding.Result.Length;
                var call = line.Upload(encoding.Result);
                while (!call.Done) yield return null;
                if (call.Error is null) url = call.Text;
            }
        }
        var code = url.Length > 0 || seconds == 0 ? 0 : Refused;
        if (done.Receiver is not { } receiver)
        {
            listener?.OnStopAudioSpeechStatus(code, done.Request, url, seconds, size, path, "");
            yield break;
        }
        if (url.Length > 0) Order("clip", new()
        {
            ["to"] = receiver.To, ["room"] = receiver.Kind == RoomChat.Room, ["url"] = url, ["seconds"] = seconds, ["attach"] = done.Param,
        });
        listener?.OnSendAudioMessageStatus(seconds == 0 ? Refused : code, done.Request, "", path, seconds);
    }

    private IEnumerator Fetch(string clip, string path, Action<int, string> told)
    {
        var call = new WebRequest(line.Own(clip)!) { SaveTo = path }.Send();
        while (!call.Done) yield return null;
        told(call.Error is null ? 0 : Refused, path);
    }

    private IEnumerator Start(string path, int turn)
    {
        var reading = Background.Run(() =>
        {
            using var file = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            return AudioClip.Load(Path.GetFileName(path), file);
        });
        while (!reading.IsCompleted) yield return null;
        // Somebody else is heard by now, or nobody.
        if (turn != playing) yield break;
        if (!reading.IsCompletedSuccessfully)
        {
            listener?.OnPlayCompletion(Refused, path);
            yield break;
        }
        if (!player) player = new Node("clip").Add<AudioSource>();
        (player!.Clip, player.Volume, played) = (reading.Result, Volume, path);
        player.Play();
    }

    private sealed class Recording(ulong request)
    {
        private readonly short[] piece = new short[AudioClip.Rate / 4];

        public ulong Request => request;

        public List<short> Samples { get; } = new(AudioClip.Rate * 4);

        /// <summary>None for a clip that the game itself sends on.</summary>
        public (string To, RoomChat Kind)? Receiver { get; set; }

        public string Param { get; set; } = "";

        public void Listen()
        {
            int count;
            while ((count = Audio.Microphone?.Read(piece) ?? 0) > 0) Samples.AddRange(piece.AsSpan(0, count));
        }

        public byte[] Save(string path)
        {
            using var bytes = new MemoryStream();
            using (var file = new BinaryWriter(bytes)) SoundEncoder.Encode("clip", CollectionsMarshal.AsSpan(Samples)).Save(file);
            var clip = bytes.ToArray();
            return FileHelper.WriteBytes(path, clip) ? clip : throw new IOException(path);
        }
    }
}
