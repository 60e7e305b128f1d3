using CommonSpace;
using FlowerSystem;

namespace Lantern;

/// <summary>Somebody has sent flowers.</summary>
public sealed partial class FlowerSystemGetPanelView : FlowerNotice
{
    public const string panelName = "flowersystemgetpanel";
    public const string UpdateShowInfo = "FlowerSystem_UpdateGetShowInfo";

    public flower_systemDB? lastGetFlowerData;
    public PlayerFacadeInfo? _PlayerInfo;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("FLOWER_GOT_TITLE"), CloseClick, 560, 340);
        UpdateGetShowInfo(param);
    }

    public void UpdateGetShowInfo(object? param)
    {
        (lastGetFlowerData, _PlayerInfo) = (null, null);
        if (param is not S_C_InformReceIcon gift) return;
        lastGetFlowerData = JsonDB.flower_systemDBDict.Values.FirstOrDefault(kind => kind._item_id == gift.nItemId);
        _PlayerInfo = gift.PlayerInfo;
        LoggerHelper.Debug($"鲜花系统==花的数据=={(lastGetFlowerData is null ? "为空" : "不为空")}{gift.nItemId}");
        LoggerHelper.Debug($"鲜花系统==角色的数据=={(_PlayerInfo is null ? "为空" : "不为空")}");
        LoggerHelper.Debug($"鲜花系统==您今日累计收到鲜花=={gift.dailyGetCount}");
        LoggerHelper.Debug($"花的名称==={lastGetFlowerData?._name}");
        ItemCell.Show(item_tf, gift.nItemId, gift.nCount);
        var nation = Global.GetCountryName($"{_PlayerInfo?.nCountry}");
        var giver = StringHelper.GetShortName(_PlayerInfo?.strRoleName) ?? "";
        var flower = JsonDB.Get_itemdefDB(gift.nItemId)?._name ?? "";
        flowerGetTip_lbl.Text = Global.GetTip("FlowerSystem_Tip4", nation, giver, flower, gift.nCount);
        leiJiGet_lbl.Text = Global.GetTip("FlowerSystem_Tip5", gift.dailyGetCount);
    }

    public void CloseClick()
    {
        LoggerHelper.Debug("鲜花系统==关闭收花页面");
        UIManager.GetInstance().Close(panelName);
    }

    public void ChatClick()
    {
        LoggerHelper.Debug("鲜花系统==切换到社交聊天");
        OpenFriends();
        CloseClick();
    }

    /// <summary>Gives flowers back.</summary>
    public void HuiZengClick()
    {
        LoggerHelper.Debug("鲜花系统==回赠");
        if (lastGetFlowerData is null || _PlayerInfo is not { strRoleID: { } role } giver) Global.Alert(Global.GetTip("FlowerSystem_Tip2"));
        else Give(role, giver.strRoleName ?? "", My.Character.mFriends.Values.Any(friend => friend.ullRoleID.ToString() == role));
    }

    /// <summary>Gives the same flower back without the panel in between.</summary>
    public void HuiZengEvent()
    {
        if (lastGetFlowerData is { } flower && _PlayerInfo is { } giver) FlowerReturn.Of(flower, giver, panelName).Decide();
    }

    protected override void OnCreate() => this.Listen<object?>(UpdateShowInfo, UpdateGetShowInfo);
}
