using System.Text.Json.Nodes;
using ChouJiang;

namespace Lantern;

/// <summary>A board of twelve prizes between two rings of lamps. The web draws, the server's script shows and pays.</summary>
public sealed partial class ChouJiangPanel : Component
{
    private const string Talk = "luckwheel", Opened = "100", Help = "101", Stopped = "102";
    private const int Window = 60, BoardTalk = 1, CountTalk = 2, PrizeTalk = 10;
    private const int Failed = 0, Refused = 1, Won = 2;
    private const float NewsSeconds = 30, RestSeconds = 2, Blink = 0.25f, LampRadius = 231;

    public bool running;
    public string? mShareEvent;
    public bool isDengShan = true, alpha1 = true;
    public float dengTime;
    public bool canRoll = true;
    public float mRollTime = 0.02f, mRollGet;

    private readonly ChouJiangHelper helper = new();

    public void TalkLua(string talkId) => My.Session.IconTalk(Talk, "", talkId);

    public void OnNpcTalkWindow(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != Window) return;
        if ((BusParam.Get(param, "msg") as string ?? "").Split('?', StringSplitOptions.RemoveEmptyEntries) is not [var content, ..]) return;
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case BoardTalk: HandleTalkid_1(content); break;
            case CountTalk: SetCountText(content); break;
            case PrizeTalk: ShowJieGuo(content); break;
        }
    }

    /// <param name="content">Picture, count, and perhaps what sharing brings and the talk that asks for it.</param>
    public void HandleTalkid_1(string content)
    {
        var parts = StringHelper.SplitString(content, '_');
        if (parts.Length == 0) return;
        UITextureManager.Instance.LoadTexture(new UITextureParam(mRewardTexture.Node)
        {
            texturePath = "data/CommonTex/" + parts[0], texture = mRewardTexture, isMakePixelPerfect = true,
            loadDoneAction = (_, _) => StartOk(),
        }, true);
        if (parts.Length > 1) SetCountText(parts[1]);
        if (parts.Length > 2) mShareText.Text = parts[2];
        if (parts.Length < 4) return;
        mShareEvent = parts[3];
        mShareButton.SetActive(true);
    }

    public void SetCountText(string text) => mCountText.Text = text;

    public void StartOk()
    {
        mContent.SetActive(true);
        AskOwn();
        AskNews();
        (mRightUpSlider.Value, mRightUpSlider.BarSize, mRightDownSlider.BarSize) = (0.1f, 0.16f, 0.32f);
        mWhite.SetActive(false);
        DelayStartRoll();
        Every(NewsSeconds, NewsSeconds, AskNews);
    }

    public void OnChouJiangClick()
    {
        if (running)
        {
            Global.Alert(Global.GetTip("C_J_P_11301"));
            return;
        }
        running = true;
        foreach (var lamp in mDengList1.Concat(mDengList2)) lamp.Alpha = 1;
        Global.netload.LoadText(helper.Draw(), (answer, _) => TakeDraw(answer as string));
    }

    public void ShowJieGuo(string msg)
    {
        mJieGuo.SetActive(true);
        running = false;
        mItem.ClearData();
        if (StringHelper.SplitString(msg, '_') is [var item, var count, ..]) mItem.AutoSetData(item.QXToInt(), count);
    }

    public void OnQueDing() => mJieGuo.SetActive(false);

    public void OnHelpClick() => TalkLua(Help);

    public void Sound() => Global.OpenCloseSound();

    /// <summary>Channels that can share put something here.</summary>
    public void OnFenxiang()
    {
    }

    public void shareCallBack(bool successful)
    {
        if (successful && mShareEvent is { } talk) TalkLua(talk);
    }

    public void OnRightUpTextPressDown() => canRoll = false;

    public void OnRightUpTextPressUp() => canRoll = true;

    /// <summary>The news scroll by themselves, and rest at their end.</summary>
    public void RollAllChouJiang()
    {
        if (!canRoll) return;
        mRollGet += Clock.Delta;
        if (mRollGet < mRollTime) return;
        mRollGet = 0;
        mRightUpSlider.Value += 0.001f;
        if (mRightUpSlider.Value < 1) return;
        mRightUpSlider.Value = 0;
        canRoll = false;
        DelayStartRoll();
    }

    public void Close() => UIManager.GetInstance().Close("choujiangpanel");

    protected override void OnCreate()
    {
        mContent.SetActive(false);
        canRoll = false;
        PointerWheel.Arrange([.. mDengList1.Select(lamp => lamp.Node)], PointerWheel.Sectors(Slots), LampRadius);
        PointerWheel.Arrange([.. mDengList2.Select(lamp => lamp.Node)], PointerWheel.Sectors(Slots, Sector / 2), LampRadius);
        mPointer.LocalAngles = mWhite.LocalAngles = PointAt(1);
        mRightUpText.Node.OnPress((_, down) =>
        {
            if (down) OnRightUpTextPressDown();
            else OnRightUpTextPressUp();
        });
        TalkLua(Opened);
    }

    protected override void OnEnable() => MsgDispatch.AddListener(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow);

    protected override void OnDisable() => MsgDispatch.RemoveListener(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow);

    protected override void OnUpdate()
    {
        RollAllChouJiang();
        if (!isDengShan) return;
        dengTime += Clock.Delta;
        if (dengTime < Blink) return;
        dengTime = 0;
        foreach (var lamp in mDengList1) lamp.Alpha = alpha1 ? 1 : 0;
        foreach (var lamp in mDengList2) lamp.Alpha = alpha1 ? 0 : 1;
        alpha1 = !alpha1;
    }

    /// <summary>Whoever leaves before the pointer stands is paid all the same.</summary>
    protected override void OnDestroy()
    {
        if (running) TalkLua(Stopped);
    }

    private void DelayStartRoll() => After(RestSeconds, () => canRoll = true);

    private void AskOwn() => Global.netload.LoadText(helper.OwnRecords(), (answer, _) =>
    {
        if (QXJsonUtil.ObjectOf(answer as string)?["record"] is not JsonArray records) return;
        nothing_lbl.Node.SetActive(records.Count == 0);
        mRightDownText.Text = string.Concat(records.Select(line =>
            QXJsonUtil.GetString(line, "time") + QXJsonUtil.GetString(line, "msg") + "\n"));
        mRightDownSlider.Value = 0.1f;
    });

    private void AskNews() => Global.netload.LoadText(ChouJiangHelper.URL_NEW, (answer, _) =>
    {
        if (answer is string text) mRightUpText.Text = text;
    });

    /// <summary>No answer is a draw that did not work.</summary>
    private void TakeDraw(string? answer)
    {
        var result = QXJsonUtil.ObjectOf(answer);
        switch (QXJsonUtil.GetInt(result, "code"))
        {
            case Won when QXJsonUtil.GetInt(result, "id") is >= 1 and <= Slots and var slot:
                Spin(slot);
                break;
            case Refused:
                Global.Alert(Global.TIP_ALREADY ?? "");
                running = false;
                break;
            default:
                Global.Alert(Global.TIP_ERROE ?? "");
                running = false;
                break;
        }
    }
}
