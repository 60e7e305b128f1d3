using LogicLibrary;

namespace Lantern;

/// <summary>One dungeon of the mine.</summary>
public sealed partial class ZuDuiItemData : Component
{
    public ZuDuiPanelData mTarget = null!;
    public int mIndex, mSmall_type, mGroupType, mfreetime, mheaptime, mPrice, state = -1;
    public string id = "", mname = "";
    public bool pass;
    public List<CommonAwardInfo> awardInfo = [];

    private int needLevel;

    public bool IsOpen => My.Character.mLevel >= needLevel;

    /// <summary>The lists run in the order of the dungeons; a shorter one leaves the rest at nothing.</summary>
    public void GetServerData(Zdfb.Teamfuben data, int index)
    {
        (mfreetime, mPrice) = (data.mFree.ElementAtOrDefault(index), data.mPrice.ElementAtOrDefault(index));
        (mheaptime, state) = (data.windowparam.ElementAtOrDefault(1), data.state.ElementAtOrDefault(2 * index + 1));
        pass = data.bPass.ElementAtOrDefault(index);
    }

    public void GetData(zdfb_configDB data, ZuDuiPanelData target, int index)
    {
        (mTarget, mIndex, mSmall_type, needLevel) = (target, index, data._small_type, data._need_level);
        (id, mname, mName.Text) = (data._id.ToString(), data._name, data._name);
        needlevel_lbl.Text = ColorFormatHelper.GetEnoughColorHex(IsOpen, true)
            + Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(needLevel, true)) + "[-]";
        LevelTip.SetActive(!IsOpen);
        type_lbl.Text = Global.GetTip("P_I_D_11351", Global.GetJobAttackType(My.Character.mJob));
        mPower.Text = Global.GetTip("DUNGEON_POWER", data._recommend_power);
        awardInfo = Global.ParseAwardMsg(data._front_awards);
        SetBG(data._pic);
    }

    public void SetBG(string picName) => CommonTexture.Change(bg_tex, picName);

    public void SetSelected(bool chosen) => select.SetActive(chosen);

    public void ItemButtonClick() => mTarget.ItemSelectClick(this);

    /// <summary>Without a team the server answers, and its answer opens the teams.</summary>
    public void TiaoZhan_Click()
    {
        if (!InterGroupMember.hasTeam()) ChangeGroupType();
        else if (!InterGroupMember.mIsCommder()) Global.Alert(Global.GetTip("J_X_B_D_11588"));
        else if (InterGroupMember.LimitLevel(mSmall_type) is var need && My.Character.mLevel < need)
        {
            Global.Alert(Global.GetTip(
                "J_X_B_D_11587", Global.GetTotalLevelString(need, true), InterGroupMember.ActivityName(mSmall_type, false)));
        }
        else
        {
            if (mSmall_type == mGroupType) mTarget.mSmall_type = mSmall_type;
            ChangeGroupType();
        }
    }

    public void ChangeGroupType() => ExperiencePanelLogic.Instance.EnterOldCopy(mTarget.selectTypeId, id.QXToInt());

    public void CreateTeam(int typeid)
    {
        UIMsgReceive.instance!.mAutoGroupTypeID = typeid;
        SystemOpenUtil.OpenPanel(ExpeditionPane.FormTeam, mSmall_type);
    }

    public void BuyPanel()
    {
        ItemButtonClick();
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip(ZuDuiPanelData.BuyTimesTip, mfreetime, mheaptime, mPrice),
            LButtonFont = Global.GetTip("Z_D_I_D_11656"), LCallBack = LCallClick,
            RButtonFont = Global.GetTip("Z_D_I_D_11657"), RCallBack = RCallClick,
        });
    }

    public void LCallClick() => ToServer.zdfb.BuyEntryIntoTeamDungeon(id);

    public void RCallClick() => ChangeGroupType();

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.S_C_Group_GET_SET_INFO, info => mGroupType = BusParam.Get<int>(info, "groupType"));
        this.Listen(InterProtocol.S_C_Group_SET, AskGroupType);
        AskGroupType();
    }

    private static void AskGroupType()
    {
        if (InterGroupMember.hasTeam()) My.Session.ReqGroupSet();
    }
}
