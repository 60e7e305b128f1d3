using System.Numerics;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// The ranking block: a description, a button, and groups of rewards.
public sealed partial class FBTipCtrlLogic
{
    private const int GroupHeight = 94, CloseLines = 2, UsualLines = 6;
    private const float RewardScale = 0.7f;

    private static readonly Dictionary<int, (string Sprite, int Width, int Height, Vector3 Place)> ButtonLooks = new()
    {
        [1] = ("anniu-blue", 50, 50, new(239, -79, 0)),
        [2] = ("anniu-yellow", 134, 48, new(133, -142, 0)),
        [3] = ("wenhao3", 28, 28, new(249, -22, 0)),
    };

    public readonly Dictionary<int, Node> RewardDic = [];

    public RankInfos? rankInfo
    {
        get;
        set
        {
            if ((field = value) is null) return;
            (StringDesp, TipInfo) = ("", null);
            rankInfoChange();
        }
    }

    public void rankInfoChange()
    {
        if (rankInfo is not { } info) return;
        Drive();
        LeftText = info.mType ?? "";
        var isNew = !FBTipCtrl.newPanel.ActiveSelf;
        // The flag war has a panel of its own.
        ShowOnly(MapId.Contains(Maps.FlagWar) ? null : FBTipCtrl.newPanel);
        FBTipCtrl.TopObj.SetActive(true);
        ShowTotalInfo();
        ShowReward();
        SetBG();
        if (isNew) FBTipCtrl.newPanel.Get<ScrollView>()!.ResetPosition();
    }

    public void ShowTotalInfo()
    {
        var info = rankInfo?.mRankInfo;
        FBTipCtrl.Desp.Text = info?.stringDesp ?? "";
        FBTipCtrl.Desp.SpacingY = rankInfo?.mType == Global.GetTip("FBT_C_L_10683") ? CloseLines : UsualLines;
        FBTipCtrl.Button.SetActive(info is { buttonTypeSpecified: true });
        if (info is null) return;
        FBTipCtrl.ButtonFont.Text = info.buttonFont;
        if (!ButtonLooks.TryGetValue(info.buttonType, out var look)) return;
        (FBTipCtrl.ButtonBG.SpriteName, FBTipCtrl.ButtonBG.Width, FBTipCtrl.ButtonBG.Height, FBTipCtrl.Button.LocalPosition) = look;
        FBTipCtrl.ButtonFont.Width = look.Width - CloseLines;
    }

    public void ShowReward()
    {
        foreach (var group in RewardDic.Values) group.SetActive(false);
        foreach (var reward in rankInfo?.mRewardInfo ?? []) FreshReward(reward);
    }

    public void FreshReward(otherReward reward)
    {
        var host = FBTipCtrl;
        if (!RewardDic.TryGetValue(reward.mIndex, out var group)) RewardDic[reward.mIndex] = group = host.RewardObj.Copy(host.RewardParent);
        group.SetActive(true);
        group.QXSetY(host.Desp.Node.LocalPosition.Y - host.Desp.Height - host.spacingOfDespRewardObj - (reward.mIndex - 1) * GroupHeight);
        group.Find("Title")!.Get<Label>()!.Text = reward.strAwardDes ?? "";
        ItemCell.Fill(group.Find("itemTran")!.GetBelow<Grid>()!, Global.ParseAwardMsg(reward.itemList).Select(award => new UtilItemParam
        {
            mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0, mLocalScale = new Vector3(RewardScale, RewardScale, 1),
        }));
    }

    public void Button_Click(object? param)
    {
        Global.OpenCloseSound();
        if (rankInfo?.mRankInfo is not { } info) return;
        if (info.UID > 0) SystemOpenUtil.OpenPanel(info.UID);
        else if (info.buttonFont == Global.GetTip("G_W_L_P_5") && MapId.Contains("lxmk")) ToServer.lxmk.PreviewRiftCave();
    }
}
