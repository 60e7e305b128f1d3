using System.Text.Json.Nodes;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class VoiceConsoleTests : MainScreen
{
    private static readonly string[] Songs = ["Two Lutes at Noon", "The Long Field", "Night Ferry"];

    private const int RepeatOne = 0, InOrder = 2;

    private readonly byte[] song;

    public VoiceConsoleTests()
    {
        // The songs of the forge are not part of what tests are delivered with.
        var bytes = new MemoryStream();
        SoundEncoder.Encode("song", Murmur.Speak(3, 4)).Save(new BinaryWriter(bytes));
        song = bytes.ToArray();
        var real = World.Web[World.Settings.WebAddress];
        World.Web.Add(World.Settings.WebAddress, call => !call.Path.Contains("/mp3/") ? real(call)
            : call.Path.EndsWith("map3.json") ? WebPaths.Json(Songs.Append("../out").Select(name => new { name })) : new WebAnswer(200, song));
        AnchorSystemViewData.isMineGrabMic = AnchorSystemViewData.playIngMp3 = false;
        Command("/microphone");
        Hands.Tap("voiceControl_go");
        Hands.Wait(0.2f);
        Hands.Tap("voiceItem_grid/0");
        Hands.Wait(0.5f);
        Open();
    }

    private static VoiceControllerPanelView Console => Ui.Root.GetBelow<VoiceControllerPanelView>()!;

    private static string[] Rows => [.. Console.itemList.Where(row => row.Node.ActiveSelf).Select(row => row.musicName)];

    [Fact]
    public void SongsAreFetchedPlayedAndDeleted()
    {
        Assert.Equal(Songs, Rows);
        Press(Console.play_go);
        Assert.Contains(Global.GetTip("CANT_MIUSIC"), Words);
        Press(Console.upMaiLab_go);
        Hands.Tap(Global.GetTip("P&V_C_P&11"));
        Press(Console.play_go);
        Assert.Contains(Global.GetTip("P_DL_M"), Words);
        Assert.Equal([true, false], Console.maiButtonSprs.Select(mark => mark.Node.ActiveSelf));

        foreach (var name in Songs[1..]) Press(Console.localMicDic[name].otherBtn_spr.Node);
        Assert.Equal([Songs[1], Songs[2], Songs[0]], Rows);
        Assert.Equal(Songs[2], Console.selectItem!.musicName);
        Press(Console.play_go);
        Assert.Equal((Songs[2], true), (AnchorSystemViewData.GetPlayName(), AnchorSystemViewData.playIngMp3));
        Press(Console.play_go);
        Assert.False(AnchorSystemViewData.playIngMp3);
        Press(Console.up_go);
        Assert.Equal((Songs[1], true), (AnchorSystemViewData.GetPlayName(), AnchorSystemViewData.playIngMp3));
        Press(Console.up_go);
        Assert.Contains(Global.GetTip("N_DL_M"), Words);
        Assert.False(AnchorSystemViewData.playIngMp3);

        Press(Console.playMode_go);
        Press(Console.menuList_tf.Children[2]);
        Press(Console.play_go);
        Press(Console.sound_go);
        Assert.Equal((2, Songs[2]), (AnchorSystemViewData.GetPlayType(), AnchorSystemViewData.GetPlayName()));
        // The cache has been emptied meanwhile.
        Directory.Delete(Path.GetDirectoryName(Console.localMicDic[Songs[2]].data!.GetCachePath())!, recursive: true);
        Press(Console.localMicDic[Songs[2]].delete_go);
        Assert.False(AnchorSystemViewData.playIngMp3);
        Assert.Equal([Songs[1], Songs[0], Songs[2]], Rows);

        // Something lies where the file has to go: the song is not there.
        Directory.CreateDirectory(GamePrMp3Manager._instance.GetMp3Config(Songs[0])!.GetCachePath());
        Press(Console.localMicDic[Songs[0]].otherBtn_spr.Node);
        GamePrMp3Manager._instance.Save_Local_Assets_Unpack();
        GamePrMp3Manager._instance.Init();
        var known = GamePrMp3Manager._instance.GetAllLocalMp3Info().Values.Select(one => (one.n, one.s));
        Assert.Equal([(Songs[0], 0), (Songs[1], 1), (Songs[2], 0)], known);
    }

    [Fact]
    public void AfterASongComesTheNextUnlessOneIsRepeated()
    {
        Press(Console.upMaiLab_go);
        Hands.Tap(Global.GetTip("P&V_C_P&11"));
        foreach (var name in Songs) Press(Console.localMicDic[name].otherBtn_spr.Node);
        AnchorSystemViewData.SavePlayType(InOrder);
        Press(Console.itemList[1].otherBtn_spr.Node);
        Assert.Equal(1, AnchorSystemViewData.playIndex);
        AnchorSystemViewData.playIndex = 0;
        Assert.Equal([Songs[1], Songs[0], Songs[2]], new[] { Change(InOrder, true), Change(InOrder, false), Change(InOrder, false) });
        Assert.Equal(Songs[2], Change(RepeatOne, true, ended: true));
        Assert.NotEqual(Songs[2], Change(RepeatOne, true));
        foreach (var _ in Songs) Press(Console.down_go);
        Assert.Contains(Global.GetTip("N_DL_M"), Words);
        // One that rested when it was stopped begins anew.
        foreach (var button in (Node[])[Console.play_go, Console.play_go, Console.down_go, Console.play_go]) Press(button);
        Assert.Equal(0, GameVoxManager.Service.ResumeMusic());
        Press(Console.downMaiLab_go);
        Assert.False(AnchorSystemViewData.isMineGrabMic);

        static string Change(int type, bool forward, bool ended = false)
        {
            AnchorSystemViewData.SavePlayType(type);
            UIMsgReceive.instance!.ChangePlayMusicState(forward, ended);
            return AnchorSystemViewData.GetPlayName();
        }
    }

    [Fact]
    public void ASongWhoseFileIsGoneIsOfferedAnew()
    {
        Press(Console.upMaiLab_go);
        Hands.Tap(Global.GetTip("P&V_C_P&11"));
        Press(Console.localMicDic[Songs[0]].otherBtn_spr.Node);
        File.Delete(GamePrMp3Manager._instance.GetMp3Config(Songs[0])!.GetCachePath());
        Press(Console.localMicDic[Songs[0]].otherBtn_spr.Node);
        Hands.Wait(0.5f);
        Assert.Equal((0, false), (GamePrMp3Manager._instance.GetMp3Config(Songs[0])!.s, AnchorSystemViewData.playIngMp3));

        // One that is left plays in its place.
        foreach (var name in Songs[..2]) Press(Console.localMicDic[name].otherBtn_spr.Node);
        AnchorSystemViewData.SavePlayType(InOrder);
        File.Delete(GamePrMp3Manager._instance.GetMp3Config(Songs[0])!.GetCachePath());
        Press(Console.localMicDic[Songs[0]].otherBtn_spr.Node);
        Hands.Wait(0.5f);
        Assert.Equal((Songs[1], true), (AnchorSystemViewData.GetPlayName(), AnchorSystemViewData.playIngMp3));
    }

    [Fact]
    public void ASearchFindsPartsOfANameAndVolumesAreKept()
    {
        Press(Console.souSuo_go);
        Assert.Contains(Global.GetTip("P_INPUT_NAME"), Words);
        Console.souSuo_lbl.Value = "NIGHT";
        Press(Console.souSuo_go);
        Assert.Equal(Songs[2..], Rows);
        Console.souSuo_lbl.Value = "nothing";
        Press(Console.souSuo_go);
        Assert.Contains(Global.GetTip("F_M_NONE"), Words);
        Press(Console.back_go);
        Assert.Equal(Songs, Rows);
        Assert.True(Console.downMenu_go.ActiveSelf);

        Press(Console.upMaiLab_go);
        Hands.Tap(Global.GetTip("P&V_C_P&11"));
        Hands.Wait(0.3f);
        Player.Reward(new Pile(Console.callType, 2));
        Hands.Wait(0.3f);
        var use = Hands.PlaceOn(Console.use_go);
        Hands.Tap(use);
        Hands.Wait(0.2f);
        Hands.Tap(use);
        Hands.Wait(0.4f);
        Assert.Equal((1, "1"), (Player.Count(Console.callType), Console.haveCount_lbl.Text));
        (Console.soundSlider.Value, Console.voideSlider.Value) = (0.3f, 0.6f);
        Press(Console.jianTing_go);
        Assert.Equal((30, 60), (GameVoxManager.instance.GetBackgroundMusicVolume(), GameVoxManager.instance.GetMicVolume()));
        Hands.Tap("close");
        Hands.Wait(0.3f);
        Open();
        Assert.Equal((30, 60, true), (Console.volume, Console.voiceVolume, Console.jianTingGou_go.ActiveSelf));
        Assert.Equal((0.3f, 0.6f), (Console.soundSlider.Value, Console.voideSlider.Value));
    }

    private void Open()
    {
        Hands.Tap("setting_go");
        Hands.Wait(0.8f);
    }

    private void Press(Node button)
    {
        Tap(button);
        Hands.Wait(0.4f);
    }
}
