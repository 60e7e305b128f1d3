using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Keeps the little map true, and arranges what stands beside it for each map.</summary>
public sealed partial class LittleMapLogic
{
    private const float Period = 0.2f;

    public LittleMapData littleMap = null!;
    public bool needShowLeave;
    public bool needShowBigNewEvent = true;
    public Vector3 horFarVec = new(99999, 0, 0);
    public Vector3 verFarVec = new(0, 99999, 0);
    public bool hasBigNew;
    public bool hasFuncPreview;
    public bool showFloatPos;
    public float timeUpdatePosition;
    public bool ShowRightTop = true;

    private (int X, int Z)? written;

    public LittleMapLogic() => MsgDispatch.AddListener("littleMap_Awake", Awake);

    private static mapinfoDB? Row => Global.MapRow;

    public void Awake(object? param)
    {
        if (param is not LittleMapData { Destroyed: false } view || littleMap) return;
        littleMap = view;
        view.Listen("littleMap_OnDestroy", () => MsgDispatch.RemoveListener("littleMap_Awake", Awake));
        view.Listen("littleMap_OnClickOpenMap", () => OnClickOpenMap(null));
        view.Listen<object?>("littleMap_ShowLines", ShowLineList);
        view.Listen<object?>("littleMap_ClickLeaveButton", ClickLeaveButton);
        view.Listen<object?>("littleMap_PickUpMapPanel", PickUpMapPanel);
        view.Listen<object?>("littleMap_ZhuFuButton", ZhuFuButton);
        view.Listen<object?>("littleMap_ShowHideAllIcon", ShowHideAllIcon);
        view.Listen<object?>("littleMap_ClickLeaveGoToMainCityBtn", ClickLeaveGoToMainCityBtn);
        view.Listen<object?>("leaveDianFeng", HideTime);
        view.Listen<object?>("DianFengPanelData_CountDown", SetUpDate_DFTime);
        view.Listen<object?>((int)InterProtocol.cNotifyFBCountDown, Process_FB_COUNT_DOWN);
        view.Listen<object?>((int)InterProtocol.S_C_Scene_Line_Map_Info, ShowMapLine);
        view.Listen<object?>((int)InterProtocol.cNotifyMapEnter, Process_MAP_ENTER);
        view.Listen<object?>(LocalMsgType.VDMLOADOK, processVDMOK);
        view.Listen<object?>(LocalMsgType.SWITCH_RIGHT_DOWN, SwithcRightDown);
        view.Listen(LocalMsgType.ResetGameData, () => HideTime(null));
        view.Listen<object?>(LocalMsgType.BACKLOGIN, BackLoginOrSelectCharacter);
        view.Listen<object?>(LocalMsgType.BACKSELECTCHAR, BackLoginOrSelectCharacter);
        view.Listen<object?>(LocalMsgType.CHANGE_FUNCTION_PREVIEW_ACTIVE, OnFunctionPreviewActiveHandle);
        view.Listen("littleMap_OnEnable", CheckSevenDayFunData);
        view.Listen("QitianLe_PanelInfo", CheckSevenDayFunData);
        view.Listen("QitianLe_UpdatePanelInfo", CheckSevenDayFunData);
        NewFunctionPreview();
        // The main screen may come after the map.
        if (Global.GetMapID().Length == 0) return;
        Process_MAP_ENTER(null);
        processVDMOK(null);
    }

    public void NewFunctionPreview() =>
        MainPanel.Put(UIMsgReceive.BuiltIn(ref littleMap.newFunctionPreviewPrefab, "Start/NewFunctionPreview"), littleMap.systemOpen_tf);

    public void Update()
    {
        if (Ui.Input.WentDown(Key.F8)) (showFloatPos, written) = (!showFloatPos, null);
        timeUpdatePosition += Clock.Delta;
        if (timeUpdatePosition <= Period) return;
        timeUpdatePosition = 0;
        UpdatePosition();
    }

    /// <summary>A new text only when the player has come to another cell.</summary>
    public void UpdatePosition()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player)
        {
            written = null;
            littleMap.Label_Coordinate.Text = littleMap.Label_MapName.Text = "";
            littleMap.mapCountryIcon.Node.SetActive(false);
            return;
        }
        var cell = ((int)player.GetTransformX(), (int)player.GetTransformZ());
        if (cell == written && !showFloatPos) return;
        if (written is null) processVDMOK(null);
        written = cell;
        littleMap.Label_Coordinate.Text = showFloatPos
            ? FormattableString.Invariant($"{player.GetTransformX():f3},{player.GetTransformZ():f3}")
            : $"{cell.Item1},{cell.Item2}";
    }

    public void processVDMOK(object? param)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        littleMap.mapCountryIcon.Node.SetActive(false);
        if (Row is { } row)
        {
            if (JsonDB.Get_country_baseDB(row._county) is not null)
            {
                littleMap.mapCountryIcon.SpriteName = Global.GetCountryIconName(row._county);
                littleMap.mapCountryIcon.Node.SetActive(true);
            }
            var isBossMap = row is { _needShowBossBtn: 1, _show_leave: 2 };
            if (isBossMap && param is not null) Global.Alert(Global.GetTip("EnterBossMap", session.mMap.mName));
        }
        littleMap.Label_MapName.Text = session.mMap.mName ?? "";
    }

    public void OnClickOpenMap(object? param)
    {
        if (Row is { _can_open_map: 0 }) Global.Alert(Global.GetTip("CannotOpenMapTips"));
        else UIManager.OpenPanel("npcmappanel");
    }

    public void BackLoginOrSelectCharacter(object? param) => littleMap.SetLeaveBtnState(false);

    public void OnFunctionPreviewActiveHandle(object? param)
    {
        hasFuncPreview = param is true;
        OnBigNewOrFunctionPreviewChange();
    }

    public void OnBigNewChangeState(bool state)
    {
        hasBigNew = state;
        OnBigNewOrFunctionPreviewChange();
    }

    public bool GetShowRightTop() => ShowRightTop;

    /// <summary>For scripts: the name of the map has another place.</summary>
    public void SetMapNameLabel() { }

    /// <summary>For scripts: a great event or a preview came or went.</summary>
    public void OnBigNewOrFunctionPreviewChange() { }
}
