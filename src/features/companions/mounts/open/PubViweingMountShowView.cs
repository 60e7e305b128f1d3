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
            info = value;
            Node.SetActive(value is not null);
            if (value is not { } mount) return;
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
        Info = logic.MountOf(ViewingMountBasePanelView.TempId);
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
            if (worn is null)
            {
                ShowPiece(i, null);
                continue;
            }
            var piece = Worn(worn);
            piece.playerRoleId = mIg!.roleID;
            if (mIg.mID != My.Character.mID) piece.BgClick = _ => ShowTip(worn.mTypeID);
            ShowPiece(i, piece);
        }

        static void ShowTip(int type) =>
            MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, new Dictionary<string, object?> { ["typeid"] = type, ["IsMain"] = true }, true);
    }
}
