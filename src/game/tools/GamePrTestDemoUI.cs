/*
 * Puts buttons on the log panel of the base class that drive the chat service through its shared
 * instance, from login and a fixed room to recording and the word filter. OnCreate lets the base
 * build the panel, which calls back into AddButtons, and only then initialises the service.
 * Playback runs as a routine that the stop buttons end through the shared flag canplay.
 */
using System.Collections;

namespace Lantern;

/// <summary>Tries out chat rooms, voice messages and the word filter.</summary>
public sealed class GamePrTestDemoUI : VoiceTestPanel
{
    private const string Room = "dev_1";
    private const string BadWords = "你这个混蛋，给我滚开，去死吧";

    protected override void OnCreate()
    {
        base.OnCreate();
        GameKeshManager.instance.Init();
    }

    protected override void AddButtons()
    {
        var service = GameKeshManager.instance;
        Button("登录", "login", service.Login);
        Button("登出", "logout", service.Logout);
        Button("加入房间", "joinchatroom", () => service.JoinChatRoom(Room));
        Button("开始录音", "StartAudioRecord", () => service.SendAudioMessage(Room, RoomChat.Room, true));
        Button("结束录音并发送", "StopAudioAndSend", () => service.StopAudioMessage("透传参数test"));
        Button("离开房间", "leavechatroom", () => service.LeaveChatRoom(Room));
        Button("过滤敏感词", null, () => showStatus(service.GetFilterText(BadWords)));
        Button("播放所有语音", null, () =>
        {
            canplay = true;
            StartRoutine(palyddd());
        });
        Button("停止语音", null, () => canplay = false);
        Button("停止所有语音", null, () => canplay = false);
    }

    /// <summary>Everything that was recorded or loaded in this run.</summary>
    private IEnumerator palyddd()
    {
        // The copy keeps the loop on the messages known at the start: one that is cached during a
        // wait neither disturbs it nor is played in this round.
        foreach (var message in GameKeshManager.instance.cacheAudioPath.Values.ToArray())
        {
            if (!canplay) yield break;
            GameKeshManager.instance.StartPlayAudio(message.path);
            // Waits as long as the message lasts before the next one starts. The flag is read only
            // between messages, so a stop takes effect after this wait.
            yield return Wait.Seconds(message.time);
        }
    }
}
