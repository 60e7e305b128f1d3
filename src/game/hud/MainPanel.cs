namespace Lantern;

/// <summary>The main screen. Its parts are templates: it copies them to the sides and corners, and tells whoever drives them.</summary>
public sealed partial class MainPanel : CustomBehavior
{
    private const int AllParts = 9;
    private const int PartsInArena = 7;

    public static MainPanel? instance;

    public GamePanelController? gamePanelController;
    public ControllerShowUIFun? controllerShowUIFun;

    // Templates that only some editions have.

    /// <summary>May be absent: the root of the interface has a monitor of the frame rate.</summary>
    public Node? fpsPrefab;

    /// <summary>Other chat and other buttons for players on a portal; without them they get the usual ones.</summary>
    public Node? littleChatPrefabPC;
    public Node? downControllerPrefabPC;

    /// <summary>Carries a <see cref="ReallyPayMoneyItemView"/>.</summary>
    public Node? reallyPayMoneyItem;

    /// <summary>The icon for time online.</summary>
    public Node onLine_go => online.ICONObj;

    /// <summary>An empty one when the screen is not there yet.</summary>
    public static MainPanel _instance => instance is { Destroyed: false } known ? known : new Node("MainPanel").Add<MainPanel>();

    private static bool OnPortal => InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult;

    /// <summary>One country wants a button that tells how long somebody has played.</summary>
    public void CheckLoadAntiAddictionBtn()
    {
        if (!Global.IsVietnam()) return;
        Global.netload.LoadGameAsset("antiaddictionbtn", (template, _) =>
        {
            if (template is not Node { Destroyed: false } button || !topLeftPanel) return;
            var copy = button.Copy(topLeftPanel);
            copy.Name = "antiaddictionbtn(LUA)";
            copy.PlaceLocally(new(36, -515, 0), default, System.Numerics.Vector3.One);
        }, null, sourceLoderType: InterSource.StaticData.SourceLoderType.QXASSET);
    }

    protected override void OnCreate()
    {
        instance = this;
        gamePanelController = Node.Get<GamePanelController>();
        controllerShowUIFun = Node.Get<ControllerShowUIFun>();
        if (!gamePanelController || !controllerShowUIFun || !topLeftPanel) return;
        var shell = Global.uiMsgReceive;
        var parts = new Node?[AllParts];

        parts[1] = Put(leftTopControllerPrefab, topLeftPanel);
        parts[5] = Put(activityTipPrefab, topLeftPanel);
        parts[6] = Put(miniTeamTipPrefab, topLeftPanel);
        PutTop(gamePanelController);
        gamePanelController.mBossEffectPrefab = bossEffectPrefab;
        var map = Put(littleMapPrefab, topRightPanel);
        if (shell) shell.littleMap = map.OrNull()?.Get<LittleMapData>();
        // Its name makes it the first of the row.
        online.Node.Name = "0";
        if (map.OrNull()?.GetBelow<IconsManagerData>() is { } icons) online.Node.SetParent(icons.ActivityGrid.Node);
        parts[0] = map.OrNull()?.Find("SlideOut");
        if (!OnPortal) parts[7] = Put(joystickOffsetPrefab, bottomLeftPanel);
        gamePanelController.Joystick = parts[7].OrNull()?.GetBelow<UIJoystickView>();
        var loader = Put(plantLoadingPrefab, aboveNotices_tf);
        if (shell) shell.mPlantLoad = loader.OrNull()?.Get<ToolsPlantLoader>();
        Put(expControllerPrefab, bottomPanel);
        parts[3] = Put(OnPortal && littleChatPrefabPC ? littleChatPrefabPC : littleChatPrefab, bottomLeftPanel);
        if (shell && parts[3] is { } chat)
        {
            shell.littleChatPanel = chat.Get<LittleChatPanelData>();
            shell.mainPanelIconNotify = chat.GetBelow<MainPanelIconNotify>();
            shell._ChatMessage = chat.GetBelow<ChatMessage>();
        }
        Put(dressEquipTipPrefab, bottomRightPanel);
        gamePanelController.expPanel = Put(expPanelPrefab, bottomRightPanel);
        Put(fpsPrefab, bottomRightPanel);
        parts[8] = Put(OnPortal && downControllerPrefabPC ? downControllerPrefabPC : downControllerPrefab, bottomRightPanel);
        parts[2] = parts[8].OrNull()?.FindDeep("buttonWidt");
        parts[4] = parts[8].OrNull()?.FindDeep("BecomeStrongButton");
        // Its place, not the button: that one also comes and goes with the character.
        var eyeCorner = UIMsgReceive.instance.OrNull()?.hideUIBtn.OrNull()?.Parent;
        Node?[] besides = [eyeCorner, map.OrNull()?.Find("systemOpen_tf"), map.OrNull()?.Find("leaveBtn_tf"), rightPanel];
        controllerShowUIFun.ControllerShowUIs =
        [
            new() { Type = ControllerShowData.EventType.Arena, NeedControlShowTf = [.. parts, .. besides] },
            new() { Type = ControllerShowData.EventType.type1, NeedControlShowTf = parts[..PartsInArena] },
        ];
        CheckLoadAntiAddictionBtn();
    }

    private void PutTop(GamePanelController controller)
    {
        onLine_go.OnClick(controller.OnLineClick);
        if (Put(topAnchorPrefab, topPanel) is not { } top) return;
        controller.mTopTips = top.GetBelow<TopTips>();
        controller.BOSSPK = top.Find("BOOSSPK");
        controller.campWarCountTime_lbl = top.Find("campWarCountTime").OrNull()?.GetBelow<Label>();
    }

    /// <summary>Templates lie switched off on the panel, so nothing in them runs before it is copied.</summary>
    public static Node? Put(Node? template, Node? side)
    {
        if (!template || !side) return null;
        var part = template.Copy(side);
        part.Name = template.Name.Replace("Prefab", "");
        part.SetActive(true);
        return part;
    }
}
