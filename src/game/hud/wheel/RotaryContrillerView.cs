using System.Collections;

namespace Lantern;

/// <summary>The wheel of skills around the attack button. What lies on it is kept while the program runs.</summary>
public sealed partial class RotaryContrillerView : Component
{
    private const int Places = 8;
    private const float Pause = 5;

    /// <summary>The skill on each place; 0 for none.</summary>
    public static readonly List<int> skillLists = [.. new int[Places]];

    // Whose they are, and up to which level his skills have been put there

    public static long roleID;
    public static int jobId;
    public static int oldLevel;

    /// <summary>Eight skills and, last, the attack.</summary>
    public List<RotaryButton> ButtonTrans = [];
    public RotaryButton? zhadanSkillBtn;
    public Routine? delayCor;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private IEnumerable<RotaryButton> Buttons => zhadanSkillBtn ? ButtonTrans.Append(zhadanSkillBtn) : ButtonTrans;

    /// <summary>-1 when all are taken.</summary>
    public static int GetEmptyButtonPos() => skillLists.IndexOf(0);

    public static int GetTargetButtonPos(int skillID) => skillLists.IndexOf(skillID);

    /// <summary>The character no longer knows it.</summary>
    public static void Forget(int skillID)
    {
        Me?.mSkills.Remove(skillID);
        if (GetTargetButtonPos(skillID) is >= 0 and var place)
        {
            skillLists[place] = 0;
            Global.uiMsgReceive.OrNull()?.Rotary.OrNull()?.ChangeSkill(0, place, true);
            JiNengLan.Send((0, place + 1));
        }
        JiNengLan.Send((skillID, JiNengLan.Nowhere));
    }

    /// <summary>The character is there.</summary>
    public void Init()
    {
        Adopt();
        loadSet();
        RefreshEscortCarStatus();
        OfferMount();
    }

    public void loadSet()
    {
        if (Me is not { } me) return;
        if (JsonDB.Get_jobskilldefDB(me.mJob) is not { } row)
        {
            LoggerHelper.Debug("没有职业技能表job:" + me.mJob);
            return;
        }
        ButtonTrans[Places].SetButton(row._attack1, 0, true);
        for (var i = 0; i < Places; i++) ButtonTrans[i].SetButton(skillLists[i], 0, true);
        ShowComing();
    }

    public void ChangeSkill(int skillID, int count, bool isOpen)
    {
        if (count < 0 || count >= Places) return;
        ButtonTrans[count].SetButton(isOpen ? skillID : 0, 0, true);
        skillLists[count] = skillID;
        ShowComing();
    }

    public void ClearButton(int position) => ButtonTrans[position].SetButton(0, 0, true);

    /// <summary>Swaps a skill with the one three places on in its quarter.</summary>
    public void ButtonMove(int id)
    {
        var from = GetTargetButtonPos(id);
        var to = (from + 3) % 4;
        if (from < 0 || skillLists[to] == 0) return;
        ChangeSkill(skillLists[to], from, true);
        ChangeSkill(id, to, true);
    }

    /// <summary>The server says where a skill lies; the bomb has a place of its own.</summary>
    public void LansSkillChange(object? param)
    {
        var (skill, level) = (BusParam.Get<int>(param, "skill_type"), BusParam.Get<int>(param, "skill_Level"));
        var place = BusParam.Get<int>(param, "skill_pos");
        if (skill == RotaryButton.Bomb)
        {
            zhadan_go.SetActive(level > 0);
            if (level > 0 && zhadanSkillBtn) zhadanSkillBtn.SetButton(skill, 0, true);
            return;
        }
        // A new school has another attack too.
        if (Me?.mJob != jobId) Init();
        Adopt();
        if (place is > 0 and <= Places && !skillLists.Contains(skill)) ChangeSkill(skill, place - 1, true);
    }

    /// <summary>Whoever chooses another skill on his way to a target wants that one alone.</summary>
    public void ForgetPrepared()
    {
        foreach (var button in Buttons) button.prepareSkill = false;
    }

    // Whom the next blow meets

    public void TabClickPlayer() => Switch(InterGhost.GHOST_TYPE_PLAYER);

    public void TabClickMonster() => Switch(InterGhost.GHOST_TYPE_MONSTER);

    public void TabClickAll() => Switch(0);

    public void UpMountClick()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (DisplayMap.mAutoFightState == AutoFightState.AUTO_FIGHTING || DisplayMap.mIsSitting || player.isSwim)
        {
            Global.Alert(Global.GetTip("ALERT_COMMON_MOUNT_FAUILRE"));
        }
        else UIJoystickView.ToggleMount();
    }

    /// <summary>For scripts: the wheel has a button for it.</summary>
    public void ClickExperienceSKill()
    {
        delayCor?.Stop();
        MsgDispatch.SendMsg("hook", true, true);
    }

    /// <summary>He stands still for a while, then fights by himself.</summary>
    public IEnumerator DelayToAutoFight()
    {
        DisplayMap.mTarget.OrNull()?.StopAutoMove();
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_NONE);
        yield return Wait.Seconds(Pause);
        MsgDispatch.SendMsg("hook", true);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifySkillChange, LansSkillChange);
        this.Listen(InterProtocol.cNotifyLevelChange, LevelChangeSkill);
        this.Listen(InterProtocol.cNotifyLevelChange, OfferMount);
        this.Listen(InterProtocol.cNtyEscortCarInfo, RefreshEscortCarStatus);
        // For all buttons: those behind the others hear nothing before they are first seen.
        this.Listen<int>(LocalMsgType.VMHotkey_Click, number =>
        {
            foreach (var button in Buttons) button.OnVMHotkeyClick(number);
        });
        this.Listen(LocalMsgType.GOTOEND, () =>
        {
            foreach (var button in Buttons) button.OnGoToEnd();
        });
        this.Listen(LocalMsgType.BACKLOGIN, BackLogin);
        this.Listen(LocalMsgType.BACKSELECTCHAR, BackLogin);
        this.Listen(LocalMsgType.ResetGameData, BackLogin);
        this.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, Init);
    }

    protected override void OnEnable() => Init();

    private void OfferMount() =>
        upMount_go.SetActive(SystemOpenUtil.Exists(Functions.Riding) && SystemOpenUtil.CheckUIDOpen($"{Functions.Riding}"));

    protected override void OnUpdate()
    {
        RunEscort();
        if (InputField.Focused || !skill_go.Active) return;
        foreach (var button in ButtonTrans) button.CheckKey();
    }

    private static void Switch(int kind)
    {
        Global.PlayTabSound();
        MsgDispatch.SendMsg(LocalMsgType.TAB_TARGET, kind, true);
    }

    /// <summary>Another character begins with an empty wheel.</summary>
    private static void Adopt()
    {
        if (Me is not { roleID: not 0 } me || (me.roleID == roleID && me.mJob == jobId)) return;
        // What he has taken off the wheel in earlier times stays off.
        (roleID, jobId, oldLevel) = (me.roleID, me.mJob, me.mLevel);
        for (var i = 0; i < Places; i++) skillLists[i] = 0;
        // What automatic battle may use is ticked by place: a new school has other skills there.
        SkillUtil.RefreshAutoSkillSetting();
    }
}
