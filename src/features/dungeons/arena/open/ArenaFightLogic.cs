using System.Collections;
using Arena;
using Lantern;

namespace LogicLibrary;

/// <summary>A duel as the main screen shows it: both fighters, the time, and nothing else. When it is over the arena opens again.</summary>
public sealed partial class ArenaFightLogic
{
    private const int Window = 39, Opponent = 8, CountFrom = 3;

    public ArenaFightData? ArenaFightDataMono;
    public Msg_S_C_Arena_Answer_Battle_Info? Arena_Answer_Battle_Info;

    /// <summary>A duel is shown.</summary>
    public bool Fighting;

    /// <summary>1 from the opponent's card until the map is left.</summary>
    public int PKType;

    // The time that is left.
    public int limittime, lefttime, hour, min, sec;
    public float counttime;

    private readonly HostMessages<ArenaFightData> messages;

    public ArenaFightLogic()
    {
        messages = new(nameof(ArenaFightLogic), Bind);
        messages.Hear("OnDestroy", _ => Arena_Answer_Battle_Info = null);
        messages.Until("ControllerShowUIFun", data => OnShowFunctin(data as ControllerShowData));
        messages.Until("CountDownFinish", _ => CountDownFinish());
        messages.Until(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        messages.Until(InterProtocol.cNotifyMapLeave, Process_MAP_LEAVE);
    }

    private ArenaFightData View => ArenaFightDataMono!;

    private InterGhost? Rival =>
        Arena_Answer_Battle_Info is { } card ? My.Session.mMap.mGhosts.GetValueOrDefault(card.nID.ToString()) : null;

    public void CommonLuaMsg(object? param)
    {
        if (!ArenaFightDataMono || BusParam.Get<int>(param, "windowid") != Window || BusParam.Get<int>(param, "talkid") != Opponent) return;
        if (Global.ProtoDeserialize<Msg_S_C_Arena_Answer_Battle_Info>(BusParam.Get(param, "msg") as Stream) is not { } card)
        {
            LoggerHelper.Error("A duel without an opponent.");
            return;
        }
        (PKType, Arena_Answer_Battle_Info) = (1, card);
        SetPanelState(true);
    }

    public void SetPanelState(bool show)
    {
        if (show) SystemOpenUtil.ClosePanel(0);
        View.ControlShow.SetActive(show);
        Fighting = show;
        View.StopRoutines();
        if (show)
        {
            InitVsInfo();
            limittime = Arena_Answer_Battle_Info!.nRemainTime;
            m_countTime = CountFrom;
            ShowDigit();
            View.mLeaveButton.SetActive(true);
            View.StartRoutine(UpDate_Time());
        }
        else ResetCameraSize();
        var inArena = PKType == 1;
        MsgDispatch.SendMsg("ControllerShowUIFun", new ControllerShowData
        {
            Type = inArena ? ControllerShowData.EventType.Arena : ControllerShowData.EventType.type1, Object = !show,
        });
        if (!inArena) return;
        if (XmlDataParse.mInstance is { Destroyed: false } taps) taps.LockMouseClickMove = show;
        if (!show) SystemOpenUtil.OpenPanel(Functions.Arena);
    }

    public void InitVsInfo()
    {
        if (Arena_Answer_Battle_Info is not { } card) return;
        var (own, other, me) = (View.ArenaVsItems[0], View.ArenaVsItems[1], My.Character);
        other.Name.Text = StringHelper.GetShortName(card.strTargetName) ?? "";
        other.Power.Text = $"{card.nAllce}";
        other.Job.Text = Global.GetJobString(card.nJob);
        other.CountryIcon.SpriteName = Global.GetCountryIconName(card.nCountry);
        other.ShowHead(card.nHeadIcon, card.nGender, card.nJob, card.nHeadBackground);
        ShowRivalLevel();
        own.Name.Text = StringHelper.GetShortName(me.mName) ?? "";
        own.Power.Text = $"{me.mAllce}";
        own.Job.Text = Global.GetJobString(me.mJob);
        own.Level.Text = LevelText(me.mLevel);
        own.CountryIcon.SpriteName = Global.GetCountryIconName(me.mNation);
        own.ShowHead(me.GetAppearanceID(HeadIcon), me.mGender, me.mJob, me.GetAppearanceID(HeadFrame));
        own.HP.FillAmount = other.HP.FillAmount = 1;
    }

    /// <summary>Once a frame.</summary>
    public void UpdateInfo()
    {
        if (!Fighting || !ArenaFightDataMono) return;
        var (own, other) = (View.ArenaVsItems[0], View.ArenaVsItems[1]);
        if (My.Character is { mMaxHp: > 0 } me) own.HP.FillAmount = (float)me.mHp / me.mMaxHp;
        if (Rival is not { mMaxHp: > 0 } rival) return;
        other.HP.FillAmount = (float)rival.mHp / rival.mMaxHp;
        if (other.Level.Text.Length == 0) ShowRivalLevel();
    }

    public IEnumerator UpDate_Time()
    {
        counttime = 0;
        while (View.mLeaveButton.ActiveSelf)
        {
            counttime += Clock.Delta;
            var left = Math.Max(0, limittime - (int)counttime);
            if (left != lefttime || counttime < 1)
            {
                (lefttime, hour, min, sec) = (left, left / 3600, left % 3600 / 60, left % 60);
                View.fubenTime.Text = TimeFormatHelper.TimeToDisplay(hour, min, sec);
            }
            if (left == 0) View.mLeaveButton.SetActive(false);
            yield return null;
        }
    }

    /// <summary>However it was begun, the fight goes by itself.</summary>
    public void CountDownFinish() => MsgDispatch.SendMsg("hook", true, true);

    public void Process_MAP_LEAVE(object? param)
    {
        if (!ArenaFightDataMono) return;
        if (My.Session.mMap.mLastMap_ID?.Contains(Maps.DuellingRing) == true) SetPanelState(false);
        PKType = 0;
    }

    public void OnShowFunctin(ControllerShowData? data)
    {
        if (!ArenaFightDataMono || !Fighting || data?.Type != ControllerShowData.EventType.All) return;
        Fighting = false;
        View.ControlShow.SetActive(false);
    }

    public void ResetCameraSize() => OnUpdateValue(DisplayMap.GameCameraSize);

    public void OnUpdateValue(object? param)
    {
        if (CameraManager.MainCamera is { Destroyed: false } camera && param is float size) camera.OrthographicSize = size;
    }

    private static string LevelText(int level) => Global.GetTotalLevelString(level, false, false, false);

    private void ShowRivalLevel()
    {
        if (Rival is { mLevel: > 0 } rival) View.ArenaVsItems[1].Level.Text = LevelText(rival.mLevel);
    }

    private void Bind(ArenaFightData view) => (ArenaFightDataMono, view.UpdateCameraTween) = (view, OnUpdateValue);
}
