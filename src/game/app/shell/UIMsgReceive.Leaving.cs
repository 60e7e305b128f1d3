/*
 * Takes the player out of the world by one of two ways, to the login or to the choice of a
 * character. Both call ResetGameData first and then Leave, which closes the revival panel, shows
 * the background and records where he came from and what comes next. Only the way to the login
 * also cleans the login data and can switch the account. BackLogin and BackSelectChar wrap these
 * for messages and also clear the chat.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Out of the world: to the login, or to the choice of a character.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>True or nothing also changes the account.</summary>
    public void BackLogin(object? param)
    {
        BackToLogin(param as bool? ?? true);
        _ChatMessage.OrNull()?.Clear();
        mIfShowZhuanPanTips = true;
        mAllReqFriendInfoDic.Clear();
        isClickHandleCtrlMount = false;
    }

    public void BackToLogin(bool shouldCallLogin)
    {
        ResetGameData();
        Leave(shouldCallLogin, BackStateFromGame.BACK_STATE_LOGIN, BgState.STATE_LOGIN);
        // A demo build stops here: its login data stays and no account is switched.
        if (GameConfigManager.IS_QX_DEMO()) return;
        CleanLoginData();
        mIsGameBack = false;
        if (shouldCallLogin) GameSdkManager.instance.SwitchAccount(true);
    }

    public void BackSelectChar(object? param)
    {
        BackToSelectChar(true);
        _ChatMessage.OrNull()?.Clear();
    }

    public void BackToSelectChar(bool shouldCallLogin)
    {
        ResetGameData();
        Leave(shouldCallLogin, BackStateFromGame.BACK_STATE_SELECTCHAR, BgState.STATE_SELECTCHAR);
    }

    /// <summary>Whoever leaves gives the guild's or the nation's microphone back.</summary>
    public void RestMic()
    {
        AnchorSystemViewData.ResetGrabMic = true;
        // Without a character, or with role id 0, there is nobody to compare; an id of 0 would
        // match a microphone that nobody holds.
        if (Character is not { roleID: not 0 } me) return;
        if (NationSystemPanelViewData.GuildMcId == (ulong)me.roleID)
        {
            NationSystemPanelViewData.GuildMcId = 0;
            NationSystemPanelViewData.GuildMcName = "";
        }
        else if (NationSystemPanelViewData.NationMcId == (ulong)me.roleID)
        {
            NationSystemPanelViewData.NationMcId = 0;
            NationSystemPanelViewData.NationMcName = "";
        }
    }

    public void ClearMonsterDeadEffect()
    {
        foreach (var effect in mMonsterDeadEffectDic.Values)
        {
            // An effect may already have been destroyed elsewhere while its entry remained.
            if (effect) effect.DestroyNow();
        }
        mMonsterDeadEffectDic.Clear();
    }

    /// <summary>
    /// The steps common to both ways; from and next are the only states in which they differ.
    /// </summary>
    private void Leave(bool shouldCallLogin, int from, int next)
    {
        CloseRevivalPanel(null);
        Global.SetUICameraSize(1);
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, shouldCallLogin, true);
        mBackState = from;
        mBgState = next;
        mDisposeFlag = null;
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
    }
}
