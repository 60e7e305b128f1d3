using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>What scripts can record and play with, and the heads of files that leave the game.</summary>
public sealed class RecordingTests : MainScreen
{
    [Fact]
    public void WhatIsRecordedCanBePlayed()
    {
        Assert.True(AudioRecorder.Start());
        Hands.Wait(1.5f);
        var file = AudioRecorder.Stop();
        var ended = 0;
        AudioPlayer.Play(file, () => ended++);
        Hands.Wait(1);
        Assert.Equal(0, ended);
        Hands.Wait(1);
        Assert.Equal(1, ended);
        Audio.Microphone = null;
        Assert.False(AudioRecorder.Start());
        Assert.Equal("", AudioRecorder.Stop());
    }

    [Fact]
    public void HeadsOfPagesAndOfSpeechAreLaidOutAsPlayersExpect()
    {
        Assert.Equal("4F67675300020000000000000000070000000000000000000000013A", Convert.ToHexString(AudioUtils.buildOggPageHeader(2, 0, 7, 0, 1, [58])));
        var speech = AudioUtils.buildSpeexHeader(16000, 1, 1, false, 1);
        Assert.Equal((80, "Speex   speex-1.2rc\0"), (speech.Length, System.Text.Encoding.UTF8.GetString(speech, 0, 20)));
        Assert.Equal([1, 80, 16000, 1, 4, 1, -1, 320, 0, 1, 0, 0, 0], Enumerable.Range(7, 13).Select(i => BitConverter.ToInt32(speech, i * 4)));
        Assert.Equal("0400000074657374" + "00000000", Convert.ToHexString(AudioUtils.buildSpeexComment("test")));
        Assert.Equal(("{0x61, 0xa, }", "{}"), (AudioUtils.GetBytesHex([0x61, 10]), AudioUtils.GetBytesHex([])));
    }
}
