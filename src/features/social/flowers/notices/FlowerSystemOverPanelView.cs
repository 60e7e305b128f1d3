using CommonSpace;
using FlowerSystem;

namespace Lantern;

/// <summary>The player's own flowers have arrived.</summary>
public sealed partial class FlowerSystemOverPanelView : FlowerNotice
{
    public const string panelName = "flowersystemoverpanel";
    public const string UpdateShowInfo = "FlowerSystem_UpdateOverShowInfo";

    public string playerName = "";
    public string roleId = "";
    public flower_systemDB? _FlowerData;
    public PlayerFacadeInfo? _PlayerInfo;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("FLOWER_SENT_TITLE"), CloseClick, 560, 340);
        UpdateGetShowInfo(param);
    }

    public void UpdateGetShowInfo(object? param)
    {
        if (param is null) LoggerHelper.Debug("鲜花系统==送花结束==111==param 为空");
        if (BusParam.Get(param, "msg") is not { } told) return;
        if (told is not s_c_ClickGiveButton_res result)
        {
            LoggerHelper.Debug("鲜花系统==送花结束==222==msg 为空");
            return;
        }
        (playerName, roleId) = (result.targetName ?? "", $"{BusParam.Get(param, "ullRoleID")}");
        LoggerHelper.Debug($"鲜花系统==送花结束==具体数据==名字=={playerName}==数量=={result.nCount}");
        _FlowerData = JsonDB.Get_flower_systemDB(result.nFlowerType);
        _PlayerInfo = new PlayerFacadeInfo { strRoleID = roleId, strRoleName = playerName };
        if (_FlowerData is not null) ItemCell.Show(item_tf, _FlowerData._item_id, result.nCount);
        songChuTip_lbl.Text = Global.GetTip(
            "FlowerSystem_Tip6", StringHelper.GetShortName(playerName) ?? "", _FlowerData?._name ?? "", result.nCount);
        songChuLeiJiTip_lbl.Text = Global.GetTip("FlowerSystem_Tip7", result.dailyGiveCount);
    }

    public void CloseClick()
    {
        LoggerHelper.Debug("送花系统==关闭送花结束页面");
        // Flowers change what the couple's page shows.
        if (Engine.Ui.Root.GetBelow<MarryCouplePanelDataView>()) My.Session.LuaMsg("marrySystem", 100, "");
        UIManager.GetInstance().Close(panelName);
    }

    public void ChatClick()
    {
        LoggerHelper.Debug("送花系统==切换到社交聊天");
        CloseClick();
        OpenFriends();
    }

    public void ZaiSongClick()
    {
        LoggerHelper.Debug("送花系统==再送");
        CloseClick();
        Give(roleId, playerName, My.Character.mFriends.Values.Any(friend => friend.name == playerName));
    }

    /// <summary>Gives the same flower again without the panel in between.</summary>
    public void ZaiSongEvent()
    {
        if (_FlowerData is { } flower && _PlayerInfo is { } receiver) FlowerReturn.Of(flower, receiver, panelName).Decide();
    }

    protected override void OnCreate() => this.Listen<object?>(UpdateShowInfo, UpdateGetShowInfo);
}
