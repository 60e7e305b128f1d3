using AwakeSysSpace;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The stage that the player has reached, what the next gives, and the boss who stands before it.</summary>
public sealed partial class AwakePanelData : CustomBehavior
{
    private const int Sitting = 3, showAttriNum = 8;
    private const int Ahead = 0, Begun = 1, Ready = 1, Done = 2;
    private const string Met = "[43BA27FF]", Unmet = "[FC3318]";

    public AwakeData? mAwakeData;
    public RoleModeChangeData? mModelPanel;
    public bool LevelEnough, isMaxLvl;
    public string suggestPowerStr = "";

    private readonly EffectSet effects = new();

    public void CloseClick() => SystemOpenUtil.ClosePanel(Functions.Awakening);

    public void AwakeClick()
    {
        if (isMaxLvl) Global.Alert(Global.GetTip("TIP_REBORN_MAXLVLTIPS"));
        else if (LevelEnough) Confirm.Ask(Global.GetTip("TIP_REBORN_BOSSTIP", suggestPowerStr), Challenge);
        else Global.Alert(Global.GetTip("TIP_CANNOTCHALLENGE_REBORNBOSS"));
    }

    public void FreshPanel(AwakeData state)
    {
        mAwakeData = state;
        var stage = state.nLv;
        if (JsonDB.Get_awakenDB(Math.Max(1, stage)) is not { } shown) return;
        if (stage > 0) isMaxLvl = shown._nextlevel == 0;
        var target = stage < 1 || isMaxLvl ? shown : JsonDB.Get_awakenDB(shown._nextlevel);
        if (target is null) return;
        var current = JsonDB.Get_awakenDB(stage);
        curLvl_go.SetActive(stage > 0);
        showLvlTitle_go.SetActive(stage > 0);
        showLvl_lbl.Text = shown._name;
        ShowEffects(current);
        ShowDemands(target);
        ShowStages(stage);
        if (current is not null) SetAttribute(target, current);
        MakeUnlockFunc(target);
        ShowButton(state);
    }

    protected override void OnCreate()
    {
        if (!mModelPanel) return;
        (mModelPanel.systemPanelUID, mModelPanel.defaultPlayAni) = (Functions.Awakening, Sitting);
        (mModelPanel.showWeapon, mModelPanel.showDefault) = (false, true);
    }

    protected override void OnFirstFrame()
    {
        this.Listen<AwakeData>(AwakePanelLogic.AwakePanel_Data, FreshPanel);
        this.Listen(InterProtocol.cNotifyLevelChange, AwakePanelLogic.Instance.Send_C2S_Get_AwakeData);
        AwakePanelLogic.Instance.Send_C2S_Get_AwakeData();
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckLastStepIsOpenPanel(Functions.Awakening)) return;
        guide.AddGuideAllBtnDic((int)GuideManagerLogic.GuideIdentify.GuideRebornInChallenge, awake_btn, AwakeClick, false);
        guide.DoNextGuideStep();
    }

    private static void Challenge()
    {
        SystemOpenUtil.ClosePanel(Functions.Awakening);
        UIManager.GetInstance().CloseAll();
        InstanceDungeonViewData.InstanceDungeonName = Global.GetTip("AWAKE_TITLE");
        AwakePanelLogic.Instance.Send_C2S_ChallengeBoss();
    }

    private static void ShowWord(Sprite word, string name)
    {
        word.SpriteName = name;
        word.MakePixelPerfect();
    }

    private void ShowEffects(awakenDB? current)
    {
        effects.HideAll();
        effects.Play("lianhua", lianhuaEffect_spr.Node);
        foreach (var (name, place) in (current?._effect ?? "").Split('|').Zip(effectParent_tf.Children)) effects.Play(name, place);
    }

    private void MakeUnlockFunc(awakenDB target) => Rows.Fill<AwakePanelItemData, string>(
        itemsParent_grid, AwakePanelItem_pref, target._titleid.Length > 0 ? [target._titleid] : [],
        (cell, title) => cell.SetInfo(AwakePanelItemData.NoItem, title, true));

    private void ShowDemands(awakenDB target)
    {
        (suggestPowerStr, LevelEnough) = (target._need_power, My.Character.mLevel >= target._needlv);
        upLvlLimitMsg_go.SetActive(!isMaxLvl);
        maxLevelTips_go.SetActive(isMaxLvl);
        if (isMaxLvl) return;
        var levels = $"{Global.GetTotalLevelString(My.Character.mLevel, true)}/{Global.GetTotalLevelString(target._needlv, true)}";
        awakeLvlLimit_lbl.Text = LevelEnough ? $"{Met}{levels}{Global.GetTip("A_P_D_11479")}[-]" : Unmet + levels;
        suggestValue_label.Text = Global.GetTip("AddPown_1", target._need_power);
        var boss = JsonDB.Get_mondefDB(target._boss_id);
        bossName_label.Text = Met + boss?._name;
        Icon.Set(bossHead_spr, boss is null ? "" : "head_Boss_" + boss._head_icon);
    }

    private void ShowStages(int stage)
    {
        ShowWord(curLvl_lbl, isMaxLvl ? "zhuanMax" : "zhuan" + stage);
        if (!isMaxLvl) ShowWord(nextLvl_lbl, "zhuan" + (stage + 1));
        curLvl_lbl.Node.QXSetX(isMaxLvl ? 0 : -nextLvl_lbl.Node.LocalPosition.X);
        nextLvl_lbl.Node.SetActive(!isMaxLvl);
        arrow_spr.Node.SetActive(!isMaxLvl);
    }

    private void SetAttribute(awakenDB target, awakenDB current)
    {
        var next = AwakePanelLogic.Attributes(target);
        var now = current._level != 0 ? AwakePanelLogic.Attributes(current) : next.ConvertAll(pair => pair with { Amount = 0 });
        foreach (var (place, arrow) in arrowParent.Children.Index()) arrow.SetActive(current._nextlevel != 0 && place < showAttriNum);
        Rows.Fill(shuxingItems_grid, shuxingItem_pref, now.Take(showAttriNum), (line, pair, place) => line.Get<ShuXingItemData>()!.SetData(
            Global.GetAttributeNameWithSpace(pair.Id, false, 0, false),
            pair.AttributeValue,
            place < next.Count ? Global.GetAttributeNum(pair.Id, next[place].Amount - pair.Amount) : ""));
    }

    /// <summary>Grey or not, the button can be pressed and then tells what is lacking.</summary>
    private void ShowButton(AwakeData state)
    {
        switch (state.nFBState, state.nState)
        {
            case (Ahead, _):
                Global.SetGreyRecursively(awake_btn, !LevelEnough);
                awakeBtnRedPoint_go.SetActive(LevelEnough);
                break;
            case (Begun, Done):
                upLvlLimitMsg_go.SetActive(false);
                awakeBtnRedPoint_go.SetActive(false);
                Global.SetGreyRecursively(awake_btn, isMaxLvl);
                break;
            case (Begun, Ahead or Ready):
                awakeBtnRedPoint_go.SetActive(state.nState == Ready);
                break;
        }
    }
}
