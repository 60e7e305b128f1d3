/*
 * Makes the texts that rise over a character. Each follows the same path: Take gets a label or
 * null, Place and Say set it up, and Play comes last. Healing is shown at once, while experience
 * and pictures go through queues, which wait on timers of the character. Init therefore has to run
 * before anything is added. When no label is to be had, the text is dropped and not tried again.
 */
using System.Numerics;
using static Lantern.FightLabelManager;

namespace Lantern;

/// <summary>What rises over a character in a fight: damage, healing, experience, names of skills and blessings.</summary>
public partial class Player3DTextManager
{
    private const float ExperiencePause = 0.15f;
    private const string OwnExperience = "E";
    private const string MountExperience = "Z";
    private const string GreatGainPanel = "bigexpaddtippanel";

    private static readonly Vector3 HealingPlace = new(27, -50, 0);
    private static readonly Vector3 ExperiencePlace = new(510, -450, 0);

    /// <summary>
    /// Three gains added together start at 0, 0.15 and 0.3 seconds.
    /// </summary>
    private readonly PacedQueue<AddExpParam> addExpParamQueue;
    private Player3D player = null!;

    /// <summary>
    /// The queues are made here because field initializers cannot refer to methods of the instance.
    /// </summary>
    public Player3DTextManager()
    {
        addExpParamQueue = new PacedQueue<AddExpParam>(ExperiencePause, MakeAddExpFont);
        addPaneSkillFlyPictureQueue = new PacedQueue<SkillBuffFlyPicture>(PicturePause, MakeShowsSkillFlyPicture);
        addCombatUISkillFlyPictureQueue = new PacedQueue<SkillBuffFlyPicture>(PicturePause, MakeCombatShowsSkillFlyPicture);
    }

    public void Init(Player3D player) => this.player = player;

    public void AddHPChangeText(long num)
    {
        // Checks the number first, so zero and negative changes take no label.
        if (num < 1 || Take(LabelType.addHp) is not { } label) return;
        Place(label, OnScreen(player.Node.Position, label) + HealingPlace);
        label.RisingTextType = RisingText.LabelType.AddHp;
        Say(label, "+" + num, num);
        label.Play(false);
    }

    public void AddExpText(long num, int multiple, string prefix)
    {
        if (num >= 1) addExpParamQueue.Add(player, new AddExpParam(num, multiple, prefix));
    }

    private void MakeAddExpFont(AddExpParam gain)
    {
        // Looked up when the gain's turn comes, not when it is added. If the bar is hidden by
        // then, the gain is not shown and the great gain is not announced either.
        if (MainPanel.instance.OrNull()?.gamePanelController.OrNull()?.expPanel is not { Destroyed: false, Active: true } bar) return;
        if (Take(LabelType.addExp) is not { } label) return;
        // Must come before Place, since the place is counted from the label's parent.
        label.Node.SetParent(bar);
        Place(label, ExperiencePlace);
        label.RisingTextType = RisingText.LabelType.AddExp;
        Say(label, WordsOf(gain), gain.num);
        label.Play(false);
        // Only the character's own experience can count as a great gain. The limit comes from the
        // configuration, and if it cannot be read as a number, nothing is announced.
        if (gain.addType != OwnExperience) return;
        // So much at once is an event of its own.
        if (!long.TryParse(Global.GetGlobalConfig("MainMaxExp_UpValue"), out var much) || gain.num < much) return;
        // Nobody asked for it, so nobody is told that it is missing.
        if (PanelTemplates.Has(GreatGainPanel)) UIManager.OpenPanel(GreatGainPanel, gain.num);
        // Sent whether or not the panel exists, and after it has been opened.
        MsgDispatch.SendMsg("BigExpAddTipPanel_RefreshShow", gain.num);
    }

    private static string WordsOf(AddExpParam gain) => gain.addType switch
    {
        OwnExperience => Global.GetTip("FIGHT_Exp", gain.num),
        MountExperience => Global.GetTip("FIGHT_MountExp", gain.num),
        _ => $"{gain.addType}+{gain.num}",
    };

    /// <summary>None where enough of that kind are on their way.</summary>
    private static RisingText? Take(LabelType type) => Instance.OrNull()?.Get(type).OrNull()?.Get<RisingText>();

    /// <summary>
    /// Gives the place in the coordinates of the label's parent, so the label must already have
    /// one.
    /// </summary>
    private static Vector3 OnScreen(Vector3 place, RisingText label) => MathCastHelper.WorldToScreenPosOverNode(place, label.Node.Parent!);

    private static void Place(RisingText label, Vector3 place)
    {
        // Drops the depth left over from the conversion, and the next line undoes any scale the
        // label still carries.
        label.Node.LocalPosition = place with { Z = 0 };
        label.Node.LocalScale = Vector3.One;
    }

    private static void Say(RisingText label, string text, long num)
    {
        // The number is kept even when there is no text field to write to.
        label.num = num;
        if (label.labelPane) label.labelPane.Text = text;
    }
}

/// <param name="addType">Written before the number; "E" for the character's own experience, "Z" for that of his mount.</param>
public readonly record struct AddExpParam(long num, int multiple, string addType);
