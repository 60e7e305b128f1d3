using Country;
using DataLibrary;

namespace Lantern;

/// <summary>What lies ahead for the player's side: camp wars, wars of the guilds, the escort of a princess.</summary>
public sealed partial class advanceWarNoticePupupView : CustomBehavior
{
    public const string panelName = "advancewarnoticepupup";

    private const int Height = 515, ItemWidth = 296, Margins = 164;

    /// <summary>What the cards may take of the screen: with many of them all are smaller, and the close button stays in sight.</summary>
    private const int Widest = 1040;

    public s_c_country_declareWar_list? Info;

    /// <summary>Places that the window has room for.</summary>
    public int noticeItemCount;

    public override void Init(object? param)
    {
        Info = param as s_c_country_declareWar_list;
        var mayDeclare = ModelManager.Instance.Get<NationSystemPanelViewData>().IsCanOpenCampWar();
        var alliesFight = Info?.allyAnnounce is { attackCountryId: > 0 } || Info?.allycampWarAnnounce is { attackCountryId: > 0 };
        SetCampWarInfo(mayDeclare || Info?.announce is not null || Info?.campWarAnnounce is not null);
        SetAllyCampWarInfo(My.Character.mAllyNation >= 1 && alliesFight);
        SetGuildInfo();
        SetEscortPrincessInfo();
        none_go.SetActive(noticeItemCount == 0);
        item_tf.Reposition();
        var width = Math.Max(1, noticeItemCount) * ItemWidth;
        item_tf.Node.LocalScale = System.Numerics.Vector3.One * Math.Min(1, (float)Widest / width);
        SetBg(Math.Min(width, Widest) + Margins, Height);
    }

    public void SetBg(int width, int height) => PopupFrame.Show(bg_tf, Global.GetTip("WARINFOTIP"), OnClickClose, width, height);

    public void SetCampWarInfo(bool isShow)
    {
        if (isShow) Add().SetCampWarInfo(Info?.campWarAnnounce, true);
    }

    public void SetAllyCampWarInfo(bool isShow)
    {
        if (!isShow) return;
        if (Info is { allycampWarAnnounce: null, allyAnnounce: { } war }) Add().SetAllyNationWarInfo(war);
        else Add().SetAllyCampWarInfo(Info?.allycampWarAnnounce);
    }

    public void SetGuildInfo()
    {
        foreach (var war in Info?.guildList ?? []) Add().SetGuildInfo(war);
        if (Info is { guildList.Count: 0, GuildDomainWarCanReq: 1 }) Add().SetGuildWarReq();
    }

    public void SetEscortPrincessInfo()
    {
        var (escort, mayAsk) = (Info?.escortAnnounce ?? Info?.allyEscortAnnounce, Info?.canReqEscort == 1);
        if (escort is not null || mayAsk) Add().InitEscortPrincessInfo(escort, mayAsk);
    }

    public void ChangeItemTfChildLayer()
    {
        foreach (var card in item_tf.Node.Children.Select(one => one.Get<warAdvanceNoticeItemView>()).OfType<warAdvanceNoticeItemView>())
        {
            UIManager.GetInstance().ChangeInternalLayer(card.awardItem_sv.Node, 10, 0);
        }
    }

    public void OnClickClose() => UIManager.GetInstance().Close(panelName);

    public void BeginFight(object? param) => OnClickClose();

    protected override void OnCreate()
    {
        base.OnCreate();
        notice_go.SetActive(true);
        this.Listen<object?>("EscortPrincess_BeginFight", BeginFight);
    }

    protected override void OnFirstFrame() => ChangeItemTfChildLayer();

    private warAdvanceNoticeItemView Add()
    {
        noticeItemCount++;
        var item = Global.AddWidget<warAdvanceNoticeItemView>(item_tf.Node, warAdvanceNoticeItem_pref)!;
        item.Node.SetActive(true);
        return item;
    }
}
