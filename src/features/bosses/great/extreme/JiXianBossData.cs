using Bosswindow;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>A ladder of bosses for a team, or for somebody alone. The next one to be beaten is chosen.</summary>
public sealed partial class JiXianBossData : CustomBehavior
{
    public const string selectStr = "img_fshhkxz2_2", unselectStr = "img_fshhkxz1_1";

    private const int Window = 14, State = 4, Help = 52, ModelSystem = 1015, TeamForming = 998;
    private const string Page = "4000";

    public readonly List<JiXianItemData> buttonList = [];

    public int mSmall_type, mSmall_ID, mGroupType;

    /// <summary>What the team pages are told that companions are looked for.</summary>
    public int selectTypeId = ExperiencePanelLogic.EXPERIENCE_TEAM_SWORDPOOL;

    public UI3DModel? ui3DModel;

    private static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    public override void Init(object? param)
    {
        ToServer.bosswindow.DataOfBossPage(Page);
        tip_lbl.Text = Global.GetTip("TIP_TEAM_SWORDPOOL");
    }

    /// <param name="typeId">What a team is looked for.</param>
    public void InitItem(int typeId) => selectTypeId = typeId;

    /// <summary>Up to the first boss that is too strong for his level.</summary>
    public void InitItem(List<int> bossIds, JiXian message)
    {
        var level = My.Character.mLevel;
        var passed = message.nBossId?.bPass ?? [];
        var ladder = bossIds
            .Select((id, index) => (Row: RowOf(id), Pass: passed.ElementAtOrDefault(index)))
            .Where(step => step.Row is not null).ToList();
        var locked = ladder.FindIndex(step => level < step.Row!._level);
        if (locked >= 0) ladder.RemoveRange(locked + 1, ladder.Count - locked - 1);
        Rows.Fill(itemGrid_grid, bossItem, ladder, (cell, step, index) =>
        {
            var item = cell.Get<JiXianItemData>()!;
            if (index == buttonList.Count) buttonList.Add(item);
            item.SetJsonData(step.Row!, this, index);
            item.SetServerData([], message.level, step.Pass);
        });
        SetDownTimes(message.nRemainEnterNum, message.nRemainAssistNum);
        if (ladder.Count == 0) return;
        var next = ladder.FindIndex(step => !step.Pass);
        var chosen = next < 0 ? ladder.Count - 1 : next > 0 && level < ladder[next].Row!._level ? next - 1 : next;
        buttonList[chosen].ItemButtonClick();
        StartRoutine(ScrollTo(buttonList[Math.Max(0, chosen - 1)]));
    }

    public void SetDownTimes(int allCount, int helpCount) =>
        (allCount_lbl.Text, helpGiftCount_lbl.Text) = (Left(allCount), Left(helpCount));

    public void SetBoss(int ModelID) => ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
    {
        systemUId = ModelSystem, instanceID = ModelID, centerSprite = modelTrans_spr, scale = 0.5f, _modelRotate = GreatBossView.HalfAside,
    });

    public void ShowPower(string need_power) =>
        (type_lbl.Text, power_lbl.Text) = (Global.GetTip("S_DO_7"), "[ffffff]" + need_power + "[-]");

    public void SetAwardList(List<CommonAwardInfo> awardInfo) => logic.SetAwardItemList(awardGrid_grid, awardInfo, awardBar_sbar);

    public void SetSelectScale(int index)
    {
        foreach (var item in buttonList) item.selectBg.SpriteName = item.mId == index ? selectStr : unselectStr;
    }

    public void ChallengeButtonClick() => SendButton();

    public void SendButton()
    {
        if (!InterGroupMember.hasTeam()) ChangeGroupType();
        else if (!InterGroupMember.mIsCommder()) Global.Alert(Global.GetTip("J_X_B_D_11588"));
        else if (InterGroupMember.LimitLevel(mSmall_type) is var limit && My.Character.mLevel < limit)
        {
            Global.Alert(Global.GetTip("J_X_B_D_11587", Global.GetTotalLevelString(limit, true),
                InterGroupMember.ActivityName(mSmall_type, false)));
        }
        else
        {
            ChangeGroupType();
            if (mGroupType == mSmall_type) UIManager.GetInstance().Close("qxmenu");
        }
    }

    public void ChangeGroupType()
    {
        InstanceDungeonViewData.InstanceDungeonName = boss_lbl.Text;
        ToServer.zdfb.ChallengeTeamDungeon(mSmall_ID);
    }

    public void TeamButtonClick()
    {
        UIMsgReceive.instance!.mAutoGroupTypeID = selectTypeId;
        SystemOpenUtil.OpenPanel(TeamForming, mSmall_type);
    }

    public void Desp() => logic.ShowHelp(Help);

    public void PlaySound() => Global.OpenCloseSound();

    internal void ShowName(string name) => boss_lbl.Text = name;

    protected override void OnCreate()
    {
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(modelTrans_spr.Node);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, Hear);
        // It may lie on the ground where he stands, and he would not see the fight.
        this.Listen(InterProtocol.cNotifyMapLeave, () => UIManager.GetInstance().CloseAll());
    }

    private static bosswindowDB? RowOf(int boss) => JsonDB.bosswindowDBDict.Values.FirstOrDefault(row => row._id == boss);

    private static string Left(int count) =>
        ColorFormatHelper.GetEnoughColorHex(count > 0, false) + count + "[-]" + Global.GetTip("X_Y_Z_P_P_3");

    private void Hear(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != Window || BusParam.Get<int>(param, "talkid") != State
            || BusParam.Get<Stream>(param, "msg") is not { } body) return;
        if (Global.ProtoDeserialize<JiXian>(body) is { } message) InitItem(message.nBossId?.bossId ?? [], message);
    }

    private System.Collections.IEnumerator ScrollTo(JiXianItemData item)
    {
        yield return null;
        itemSbar_sbar.Value = Global.GetScrollBarValue(itemGrid_grid, itemPanel_sv, item.Node);
    }
}

/// <summary>A step of the ladder.</summary>
public sealed partial class JiXianItemData : Component
{
    public int mId, OpenLevel, ThisBossId, ModelID, mSmall_type, mSmall_ID;
    public string need_power = "", bossName = "", bossIcon = "";
    public JiXianBossData mTarget = null!;
    public List<CommonAwardInfo> awardInfo = [];
    public bool mPass;

    public void SetJsonData(bosswindowDB json, JiXianBossData target, int index)
    {
        (mId, mTarget, OpenLevel, ThisBossId, ModelID) = (index, target, json._level, json._id, json._model);
        (mSmall_type, mSmall_ID, need_power, bossName, bossIcon) = (json._small_type, json._fb_index, json._need_power.ToString(),
            json._name, json._boss_icon.ToString());
        awardInfo = [.. json._drop_item.Split(';').Select(drop => new CommonAwardInfo { typeId = drop.Split('#')[0].QXToInt() })];
        mName.Text = bossName;
        bossHeadIcon_spr.SpriteName = "head_Boss_" + bossIcon;
        (target.mSmall_type, target.mSmall_ID) = (mSmall_type, mSmall_ID);
    }

    public void SetServerData(List<int> data, int playerLevel, bool pass)
    {
        SetLevel(playerLevel);
        SetPass(pass);
    }

    public void SetLevel(int playerLevel) =>
        mLevel.Text = BossPageView.Needed(ConpareLevel(My.Character.mLevel), Global.GetTotalLevelString(OpenLevel, true));

    public void SetPass(bool state)
    {
        mPass = state;
        state_spr.Node.SetActive(state);
    }

    public bool ConpareLevel(int playerLevel) => playerLevel >= OpenLevel;

    public void ItemButtonClick() => Button_Click();

    public void Button_Click()
    {
        mTarget.SetBoss(ModelID);
        mTarget.ShowPower(need_power);
        mTarget.SetAwardList(awardInfo);
        (mTarget.mSmall_type, mTarget.mSmall_ID) = (mSmall_type, mSmall_ID);
        mTarget.ShowName(bossName);
        mTarget.SetSelectScale(mId);
    }
}
