/*
 * Acts on numbers and effect lists that arrive as loosely typed parameters. processSevenDayWindown
 * sorts a number into a direct action, a movie or, by default, a panel opened through
 * WaitOpenPanel; 10102 leads to FinishEntering, which sets up the main screen after entry. The
 * effects of a dying monster go either onto its figure, through an asynchronous load, or onto the
 * screen. Screen effects are kept by name in mMonsterDeadEffectDic so that a repeated one is
 * restarted instead of built again.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Numbers by which the server says that something is due, and effects of dying monsters.</summary>
public sealed partial class UIMsgReceive
{
    private const int EnteredGame = 10102;
    private const int OnScreen = 1;
    private const int OnMonster = 2;

    public Dictionary<string, UIEffectNode> mMonsterDeadEffectDic = [];

    public void processSevenDayWindown(object? param)
    {
        // Null converts to 0, which falls through to the default case.
        var window = Convert.ToInt32(param);
        switch (window)
        {
            case 3000000: MsgDispatch.SendMsg(LocalMsgType.CHANGE_NAME, Character, true); break;
            case 100: DisplayMap.ShowJHM = true; break;
            case 200 or 201: DisplayMap.HCorZYZ = window; break;
            case 500: Follow("event:local_guide_more"); break;
            case 10000:
                if (littleMap) littleMap.SetLeaveServerBtnState(true);
                break;
            case EnteredGame: FinishEntering(); break;
            // Swallowed on purpose: without this case such numbers would reach the default and be
            // opened as panels.
            case >= 1000000 and < 2000000: break;
            // The whole number stays in the name: 2000005 plays "movie2000005".
            case >= 2000000 and < 3000000: MsgDispatch.SendMsg(LocalMsgType.PLAY_GAME_MOVIE, "movie" + window); break;
            default: StartRoutine(WaitOpenPanel(window)); break;
        }
    }

    public void S_C_Monster_Dead_Effect_Ntfy(object? param)
    {
        var kind = BusParam.Get<int>(param, "deadEffectType");
        // Entries are parted by '#'. On the screen each holds name|duration|interval|delay, so
        // "a|3|0|1#b|2|0|0" shows two effects; an entry with fewer than four fields is skipped.
        foreach (var entry in (BusParam.Get<string>(param, "effectId") ?? "").Split('#'))
        {
            // The id is read as an int but looked up as a uint; unchecked keeps its bits, so -1
            // becomes 4294967295 instead of throwing.
            if (kind == OnMonster) ShowOnMonster(entry, unchecked((uint)BusParam.Get<int>(param, "srcId")));
            else if (kind == OnScreen && entry.Split('|') is { Length: >= 4 } parts) ShowOnScreen(parts);
        }
    }

    public void OnLoadMonsterDeadEffectDone(object? retValue, object? param)
    {
        // The figure may be gone by the time the effect has loaded.
        if (retValue is Node effect && param is Node { Destroyed: false } body)
        {
            effect.Copy(body).PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        }
    }

    private void FinishEntering()
    {
        if (Global.mInterClient) Global.mInterClient.isEnterGameOver = true;
        MsgDispatch.SendMsg(LocalMsgType.ENTER_GAME_OVER);
        SkillUtil.RefreshAutoSkillSetting();
        // What he went home for from another server.
        OpenFailedUI(null);
        hideUIBtn.QXShow();
        if (hideUIBtn.OrNull()?.Get<Sprite>() is { } eye)
        {
            eye.SpriteName = "btn_shijiao2";
            eye.MakePixelPerfect();
        }
        if (XmlDataParse.mInstance is not { Destroyed: false } links) return;
        var level = Global.GetGlobalConfig("AutoClickMainTaskLevel");
        if (level.Length > 0) links.autoDoTaskLevel = level.QXToInt();
        // Catches both a missing setting and one that is zero or below.
        if (links.autoDoTaskLevel <= 0) links.autoDoTaskLevel = 60;
    }

    private void ShowOnMonster(string effect, uint monster)
    {
        if (DisplayMap.mLayerMid?.find_object(monster) is not Player3D { Destroyed: false } figure) return;
        SkillEffect3DLoader.LoadEffect(effect, OnLoadMonsterDeadEffectDone, figure.mPlayer3DRenderComponent.playerModelTransform, false);
    }

    private void ShowOnScreen(string[] parts)
    {
        var (name, duration, interval, delay) = (parts[0], parts[1].QXToInt(), parts[2].QXToInt(), parts[3].QXToInt());
        if (mMonsterDeadEffectDic.GetValueOrDefault(name) is { Destroyed: false } known)
        {
            known.SetEffect(name, duration, interval, delay, false, null);
            return;
        }
        // The old entry is destroyed or absent. It goes first, so no dead node stays behind if no
        // new effect can be made.
        mMonsterDeadEffectDic.Remove(name);
        if (Global.ShowUIEffectPanel(name, duration, interval, delay, true, null) is { } made) mMonsterDeadEffectDic[name] = made;
    }
}
