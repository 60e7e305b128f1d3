using System.Collections;
using LogicLibrary;
using TaskInfo;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>A picture in pieces: the story earns them, the player sets them in.</summary>
public sealed partial class StorylineDebrisPanelData : CustomBehavior
{
    private const int Window = 1002;
    private const int Talk = 22;

    public int mType = 1;
    public List<Node> debrisList = [];
    public List<Sprite> debrisEffList = [];
    public readonly Dictionary<int, debrisItemData> itemDic = [];

    private msg_s_c_task_systemOpen_info? info;

    public enum PieceState
    {
        Missing,
        Ready,
        Set,
    }

    public msg_s_c_task_systemOpen_info? Info
    {
        get => info;
        set
        {
            info = value;
            if (value?.systemType == mType) CreatItem(value.stateList);
        }
    }

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    public override void Init(object? param)
    {
        mType = param is null ? 1 : param.ToString()!.QXToInt();
        DisplayMap.IsAutoTask = false;
        ToServer.task.StoryFragments(new() { systemType = mType });
    }

    public void OneKeyClick() => ToServer.task.InsertAllStoryFragments(new() { systemType = mType });

    public void CloseClick() => GoOn();

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>For scripts: the last step of a guide closes the window around.</summary>
    public void GuideClose(object? param)
    {
        if (!Guide.CheckIsGuideInPanel(Step.GuideStoryLineClose)) return;
        if (QxMenuControllerView.Instance is not { Destroyed: false, menuBg: { Destroyed: false, close_go: var close } } menu || !close)
        {
            Guide.BreakOff();
            return;
        }
        Guide.AddGuideAllBtnDic((int)Step.GuideStoryLineClose, close, () =>
        {
            menu.Close();
            Guide.Finish();
        }, false);
        Guide.DoNextGuideStep();
    }

    /// <summary>Back to the story. The panel goes with the switch.</summary>
    internal static void GoOn()
    {
        DisplayMap.IsAutoTask = true;
        XmlDataParse.mInstance.OrNull()?.StartToDoTask(InterTask.MainTask);
    }

    protected override void OnCreate() => this.ListenRecord<msg_s_c_task_systemOpen_info>(Window, Talk, list => Info = list);

    /// <summary>However it was closed, quests go on by themselves again.</summary>
    protected override void OnDestroy() => DisplayMap.IsAutoTask = true;

    private static int Rank(int state) => state switch
    {
        (int)PieceState.Ready => 0,
        (int)PieceState.Missing => 1,
        _ => 2,
    };

    private void CreatItem(List<SystemOpenTaskState> states)
    {
        downTip_lbl.Text = Global.GetTip("DEBRIS_NUM", states.Count);
        var ready = states.Exists(piece => piece.state == (int)PieceState.Ready);
        whole_lbl.Node.SetActive(states.Count > 0 && states.TrueForAll(piece => piece.state == (int)PieceState.Set));
        oneKey_redpoint_go.SetActive(ready);
        Global.SetGrey(oneKey_btn.Get<Sprite>(), oneKeybtn_lbl, !ready);
        foreach (var (i, piece) in states.OrderBy(piece => Rank(piece.state)).ThenBy(piece => piece.key).Index())
        {
            var isSet = piece.state == (int)PieceState.Set;
            if (i < debrisList.Count) debrisList[i].SetActive(isSet);
            if (isSet && i < debrisEffList.Count) ShowLight(i);
            if (itemDic.TryGetValue(piece.key, out var cell)) cell.SetData(piece, 0);
            else
            {
                cell = itemDic[piece.key] = debrisItem_go.Copy(itemParent_tf.Node).Get<debrisItemData>()!;
                cell.SetData(piece, i + 1);
            }
            cell.Node.SetActive(!isSet);
        }
        itemParent_tf.Reposition();
        debrisItem_sv.ResetPosition();
        InitGuide();
    }

    private void ShowLight(int place)
    {
        if (debrisEffList[place].Node.ChildCount == 0) Global.LoadEffect("img_jhbaoyu" + (place + 1), debrisEffList[place]);
        debrisEffList[place].Node.SetActive(true);
    }

    private void InitGuide()
    {
        const Step here = Step.GuideStoryLineOpenPanel;
        if (!Guide.CheckIsGuideInPanel(here) && !Guide.CheckLastStepIsOpenPanel((int)here)) return;
        Guide.AddGuideAllBtnDic((int)Step.GuideStoryLineInlay, oneKey_btn, () =>
        {
            OneKeyClick();
            StartRoutine(LeaveGuided());
        }, false);
        Guide.DoNextGuideStep();
    }

    private IEnumerator LeaveGuided()
    {
        yield return Wait.Seconds(1);
        Guide.DoNextGuideStep();
        CloseClick();
    }
}
