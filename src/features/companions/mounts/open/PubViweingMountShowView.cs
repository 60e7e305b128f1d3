using DataLibrary;

namespace Lantern;

/// <summary>The mount of another player, to be looked at.</summary>
public sealed partial class PubViweingMountShowView : MountStageView
{
    private const int Page = 123302;

    public readonly MountBasePanelViewData logic = ModelManager.Instance.Get<MountBasePanelViewData>();
    public Mount.S_C_MountData? info;
    public InterGhost? mIg;
    public PubViewMountShowParam? ShowParam;

    public Mount.S_C_MountData? Info
    {
        get => info;
        set
        {
            var before = info;
            if ((info = value) is not { } mount) return;
            if (before is null || mount.nFacadeId != showModelId) ShowModel(mount.nFacadeId);
            name_lbl.Text = string.IsNullOrEmpty(mount.sMountName) ? mount.sDefauleMountName ?? "" : mount.sMountName;
            SetLv(mount.nGrade);
        }
    }

    protected override int SystemId => Page;

    protected override object SuitOwner => new Dictionary<string, object?> { ["type"] = OfMount, ["InterGhost"] = mIg };

    public void Init(PubViewMountShowParam? param)
    {
        if (param is null) return;
        Info = logic.otherPlayerMountInfo;
        ShowParam = param;
        Place(param);
    }

    public void SetData(InterGhost? ig)
    {
        mIg = ig;
        CreatEquip();
    }

    public void ShowModel(int avata) => Show(avata);

    public void CreatEquip()
    {
        for (var i = 0; i < EquipUtil.horseEquipPos.Length; i++)
        {
            var worn = mIg?.mInfoItems.GetValueOrDefault(EquipUtil.horseEquipPos[i]);
            ShowPiece(i, worn is null ? null : new UtilItemParam
            {
                IsShowDressFlag = false, mItem = worn, mTypeID = worn.mTypeID, UIType = UtilPubItemUIType.HorseSystem, ShowHardenLvEffect = true,
                playerRoleId = mIg!.roleID, BgClick = mIg.mID == My.Character.mID ? null : _ => ShowTip(worn.mTypeID),
            });
        }

        static void ShowTip(int type) =>
            MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, new Dictionary<string, object?> { ["typeid"] = type, ["IsMain"] = true }, true);
    }
}
