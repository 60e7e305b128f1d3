/*
 * Draws one war as a row in the lists of NationWarPanelView and CampWarPanelView. SetInfo goes by
 * the record's type: it stores the record in the matching field and passes its nations and time to
 * Show. Past wars go on to ShowResult, which marks the winner or a draw.
 */
using CampWar;
using Country;

namespace Lantern;

/// <summary>A war of two nations or of their camps, declared or past.</summary>
public sealed partial class nationWarItemView : Component
{
    /// <summary>Where the marks stand: beside the attacker, and beside the defender.</summary>
    private const int OursLeft = -150, OursRight = 150, WonLeft = -114, WonRight = 70;

    /// <summary>
    /// SetInfo writes only the field that fits the record, and the others keep their earlier value,
    /// so a filled field alone doesn't tell what the row shows now.
    /// </summary>
    public WarAnnounce? Info;
    public CampWarAnnounce? campInfo;
    public WarRecord? histroyInfo;
    public CampWarHistory? campWarHistroyInfo;

    public void SetInfo(ProtoRecord record)
    {
        // Both marks are cleared first, because a declared war doesn't reach ShowResult, and a row
        // filled before could still show an old result.
        win_tf.SetActive(false);
        ping_go.SetActive(false);
        switch (record)
        {
            case WarAnnounce war:
                Info = war;
                Show(war.attackCountryId, war.defenseCountryId, war.warTime);
                break;
            case CampWarAnnounce war:
                campInfo = war;
                Show(war.nAttackCountryId, war.nDefenseCountryId, war.nWarTime);
                break;
            case WarRecord war:
                histroyInfo = war;
                Show(war.attackCountryId, war.defenseCountryId, war.warTime, war.costTime);
                ShowResult(war.attackCountryId, war.defenseCountryId, war.winCountryId);
                break;
            case CampWarHistory war:
                campWarHistroyInfo = war;
                Show(war.nAttackCountryId, war.nDefenseCountryId, war.nWarTime);
                ShowResult(war.nAttackCountryId, war.nDefenseCountryId, war.nWinCountryId);
                break;
        }
    }

    private void Show(int attacker, int defender, int time, int seconds = 0)
    {
        (icon_1_spr.SpriteName, icon_2_spr.SpriteName) = (Global.SetCardNationIcon(attacker), Global.SetCardNationIcon(defender));
        var own = My.Character.mNation;
        tip_go.SetActive(own == attacker || own == defender);
        Place(tip_go, own == attacker ? OursLeft : OursRight);
        date_lbl.Text = WarTimes.Of(time);
        // Zero, the default when no duration is passed, leaves the date alone.
        if (seconds > 0) date_lbl.Text += $"  ({Global.GetTip("USETIME")}{TimeFormatHelper.Second2Display(seconds)})";
    }

    private void ShowResult(int attacker, int defender, int winner)
    {
        // A winner who is neither side means a draw. With nations 2 and 5, winner 5 puts win_tf at
        // 70, while winner 0 shows ping_go instead.
        var won = winner == attacker || winner == defender;
        ping_go.SetActive(!won);
        win_tf.SetActive(won);
        Place(win_tf, winner == attacker ? WonLeft : WonRight);
    }

    private static void Place(Node mark, int x) => mark.LocalPosition = mark.LocalPosition with { X = x };
}
