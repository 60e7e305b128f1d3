using System.Numerics;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>Lets the player choose an attack mode out of those that the map allows.</summary>
public sealed partial class LeftTopOtherData : CustomBehavior
{
    private const string Function = "1112";
    private const int Team = 102;
    private const int Guild = 103;

    /// <summary>On the list, from above.</summary>
    private static readonly int[] Modes = [100, 101, 102, 103, 105];

    /// <summary>Where to when the team is gone.</summary>
    private static readonly int[] Instead = [101, 102, 105, 100, 103, 104];

    public override void Init(object? param)
    {
        var aside = param is int index && index > 0;
        Node.LocalPosition = aside ? new Vector3(-370, 230, 0) : new Vector3(104, -136, 0);
        var allowed = Session.mMap.pkMode;
        for (var i = 0; i < Modes.Length; i++)
        {
            var (button, mode) = (buttons[i], LeftTopControllerLogic.AttackModes[Modes[i]]);
            button.Name = Modes[i].ToString();
            button.SetActive(allowed.Contains(Modes[i]));
            button.Children[0].Get<Sprite>()!.SpriteName = mode.Sprite;
            button.Children[1].Get<Label>()!.Text = Global.GetTip(mode.Tip);
        }
        spriteBg.Height = (int)(buttons.Count(button => button.ActiveSelf) * itemGrid.CellHeight) + 34;
        itemGrid.Reposition();
        SetTip(Session.mMainCharacter.mAttackMode);
    }

    public void ButtonClick(Node go)
    {
        Global.OpenCloseSound();
        var mode = go.Name.QXToInt();
        if (!SystemOpenUtil.CheckUIDOpen(Function)) Global.Alert((JsonDB.Get_system_openDB(Function.QXToInt())?._t_level_active ?? 0) + Global.GetTip("L_T_O_L_10794"));
        else if (!Session.mMap.pkMode.Contains(mode)) Global.Alert("L_T_O_L_10793", true);
        else if (mode == Guild && !GuildUtil.IsInGuild()) Global.Alert("P&G_T_P&3", true);
        else if (mode == Team && Session.mMainCharacter.mGroupID < 1) Global.Alert("L_T_O_L_10792", true);
        else Session.ChangeAttackMode(mode);
        Close();
    }

    public void Close() => UIManager.GetInstance().Close("attackmodepanel");

    /// <summary>Without a team there is no team to spare.</summary>
    public static void OnLeaveGroup()
    {
        if (Session.mMainCharacter is { mAttackMode: Team, mGroupID: < 1 }) Session.ChangeAttackMode(GetFirstAttackMode());
    }

    public static int GetFirstAttackMode() => Instead.FirstOrDefault(mode => Session.mMap.pkMode.Contains(mode), 101);

    private static InterClient Session => Global.mInterClient!;

    private void SetTip(int mode)
    {
        var button = buttons.Find(button => button.Name == mode.ToString());
        select_tf.SetActive(button is { ActiveSelf: true });
        if (!button) return;
        select_tf.SetParent(button);
        select_tf.LocalPosition = Vector3.Zero;
        select_tf.SiblingIndex = 0;
    }
}
