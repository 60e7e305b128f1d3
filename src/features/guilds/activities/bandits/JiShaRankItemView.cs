/*
 * Draws one line of the bandit ranking; Init stores the values and writes them to the labels
 * together, so the two stay in step.
 */
namespace Lantern;

/// <summary>A member who fought the bandits.</summary>
public sealed partial class JiShaRankItemView : Component
{
    public string roleName { get; private set; } = "";

    public int roleJiSha { get; private set; }

    public long roleExp { get; private set; }

    public int bangGongNum { get; private set; }

    public void Init(string _name, int _jisha, long _exp, int _banggongNum)
    {
        (roleName, roleJiSha, roleExp, bangGongNum) = (StringHelper.GetShortName(_name) ?? "", _jisha, _exp, _banggongNum);
        (roleName_lbl.Text, jiShaNum_lbl.Text) = (roleName, $"{roleJiSha}");
        (roleExp_lbl.Text, bangGong_lbl.Text) = ($"{roleExp}", $"{bangGongNum}");
        // The player's own name is shortened as well, because roleName was already shortened and
        // the full one might not match.
        ground_spr.SpriteName = roleName == StringHelper.GetShortName(My.Character.mName) ? "row-jade" : "row";
    }
}
