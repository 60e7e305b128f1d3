/*
 * Shows the name of the current map and whose ground it is when the node is enabled, then fades it
 * out. OnEnable undoes what an earlier showing left, fills in the texts from Global.MapRow and
 * starts DelayHide, which waits, lowers the panel's alpha to 0 and ends in Hide. The wait and the
 * fade are kept in fields so that a new showing can stop them.
 */
using System.Collections;

namespace Lantern;

/// <summary>The name of a map that the player has come to, and whose ground it is.</summary>
public sealed partial class MapCrossNameShowView : Component
{
    private const int UsualTime = 3;
    private const string OwnGround = "img_zjm_gcjdt1";
    private const string ForeignGround = "img_zjm_gcjdt3";

    private Routine? hideCor;
    private Motion? fading;
    private Panel panel = null!;

    public IEnumerator DelayHide(float time)
    {
        yield return Wait.Seconds(time);
        fading = Motion.Value(panel, panel.Alpha, 0, 1, alpha => panel.Alpha = alpha).Then(Hide);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => panel = Node.Need<Panel>();

    protected override void OnEnable()
    {
        // A fade left from the last showing would go on lowering the alpha and then hide the new
        // one; OnDisable stops only the wait.
        fading?.Kill();
        panel.Alpha = 1;
        Node.QXSetY(0);
        if (Global.MapRow is { } row) Show(row);
        var time = Global.GetGlobalConfig("MapCrossTipsTime");
        hideCor?.Stop();
        hideCor = StartRoutine(DelayHide(time.Length > 0 ? time.QXToInt() : UsualTime));
    }

    protected override void OnDisable() => hideCor?.Stop();

    private void Show(mapinfoDB row)
    {
        mapName_lbl.Text = UtilGameHelper.NameWithNation(row);
        var (whose, advice, ground) = Territory(row._county, Global.mInterClient!.mMainCharacter);
        mapDesc_lbl.Text = $"{Global.GetTip("P&M_C_N_S&" + whose)} {Global.GetTip("P&M_C_N_S&" + advice)}";
        Icon.Set(bg_spr, ground);
    }

    /// <summary>
    /// The first match wins, so ground of nation 0 gives 5 even to a player whose own number is 0.
    /// With mNation 1 and mAllyNation 2, a map of nation 2 gives (6, 3, OwnGround) and one of
    /// nation 3 gives (2, 4, ForeignGround).
    /// </summary>
    private static (int Whose, int Advice, string Ground) Territory(int nation, InterCharacter me) => nation switch
    {
        0 => (5, 3, OwnGround),
        _ when nation == me.mNation => (1, 3, OwnGround),
        _ when nation == me.mAllyNation => (6, 3, OwnGround),
        _ => (2, 4, ForeignGround),
    };

    private void Hide()
    {
        Node.SetActive(false);
        Node.QXSetY(0);
    }
}
