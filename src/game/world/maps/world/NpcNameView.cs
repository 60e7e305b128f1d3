/*
 * One line of the list, reused for one row after another. InitData fills it from a MapRow and
 * clears what the last row left, and SetRefreshTime starts the countdown of a boss, which
 * StartCountTime carries on until the boss is back. A tap only sends the line's node as a message;
 * the panel finds the way and sets the highlight through SetSelectState.
 */
using System.Collections;

namespace Lantern;

/// <summary>Somebody or something on the map: a tap on the line walks there.</summary>
public sealed partial class NpcNameView : Component
{
    private const int Monsters = 0;
    private const int People = 1;
    private const int Alive = 1;
    private const int Dead = 0;
    private const int Unknown = -1;
    private const float NameX = -72;
    private const int NameWidth = 198;
    private const int AfterEmblem = 24;

    public string mNpcName = "";
    public float mX;
    public float mY;
    public int mDefID;

    /// <summary>Seconds until a boss comes back.</summary>
    public int mCountTime;
    public Routine? mCountTimeCor;

    public void InitData(object? dict)
    {
        // A countdown still running for the last row would write its time into this one.
        mCountTimeCor?.Stop();
        refreshTime_lbl.Text = "";
        if (dict is not MapRow row) return;
        (mX, mY, mDefID, mNpcName) = (row.posx, row.posy, row.defID, row.name);
        var emblem = GetCountrySpriteNameInCountry(row.country);
        countryIcon_spr.SpriteName = emblem;
        countryIcon_spr.Node.SetActive(emblem.Length > 0);
        // With an emblem the name starts at -48 and is 174 wide, without one at -72 and 198; both
        // add up to 126, so the emblem's room is taken from the name.
        var moved = emblem.Length > 0 ? AfterEmblem : 0;
        name_lbl.Node.QXSetX(NameX + moved);
        name_lbl.Width = NameWidth - moved;
        name_lbl.Text = row.name;
        // A kind that lives in two places has two lines, which only the place tells apart.
        var (level, place) = (Global.GetTip("MAP_LEVEL", Global.GetTotalLevelString(row.level, false)), $"{(int)mX},{(int)mY}");
        // Level 0 stands for none and leaves the place alone; a boss shows only its level, other
        // rows both.
        place_lbl.Text = row.level == 0 ? place : row.IsBoss ? level : $"{level} · {place}";
        // Hides the sign until SetRefreshTime brings news.
        SetRefreshState(Unknown);
        ShowFace(row);
        mPoint.SpriteName = row.type switch
        {
            1 => "img_ditunpc",
            2 => "img_ditucsd",
            _ => row.IsBoss ? "img_dituboss" : "img_ditugw",
        };
    }

    /// <summary>A sign stands for whoever has no picture.</summary>
    private void ShowFace(MapRow row)
    {
        // A monster without a positive icon number falls through to the empty name, as a way out
        // does, and gets the sign; number 12 gives "head_Boss_12".
        var face = row.type switch
        {
            Monsters when JsonDB.Get_mondefDB(row.defID) is { _head_icon: > 0 and var head } => $"head_Boss_{head}",
            People => JsonDB.Get_npcdefDB(row.defID)?._npcTexName ?? "",
            _ => "",
        };
        Icon.Set(face_spr, face);
        mPoint.Node.SetActive(face.Length == 0);
    }

    public void ItemClick()
    {
        PlaySound();
        MsgDispatch.SendMsg("npcMap_GotoFindTarget", Node);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void SetSelectState(bool on) => select_go.SetActive(on);

    public void SetRefreshTime(object? param)
    {
        // Null or anything but an int counts as 0, which shows the boss as alive.
        mCountTime = param is int seconds ? seconds : 0;
        SetRefreshState(mCountTime < 1 ? Alive : Dead);
        // Two routines would both take from mCountTime and let it run too fast.
        mCountTimeCor?.Stop();
        mCountTimeCor = StartRoutine(StartCountTime());
    }

    public void SetRefreshState(int state)
    {
        state_spr.Node.SetActive(state is Alive or Dead);
        state_lbl.Text = state switch { Alive => Global.GetTip("N_N_D_11581"), Dead => Global.GetTip("N_N_D_11580"), _ => "" };
        if (state is Alive or Dead) state_spr.SpriteName = state == Alive ? "img_lvsebiao2" : "img_hsebiao2";
    }

    /// <summary>By minutes as long as there are some.</summary>
    public IEnumerator StartCountTime()
    {
        while (mCountTime >= 1)
        {
            refreshTime_lbl.Text = GetTimeDesp(mCountTime);
            // From 150 the count goes to 90 and 30 by minutes, then by single seconds. Exactly 60
            // already goes by seconds, so the last minute is counted down in full.
            var step = mCountTime > 60 ? 60 : 1;
            yield return Wait.RealSeconds(step);
            mCountTime -= step;
        }
        refreshTime_lbl.Text = "";
        SetRefreshState(Alive);
    }

    public string GetTimeDesp(int seconds)
    {
        string hours = Global.GetTip("P_S_10283"), minutes = Global.GetTip("N_N_D_11578");
        // Smaller units are dropped: 3725 shows 1 hour and 2 minutes, 150 shows 2 minutes.
        return seconds switch
        {
            >= 3600 => $"{seconds / 3600}{hours}{seconds % 3600 / 60}{minutes}",
            >= 60 => $"{seconds / 60}{minutes}",
            _ => seconds + Global.GetTip("N_N_D_11579"),
        };
    }

    /// <summary>
    /// An empty name means no emblem, and callers hide the sprite by its length.
    /// </summary>
    public static string GetCountrySpriteNameInCountry(int country) => country switch
    {
        1 => "img_dt_xian",
        2 => "img_dt_mo",
        3 => "img_dt_yao",
        _ => "",
    };
}
