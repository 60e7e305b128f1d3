using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>A line of the guild or the team, for a few seconds over everything.</summary>
public sealed partial class BarrageTipsPanelView : CustomBehavior
{
    public const string panelName = "barragetipspanel";

    private const float Stay = 4, Rise = 0.3f, RiseBy = 250;
    private const int Margin = 48, Edges = 6, LineHeight = 26;

    // Above a page there is one line, as wide as that; below the icons there may be two, and beside the chat more.
    private const int WidthOverPage = 1080, WidthBesideChat = 440, BesideChat = 200;
    private const int OverLoading = 8, OverGame = 9;

    public override bool StandsAside => true;

    public override void Init(object? param)
    {
        OnUpdate();
        ShowTips(param as BarrageTip);
    }

    public void ShowTips(BarrageTip? tip)
    {
        text_lbl.ShowEmotionLabel();
        text_lbl.Text = tip is null ? "" : Words(tip);
        if (QxWindowMgrView.IsOpen) text_lbl.Width = WidthOverPage;
        else if (LittleChatPanelData.IsChatOpen)
        {
            text_lbl.Width = WidthBesideChat;
            lane_tf.QXSetX(BesideChat);
        }
        (bg_spr.Width, bg_spr.Height) = ((int)text_lbl.PrintedSize.X + Margin, text_lbl.Height + Edges);
        var lane = lane_tf.Get<Lane>()!;
        (lane.Size, lane.Place) = (new(bg_spr.Width, bg_spr.Height), new(0, (LineHeight - bg_spr.Height) / 2f));
        var away = content_go.LocalPosition with { Y = content_go.LocalPosition.Y + RiseBy };
        Motion.Move(content_go, away, Rise).After(Stay).Then(Close);
    }

    private void Close()
    {
        var panels = UIManager.GetInstance();
        panels.Close(panels.GetPanelName(Node));
    }

    /// <summary>Without every bracket that holds a letter or a digit, and without the end of a colour.</summary>
    public static string DeleteColorString(string text) => Bracket().Replace(text, "");

    protected override void OnUpdate()
    {
        var layer = MapLoading.IsActiveLoading ? OverLoading : OverGame;
        if (Node.Layer == layer) return;
        foreach (var widget in Node.GetAllBelow<Component>()) widget.Node.Layer = layer;
    }

    private static string Words(BarrageTip tip)
    {
        var sender = ChatNames.Short(tip.Data.name);
        var text = StringHelper.RemoveColorStr(ChatMarkUp.Restore(ChatNames.Short(tip.Data.msg)));
        var title = JsonDB.Get_GuildTitleDB(tip.Data.title) is { _name.Length: > 0 } row ? Global.GetTip("BarrageTip_1", row._name) : "";
        return (NewChatType)tip.Type switch
        {
            NewChatType.GUILD =>
                Global.GetTip("Barrage_Gang", Global.GetTip("BarrageTip_2", Global.GetTip("chanel_guild"), title, sender) + text),
            NewChatType.TEAM =>
                Global.GetTip("Barrage_Team", Global.GetTip("BarrageTip_2", Global.GetTip("chanel_team"), "", sender) + text),
            _ => "",
        };
    }

    [GeneratedRegex(@"\[(?:-|[^\[\]]*[A-Za-z\p{N}][^\[\]]*)\]")]
    private static partial Regex Bracket();
}
