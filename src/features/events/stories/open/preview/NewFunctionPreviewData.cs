namespace Lantern;

/// <summary>Under the little map: what opens next, and whether a reward waits for what has opened.</summary>
public sealed partial class NewFunctionPreviewData : Component
{
    public const string RefreshPanel = "REFRESH_FUNCTION_PREVIEW_PANEL";

    private const string PanelName = "functionpreviewpanel";
    private const int ModelSystem = 3001;

    /// <summary>Half from the side, or a mount is all chest.</summary>
    public static readonly System.Numerics.Vector3 Turned = new(0, 130, 0);

    public bool show = true;
    public bool hasAward;
    public int locateIndex;
    public int curAvata;
    public System.Numerics.Vector3 verFarVec = new(0, 99999, 0);
    public bool isLoad;
    public UI3DModel? ui3DModel;
    public Node? effect2;

    private static bool IsRed => RedPointTipsData.HasRedPoint(UtilRedPointType.RedP_GNKQ_1305);

    public void OnLevelChange(object? param)
    {
        var next = GetNextPreview();
        if (hasAward) Announce(JsonDB.level_noticeDBDict.Values.Last());
        else if (next is null || !show) SetObjContentState(false);
        else Announce(next);
    }

    public void OnPlayerLevelChange(object? param)
    {
        var next = GetNextPreview();
        if (hasAward) return;
        if (next is null || !show) SetObjContentState(false);
        else Announce(next);
    }

    public void OnSetFunctionPreviewActive(object? param)
    {
        show = param is true;
        OnLevelChange(null);
    }

    /// <summary>The first of the table that is still too high; without one a reward may be left.</summary>
    public level_noticeDB? GetNextPreview()
    {
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        var next = JsonDB.level_noticeDBDict.Values.FirstOrDefault(row => row._open_level > level);
        hasAward = next is null && JsonDB.level_noticeDBDict.Count > 0 && IsRed;
        return next;
    }

    public void SetObjContentState(bool visible)
    {
        ShowContent(visible);
        if (!visible) UIManager.GetInstance().Close(PanelName);
    }

    /// <summary>Some maps want a clear screen.</summary>
    public void SettingContentState(object? param)
    {
        if (Global.GetMapID() is not { Length: > 0 } map) return;
        objContent.LocalPosition = JsonDB.Get_mapinfoDB(map) is { _show_leave: > 0 } ? verFarVec : default;
    }

    /// <summary>The picture glows while a reward waits.</summary>
    public void CheckRedPointState(object? param)
    {
        redPoint.SetActive(IsRed);
        if (IsRed) LoadDiEffect();
        effect2.OrNull()?.SetActive(IsRed);
    }

    public void OnSlideOut(object? param) => UIManager.GetInstance().Close(PanelName);

    public void OnClicked()
    {
        LoggerHelper.Debug("打开页面==主界面按钮点击==功能预告页面");
        UIManager.OpenPanel(PanelName, locateIndex);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void LoadDiEffect()
    {
        if (isLoad) return;
        isLoad = true;
        Global.LoadEffect("effect_lefticon_eff", di_EffParent, made =>
        {
            effect2 = made;
            made.LocalPosition = made.LocalPosition with { Z = 1000 };
            made.QXHideShow();
        }, false);
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Still(modelTrans_spr.Node);
        this.Listen<object?>(InterProtocol.cNotifyLevelChange, OnLevelChange);
        this.Listen<object?>(LocalMsgType.SET_FUNCTION_PREVIEW_ACTIVE, OnSetFunctionPreviewActive);
        this.Listen<object?>(LocalMsgType.NPCTALK_SLIDE_OUT, OnSlideOut);
        this.Listen<object?>(RefreshPanel, OnPlayerLevelChange);
        this.Listen<object?>(InterProtocol.cNotifyMapEnter, SettingContentState);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnRedPoint);
        OnSetFunctionPreviewActive(true);
    }

    protected override void OnFirstFrame() => After(1, () => CheckRedPointState(null));

    protected override void OnEnable() => OnPlayerLevelChange(null);

    /// <summary>The last rewards may come long after the last function: there must be a way to them.</summary>
    private void OnRedPoint(object? param)
    {
        CheckRedPointState(null);
        if (GetNextPreview() is not null || IsRed == objContent.ActiveSelf) return;
        if (IsRed) OnLevelChange(null);
        // Whoever has just claimed the last one may go on looking at it.
        else ShowContent(false);
    }

    private void ShowContent(bool visible)
    {
        objContent.SetActive(visible);
        MsgDispatch.SendMsg(LocalMsgType.CHANGE_FUNCTION_PREVIEW_ACTIVE, visible);
    }

    private void Announce(level_noticeDB row)
    {
        SetObjContentState(true);
        locateIndex = row._open_level;
        systemLabel.Text = row._system_name;
        labelTitle.Text = $"{Global.GetTotalLevelString(row._open_level, true)} {row._desp_main}";
        var model = row._avata >= 1;
        iconMain.Node.SetActive(!model);
        modelTrans_spr.Node.SetActive(model);
        if (!model)
        {
            var path = AssetsManager.data_GoodIconPath + row._texture;
            UITextureManager.Instance.LoadTexture(new(iconMain.Node) { texturePath = path, texture = iconMain }, true);
        }
        else if (ui3DModel && row._avata != curAvata)
        {
            ui3DModel.LoadOtherModel(new PlayerSculptParam
            {
                systemUId = ModelSystem, instanceID = row._avata, centerSprite = modelTrans_spr,
                scale = 0.2f, _modelRotate = Turned, _boxColliderSize = default,
            });
        }
        curAvata = row._avata;
        CheckRedPointState(null);
    }
}
