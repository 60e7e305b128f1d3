/*
 * Draws one row of the ranking and answers clicks on it. SetInfo stores the type, place and data,
 * then FreshItem draws from those fields, so a row can be drawn again without new data. A click
 * tells listeners the place and then opens the player's details, or shows an alert if the row is
 * the player's own. ShowFace is shared with the panel, which uses it for the own standing.
 */
namespace Lantern;

/// <summary>One player in the ranking of an event.</summary>
public sealed partial class ActRanktiaoData : Component
{
    public int rank;
    public int rankType;
    public ChartRow? dic;

    public static void ShowFace(Sprite head, string headName, Sprite frame, string frameName)
    {
        Icon.Set(head, headName);
        Icon.Set(frame, Global.FrameOrPlain(frameName));
    }

    public void SetInfo(int type, int place, ChartRow row)
    {
        (rankType, rank, dic) = (type, place, row);
        FreshItem();
    }

    public void FreshItem()
    {
        // Without data there is nothing to draw, and the old look stays.
        if (dic is null) return;
        RankPlace.Show(place_go, rank);
        // The first place alone gets the gold ground; it is set both ways so that a reused row
        // loses it.
        ground_spr.SpriteName = rank == 1 ? "row-gold" : "row";
        var head = Global.GetPlayerHeadIconName(dic.DDHeadId, dic.DDGender, dic.DDJob);
        ShowFace(head_spr, head, frame_spr, Global.GetPlayerHeadIconBgName(dic.DDHeadBgId));
        name_lbl.Text = StringHelper.GetShortName(dic.DDName) ?? "";
        level_lbl.Text = Global.GetTotalLevelString(dic.DDLevel, false, false, false);
        LoggerHelper.Debug($"阵营Id-->{dic.country}");
        Icon.Set(country_spr, Global.GetCountryIconName(dic.country));
        // In a ranking by level the value repeats the level text made above, so level_lbl has to
        // be set first.
        value_lbl.Text = rankType == ActRankPanelData.ByLevel ? level_lbl.Text : dic.DDParam.ToString();
    }

    public void ClickT()
    {
        Select_tiao();
        if (dic?.DDRoleID == My.Character.roleID) Global.Alert("U_M_L_11111", true);
        else ShowPlayerAttribute_Click();
    }

    public void ShowPlayerAttribute_Click()
    {
        if (dic is null) return;
        // The title is known for friends only; for others it is sent as 0.
        Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(new Dictionary<string, object>
        {
            ["title"] = My.Character.mFriends.GetValueOrDefault(dic.DDRoleID)?.title ?? 0, ["job"] = dic.DDJob, ["level"] = dic.DDLevel,
            ["name"] = dic.DDName, ["guildName"] = dic.DDNewGuildName, ["ullRoleID"] = dic.DDRoleID, ["headIconID"] = dic.DDHeadId,
            ["gender"] = dic.DDGender, ["head_bg_id"] = dic.DDHeadBgId, ["countryId"] = dic.country,
        }, null, null, true);
    }

    /// <summary>For scripts.</summary>
    public void Select_tiao() => MsgDispatch.SendMsg("ActRanktiao_Click", rank, true);
}
