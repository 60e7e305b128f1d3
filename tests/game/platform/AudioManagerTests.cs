using Lantern.Engine;

namespace Lantern.Tests.Platform;

public sealed class AudioManagerTests : IDisposable
{
    private readonly AudioManager audio = new Node().Add<AudioManager>();

    public void Dispose()
    {
        (Setting3DStatic.openMusic, Setting3DStatic.openSound, DataLibrary.NationSystemPanelViewData.channelId) = (true, true, 0);
        Scene.Clear();
    }

    [Fact]
    public void A_sound_is_loaded_once_whatever_its_id_looks_like_and_then_plays_once()
    {
        Post(LocalMsgType.PLAY_SOUND, 5);
        Post(LocalMsgType.PLAY_SOUND, "audio_5");
        Assert.Equal(["audio_5"], audio.hasLoadAudioIDList);
        Arrive("audio_5");
        Assert.Single(audio.audioSourceList, source => source.IsPlaying);
        // Again on the same source, another one beside it.
        Post(LocalMsgType.PLAY_SOUND, "5");
        Post(LocalMsgType.PLAY_SOUND, "hit");
        Arrive("audio_hit");
        Assert.Equal(2, audio.audioSourceList.Count);
    }

    [Fact]
    public void The_music_asked_for_last_is_heard_in_whatever_order_it_arrives()
    {
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1011);
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1012);
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1011);
        Arrive("audio_1012");
        Assert.False(audio.backgroundSource.IsPlaying);
        Arrive("audio_1011");
        Assert.Equal("audio_1011", audio.backgroundSource.Clip!.Name);
        Assert.Equal(Setting3DStatic.musicValue, audio.backgroundSource.Volume);
        Assert.Empty(audio.audioSourceList);
    }

    [Fact]
    public void Silence_ends_in_steps_and_a_new_one_interrupts_them()
    {
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1011);
        Arrive("audio_1011");
        Post(LocalMsgType.SET_SOUND_VOLUME, 0);
        Assert.Equal(0, audio.backgroundSource.Volume);
        Post(LocalMsgType.SET_SOUND_VOLUME, 1);
        Assert.Equal(0.15f, audio.backgroundSource.Volume);
        Pass(1.2f);
        Assert.Equal(0.45f, audio.backgroundSource.Volume, 0.001f);
        Post(LocalMsgType.SET_SOUND_VOLUME, 0);
        Pass(2);
        Assert.Equal(0, audio.backgroundSource.Volume);
    }

    [Fact]
    public void Music_steps_back_while_somebody_talks()
    {
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1011);
        Arrive("audio_1011");
        Post(LocalMsgType.PLAY_NPC_SOUND, "wen");
        Arrive("audio_wen");
        Assert.Equal(0.15f, audio.backgroundSource.Volume);
        Pass(0.9f);
        Assert.Equal(0.15f, audio.backgroundSource.Volume);
        Pass(4);
        Assert.Equal(Setting3DStatic.musicValue, audio.backgroundSource.Volume);
    }

    [Fact]
    public void In_a_voice_room_nothing_brings_the_music_back()
    {
        DataLibrary.NationSystemPanelViewData.channelId = 7;
        Post(LocalMsgType.PLAY_BACKGROUND_SOUND, 1011);
        Arrive("audio_1011");
        Post(LocalMsgType.PLAY_NPC_SOUND, "wen");
        Arrive("audio_wen");
        Pass(4);
        audio.InitUserConfig();
        Post(LocalMsgType.SET_SOUND_VOLUME, 1);
        Pass(1);
        Assert.Equal(0, audio.backgroundSource.Volume);
    }

    [Fact]
    public void The_login_music_fades_in_its_own_time_and_is_loud_again_next_time()
    {
        Post(LocalMsgType.PLAY_LOGIN_SOUND, 1003);
        Arrive("audio_1003");
        audio.ReduceLoginMusic();
        Pass(0.5f);
        Assert.True(audio.loginSource.IsPlaying);
        Pass(0.7f);
        Assert.False(audio.loginSource.IsPlaying);
        Assert.Equal(1, audio.loginSource.Volume);
        // Another map, and back to the login.
        audio.ReduceLoginMusic();
        Post(LocalMsgType.PLAY_LOGIN_SOUND, 1003);
        Pass(2);
        Assert.Equal(Setting3DStatic.musicValue, audio.loginSource.Volume);
    }

    private static void Post(EventId id, object param) => MsgDispatch.SendMsg(id, param, true);

    private void Arrive(string name) => audio.LoadAudioDone(new AudioClip(name, 1, AudioClip.Rate, 0, []), null);

    private static void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.05f) Scene.Frame(0.05f);
    }
}
