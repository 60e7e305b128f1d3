using System.Text;
using System.Text.Json.Nodes;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class VoiceClipTests : MainScreen
{
    private static VoiceController Voice => Ui.Root.GetBelow<VoiceController>()!;

    [Fact]
    public void AHeldButtonSendsAClipThatOthersHear()
    {
        var nation = Player.Role.Nation;
        var visitor = new Visitor(World.Server).Enter("Mei");
        visitor.Player.Role.Nation = nation;
        Talk(3);
        // He hears the game again, and voice rooms hear him.
        Assert.True(Hands.WaitFor(() => AudioManager.instance!.backgroundSource.Volume > 0, 2));
        Assert.Equal(100, GameVoxManager.instance.GetMicVolume());
        visitor.Wait();
        var clip = ChatMarkUp.Voice(visitor.Heard.OfType<cNotifyCountryChat>().Last().msg)!.Value;
        Assert.InRange(clip.Seconds, 2, 4);
        var address = new Uri(Encoding.UTF8.GetString(Convert.FromBase64String(clip.Key)));
        Assert.Contains(".amr?", address.AbsoluteUri);
        var heard = new Caller(World, visitor.Player).Ask(address.AbsolutePath["/voice/".Length..], []);
        var sound = AudioClip.Load("clip", new BinaryReader(new MemoryStream(heard.Body)));
        Assert.InRange(sound.Seconds, 2, 4);
        // Nothing of its end is cut off.
        Assert.True(clip.Seconds > sound.Seconds - 0.1f);

        Hands.Tap("mSoundPlayer");
        Hands.Wait(0.5f);
        Assert.True(GameKeshManager.instance.IsPlaying());
        Hands.Wait(clip.Seconds + 1);
        Assert.False(GameKeshManager.instance.IsPlaying());
    }

    [Fact]
    public void AShortPressAndASlidingFingerSendNothing()
    {
        Talk(0.9f);
        Assert.Contains(Global.GetTip("PrCanSendAudio"), Words);
        var button = Hands.PlaceOf("voice_go");
        Hands.Drag(button, button - new System.Numerics.Vector2(0, 200), 2);
        Hands.Wait(1);
        Assert.DoesNotContain(Global.CountryChatList, line => line.soundKey?.Length > 0);
        // The next one goes its way.
        Talk(2);
        Assert.Single(Global.CountryChatList, line => line.soundKey?.Length > 0);
        Audio.Microphone = null;
        Talk(2);
        Assert.Contains(Global.GetTip("V_C_3"), Words);
        Assert.Single(Global.CountryChatList, line => line.soundKey?.Length > 0);
        Assert.False(Voice.mLuYunLoge.ActiveSelf);
    }

    [Fact]
    public void TheSignOfARecordingStandsBesideItsButtonAndTellsHowToCancel()
    {
        Assert.Equal("640 Slide up to cancel Release to cancel", SignOf("voice_go"));
        World.Server.World.Get<Relations>().Befriend(Player, World.Server.World.Get<Company>().With("friend")[0]);
        Command("/level 10");
        SystemOpenUtil.OpenPanel(Functions.Friends);
        Hands.Wait(1);
        Hands.Tap("switch_go");
        Assert.Equal("780 Slide up to cancel Release to cancel", SignOf("mSoundBtn"));

        string SignOf(string button)
        {
            var place = Hands.PlaceOf(button);
            World.Hand.Touch(place with { Y = Ui.Pixels.Y - place.Y });
            Hands.Wait(1);
            var shown = $"{Ui.Camera.WorldToScreen(Voice.mLuYunLoge.Position).X:0} {Sight.Of(Voice)}";
            World.Hand.Move(new(place.X, Ui.Pixels.Y - place.Y + 200));
            Hands.Wait(0.3f);
            Assert.True(Voice.mFanHui.Node.ActiveSelf);
            shown += " " + Sight.Of(Voice);
            World.Hand.Release();
            Hands.Wait(0.3f);
            Assert.False(Voice.mLuYunLoge.ActiveSelf);
            return shown;
        }
    }

    [Fact]
    public void AWhisperedClipIsAnsweredWithOne()
    {
        var friend = World.Server.World.Players.First(player => player.IsCompany);
        Record("7", friend, 2);
        // The next recording is for somebody else before the first has arrived.
        Voice.type = 1;
        Hands.Wait(4);
        // The page of whispers is closed, and still the talk is whole.
        Assert.Single(Global.FriendChatDic[friend.Role.Id], line => line is { right: true, soundTime: > 0 });
        var answer = Global.FriendChatDic[friend.Role.Id].Last(line => !line.right);
        Assert.Equal(3, answer.soundTime);
        Play(answer.soundKey);
        Assert.True(GameKeshManager.instance.IsPlaying());
        Assert.DoesNotContain(Global.ShiJieChatList, line => line.soundKey?.Length > 0);
    }

    [Fact]
    public void WhoeverIsBlockedWhispersNoClip()
    {
        var (mei, lin) = (new Visitor(World.Server).Enter("Mei").Player, new Visitor(World.Server).Enter("Lin").Player);
        var (caller, listener) = (new Caller(World, mei), new Caller(World, lin));
        listener.Call();
        foreach (var title in (int[])[0, Relations.Blocked])
        {
            World.Server.World.Get<Relations>().Change(lin, mei, title);
            caller.Call(new JsonObject { ["do"] = "clip", ["to"] = listener.User });
            listener.Call();
            Assert.Single(listener.All("clip"));
        }
    }

    [Fact]
    public void OnlyTheServersOwnClipsAreFetchedAndAFailedOneIsFetchedAgain()
    {
        var asked = new List<string>();
        World.Web.Add("http://elsewhere.test", call =>
        {
            asked.Add(call.Path);
            return new WebAnswer(200, []);
        });
        foreach (var foreign in (string[])["http://elsewhere.test/voice/x.amr?", "file:///etc/passwd", "no address"])
        {
            Play(Convert.ToBase64String(Encoding.UTF8.GetBytes(foreign)));
        }
        Play("no base 64");
        Assert.Empty(asked);

        var clip = $"{World.Settings.WebAddress}/voice/clip/00ff.amr?v=1";
        Play(Convert.ToBase64String(Encoding.UTF8.GetBytes(clip)));
        Assert.Equal(0, GameKeshManager.instance.GetAudioToCache(clip)!.state);
        var real = World.Web[World.Settings.WebAddress];
        World.Web.Add(World.Settings.WebAddress, call => call.Path.EndsWith("00ff.amr") ? new WebAnswer(200, Murmured()) : real(call));
        Play(Convert.ToBase64String(Encoding.UTF8.GetBytes(clip)));
        Assert.True(GameKeshManager.instance.IsPlaying());
    }

    private static byte[] Murmured()
    {
        var bytes = new MemoryStream();
        SoundEncoder.Encode("clip", Murmur.Speak(1, 2)).Save(new BinaryWriter(bytes));
        return bytes.ToArray();
    }

    private void Play(string key)
    {
        MsgDispatch.SendMsg("GetSoundMsg_Key", new Dictionary<string, object> { ["sounekey"] = key, ["time"] = 2 }, true);
        Hands.Wait(0.3f);
    }

    private void Talk(float seconds)
    {
        Hands.Tap("voice_go", seconds);
        Hands.Wait(0.5f);
    }

    private void Record(string type, Player friend, float seconds)
    {
        MsgDispatch.SendMsg("SoundRecording", new Dictionary<string, object> { ["type"] = type, ["roleid"] = friend.Role.Id, ["rolename"] = friend.Name }, true);
        Hands.Wait(seconds);
        MsgDispatch.SendMsg("EndSoundRecording", null, true);
    }
}
