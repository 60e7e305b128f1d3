using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Which of the account's characters goes into the world; a free place leads to a new one.</summary>
public sealed partial class SelectRolePanelView : CustomBehavior
{
    private const int NoWing = -2;

    public readonly List<SelectRolePanelItemView> itemList = [];
    public SelectRolePanelItemView? selectItem;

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
        ShowModel(role);
        var job = Global.GetJobParam(role.mJob);
        (title_lbl.Text, type1_lbl.Text, type2_lbl.Text) = (job.mName, job.mType1, job.mType2);
        nation_spr.SpriteName = Global.SetCardNationIcon(role.country);
        nation_lbl.Text = JsonDB.Get_country_baseDB(role.country)?._name ?? "";
        desc2_lbl.Text = Global.GetTip("P&A_P_U_P&4") + (role.guild.Length > 0 ? role.guild : Global.GetTip("A_H_11413"));
        power_lbl.Text = Global.GetTip("J_J_I_4") + role.nCE.ToString("N0");
    }

    public void ShowModel(InterChar role) => stage.Show(new PlayerSculptParam
    {
        job = role.mJob, gender = role.mGender, clothID = role.cloth, lWeaponID = role.weapon, wingID = role.wing > 0 ? role.wing : NoWing,
    });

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

    protected override void OnCreate()
    {
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        InterChar?[] places = [.. Global.mInterClient.OrNull()?.mCharList ?? []];
        if (places.Length < LoginController.RolePlaces) places = [.. places, null];
        Rows.Fill<SelectRolePanelItemView, InterChar?>(item_grid, itemGo, places, (item, role) =>
        {
            item.SetInfo(role, OnClickItem);
            itemList.Add(item);
        });
    }

    /// <summary>Not before the stage is made: what is in memory comes at once.</summary>
    protected override void OnFirstFrame() => stage.Load(Begin, ui_panel);

    /// <summary>The first one; after a lost connection he goes on at once.</summary>
    private void Begin()
    {
        if (itemList.Find(item => item.GetInfo() is not null) is { } first) OnClickItem(first);
        if (!UIMsgReceive.isNetworkOutage) return;
        UIMsgReceive.isNetworkOutage = false;
        EnterGameOnClick();
    }

    private void MakeAnother()
    {
        if (Login is { } login) login.StartRoutine(login.PlayProgress(1));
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
