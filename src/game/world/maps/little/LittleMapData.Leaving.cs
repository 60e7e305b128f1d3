using LogicLibrary;

namespace Lantern;

/// <summary>One of three ways out, by the kind of the map.</summary>
public sealed partial class LittleMapData
{
    private const int ToOwnServer = 1;
    private const int Out = 2;
    private const int ToCity = 3;

    private static mapinfoDB? Map => Global.MapRow;

    public void SetLeaveBtnState(bool state)
    {
        if (state)
        {
            ShowOnly(Out);
            fuBenTimeBg_go.SetActive(!IsStageOfStory());
            return;
        }
        mLeaveButton.SetActive(false);
        if (Map is not { _show_leave: > 0 } map) return;
        if (map._leavebtn_type == ToCity) SetLeaveGotoMainCityBtnState(true);
        if (Global.GetMapID() == Maps.GuildLand) mLeaveButton.SetActive(true);
    }

    public void SetLeaveGotoMainCityBtnState(bool state)
    {
        if (state) ShowOnly(ToCity);
        else mLeaveGoMainCityBtn.SetActive(false);
    }

    public void SetLeaveServerBtnState(bool state)
    {
        if (Map is not { } map) return;
        if (map._belong_type is not (2 or 3))
        {
            if (state) ShowOnly(ToOwnServer);
            else InServer.SetActive(false);
        }
        else if (map._leavebtn_type is ToOwnServer or Out or ToCity) ShowLeave(map._leavebtn_type);
    }

    /// <summary>The way out that the table names for a map.</summary>
    public void ShowLeave(int type)
    {
        if (type == ToOwnServer) ShowOnly(ToOwnServer);
        else if (type == Out) SetLeaveBtnState(true);
        else if (type == ToCity) SetLeaveGotoMainCityBtnState(true);
    }

    private void ShowOnly(int way)
    {
        InServer.SetActive(way == ToOwnServer);
        mLeaveButton.SetActive(way == Out);
        mLeaveGoMainCityBtn.SetActive(way == ToCity);
    }

    private static bool IsStageOfStory() => StorylineManager.Instance?.GetSectionMapID().Contains(Global.GetMapID()) == true;
}
