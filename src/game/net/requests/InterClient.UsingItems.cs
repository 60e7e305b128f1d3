namespace Lantern;

/// <summary>Using a thing of the bag. Some kinds need a question first, or another request.</summary>
public sealed partial class InterClient
{
    private const int RescueItem = 68;
    private const int CustomTitleItem = 88;
    private const int CustomTitle = 55;
    private const int RescueActivity = 214;

    public void BagUseItem(int position, int type_id, int use_count, int system_id, int attributetran)
    {
        var level = mMainCharacter.mLevel;
        var definition = JsonDB.Get_itemdefDB(type_id);
        if (JsonDB.Get_SummonDB(type_id) is { } summon)
        {
            if (level < summon._openLevel || level < definition?._need_level) Refuse();
            else if (definition is not null) ToServer.Summon.MaySummonItemBeUsed(new() { nItemId = type_id });
        }
        else if (definition?._sub_type == CustomTitleItem)
        {
            AskForCustomTitle(position);
        }
        else if (definition?._sub_type == RescueItem)
        {
            if (level < definition._need_level) Refuse();
            else Ask("YingJiu_1", "YingJiu_2", null, GoToRescue);
        }
        else if (InterItemDef.IsTreasureMapItem(type_id) && (level < definition!._need_level || !OnOwnTreasureMap()))
        {
            if (level < definition._need_level) Refuse();
            else Ask("A_U_G_P_L_10119", "GrazeTreasure_Map_Tip", "TREASURE_MAP_GO", GoToTreasure);
        }
        else
        {
            Send(new cReqBagUseItem
            {
                position = position, type_id = type_id, use_count = use_count, system_id = system_id, attributetran = attributetran,
                useTag = ++mUseItemSendTag,
            });
        }
    }

    /// <summary>Flies with the shoes that the player holds.</summary>
    public void Send_C_S_UseFlyingShoes(string mapid, float x, float y, int taskid)
    {
        DisplayMap.FlightAsked();
        ToServer.flying_shoes.FlyToPositionWithFlyingShoes(new() { sMapId = mapid, nX = x, nY = y, nTaskId = taskid });
    }

    private static void Refuse() => Global.Alert(Global.GetTip("P&S_U_P&7"));

    private static void Ask(string title, string text, string? button, CommTipData.ButtonClick yes)
    {
        var question = new TipParam { Title = Global.GetTip(title), Text = Global.GetTip(text), RCallBack = yes };
        if (button is not null) question.RButtonFont = Global.GetTip(button);
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }

    /// <summary>The server says whether the title can be had; the thing is used when the player has chosen its words.</summary>
    private void AskForCustomTitle(int position)
    {
        if (!mMainCharacter.mItems.TryGetValue(position, out var thing)) return;
        var title = JsonDB.titleDBDict.Values.FirstOrDefault(row =>
            row._t_type == CustomTitle && row._consume.Length > 0 && row._consume[0]._key == thing.mTypeID);
        if (title is null) return;
        customTitleItemPosition = position;
        ToServer.title.MayCustomTitleBeActivated(new() { nTitleId = title._t_id });
    }

    private static void GoToRescue()
    {
        if (JsonDB.Get_ActivitywindowDB(RescueActivity) is { } row) SystemOpenUtil.EnterActivity(row._activityID, row._npc);
    }

    private bool OnOwnTreasureMap() =>
        mMap.mMap_ID.Contains("jydy") && Global.GetMapCountry(mMap.mMap_ID) == mMainCharacter.mNation;

    private void GoToTreasure()
    {
        var place = Global.GetTreasureMapVec();
        var map = Global.GetCountryJydyMap(mMainCharacter.mNation);
        if (FlyingShoesChoice.CanFly)
        {
            Send_C_S_UseFlyingShoes(map, place.X, place.Y, 0);
            return;
        }
        UIManager.GetInstance().Close(UIManager.WindowName);
        DisplayMap.CrossAutoFindRoad(map, place.X, place.Y, "", 1, FindCountryType.TargetCountry, false, false);
    }
}
