using DataLibrary;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The material dungeons: places side by side, and what the chosen one gives.</summary>
public sealed partial class MaterialsPanelView : Component
{
    private const float Swipe = 200;

    public readonly List<materialsItemView> itemList = [];

    public clfb.Msg_S2C_OpenPanel? Info;
    public materialsItemView? selectItem;
    public int type, selectId, myIndex;

    private ExpectedAnswer answer;

    /// <summary>The answer does not name it, and another one may be chosen by then.</summary>
    private materialsItemView? swept;

    private static InstanceDungeonViewData Data => InstanceDungeonViewData.Instance;

    private clfb.CopyInfo? Chosen => selectItem.OrNull()?.Info;

    /// <param name="id">The function whose dungeon is chosen first.</param>
    public void SetInfo(int type, int id)
    {
        (this.type, selectId) = (type, id);
        if (type != ExperiencePanelLogic.EXPERIENCE_SELF_Materials) return;
        myIndex = Math.Max(0, Array.IndexOf(Global.GetGlobalConfig("CLFB_ID_SORT").Split(';'), id.ToString()));
        Data.Send_OpenClfb();
    }

    protected override void OnCreate()
    {
        foreach (var part in (Node[])[price_go, one_go, l_go, r_go]) part.SetActive(false);
        this.Listen<clfb.Msg_S2C_OpenPanel>(InstanceDungeonViewData.Open_clfb, Show);
        this.Listen<clfb.Msg_S2C_RetSweep>(InstanceDungeonViewData.ClfbEnterCount, Swept);
        this.Listen<materialsItemView>(InstanceDungeonViewData.OnSelectClfbItem, Select);
    }

    private static int Order(clfb.CopyInfo info) => JsonDB.Get_clfb_configDB(info.copyId)?._sort ?? int.MaxValue;

    private void Show(clfb.Msg_S2C_OpenPanel? state)
    {
        if (state is null) return;
        Info = state;
        itemList.Clear();
        Rows.Fill(item_tf, materialsItem_pref, state.copyInfoList.OrderBy(Order), (materialsItemView row, clfb.CopyInfo info) =>
        {
            row.Set_Material(info);
            itemList.Add(row);
        });
        var more = itemList.Count > 3;
        l_go.SetActive(more);
        r_go.SetActive(more);
        if (itemList.Count == 0) return;
        var chosen = selectItem is { } known && itemList.Contains(known) ? known : itemList[Math.Min(myIndex, itemList.Count - 1)];
        Select(chosen);
        if (more) item_sv.CentreOn(chosen.Node);
        GoOnWithGuide();
    }

    /// <summary>A guide that has led here through the calendar ends at the way in.</summary>
    private void GoOnWithGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(Step.GuideCopyMaterialDailyItem)) return;
        guide.AddGuideAllBtnDic((int)Step.GuideCopyMaterialInItemChallenge, challengeRp_go.Parent, Challenge, false);
        guide.DoNextGuideStep();
    }

    private void Select(materialsItemView? row)
    {
        if (row.OrNull() is not { Info: { } info } chosen) return;
        selectItem = chosen;
        select_tf.SetParent(chosen.info_go);
        select_tf.LocalPosition = default;
        select_tf.SetActive(true);
        challengeRp_go.SetActive(info.enterNum > 0);
        count_lbl.Text = Global.GetTip("WheelSurf_1", info.enterNum);
        one_go.SetActive(info.bSweep);
        price_go.SetActive(info.bSweep);
        if (JsonDB.Get_clfb_configDB(info.copyId) is not { } dungeon) return;
        var cost = CellPair.Of(dungeon._sweep_item);
        PriceTag.ShowCost(price_spr.Node, cost.Id, cost.Amount);
        oneRp_go.SetActive(info is { bSweep: true, enterNum: > 0 }
            && CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(cost.Id, cost.Amount, false, false));
        InstanceDungeonViewData.InstanceDungeonAward = Global.ParseAwardMsg(dungeon._front_awards);
        ExperiencePanelLogic.Instance.SetAwardItemList(award_tf, InstanceDungeonViewData.InstanceDungeonAward);
    }

    private void Swept(clfb.Msg_S2C_RetSweep? result)
    {
        answer.Came();
        if (result is not { bSuccess: true } || swept.OrNull() is not { Info: { } info } place) return;
        info.enterNum = result.enterNum;
        place.Set_Material(info);
        if (place != selectItem) return;
        // The second tap of two would pay for another sweep.
        readFirst.Begin();
        Select(place);
    }

    private void Challenge()
    {
        if (Chosen is { } info) Data.Send_Challenge(info.copyId);
    }

    private void Sweep()
    {
        if (Chosen is not { } info || answer.IsDue) return;
        answer.Expect();
        swept = selectItem;
        Data.Send_OneChallenge(info.copyId);
    }

    private void Left() => item_sv.Scroll(-Swipe);

    private void Right() => item_sv.Scroll(Swipe);
}
