using Lantern;

namespace LogicLibrary;

public sealed class TeamSetLogic
{
    /// <summary>Only a team for anything chooses its level; all others have that of their target.</summary>
    private const int Anything = 1;

    private const int Width = 724, Height = 420;

    public TeamSetData TeamSet = null!;

    /// <summary>The settings of now; none when nobody said them.</summary>
    public S_C_Group_GET_SET_INFO? teamSet;

    public int groupType = Anything;

    /// <summary>What was typed; none as long as the field is untouched.</summary>
    public int? limitLevel;

    public int limitPowerChar = 8;

    private bool OfNow => teamSet is { } now && now.groupType == groupType;

    public void Awake(TeamSetData host)
    {
        TeamSet = host;
        host.Listen<int>("TeamTypeMenu_SelectType", SelectType);
        PopupFrame.Show(host.Node, Global.GetTip("T_S_L_11065"), Close, Width, Height);
    }

    public void QXUIInit(object? settings)
    {
        teamSet = settings as S_C_Group_GET_SET_INFO;
        TeamSet.Gou.SetActive(teamSet?.autoAgree == 1);
        MsgDispatch.SendMsg("TeamTypeMenu_QXUIInit", teamSet?.groupType ?? Anything, true);
    }

    public void SelectType(int type)
    {
        (groupType, limitLevel) = (type, null);
        var (target, free) = (JsonDB.Get_Group_configDB(type), type == Anything);
        var (level, power) = OfNow ? (teamSet!.limitLevel, teamSet.limitCompat) : (target?._min_level ?? 0, target?._min_compat ?? 0);
        TeamSet.mLevel.Value = TeamSet.mPower.Value = "";
        TeamSet.mLevel.Node.Get<TouchArea>()!.Enabled = free;
        TeamSet.mLevel.DefaultText = level <= 1 ? Global.GetTip("X_Z_D_J") : free ? level.ToString() : $"{level}-{target?._max_level}";
        TeamSet.mPower.DefaultText = power < 1 ? Global.GetTip("F_no_limit") : power.ToString();
        limitLevel = null;
    }

    public void LevelInput_Change()
    {
        if (groupType != Anything || TeamSet.mLevel.Value.Length == 0) limitLevel = null;
        else limitLevel = Math.Min(TeamSet.mLevel.Value.QXToInt(), Global.maxLevel);
    }

    public void PowerInput_Change()
    {
        if (TeamSet.mPower.Value.Length > limitPowerChar) TeamSet.mPower.Value = TeamSet.mPower.Value[..limitPowerChar];
    }

    public void Gou_Click()
    {
        Global.OpenCloseSound();
        TeamSet.Gou.SetActive(!TeamSet.Gou.ActiveSelf);
    }

    public void Cancel_Click()
    {
        Global.OpenCloseSound();
        Close();
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close();
    }

    /// <summary>What was not touched stays as it is. The highest level of all is no limit.</summary>
    public void Sure_Click()
    {
        Global.OpenCloseSound();
        var level = limitLevel ?? (OfNow ? teamSet!.limitLevel : InterGroupMember.LimitLevel(groupType));
        if (level < 1 || level == Global.maxLevel) level = 0;
        var shown = TeamSet.mPower.Value is { Length: > 0 } typed ? typed : TeamSet.mPower.DefaultText;
        if (groupType > 0) My.Session.ChangeGroupSet(groupType, level, shown.QXToInt(), TeamSet.Gou.ActiveSelf ? 1 : 0);
        Close();
    }

    private static void Close() => InterGroupMember.CloseTeam(TeamSetData.panelName);
}
