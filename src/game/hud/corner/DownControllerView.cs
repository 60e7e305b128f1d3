using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>The lower right corner: the skills, or in their place the functions of the game.</summary>
public sealed partial class DownControllerView : QXBaseData
{
    private const string Assistance = "helpupgradebasepanel";
    private const int MostEvents = 6;
    private const int EventWidth = 82, BesideEvents = 55;
    private const int MealIsServed = 1;
    private const int Blockbuster = 1365, SecondBlockbuster = 2223;

    public static DownControllerView? Instance;

    /// <summary>Functions that have a button, by their ids.</summary>
    public readonly Dictionary<int, DownCenterButtonView> buttonDic = [];

    /// <summary>Effects that would shine through the functions.</summary>
    public List<Node> needHideEffect = [];

    /// <summary>For players on a portal; without it they get the usual wheel.</summary>
    public Node? rotaryControllerPC;
    public Node? becomeStrongPanelPrefab;

    /// <summary>Places of the second group of buttons, by the number of great events: it stands left of their icons.</summary>
    public Vector3[] showrightDown2BtnPos = [];
    public int bigEventTfPos;

    private bool isLoadHookEffect;

    private DownControllerLogic? Logic => typeObj as DownControllerLogic;

    public void PlaySound() => Global.OpenCloseSound();

    public void ToggleHook()
    {
        PlaySound();
        MsgDispatch.SendMsg("hook");
    }

    /// <summary>Back to life where he fell, so on with the fight.</summary>
    public void BeginHook() => MsgDispatch.SendMsg("hook", true);

    /// <summary>There is something to eat.</summary>
    public void ShowMeal()
    {
        mealButton.SetActive(StorylineManager.GetMeal() is { state: MealIsServed });
        Reposition();
    }

    public void OnClickMealBtn()
    {
        if (SystemOpenUtil.CheckUIDOpen($"{Functions.Chapters}")) UIManager.OpenPanel("storylinestrengthpanel");
    }

    public void OnAssistanceButton() => UIManager.OpenPanel(Assistance, true);

    public void OnClickBlockbuterBtn() => UIManager.OpenPanel("blockbusterpanel");

    public void OnPet() => OnDownBtn(1087);

    public void OnDuanZao() => OnDownBtn(Functions.Forge);

    public void OnFriend() => OnDownBtn(Functions.Friends);

    public void OnDownBtn(object? msg) => Logic?.LogicOnRightDownBtn(msg);

    public void OnBecomeStrong() => Logic?.LogicOnBecomeStrong();

    public void ShowButtons(bool show) => Logic?.LogicShowButtons(show);

    public void SwitchButtons() => MsgDispatch.SendMsg("DownController_SwitchButtons", null, true);

    public void OnClickWarNoticeBtn() => MsgDispatch.SendMsg("DownController_OnClickWarNoticeBtn", null, true);

    public void ChangeBlockbusterBtnShow(object? param)
    {
        BlockbusterButton.SetActive(SystemOpenUtil.CheckUIDOpen($"{Blockbuster}") || SystemOpenUtil.CheckUIDOpen($"{SecondBlockbuster}"));
        RefreshRedPoint(null);
        Reposition();
    }

    public void RefreshRedPoint(object? param) =>
        BlockbusterRp.SetActive(RedPointTipsData.HasRedPoint(Blockbuster) || RedPointTipsData.HasRedPoint(SecondBlockbuster));

    public void Reposition()
    {
        rightDown_grid.Reposition();
        rightDwon2_grid.Reposition();
    }

    protected override void OnCreate()
    {
        Instance = this;
        showrightDown2BtnPos = [.. Enumerable.Range(0, MostEvents + 1).Select(BesideSoMany)];
        LoadLogic(nameof(DownControllerLogic));
        CallMethodOneParam("Awake", this);
        this.Listen<bool>(LocalMsgType.SET_HOOK_BUTTON_ACTIVE, OnSetHookButtonActive);
        this.Listen<bool>(LocalMsgType.CHANGE_PLAYER_HOOK_STATUS, OnChangePlayerHookStatus);
        this.Listen(LocalMsgType.FRESH_RED_POINT, () => RefreshRedPoint(null));
        this.Listen(StorylineMsg.STORYLINE_REFRESH_MEAL, ShowMeal);
        this.Listen<int>("DownController_ChangeRightDown2", OnChangeRightDown2BtnPos);
        this.Listen<int>("DownController_BigEventTfPos", BigEventTfPos);
        this.Listen<Node?>("DownController_OnSettingSelectState", OnSettingSelectState);
        OnChangePlayerHookStatus(false);

        Vector3 BesideSoMany(int events) =>
            rightDwon2_grid.Node.LocalPosition - new Vector3(events > 0 ? events * EventWidth + BesideEvents : 0, 0, 0);
    }

    protected override void OnFirstFrame()
    {
        MsgDispatch.SendMsg("DownController_Start", null, true);
        ChangeBlockbusterBtnShow(null);
        ShowMeal();
    }

    protected override void OnDisable() => MsgDispatch.SendMsg("DownController_OnDisable", null, true);

    /// <summary>The button tells whether he fights by himself.</summary>
    private void OnChangePlayerHookStatus(bool running)
    {
        if (InterfacePCsdk.PCSdkType == PCSdkTypeEnum.Defult) mHookButtonSP.SpriteName = running ? "btn_zjm_guajiz" : "btn_zjm_guaji";
        mHookingEffect.SetActive(running);
        if (running && !isLoadHookEffect) Global.LoadEffect("ui_autoattack_effect", hookEffect_spr);
        isLoadHookEffect |= running;
        mHookingLabel.Text = Global.GetTip(running ? "MianPanel_HookingBtnLab_1" : "S_O_U_11213");
    }

    /// <summary>Makes room for icons of great events; fewer than none means that their box is away, and these with it.</summary>
    private void OnChangeRightDown2BtnPos(int events)
    {
        if (events >= showrightDown2BtnPos.Length && events >= 0) return;
        rightDwon2_grid.Node.LocalPosition = events < 0 || bigEventTfPos < 0
            ? new Vector3(99999, showrightDown2BtnPos.FirstOrDefault().Y, 0)
            : showrightDown2BtnPos[events];
        rightDwon2_grid.RepositionNow = true;
    }

    private void OnSettingSelectState(Node? place)
    {
        if (!place) return;
        selectGo.SetParent(place);
        selectGo.SetActive(true);
    }

    private void OnSetHookButtonActive(bool show)
    {
        objHookButton.SetActive(show);
        rightDown_grid.Reposition();
    }

    private void BigEventTfPos(int place) => bigEventTfPos = place;
}
