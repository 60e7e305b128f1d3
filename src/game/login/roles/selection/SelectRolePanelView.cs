namespace Lantern;

/// <summary>Which of the account's characters goes into the world; a free place leads to a new one.</summary>
public sealed partial class SelectRolePanelView : CustomBehavior
{
    private const int NoWing = -2;
    private const int StageMovements = 999000000;

    /// <summary>The terrace and the first figure.</summary>
    private const int Loads = 2;

    /// <summary>Seconds that the terrace waits for the figure: one that fails to load says nothing.</summary>
    private const float Patience = 5;

    public readonly List<SelectRolePanelItemView> itemList = [];
    public SelectRolePanelItemView? selectItem;
    public PubPowerData? mPubPowerData;

    private int _progressIndex;

    private static LoginController? Login => UIMsgReceive.instance.OrNull()?.loginController.OrNull();

    public void OnClickItem(SelectRolePanelItemView item)
    {
        if (item.GetInfo() is not { } role)
        {
            MakeAnother();
            return;
        }
        selectItem = item;
        foreach (var other in itemList) other.select_go.SetActive(other == item);
        school.SetJobUI(role.mJob);
        SetDesc(Global.GetJobParam(role.mJob));
        SetPowe(role.nCE);
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)role.country);
        nation_lbl.Text = Nations.NameOf(role.country);
        var guild = role.guild.Length > 0 ? StringHelper.GetShortName(role.guild) : Global.GetTip("A_H_11413");
        desc2_lbl.Text = Global.GetTip("P&A_P_U_P&4") + guild;
        ShowModel(role);
    }

    public void ShowModel(InterChar role) => stage.Show(new PlayerSculptParam
    {
        job = role.mJob,
        gender = role.mGender,
        clothID = role.cloth,
        lWeaponID = role.weapon,
        wingID = role.wing > 0 ? role.wing : NoWing,
        createAniPre = StageMovements,
        modelLoadAction = ModelLoadCallback,
    });

    public void ModelLoadCallback(int id) => CheckNeedCloseLoaidngBg();

    public void LoadEffectSelect() => stage.LoadMapModel(() =>
    {
        After(Patience, CheckNeedCloseLoaidngBg);
        CheckNeedCloseLoaidngBg();
    });

    /// <summary>Nobody is shown an empty terrace.</summary>
    public void CheckNeedCloseLoaidngBg()
    {
        if (++_progressIndex < Loads) stage.fg_spr.FillAmount = Math.Max(stage.fg_spr.FillAmount, 0.5f);
        if (_progressIndex != Loads) return;
        stage.Uncover(ui_panel);
        // Last: it goes on into the world, and covers the terrace again.
        ForceEnter();
    }

    public void SetDesc(UtilJobParam job) => desc_lbl.Text = Global.GetTip("R_M_P_2") + job.mName;

    public void SetPowe(long ce)
    {
        if (!mPubPowerData) mPubPowerData = Resources.Load<Node>("Start/PubPower")!.Copy(power_tf).Need<PubPowerData>();
        mPubPowerData.SetPower(ce, false);
    }

    public void EnterGameOnClick()
    {
        if (selectItem.OrNull()?.GetInfo() is not { } role) return;
        var request = EnterGameRequest.Of(role);
        LoginController.ForgetTalkBefore(request);
        MsgDispatch.SendMsg(LocalMsgType.USERENTERGAME, request);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, 1);
        Leave();
        Global.ClearLastLoginData();
    }

    public void BackOnClick()
    {
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL, 1);
        Leave();
    }

    /// <summary>A place for every character, and one more while there is room.</summary>
    public void OnCreateItem()
    {
        InterChar?[] places = [.. Global.mInterClient.OrNull()?.mCharList ?? []];
        if (places.Length < LoginController.RolePlaces) places = [.. places, null];
        itemList.Clear();
        Rows.Fill<SelectRolePanelItemView, InterChar?>(itemParent_tf.Need<Grid>(), itemGo, places, (item, role) =>
        {
            item.SetInfo(role);
            itemList.Add(item);
        });
    }

    /// <summary>The first one; whoever goes on by himself after a lost connection stays who he was.</summary>
    public void AutoSelectItems()
    {
        var last = UIMsgReceive.isNetworkOutage ? Login.OrNull()?.mCharacterUid : null;
        var taken = itemList.Where(item => item.GetInfo() is not null).OrderByDescending(item => item.GetInfo()!.roleId == last);
        if (taken.FirstOrDefault() is { } chosen) OnClickItem(chosen);
    }

    /// <summary>After a lost connection he goes on at once.</summary>
    public void ForceEnter()
    {
        if (!UIMsgReceive.isNetworkOutage) return;
        UIMsgReceive.isNetworkOutage = false;
        LoggerHelper.Debug("gamenet--->>ForceEnter:isNetworkOutage=" + UIMsgReceive.isNetworkOutage);
        EnterGameOnClick();
    }

    protected override void OnCreate()
    {
        this.Listen<SelectRolePanelItemView>(SelectRolePanelItemView.Pressed, OnClickItem);
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        OnCreateItem();
    }

    /// <summary>Not before the stage is made: what is in memory comes at once.</summary>
    protected override void OnFirstFrame()
    {
        LoadEffectSelect();
        AutoSelectItems();
    }

    private void MakeAnother()
    {
        MarloEngine.Loader.Instance.ClearAllManaged(false);
        if (Login is { } login)
        {
            MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, -1);
            login.StartRoutine(login.PlayProgress(1));
        }
        else MsgDispatch.SendMsg(LocalMsgType.SELECTCHARACTERPANEL);
        Leave();
    }

    private static void Leave()
    {
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        UIManager.GetInstance().Close("selectrolepanel");
    }

    private void CreateClick()
    {
        Global.OpenCloseSound();
        EnterGameOnClick();
    }

    private void ReturnClick()
    {
        Global.OpenCloseSound();
        BackOnClick();
    }
}
