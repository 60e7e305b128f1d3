using System.Collections;
using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>A talk with somebody of the world. It is there for the whole run; only its content comes and goes.</summary>
public sealed partial class NpcTalkPanelView : CustomBehavior
{
    private const int ModelSystem = 3000;
    private const float SlideSeconds = 0.3f;
    private const int FreeTop = 60;

    private static readonly Vector3 Below = new(0, -440, 0);

    public static NpcTalkPanelView? Instance;

    private readonly List<PubItemView> awardItemList = [];
    private NpcTalkPanelLogic logic = null!;
    private Camera? npcCamera;
    private Routine? hiding;
    private int secondsToRead;

    public void Show(InterGhost person, npcdefDB row, string name, Vector3 place)
    {
        objContent.SetActive(true);
        labelNpcBottomName.Text = name;
        ShowLikeness(person, row);
        ShowPlace(place, row._t_dialogModel);
        ShowPlates(false);
        Global.UISlideOut();
        MsgDispatch.SendMsg(LocalMsgType.GAME_CAMERA_SHOW, false);
        objDialogTween.LocalPosition = Below;
        rising_go.SetActive(true);
        Motion.Move(objDialogTween, Vector3.Zero, SlideSeconds).With(Ease.OutQuart).Then(() => rising_go.SetActive(false));
        PlaceMapName(FreeTop);
    }

    public void Hide()
    {
        if (!objContent.ActiveSelf) return;
        objContent.SetActive(false);
        label_condown.Node.SetActive(false);
        PlaceMapName(0);
        HideNpcCamera();
        ShowPlates(true);
        MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_IN);
        // At once, since messages come a frame later, and that frame would be black.
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(true);
        MsgDispatch.SendMsg(LocalMsgType.GAME_CAMERA_SHOW, true);
    }

    public void ShowOptions<T>(IEnumerable<T> options, Action<NpcTalkSelectItemLogic, T> fill) =>
        Rows.Fill<NpcTalkSelectItem, T>(selectItemGrid, selectItem_pref, options,
            (cell, option) => fill(cell.GetLogic<NpcTalkSelectItemLogic>()!, option));

    /// <summary>For a moment the screen says that a quest was taken, or done.</summary>
    public void ShowTaskEffect(bool taken)
    {
        objGetTaskEffect.SetActive(taken);
        objFinishTaskEffect.SetActive(!taken);
        hiding?.Stop();
        hiding = StartRoutine(DelayToHideTaskEffect());
    }

    private IEnumerator DelayToHideTaskEffect()
    {
        yield return DelayWaitCache.Delay_1;
        objGetTaskEffect.SetActive(false);
        objFinishTaskEffect.SetActive(false);
    }

    /// <param name="goesOn">A quest's step is ended here, by the button or after so many seconds; none for mere words.</param>
    public void ShowWords(string words, IReadOnlyList<(int Item, int Count)> awards, int? goesOn)
    {
        labelTalkContent.Text = words;
        labelBtnText.Text = Global.GetTip(goesOn is null ? "TALK_LEAVE" : "TALK_GO_ON");
        label_condown.Node.SetActive(false);
        if (goesOn is { } seconds) CondownClose(seconds);
        awardItemList.ForEach(cell => cell.Node.DestroyNow());
        awardItemList.Clear();
        foreach (var (item, count) in awards)
        {
            var award = UtilItemParam.BuildItemParam(award_grid.Node, item, count);
            if (Global.uiMsgReceive!.CreatPubItem(award) is { } cell) awardItemList.Add(cell);
        }
        award_grid.Reposition();
    }

    /// <summary>The last second, too, is one to read in: it says 0.</summary>
    public void CondownClose(int seconds)
    {
        secondsToRead = seconds;
        label_condown.Node.SetActive(true);
        Countdown.Start(label_condown, seconds + 1, OnButtonClick, left => Global.GetTip("CountTime_1", Math.Max(left - 1, 0)));
    }

    public void HideNpcCamera()
    {
        npcCamera.OrNull()?.Node.Destroy();
        modelPoint.SetActive(false);
        model_tex.Node.SetActive(false);
    }

    public void OnClickBg() => logic.LogicOnClickBg();

    public void OnButtonClick() => logic.LogicOnButtonClick();

    protected override void OnCreate()
    {
        Instance = this;
        logic = new NpcTalkPanelLogic(this);
    }

    /// <summary>Whoever answers a question that lies over the words reads them afterwards.</summary>
    protected override void OnUpdate()
    {
        if (CommTipData.IsAsking && label_condown.Node.Active) CondownClose(secondsToRead);
    }

    /// <summary>The main screen leaves the top free during a talk.</summary>
    private static void PlaceMapName(int height)
    {
        if (Global.uiMsgReceive.OrNull()?.GetMapCrossNameShow() is { } name) name.QXSetY(height);
    }

    private static void ShowPlates(bool on)
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        shell.headNames.Node.LocalScale = shell.headTalks.Node.LocalScale = on ? Vector3.One : Vector3.Zero;
    }

    private void ShowLikeness(InterGhost person, npcdefDB row)
    {
        var isPicture = row._showType == 0;
        modelPoint.SetActive(!isPicture);
        model_tex.Node.SetActive(isPicture);
        if (isPicture)
        {
            var path = "data/i/" + row._npcTexName;
            var picture = new UITextureParam(model_tex.Node) { texture = model_tex, texturePath = path, isMakePixelPerfect = true };
            UITextureManager.Instance.LoadTexture(picture, true);
            return;
        }
        UI3DModelMgr.Pool(modelPoint)!.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem,
            instanceID = person.mCloth,
            lWeaponID = person.mWeapon,
            wingID = person.mWing,
            job = person.mGhostJob,
            gender = person.mGhostGender,
            scale = 1.7f * row._t_zoom / 100,
            pos = new Vector3(0, -110, 450),
            _modelRotate = new Vector3(0, 160, 0),
        });
    }

    /// <summary>Behind the likeness lies the place where he stands, seen from the player's side and without anybody in the way.</summary>
    /// <param name="view">Height and distance in hundredths, and the pitch.</param>
    private void ShowPlace(Vector3 place, Vector3 view)
    {
        if (!npcCamera) npcCamera = new Node("npcCamera").Add<Camera>();
        var way = DisplayMap.mTarget is { Destroyed: false } player ? place - player.GetTransformXYZ() : Vector3.UnitZ;
        (npcCamera.Order, npcCamera.Near, npcCamera.CullingMask) = (1, 0.5f, Layers.Mask("Default", "Map", "MapCollider"));
        npcCamera.Node.LocalAngles = new Vector3(view.Z, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
        npcCamera.Node.Position = place + (Vector3.UnitY * view.X - npcCamera.Node.Forward * view.Y) / 100;
    }
}
