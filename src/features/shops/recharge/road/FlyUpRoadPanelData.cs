using Misc;

namespace Lantern;

/// <summary>The road of ascension: bought once, walked by deeds, and at its end a gift and lasting strength.</summary>
public sealed partial class FlyUpRoadPanelData : CustomBehavior
{
    private const string PanelName = "flyuproadpanel";
    private const int Window = 2009, State = 27, RechargeWindow = 65, Recharged = 4;
    private const int Grade = 3801, Demons = 123604, ModelSystem = 13310202;
    private const int ForSale = 0, Bought = 1;
    private const int MostInSight = 5;

    public readonly List<FlyUpRoadTaskItemView> taskItemList = [];
    public UI3DModel? ui3DModel;
    public s_c_flyUpRoad_data? panelData;

    private readonly EffectSet effects = new();

    public void RechargeClick()
    {
        if (panelData is { state: Bought }) Global.Alert(Global.GetTip("P&F_U_R_P&6"));
        else if (panelData is { state: ForSale }) GameSdkManager.instance.SDK_Pay(Grade, "");
    }

    public void GotoBossClick()
    {
        if (panelData is { state: ForSale }) SystemOpenUtil.OpenPanel(Demons);
        else if (panelData is { state: Bought }) ToServer.misc.ClaimRoadOfAscensionReward();
    }

    public void ClostClick(Node? go)
    {
        UIManager.GetInstance().Close(PanelName);
        Global.OpenCloseSound();
    }

    protected override void OnCreate()
    {
        clost_go.OnClick(ClostClick);
        this.ListenRecord<s_c_flyUpRoad_data>(Window, State, Refresh);
        this.Listen<object?>(InterMsg.InterProtocol.cResCommonLuaMsg, news =>
        {
            if (BusParam.Get<int>(news, "windowid") == RechargeWindow && BusParam.Get<int>(news, "talkid") == Recharged) Ask();
        });
    }

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_RechargeGradeDB(Grade) is { } grade) recharge_lbl.Text = Global.GetTip("P&F_U_R_P&4", grade._rechargePrice);
        if (ItemCell.Fill(reward_grid, GiftItems.Read("FlyUpRoad_Award")).Count <= MostInSight) reward_sv.ResetPosition();
        ShowFigure(Global.GetGlobalConfig("FlyUpRoad_ClothId").Split('#'));
        // They may be larger than the amounts of other cells.
        var gains = Global.GetGlobalConfig("FlyUpRoad_Attr").Split('|').Select(gain => gain.Split(';')).Where(gain => gain.Length > 1);
        Rows.Fill<FlyUpRoadAttrItemData, string[]>(
            attrItem_grid, FlyUpRoadAttrItem_pref, gains, (row, gain) => row.InitData(gain[0].QXToInt(), gain[1].QXToInt64()));
        attrItem_sv.ResetPosition();
        Ask();
        effects.Play("fszl_effect", effect_spr.Node);
    }

    private static void Ask() => ToServer.misc.RoadOfAscension();

    /// <param name="wears">Look, weapon and wings; 0 for his own.</param>
    private void ShowFigure(string[] wears)
    {
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        ui3DModel.OrNull()?.SetRotateStatus(false);
        if (wears[0].Length == 0) return;
        var me = My.Character;
        ui3DModel.OrNull()?.LoadClothModel(new()
        {
            job = me.mJob, gender = me.mGhostGender, systemUId = ModelSystem, centerSprite = model_spr,
            clothID = Wears(0, me.mCloth), lWeaponID = Wears(1, me.mWeapon), wingID = Wears(2, me.mWing),
        });

        int Wears(int part, int own) => wears.ElementAtOrDefault(part)?.QXToInt() is > 0 and var look ? look : own;
    }

    private void Refresh(s_c_flyUpRoad_data data)
    {
        panelData = data;
        var tasks = JsonDB.flyUpRoad_confDBDict.Keys.Order().Select((key, i) => (key, data.finishList.ElementAtOrDefault(i)));
        taskItemList.Clear();
        Rows.Fill<FlyUpRoadTaskItemView, (int Key, int Done)>(taskDesp_grid, FlyUpRoadTaskItem_pref, tasks, (row, task) =>
        {
            taskItemList.Add(row);
            ShowTask(row, task.Key, task.Done);
        });
        Global.SetGreyRecursively(recharge_btn, data.state == Bought);
        if (data.state is not (ForSale or Bought)) ClostClick(null);
        else gotoBoss_lbl.Text = Global.GetTip(data.state == ForSale ? "P&F_U_R_P&5" : "B_P_Get");
    }

    private static void ShowTask(FlyUpRoadTaskItemView row, int key, int done)
    {
        var (goal, about) = (JsonDB.Get_flyUpRoad_confDB(key), JsonDB.Get_flyUpRoad_TaskDespDB(key));
        row.done_go.SetActive(goal is not null && done >= goal._param);
        if (goal is null || about is null) row.InitData("", 0);
        else row.InitData(Describe(goal, about, done), about._task_openui);
    }

    private static string Describe(flyUpRoad_confDB goal, flyUpRoad_TaskDespDB about, int done) => goal._param_2 >= 2
        ? string.Format(about._desp, goal._param, done, goal._param_2)
        : string.Format(about._desp, done, goal._param);
}

/// <summary>A task of the road, with the way to it.</summary>
public sealed partial class FlyUpRoadTaskItemView : Component
{
    public int uiId;

    public void InitData(string desp, int ui_id)
    {
        (taskDesp_lbl.Text, uiId) = (desp, ui_id);
        changeUI_go.SetActive(ui_id > 0);
    }

    protected override void OnCreate() => changeUI_go.OnClick(() => SystemOpenUtil.OpenPanel(uiId));
}

/// <summary>What the road adds.</summary>
public sealed partial class FlyUpRoadAttrItemData : Component
{
    public void InitData(int attr_id, long attr_value)
    {
        attrType_lbl.Text = Global.GetAttributeNameWithSpace(attr_id, false, 0, false, false);
        attrValue_lbl.Text = Global.GetAttributeNum(attr_id, attr_value, false, 2);
    }
}
