using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>
/// The game's own voice rooms: whoever speaks is heard in short pieces, and the songs that he plays are fetched by each listener.
/// </summary>
public sealed class HouseVoice : IVoiceService
{
    private const int Refused = -1, Loudest = 100, LongestPiece = AudioClip.Rate / 2;

    private readonly HouseLine line;
    private readonly Dictionary<string, LiveSound> speakers = [];
    private readonly RoomSong own, heard;
    private readonly short[] piece = new short[LongestPiece];
    private SoundEncoder.SpeechEncoder? encoder;
    private Task<byte[][]>? encoding;
    private int spoken;
    private IVoiceTarget? target;
    private string channel = "";
    private bool speaks, listens, isLent, isPaused, speakerMute = true;
    private uint volume = Loudest;
    private int musicVolume = Loudest;
    private bool monitorsMusic;

    public HouseVoice(HouseLine line)
    {
        this.line = line;
        (own, heard) = (new RoomSong(line), new RoomSong(line));
        line.Heard += Hear;
        line.Passed += Pass;
    }

    public IVoiceTarget? Target { set => target = value; }

    public bool MicrophoneMute { get; set; } = true;

    public bool SpeakerMute
    {
        get => speakerMute;
        set
        {
            speakerMute = value;
            ApplyVolumes();
        }
    }

    public uint Volume
    {
        get => volume;
        set
        {
            volume = Math.Min(value, Loudest);
            ApplyVolumes();
        }
    }

    public uint MicrophoneVolume { get; set; } = Loudest;

    public int MusicVolume
    {
        get => musicVolume;
        set
        {
            musicVolume = Math.Clamp(value, 0, Loudest);
            ApplyVolumes();
            if (own.IsThere) TellSong();
        }
    }

    /// <summary>Who has been heard in this room, and how many pieces of him.</summary>
    public IEnumerable<(string Name, int Pieces)> Speakers => speakers.Select(speaker => (speaker.Key, speaker.Value.Pieces));

    /// <summary>What the room plays to him.</summary>
    public RoomSong Song => heard;

    public int Initialise(string appKey, string secret)
    {
        if (appKey.Length == 0 || secret.Length == 0) return Refused;
        target?.OnEvent("0,0,,");
        return 0;
    }

    public void ShutDown() => line.Close();

    /// <summary>It is so from the beginning.</summary>
    public int ReleaseMicrophoneWhenMuted() => 0;

    public int Join(string user, string channel, bool speaks)
    {
        if (channel.Length == 0) return Refused;
        (this.channel, this.speaks, line.IsLively) = (channel, speaks, true);
        line.Order("join", new() { ["channel"] = channel, ["speaks"] = speaks });
        return 0;
    }

    public int LeaveAll()
    {
        Forget();
        line.Order("leave");
        return 0;
    }

    public int Pause() => Rest(true);

    public int Resume() => Rest(false);

    public int PlayMusic(string path)
    {
        own.Load(Path.GetFileName(path), path, 0, plays: true, TellSong, () => target?.OnEvent($"14,0,{channel},"));
        return 0;
    }

    public int PauseMusic() => SongDoes(own.Pause);

    public int ResumeMusic() => SongDoes(own.Resume);

    public int StopMusic() => SongDoes(own.Stop);

    public int Monitor(bool microphone, bool music)
    {
        monitorsMusic = music;
        ApplyVolumes();
        return 0;
    }

    /// <summary>The rooms have no echo.</summary>
    public int Reverb(bool on) => on ? Refused : 0;

    public int CleanRecordCache()
    {
        spoken = 0;
        return 0;
    }

    public void ReleaseMicrophone()
    {
        if (encoder is not null) Audio.Microphone?.Stop();
        (isLent, encoder, spoken) = (true, null, 0);
    }

    public void ResumeMicrophone() => isLent = false;

    public int Ask(string command, string body)
    {
        line.Order("ask", new() { ["command"] = command, ["body"] = body });
        return 0;
    }

    private int Rest(bool paused)
    {
        isPaused = paused;
        ApplyVolumes();
        return 0;
    }

    private int SongDoes(Action act)
    {
        if (!own.IsThere) return Refused;
        act();
        TellSong();
        return 0;
    }

    private void Forget()
    {
        (channel, speaks, listens, line.IsLively) = ("", false, false, false);
        foreach (var speaker in speakers.Values) speaker.Stopped = true;
        speakers.Clear();
        own.Stop();
        heard.Stop();
    }

    private void ApplyVolumes()
    {
        var loud = speakerMute || isPaused ? 0 : volume / (float)Loudest;
        foreach (var speaker in speakers.Values) speaker.Volume = loud;
        heard.Volume = loud;
        own.Volume = monitorsMusic ? loud * musicVolume / Loudest : 0;
    }

    private void TellSong() => line.Order("song", new()
    {
        ["name"] = own.Name, ["at"] = own.Seconds, ["plays"] = own.IsPlaying, ["volume"] = musicVolume,
    });

    private void Pass()
    {
        if (own.HasEnded)
        {
            own.Stop();
            TellSong();
            target?.OnEvent($"13,0,{channel},");
        }
        Speak();
    }

    /// <summary>The microphone is open only while he may be heard.</summary>
    private void Speak()
    {
        var open = listens && speaks && !MicrophoneMute && !isLent && !isPaused;
        if (open != encoder is not null)
        {
            if (!open) Audio.Microphone?.Stop();
            encoder = open && Audio.Microphone?.Start() == true ? new SoundEncoder.SpeechEncoder() : null;
        }
        if (encoding is { IsCompleted: true } done)
        {
            encoding = null;
            if (done.IsCompletedSuccessfully) Send(done.Result);
        }
        if (encoder is not null) Record(encoder);
    }

    private void Send(byte[][] said)
    {
        var pieces = said.Select(bytes => (JsonNode)Convert.ToBase64String(bytes));
        line.Order("speech", new() { ["pieces"] = new JsonArray([.. pieces]) });
    }

    /// <summary>Apart from what runs in every frame, which would make its closure each time.</summary>
    private void Record(SoundEncoder.SpeechEncoder mouth)
    {
        spoken += Audio.Microphone!.Read(piece.AsSpan(spoken));
        var whole = spoken / SoundEncoder.SpeechPiece * SoundEncoder.SpeechPiece;
        if (encoding is not null || whole < SoundEncoder.SpeechPiece * 5) return;
        var said = piece[..whole];
        piece.AsSpan(whole, spoken - whole).CopyTo(piece);
        spoken -= whole;
        var loud = MicrophoneVolume / (float)Loudest;
        encoding = Background.Run(() =>
        {
            for (var i = 0; i < said.Length; i++) said[i] = (short)(said[i] * loud);
            return said.Chunk(SoundEncoder.SpeechPiece).Select(part => mouth.Encode(part)).ToArray();
        });
    }

    private void Hear(string what, JsonObject news)
    {
        switch (what)
        {
            case "joined" when Text("channel") == channel:
                listens = true;
                target?.OnEvent($"2,0,{channel},");
                if (own.IsPlaying) TellSong();
                break;
            case "refused" when Text("channel") == channel: target?.OnEvent($"3,{Refused},{channel},"); break;
            case "left": target?.OnEvent("5,0,,"); break;
            case "speech" when listens: Listen(Text("from"), news["pieces"]!.AsArray()); break;
            case "song" when listens: PlayAlong(news); break;
            case "answer": target?.OnRequestRestApi(Text("text")); break;
        }

        string Text(string name) => QXJsonUtil.GetString(news, name);
    }

    private void Listen(string from, JsonArray pieces)
    {
        if (!speakers.TryGetValue(from, out var speaker))
        {
            speakers[from] = speaker = new LiveSound();
            Audio.Device?.Mixer.Add(speaker);
            ApplyVolumes();
        }
        foreach (var bytes in pieces) speaker.Add(Convert.FromBase64String((string)bytes!));
    }

    private void PlayAlong(JsonObject news)
    {
        var name = QXJsonUtil.GetString(news, "name");
        var (at, plays) = (QXJsonUtil.GetFloat(news, "at"), (bool?)news["plays"] == true);
        heard.Loudness = QXJsonUtil.GetInt(news, "volume") / (float)Loudest;
        if (name.Length == 0) heard.Stop();
        else if (heard.IsThere && heard.Name == name) heard.Go(at, plays);
        else if (GamePrMp3Manager._instance.SourceOf(name) is { } source) heard.Load(name, source, at, plays);
    }
}
