using System.Numerics;
using System.Text.RegularExpressions;
using Lantern;

namespace LogicLibrary;

/// <summary>Texts that fly across the screen, a few at a time.</summary>
public partial class BarrageLogic : ModelBase
{
    public const string SET_EDIT_NOTICE_STATUS = "BarrageLogic_SET_EDIT_NOTICE_STATUS";
    public const string UPDATE_EDIT_NOTICE_TIME = "BarrageLogic_UPDATE_EDIT_NOTICE_TIME";

    private const string Pool = "BarragePool";
    private const int Plain = 1, Coloured = 2;

    public bool isShow = true;
    public int maxShowNum = 10;
    public readonly Queue<BarrageMsg> wait2ShowList = [];
    public readonly List<Node> showingList = [];

    private static Node? Layer => Global.uiMsgReceive.OrNull()?.barragePanel;

    public override void Init()
    {
        if (Layer is { } layer) UIManager.GetInstance().ChangeSpecificLayer(layer, UILayerType.Foreground);
        MsgDispatch.AddListener(InterProtocol.cNotifyMapLeave, OnMapLeave);
    }

    public override void Dipsose() => MsgDispatch.RemoveListener(InterProtocol.cNotifyMapLeave, OnMapLeave);

    /// <param name="type">1 plain, 2 in one of the colours that are for sale.</param>
    public void C_S_SendDanMu(string content, int type)
    {
        var text = Colours().Replace(content, "");
        if (type == Plain) text = $"[f2edd4]{text}[-]";
        else if (type == Coloured && JsonDB.Get_danmuDB(1)?._color_random is { Length: > 0 } colours)
        {
            text = $"[{colours[Chance.Source.Next(colours.Length)]}]{text}[-]";
        }
        ToServer.DanMu.SendBarrageText(new() { strLable = text, nDanMuType = type });
    }

    /// <param name="barrageType">0 small and fast, 1 large and slow.</param>
    public void UpdateBarrageData(int barrageType, string content)
    {
        if (!isShow || !Global.BarrageMessageIsOpen()) return;
        wait2ShowList.Enqueue(new BarrageMsg(barrageType, content));
        CheckShowBarrage();
    }

    /// <summary>Switched off, it forgets what flies and what waits.</summary>
    public void SetBarrageStatus(bool isShow)
    {
        this.isShow = isShow;
        if (!isShow) ClearAllBarrage();
    }

    public void ClearAllBarrage()
    {
        wait2ShowList.Clear();
        foreach (var text in showingList) Land(text);
        showingList.Clear();
    }

    public void OnEditNoticeResult(DanMu.S_C_SendDanMu result) => MsgDispatch.SendMsg(SET_EDIT_NOTICE_STATUS, result);

    public void UpdateEditNoticeTime(DanMu.S_C_OpenTextArea time) => MsgDispatch.SendMsg(UPDATE_EDIT_NOTICE_TIME, time);

    private static void Land(Node text)
    {
        if (!text) return;
        Motion.Kill(text);
        PoolManager.Instance().Recycle(Pool, text);
    }

    private void OnMapLeave(object? param) => ClearAllBarrage();

    private void CheckShowBarrage()
    {
        if (wait2ShowList.Count == 0 || showingList.Count >= maxShowNum) return;
        var message = wait2ShowList.Dequeue();
        if (Layer is not { } layer || PoolManager.Instance().Spawn(Pool, layer) is not { } node) return;
        if (node.Get<Label>() is not { } label) return;
        node.Name = "Barrage";
        (label.Enabled, label.Colour, label.Depth) = (true, Colour.White, 300);
        (label.EffectStyle, label.EffectColour) = (TextEdge.Outline, Colour.Black);
        var (shortest, longest) = (4f, 10f);
        if (JsonDB.Get_danmuDB(1) is { } row)
        {
            label.FontSize = message.type == 0 ? row._font_size._key : row._font_size._value;
            var range = row._duration_range[message.type == 0 ? 0 : 1];
            (shortest, longest) = (range._key, range._value);
        }
        label.Text = message.content;

        var start = new Vector3((Ui.Size.X + label.Width) / 2, (Chance.Source.NextSingle() - 0.5f) * (Ui.Size.Y - label.Height), 0);
        node.LocalPosition = start;
        showingList.Add(node);
        var seconds = shortest + Chance.Source.NextSingle() * (longest - shortest);
        Motion.Move(node, start with { X = -start.X }, seconds).Then(() =>
        {
            showingList.Remove(node);
            Land(node);
            CheckShowBarrage();
        });
    }

    [GeneratedRegex(@"\[[0-9a-fA-F]{6,8}\]|\[-\]")]
    private static partial Regex Colours();
}

/// <summary>A text on its way to the screen.</summary>
public sealed record BarrageMsg(int type, string content);
