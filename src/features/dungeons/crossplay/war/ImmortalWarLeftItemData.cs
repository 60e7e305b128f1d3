using System.Collections;
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>A flag: whose it is, who is about to take it, and the way there.</summary>
public sealed partial class ImmortalWarLeftItemData : Component
{
    private const string OwnEmblem = "img_dqxflvj", OtherEmblem = "img_dqxfhongj";
    private const string OwnBar = "img_jindutiaolv", OtherBar = "img_jindutiaohong";
    private const int Pieces = 7;

    private static readonly Colour Own = QXUtil.BuildColor(14, 255, 67), OwnEdge = QXUtil.BuildColor(20, 67, 0);
    private static readonly Colour Other = QXUtil.BuildColor(255, 6, 0), OtherEdge = QXUtil.BuildColor(94, 18, 0);
    private static readonly Colour FreeEdge = QXUtil.BuildColor(55, 22, 1);

    /// <summary>Its key among the tips.</summary>
    public int id;

    /// <summary>The link that leads there.</summary>
    public string npc = "";

    /// <summary>Seconds that fill the bar.</summary>
    public int maxTime = 15;

    public Routine? countDown;

    /// <summary>When the seconds end; 0 before there were any.</summary>
    private double endsAt;

    public void Init(sLeftTipsInfo entry)
    {
        if (entry.nFlag < 1)
        {
            Node.SetActive(false);
            return;
        }
        // First, for a countdown ends with a row that is hidden.
        Node.SetActive(true);
        if (JsonDB.Get_fbleftdisplyDB(entry.nKey)?._shortdesp.Split('|') is { Length: >= Pieces } pieces)
        {
            (part_lbl.Text, huangdi_spr.SpriteName, npc) = (pieces[0], pieces[1], pieces[2]);
            part_lbl.EffectColour = pieces[1] == OwnEmblem ? OwnEdge : OtherEdge;
        }
        if (!string.IsNullOrEmpty(entry.strParam4)) maxTime = entry.strParam4.QXToInt();
        if (!string.IsNullOrEmpty(entry.strParam2))
        {
            endsAt = Clock.Now + entry.strParam2.QXToInt();
            GoOnCounting();
        }
        if (!string.IsNullOrEmpty(entry.strParam1)) ShowHolder(entry.strParam1, entry.strParam3);
    }

    public IEnumerator StartCountDown(int timeCount)
    {
        for (; timeCount >= 1; timeCount--)
        {
            SetTimeMsg(timeCount);
            yield return Wait.Seconds(1);
        }
        SetTimeMsg(0);
    }

    public void SetTimeMsg(int time)
    {
        counttime_lbl.Text = time < 1 ? "" : time + Global.GetTip("P_S_10285");
        progress_spr.FillAmount = time < 1 || maxTime < 1 ? 1 : Math.Min(1, (float)time / maxTime);
    }

    public void GoToNpcClick()
    {
        if (npc.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(npc, "", false, 0, false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>While another tab hid the row, nothing ran on it.</summary>
    protected override void OnEnable()
    {
        if (endsAt > 0) GoOnCounting();
    }

    private void GoOnCounting()
    {
        countDown?.Stop();
        countDown = Node.Active ? StartRoutine(StartCountDown((int)Math.Round(endsAt - Clock.Now))) : null;
    }

    private void ShowHolder(string holder, string camp)
    {
        var own = holder == My.Character.mTeamID.ToString();
        progress_spr.SpriteName = own ? OwnBar : OtherBar;
        huangdi_spr.SpriteName = own ? OwnEmblem : OtherEmblem;
        (state_lbl.Text, state_lbl.EffectColour, state_lbl.Colour) = holder switch
        {
            "0" => (Global.GetTip("I_W_L_I_D_11470"), FreeEdge, Colour.White),
            "1" => (Global.GetTip("I_W_L_I_D_11471"), FreeEdge, Colour.White),
            _ => (LogicLibrary.ImmortalWarLogic.GetCampName(camp), own ? OwnEdge : OtherEdge, own ? Own : Other),
        };
    }
}
