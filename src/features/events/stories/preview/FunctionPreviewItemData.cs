/*
 * Shows one function as a lantern, with its conditions, its reward and the button to claim it.
 * SetData comes first and fills the texts and the picture from the configuration; SetServerInfo
 * then brings the state, from which the button, the conditions and the light follow. A claim only
 * sends a request, and the lantern changes when the next state arrives. The small view at the end
 * draws one row of the conditions.
 */
using System.Numerics;
using LogicLibrary;
using static LogicLibrary.FunctionPreviewPanelLogic;

namespace Lantern;

/// <summary>A lantern: a function with its level and its reward. It burns once the player has reached it.</summary>
public sealed partial class FunctionPreviewItemData : Component
{
    private const string effectName_GetBtn = "gongneng_lingqu_effect";
    private const string Lit = "img_yg_deng2";
    private const string Dark = "img_yg_deng1";
    private const int ModelSystem = 3002;

    /// <summary>Between the name and the reward, for one or two of them.</summary>
    private const int ConditionsHeight = 42;

    public level_noticeDB? selfDb;
    public int configKey;
    public SystemOpenAwardsGetStates systemOpenAwardsGetStates;
    public readonly List<string> conDescList = [];
    public readonly List<bool> allConditionResult = [];
    public bool condition1;
    public bool condition2;
    public string curBgTexName = "";
    public int currentModelID;
    [Copied] public Colour selectColor;
    [Copied] public Colour unSelectColor;

    private readonly EffectSet effects = new();
    private UI3DModel? ui3DModel;

    private static FunctionPreviewPanelLogic Logic => ModelManager.Instance.Get<FunctionPreviewPanelLogic>();

    /// <summary>
    /// Starts the two parallel lists anew: index 0 is the level, index 1 the step of the story, if
    /// there is one.
    /// </summary>
    public void SetData(level_noticeDB config, int key, ScrollView scroll)
    {
        (selfDb, configKey) = (config, key);
        conDescList.Clear();
        allConditionResult.Clear();
        conDescList.Add(Global.GetTip("FunPreview_DescTip", Global.GetTotalLevelString(config._open_level, true), config._desp_main));
        // Holds the place until ConditionsShow writes what the server says.
        allConditionResult.Add(false);
        if (config._extra_limit > 0)
        {
            conDescList.Add(config._desp_func);
            allConditionResult.Add(true);
        }
        name_lbl.Text = config._system_name;
        ShowPicture(config);
        if (config._award_show_front >= 1) ItemCell.Fill(award_grid, Global.ParseAwardMsg(config._award_show_front));
    }

    public void SetServerInfo(Misc.SystemOpenAwardState state)
    {
        LoggerHelper.Debug("功能预告==state-->" + state.state);
        // The cast checks nothing, so the numbers of the enum must agree with those that
        // FunctionAwards sends.
        systemOpenAwardsGetStates = (SystemOpenAwardsGetStates)state.state;
        // Must come before ConditionsShow, which reads whether this node is active.
        hasGet_go.SetActive(systemOpenAwardsGetStates == SystemOpenAwardsGetStates.HasGot);
        SettingGetBtnState();
        (condition1, condition2) = (state.levelLimit, state.task150Limit);
        ConditionsShow(state.levelLimit, state.task150Limit);
    }

    public void SettingGetBtnState()
    {
        // The second picture is seen only while the award waits; once it is claimed, the next line
        // hides the button.
        get_spr.SpriteName = systemOpenAwardsGetStates == SystemOpenAwardsGetStates.CanGet ? "img_yg_lq" : "img_yg_lqh";
        get_spr.Node.SetActive(systemOpenAwardsGetStates != SystemOpenAwardsGetStates.HasGot);
    }

    /// <summary>
    /// Needs SetData before it: the first index and the division below both rely on at least one
    /// condition.
    /// </summary>
    public void ConditionsShow(bool levelLimit, bool task150Limit)
    {
        allConditionResult[0] = levelLimit;
        // Without a second row the answer about the story is dropped.
        if (allConditionResult.Count > 1) allConditionResult[1] = task150Limit;
        // A claimed lantern burns even if its conditions do not hold, as with awards that were
        // marked as claimed beforehand.
        var lit = ConditionIsAll() || hasGet_go.ActiveSelf;
        openLevel_lbl.Node.SetActive(lit);
        getEffect_spr.Node.SetActive(lit);
        LoadTexture(lit ? Lit : Dark);
        // One condition gets the whole 42, two get 21 each.
        var height = ConditionsHeight / conDescList.Count;
        condition_grid.CellHeight = height;
        // A burning lantern is given no rows, since its level label is shown instead.
        Rows.Fill(condition_grid, condition_pref, lit ? [] : conDescList, (row, text, i) =>
        {
            var condition = row.Get<FunPreConDescView>()!;
            condition.SetHeight(height);
            condition.InitShowInfo(new Dictionary<string, object> { ["Content"] = text, ["OverResult"] = allConditionResult[i] });
        });
    }

    public bool ConditionIsAll() => allConditionResult.TrueForAll(met => met);

    public void SetSelectStatus(bool selected) => select_spr.Node.SetActive(selected);

    public void OnClickGetAwards()
    {
        // Key 0 is what the field holds before SetData, so it counts as nothing to claim.
        if (systemOpenAwardsGetStates != SystemOpenAwardsGetStates.CanGet || configKey == 0) Global.Alert("L_R_I_1", true);
        else Logic.SendMsg(msgId_2, configKey);
    }

    public void GetAwardClick(Node button)
    {
        PlaySound();
        OnClickGetAwards();
    }

    public void BgClick() => MsgDispatch.SendMsg("PetSystemLogic_CLICK_INFO_ITEM", this);

    public void LoadEffect(string name, Node? holder) => effects.Play(name, holder);

    public void LoadTexture(string name)
    {
        // Picture, title and name colour hang on the name alone, so the same name needs no work.
        if (curBgTexName == name) return;
        curBgTexName = name;
        var lit = name == Lit;
        UITextureManager.Instance.LoadTexture(new(bg_tex.Node) { texturePath = $"data/CommonTex/{name}", texture = bg_tex }, true);
        title_spr.SpriteName = lit ? "img_yg_mcdt" : "img_yg_mcdt1";
        name_lbl.Colour = lit ? selectColor : unSelectColor;
    }

    /// <summary>
    /// Hides both kinds of picture until ShowPicture chooses one.
    /// </summary>
    public void Reset()
    {
        foreach (var part in new[] { icon_tex.Node, model_spr.Node, hasGet_go, select_spr.Node }) part.SetActive(false);
        name_lbl.Text = "";
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Reset();

    /// <summary>
    /// Played once on the holder; ConditionsShow then shows or hides it by switching that node.
    /// </summary>
    protected override void OnFirstFrame() => LoadEffect(effectName_GetBtn, getEffect_spr.Node);

    private void ShowPicture(level_noticeDB config)
    {
        // An _avata of 1 or more means a model, anything less a flat picture.
        var model = config._avata >= 1;
        icon_tex.Node.SetActive(!model);
        model_spr.Node.SetActive(model);
        if (!model)
        {
            var path = AssetsManager.data_GoodIconPath + config._texture;
            UITextureManager.Instance.LoadTexture(new(icon_tex.Node) { texturePath = path, texture = icon_tex }, true);
            // Set before the motion, so that it sways between 75 and 85 even if the holder was
            // left elsewhere.
            iconHolder_tf.LocalPosition = new Vector3(0, 75, 0);
            Motion.Move(iconHolder_tf, new Vector3(0, 85, 0), 1).Loops(-1, thereAndBack: true);
            return;
        }
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        // Returns without noting the id when there is no model view, so a later SetData tries
        // again. The same model is not loaded twice.
        if (!ui3DModel || currentModelID == config._avata) return;
        currentModelID = config._avata;
        ui3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = config._avata, scale = 0.4f, _modelRotate = NewFunctionPreviewData.Turned,
        });
    }
}

/// <summary>One condition of a lantern that is still dark.</summary>
public sealed partial class FunPreConDescView : Component
{
    /// <summary>
    /// The ground is 2 higher than its text: a height of 21 gives 23 and 21.
    /// </summary>
    public void SetHeight(int height) => (ground_spr.Height, openCondition_lbl.Height) = (height + 2, height);

    public void InitShowInfo(object? param)
    {
        conOverIcon_spr.Node.SetActive(BusParam.Get<bool>(param, "OverResult"));
        // Swaps one colour tag for another and leaves the rest of the text alone; missing text
        // becomes empty.
        openCondition_lbl.Text = BusParam.Get<string>(param, "Content")?.Replace("[A65E2B]", "[FFE7D2]") ?? "";
    }

    public void PlaySound() => Global.OpenCloseSound();
}
