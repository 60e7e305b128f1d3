using AttributeSpace;
using LogicLibrary;

namespace Lantern;

/// <summary>The role page: who the player is, his main attributes, and the ways to what makes him stronger.</summary>
public sealed partial class RoleMsgData : CustomBehavior
{
    private const int NameCard = 30;
    private const string NameCardOffer = "1013_1";
    private const int HeadFramePart = 20;
    private const int FigureDepth = 10;

    public PubPlayerShowData? playerShowData;

    public override void OnStart() => MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT);

    public void UpdateAttributeInfo()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        playerShowData.OrNull()?.SetPower(me.mAllce);
        FreshName();
        nationName_lbl.Text = Nations.NameOf(me.mNation);
        level_lbl.Text = Global.GetTotalLevelString(me.mLevel, false, false, false);
        guildName_lbl.Text = AttributeHelper.NameOrNone(me.mGuildName);
        exp_lbl.Text = me.mLevel < Global.maxLevel
            ? Global.GetTip("EXP_TXT", StringHelper.GetExpShortNum(me.mExperience), StringHelper.GetExpShortNum(me.mExperienceNext))
            : ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("TIP_GODSKILL_MAXLEVEL"), UtilUIColor.Orange);
        slider_spr.FillAmount = me.mExperienceNext > 0 ? (float)me.mExperience / me.mExperienceNext : 0;
        job_lbl.Text = StringHelper.GetRoleJobName(me.mJob);
        (hpType_lbl.Text, hp_lbl.Text) = (AttributeHelper.NameOf(UtilAttriType.Life), me.mMaxHp.ToString());
        (atkType_lbl.Text, atk_lbl.Text) = (Global.GetDBAttriTypeName(UtilAttriType.BasicAttack, true), AttributeHelper.AttackRange(me));
        (matkType_lbl.Text, matk_lbl.Text) = (AttributeHelper.NameOf(UtilAttriType.MoveSpeed), AttributeHelper.Speed(me));
        (defType_lbl.Text, def_lbl.Text) = (AttributeHelper.NameOf(UtilAttriType.PhysicalDefense), me.mAC.ToString());
        (mdefType_lbl.Text, mdef_lbl.Text) = (AttributeHelper.NameOf(UtilAttriType.MagicDefense), me.mMAC.ToString());
        SetIcon();
    }

    public void RefreshRedPoint()
    {
        titleRp_go.SetActive(RedPointTipsData.HasRedPoint(Functions.Titles));
        achievementRp_go.SetActive(RedPointTipsData.HasRedPoint(RoleFunction.Achievements));
        fashionRp_go.SetActive(RedPointTipsData.HasRedPoint(Functions.Fashion));
        equipRp_go.SetActive(RedPointTipsData.HasRedPoint(Functions.Forge));
        headRp_go.SetActive(RedPointTipsData.HasRedPoint(RoleFunction.RolePage));
    }

    public void FreshName() => name_lbl.Text = StringHelper.GetShortName(My.Character.mName) ?? "";

    public void SetIcon()
    {
        Icon.Set(head_spr, Global.GetSelfHeadIconName(false));
        Icon.Set(headKuang_spr, headKuang_tex, AttributeHeadIcon.OwnFrame);
    }

    public void ChangeIcon(uint id)
    {
        if (id == My.Character.mID) SetIcon();
    }

    public void S_C_ChangeName(uint id)
    {
        if (id != My.Character.mID) return;
        FreshName();
        Global.Alert("CHANGE_NAME_SUCC", true);
    }

    public void ReqFlowerValue()
    {
        UpdateFlower(0);
        if (!Global.IsInCrossServer()) ToServer.flower.OwnFlowerValue();
    }

    public void UpdateFlower(int value) => SetFlower(Global.IsInCrossServer() ? -1 : value);

    public void SetFlower(int value) => flowerValue_lbl.Text = value < 0 ? Global.GetTip("M_L_P_1") : value.ToString();

    /// <summary>The first name card in the bag.</summary>
    public static InterItem? GetGaiMingKa() =>
        My.Session.BagItemDic.Values.FirstOrDefault(item => JsonDB.Get_itemdefDB(item.mTypeID)?._sub_type == NameCard);

    public static void ShowOpenTip(string uid)
    {
        if (SystemOpenUtil.GetSystemOpenDef(uid) is not { } row) SystemOpenUtil.TellMissing();
        else Global.Alert(row._t_level_active + Global.GetTip(row is { _t_type: 1, _t_active_way: 1 } ? "D_C_L_10734" : "D_C_L_10735"));
    }

    public void AttributeClick()
    {
        UIManager.OpenPanel(AttributePupUpPanelData.PanelName);
        ModelHide();
    }

    public void ModelHide() => MsgDispatch.SendMsg(PubPlayerShowData.HideModel, true);

    /// <summary>Closes the gaps in the row of ways, after a script has hidden one.</summary>
    public void CheckOpen() => downGrid_grid.Reposition();

    public void SetNameClick() => UIManager.OpenPanel(ChangeNamePanelData.PanelName);

    public void SetNationClick() => UIManager.OpenPanel("switchnationpanel");

    public void ReName_Click()
    {
        if (GetGaiMingKa() is { } card) My.Session.BagUseItem(card.mPosition, card.mTypeID, 1, 0, 0);
        else MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, NameCardOffer, true);
    }

    public void TitleClick() => SystemOpenUtil.OpenPanel(Functions.Titles);

    public void AchievementClick() => SystemOpenUtil.OpenPanel(RoleFunction.Achievements);

    public void FashionClick() => SystemOpenUtil.OpenPanel(Functions.Fashion);

    public void EquipClick() => SystemOpenUtil.OpenPanel(Functions.Forge);

    public void OnClickGoGuild() =>
        SystemOpenUtil.OpenPanel(RoleFunction.GuildWindow, closeCallack: static _ => SystemOpenUtil.OpenPanel(Functions.Attributes));

    public void OnClickGoMate()
    {
        var mate = Functions.Marriage.ToString();
        if (SystemOpenUtil.CheckUIDOpen(mate)) SystemOpenUtil.OpenPanel(Functions.Marriage);
        else ShowOpenTip(mate);
    }

    public void OnClickGoImmortal() => SystemOpenUtil.OpenPanel(RoleFunction.Realm);

    public void OpenFashionHeadIconBg() =>
        SystemOpenUtil.OpenPanel(RoleFunction.HeadFrames, FashionSystemPanelLogic.GetPartOpenParam(HeadFramePart, 0));

    protected override void OnCreate()
    {
        ListenForIcons();
        this.Listen<uint>(InterProtocol.S_C_ChangeName, S_C_ChangeName);
        this.Listen(InterProtocol.cNotifyAttributeChange, UpdateAttributeInfo);
        // He may fight on behind the page.
        this.Listen(InterProtocol.cNotifyExpChange, UpdateAttributeInfo);
        this.Listen<uint>(InterProtocol.cNotifyPlayerChange, ChangeIcon);
        this.Listen(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
        this.Listen<int>("FlowerSystemLogic_UPDATE_FLOWER_VALUE", UpdateFlower);
    }

    protected override void OnEnable() => RefreshRedPoint();

    protected override void OnFirstFrame()
    {
        playerShowData = Global.uiMsgReceive.OrNull()?.ShowPubPlayerShowPrefab(new(Node, true, null, 0, true, true, true));
        UpdateAttributeInfo();
        ReqFlowerValue();
        CheckOpen();
        if (playerShowData) UIManager.GetInstance().ChangeInternalLayer(playerShowData.Node, FigureDepth, 0);
        UIManager.GetInstance().ChangeInternalLayer(picker_go, PickerDepth, 0);
        InitGuide();
    }
}
