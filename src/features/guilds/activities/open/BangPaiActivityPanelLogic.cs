namespace LogicLibrary;

/// <summary>What a guild does together.</summary>
public partial class BangPaiActivityPanelLogic
{
    /// <summary>Pigs that were met, by their number on the map: whose they are, and whether they may be slain.</summary>
    public static readonly Dictionary<int, BossMeet.S_C_MeetGuildPig> pigMeetDatas = [];
}
