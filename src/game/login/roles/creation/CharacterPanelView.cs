using InterSource;

namespace Lantern;

/// <summary>Makes a new character: who it is, where it comes from, how it is called.</summary>
public sealed partial class CharacterPanelView : CustomBehavior
{
    private const string effectName = "ui_careerchoice_effect";

    /// <summary>Shared packages that have come.</summary>
    public int loadModeNum;

    public void OnAwake()
    {
        inputName.DefaultText = Global.GetTip("c_1");
        SetSelectDic();
        AddAniControl();
        ShowNations();
        ResetCreat();
    }

    /// <summary>Light on the card of the chosen job.</summary>
    public void LoadEffectSelect() => Global.LoadEffect(effectName, selectEff_tf);

    /// <summary>Nothing is chosen any more.</summary>
    public void ResetCreat()
    {
        (mPreJob, inputName.Value) = (0, "");
        InitSettingSelectButtonsState();
    }

    /// <summary>The terrace is there; what all panels share is fetched once a run.</summary>
    public void loadJsonDone()
    {
        SelectAnyNation();
        if (DisplayMap.CrtDependency || NetLoaderMaster.ABDPreNames.Length == 0)
        {
            Begin();
            return;
        }
        foreach (var name in NetLoaderMaster.ABDPreNames)
        {
            Global.netload.LoadABDependencyPre(AssetsManager.ab_dir + name, loadDependencyOK, false);
        }
    }

    public void loadDependencyOK(bool success)
    {
        if (!success) LoggerHelper.Error("!!! 预加载依赖图集错误");
        if (!Destroyed && ++loadModeNum == NetLoaderMaster.ABDPreNames.Length) Begin();
    }

    protected override void OnCreate()
    {
        this.Listen<cResCreateCharacter>(InterProtocol.cResCreateCharacter, Process_CREATE_CHARACTER);
        this.Listen<object>("ChooseTheNation", ChooseTheNation);
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        CloseOutside.On(giftShow_go, gift_go, () => giftShow_go.SetActive(false));
        OnAwake();
    }

    /// <summary>Not before the stage is made: what is in memory comes at once.</summary>
    protected override void OnFirstFrame() => stage.LoadMapModel(() =>
    {
        stage.Uncover(ui_panel, LoadEffectSelect);
        loadJsonDone();
    });

    protected override void OnDestroy() => MsgDispatch.SendMsg("mCharacter_OnDestroy", null, true);

    private static void Press(Action action)
    {
        Global.OpenCloseSound();
        action();
    }

    private void Begin()
    {
        (DisplayMap.CrtDependency, loadModeNum) = (true, 0);
        ChangePreJob(GetRandomShowJobId());
    }
}
