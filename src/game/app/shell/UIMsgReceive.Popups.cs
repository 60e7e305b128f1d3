using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>Pop-ups of the server, and panels that wait until no loading screen is up.</summary>
public sealed partial class UIMsgReceive
{
    private const string ScriptEvent = "event:lua_";

    private Engine.Routine? openpanelcor;

    private bool IsLoading => LoadingPanelData.Instance || MapLoading.IsActiveLoading
        || loginController.OrNull()?.progressUIPanel.OrNull()?.ActiveSelf() == true;

    public void HandleTipsPanelInfo(TipsPanelSpace.TipsPanelInfo info)
    {
        if (!DisplayGround.tipsPanelDefDic.TryGetValue(info.nPanelID, out var look))
        {
            LoggerHelper.Debug("tipsPanelDefDic:不包含Key " + info.nPanelID);
            return;
        }
        var right = look.GetRightEvent();
        var popup = new TipParam
        {
            Title = Global.GetTip(NoticeTitle),
            Text = info.strContent ?? "",
            LButtonFont = look.GetLeftButton(),
            RButtonFont = look.GetRightButton(),
            Width = 500,
            Height = 340,
            LCallBack = () => Follow(look.GetLeftEvent()),
            RCallBack = () => Follow(right),
        };
        if (info.buttonList.FirstOrDefault() is { } timed)
        {
            popup.nCountDown = timed.nTime;
            popup.countDownButton = timed.nButtonID == 1 ? "Left" : "Right";
        }
        if (right.StartsWith(ScriptEvent, StringComparison.Ordinal))
        {
            popup.mCallBackData = right.Replace(ScriptEvent, "") + (info.luadataSpecified ? "_" + info.luadata : "");
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, popup);
    }

    public void ShowTipsPanel(object? param)
    {
        if (param is not Vipwindow.S_C_VIP_Panel_Info info) return;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = Global.GetTip("VipTips_Level"),
            Text = info.strContent ?? "",
            RButtonFont = Global.GetTip("VipTips_ChakanTeQuan"),
            RCallBack = () => SystemOpenUtil.OpenPanel(Functions.Recharge, 1),
        });
    }

    /// <summary>After a won layer of a dungeon the player may go on; then no result is shown.</summary>
    public bool CheckCopyWinIsUnlock(int typeId, int configId, float countTime)
    {
        if (!ExperiencePanelLogic.Instance.CheckIsNormalExperience(typeId)) return false;
        if (JsonDB.Get_copy_common_configDB(configId) is not { _unlock: not 0 } dungeon) return false;
        var offer = new UnlockParam { countdownTime = countTime, configID = GetCopyWinUnLockID(dungeon) };
        if (dungeon._layer < dungeon._max_layer)
        {
            var need = FuBenWinLogic.Instance.CheckNextNeedLevel(typeId, configId);
            offer.showButtonNum = 2;
            offer.countdownButtonIndex = 2;
            offer.lFontText = Global.GetTip("COPY_UNLOCK_BUTTON_LEAVE");
            offer.rFontText = Global.GetTip("COPY_UNLOCK_BUTTON_CONTINUE");
            offer.LCallBack = FuBenWinLogic.Instance.Leave;
            offer.RCallBack = () => FuBenWinLogic.Instance.ChallengeNext(typeId, configId);
            if (Character?.mLevel < need)
            {
                offer.tipText = Global.GetTip("COPY_BUTTON_NEXT_LEVEL_NOT_ENOUGH", Global.GetTotalLevelString(need, true, false, false));
            }
        }
        else
        {
            offer.showButtonNum = 1;
            offer.mFontText = Global.GetTip("COPY_UNLOCK_BUTTON_LEAVE");
            offer.MCallBack = FuBenWinLogic.Instance.Leave;
        }
        SystemOpenUtil.OpenPanel(Functions.Presentation, offer);
        return true;
    }

    /// <summary>-1: each school unlocks something else.</summary>
    public int GetCopyWinUnLockID(copy_common_configDB? db)
    {
        if (db is null) return 0;
        if (db._unlock != -1) return db._unlock;
        var bySchool = StringHelper.SplitString(db._job_unlock_id, '|');
        return bySchool.ElementAtOrDefault((Character?.mJob ?? 0) % 100)?.QXToInt() ?? 0;
    }

    /// <summary>Only the last wish counts.</summary>
    public void OpenLastPanel(int uid, object? param)
    {
        openpanelcor?.Stop();
        openpanelcor = StartRoutine(DelayToOpenLastPanel(uid, param));
    }

    public IEnumerator DelayToOpenLastPanel(int uid, object? param)
    {
        while (IsLoading) yield return Engine.Wait.RealSeconds(0.1f);
        SystemOpenUtil.OpenPanel(uid, param, true);
    }

    /// <summary>Waits as long, for scripts that follow it.</summary>
    public IEnumerator WaitOpenPanel(int windowId)
    {
        while (IsLoading) yield return Engine.Wait.RealSeconds(0.1f);
    }

    private static void Follow(string link) => XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
}
