using System.Text;
using System.Text.Json.Nodes;
using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class VoiceRoomTests : MainScreen
{
    private static HouseVoice Room => (HouseVoice)GameVoxManager.Service;

    private static LeftTopControllerView Corner => LeftTopControllerView.Instance!;

    private static string Nation => GameParlasdkConfig.GetJoinCommandChannelID();

    [Fact]
    public void WithoutAnOfficeHeOnlyListens()
    {
        Join(PrChannelMode.command, 0);
        var speaker = World.Server.World.Get<Company>().With("speaker").Find(one => one.Role.Nation == Player.Role.Nation)!;
        Assert.EndsWith(speaker.Name, Corner.anchorName_lbl.Text);
        Assert.Contains(Room.Speakers, heard => heard.Name == speaker.Name && heard.Pieces > 40);
        Assert.False(CanTap(Corner.laBa_go) || CanTap(Corner.setting_go));
        Assert.Equal(0, AnchorSystemViewData.IsGetPlayMusic());

        ModelManager.Instance.Get<NationSystemPanelViewData>().Send_GrabMic(9, 1);
        Hands.Wait(0.5f);
        Assert.Contains(Starter.Say("VOICE_NO_RIGHT"), Words);
        Assert.False(AnchorSystemViewData.isMineGrabMic);
    }

    [Fact]
    public void WhoListensInAtLoginHearsTheAnchorEachTime()
    {
        Preferences.SetInt("w5_little_chat_other1", 1);
        foreach (var _ in (int[])[1, 2])
        {
            LogInAgain();
            var before = Heard();
            Hands.Wait(3);
            Assert.True(Heard() > before);
        }

        static int Heard() => Room.Speakers.Sum(speaker => speaker.Pieces);
    }

    [Fact]
    public void WhoTakesTheMicrophoneIsHeardWithHisSongs()
    {
        Command("/microphone");
        var friend = new Caller(World, Compatriot().Player);
        Join(PrChannelMode.command, 0);
        Tap(Corner.laBa_go);
        Hands.Wait(0.3f);
        Hands.Tap(Global.GetTip("P&V_C_P&11"));
        friend.Call(new JsonObject { ["do"] = "join", ["channel"] = Nation, ["speaks"] = false });
        Hands.Wait(1);
        friend.Call();
        Assert.True(friend.All("speech").Sum(speech => speech["pieces"]!.AsArray().Count) > 30);

        var song = Path.Combine(Application.Machine.PersistentFolder, "song");
        File.WriteAllText(song, "no song");
        var ended = new List<string>();
        MsgDispatch.AddListener(LocalMsgType.PLAY_MP3_FINISH, how => ended.Add((string)how!));
        GameVoxManager.instance.PlayBackgroundMusic(song);
        Hands.Wait(0.3f);
        using (var file = new BinaryWriter(File.Create(song))) SoundEncoder.Encode("song", Murmur.Speak(2, 3)).Save(file);
        GameVoxManager.instance.PlayBackgroundMusic(song);
        Hands.Wait(1);
        AnchorSystemViewData.SaveVolume(40);
        Hands.Wait(0.2f);
        friend.Call();
        var told = friend.All("song").Last();
        Assert.Equal(("song", 40, true), ((string)told["name"]!, (int)told["volume"]!, (bool)told["plays"]!));
        Assert.InRange((float)told["at"]!, 0.8f, 1.6f);
        Hands.Wait(2.5f);
        Assert.Equal(["0", "1"], ended);

        // Whoever was away for a while belongs to the room all the same, and has missed what was said.
        friend.Heard.Clear();
        foreach (var isPaused in (bool[])[true, false]) Application.ReportPause(isPaused);
        Hands.Wait(25);
        friend.Call();
        Assert.Empty(friend.All("speech"));
        Hands.Wait(1);
        friend.Call();
        Assert.NotEmpty(friend.All("speech"));

        // A call into the room where he speaks changes nothing: the next tap gives the microphone back.
        MsgDispatch.SendMsg(AnchorSystemViewData.Voice_CallChange, 0, true);
        friend.Heard.Clear();
        Tap(Corner.laBa_go);
        Hands.Wait(0.5f);
        friend.Call();
        friend.Heard.Clear();
        Hands.Wait(1);
        friend.Call();
        Assert.Empty(friend.All("speech"));
        Assert.True(GameVoxManager.instance.GetMicrophoneMute());
    }

    [Fact]
    public void WhatAnotherSaysAndPlaysIsHeard()
    {
        using var speaker = new Speaker();
        var real = World.Web[World.Settings.WebAddress];
        var song = new MemoryStream();
        SoundEncoder.Encode("song", Murmur.Speak(2, 20)).Save(new BinaryWriter(song));
        World.Web.Add(World.Settings.WebAddress, call => call.Path.EndsWith("/mp3/a song") ? new WebAnswer(200, song.ToArray()) : real(call));
        Join(PrChannelMode.command, 0);
        var mei = Compatriot();
        Speak(mei, 9);
        var friend = new Caller(World, mei.Player);
        var piece = Convert.ToBase64String(new SoundEncoder.SpeechEncoder().Encode(new short[SoundEncoder.SpeechPiece]));
        friend.Call(
            new JsonObject { ["do"] = "join", ["channel"] = Nation, ["speaks"] = true },
            new JsonObject { ["do"] = "speech", ["pieces"] = new JsonArray("no sound") },
            new JsonObject { ["do"] = "speech", ["pieces"] = new JsonArray(piece, piece) },
            new JsonObject { ["do"] = "song", ["name"] = "a song", ["at"] = 5, ["plays"] = true, ["volume"] = 50 });
        Hands.Wait(1);
        Assert.Contains(("Mei", 2), Room.Speakers);
        Assert.EndsWith("Mei", Corner.anchorName_lbl.Text);
        Assert.True(Room.Song.IsPlaying);
        Assert.InRange(Room.Song.Seconds, 5.8f, 6.5f);
        Assert.Equal(0.5f, Room.Song.Loudness);
        var heard = speaker.CountSounds();
        friend.Call(new JsonObject { ["do"] = "song", ["name"] = "a song", ["at"] = 7, ["plays"] = false, ["volume"] = 50 });
        Hands.Wait(1);
        Assert.Equal((false, 7f), (Room.Song.IsPlaying, Room.Song.Seconds));
        Assert.Equal(heard - 1, speaker.CountSounds());
        GameVoxManager.instance.ChangeChannelMode(PrChannelMode.mute, true);
        Assert.False(Room.Song.IsThere);

        // Whoever comes back hears it again, until somebody else has the word.
        Hands.Wait(0.5f);
        GameVoxManager.instance.ChangeChannelMode(PrChannelMode.command, true);
        Hands.Wait(1);
        Assert.True(Room.Song.IsThere);
        Speak(Compatriot("Lin"), 9);
        Hands.Wait(0.5f);
        Assert.False(Room.Song.IsThere);
        Assert.EndsWith("Lin", Corner.anchorName_lbl.Text);
    }

    [Fact]
    public void WhoGoesToAnotherNationIsSilentInTheOldOne()
    {
        Join(PrChannelMode.command, 0);
        var mei = Compatriot();
        Speak(mei, 9);
        var friend = new Caller(World, mei.Player);
        friend.Call(new JsonObject { ["do"] = "join", ["channel"] = Nation, ["speaks"] = true });
        Hands.Wait(0.5f);
        Assert.EndsWith("Mei", Corner.anchorName_lbl.Text);

        World.Server.World.Get<Offices>().Move(mei.Player, mei.Player.Role.Nation % 3 + 1);
        Hands.Wait(1.5f);
        friend.Call();
        Assert.Equal("", Corner.anchorName_lbl.Text);
        Assert.Single(friend.All("left"));
    }

    [Fact]
    public void WhoeverIsNewInAGuildLearnsWhoSpeaksThere()
    {
        var (me, mei, guilds) = (Player, Compatriot(), World.Server.World.Get<Guilds>());
        var guild = guilds.Found(mei.Player, "Red Hats", "RED");
        Speak(mei, 2);
        guilds.Join(me, guild);
        Hands.Wait(0.5f);
        Join(PrChannelMode.guild, 2);
        Assert.EndsWith("Mei", Corner.anchorName_lbl.Text);
        World.Server.World.Get<Travel>().Leave(mei.Player);
        Hands.Wait(0.5f);
        Assert.Equal("", Corner.anchorName_lbl.Text);
    }

    [Fact]
    public void TheBugleCallsTheNationAndTheBellNeedsAGuild()
    {
        var mei = Compatriot();
        mei.Player.Reward(new Pile(2059, 1), new Pile(2060, 1));
        foreach (var thing in (int[])[2060, 2059])
        {
            var position = mei.Player.Role.Items.First(item => item.Value.Type == thing).Key;
            mei.Say(new cReqBagUseItem { position = position, type_id = thing, use_count = 1 });
            mei.Wait();
        }
        Assert.Equal((0, 1), (mei.Player.Count(2059), mei.Player.Count(2060)));
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("DecideToAnswerTheCall", "Mei", Global.GetTip("P&L_T_C&1")), Words);
        Hands.Tap(AssetsManager.instance.GetPreLoadConfigConfig("Sure")!);
        Hands.Wait(0.5f);
        Assert.Equal(9, NationSystemPanelViewData.channelId);
        Hands.Tap("voiceControl_go");
        Hands.Wait(0.2f);
        Hands.Tap("voiceItem_grid/3");
        Assert.Equal(1, AnchorSystemViewData.IsGetPlayMusic());

        ModelManager.Instance.Get<AnchorSystemViewData>().Result_GuildCall("Lian(12)");
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("DecideToAnswerTheCall", "Lian", Global.GetTip("C_union")), Words);
    }

    [Fact]
    public void TheLineIsOpenToItsOwnerAlone()
    {
        var account = Player.Role.Account;
        var mei = Compatriot().Player;
        var stranger = new Caller(World, mei) { Account = account };
        stranger.Call();
        Assert.Equal(403, stranger.Status);
        Assert.Equal(403, stranger.Ask("upload", Encoding.UTF8.GetBytes("noise")).Status);
        var own = new Caller(World, mei);
        Assert.Equal(413, own.Ask("upload", Encoding.UTF8.GetBytes("noise")).Status);
        own.Call(new JsonObject { ["do"] = "join", ["channel"] = "local_guild_1_1_77", ["speaks"] = true });
        Assert.Single(own.All("refused"));
        own.Call(new JsonObject { ["do"] = "text" });
        Assert.Equal(400, own.Status);
    }

    private Starter Starter => World.Server.World.Starter;

    private Visitor Compatriot(string name = "Mei")
    {
        var visitor = new Visitor(World.Server).Enter(name);
        visitor.Player.Role.Nation = Session.mMainCharacter.mNation;
        return visitor;
    }

    private void Speak(Visitor visitor, int room)
    {
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(visitor.Player, "/microphone");
        visitor.Say("Country", 162, new Country.c_s_open_microphone { channel = room, tp = 1 });
        visitor.Wait();
    }

    private void Join(PrChannelMode mode, int row)
    {
        Hands.Tap("voiceControl_go");
        Hands.Wait(0.2f);
        Hands.Tap("voiceItem_grid/" + row);
        Hands.Wait(2);
        Assert.Equal(mode, GameVoxManager.instance.currentChannelMode);
    }

    private sealed class Speaker : IAudioDevice
    {
        public Speaker() => Audio.Device = this;

        public Mixer Mixer { get; } = new();

        /// <summary>Those that were stopped fall out when more is asked for, be it nothing.</summary>
        public int CountSounds()
        {
            Mixer.Fill([]);
            return Mixer.Playing;
        }

        public void Dispose() => Audio.Device = null;
    }
}
