using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Lets the player choose an attack mode out of those that the map allows.</summary>
public sealed class LeftTopOtherLogic
{
    private const int Function = 1112;

    /// <summary>Where to when the team is gone.</summary>
    private static readonly int[] Instead =
        [AttackMode.Peace, AttackMode.Team, AttackMode.Camp, AttackMode.All, AttackMode.Guild, AttackMode.Evil];

    public LeftTopOtherData data = null!;

    /// <summary>0 or less: below the portrait. Elsewhere the list only shows the modes.</summary>
    public int modeIndex;

    public readonly Dictionary<int, Node> buttonTransformDic = [];

    private static InterClient Session => Global.mInterClient!;

    /// <summary>Without a team there is no team to spare.</summary>
    public static void OnLeaveGroup()
    {
        if (Session.mMainCharacter is { mAttackMode: AttackMode.Team, mGroupID: < 1 }) Session.ChangeAttackMode(GetFirstAttackMode());
    }

    public static int GetFirstAttackMode() =>
        Instead.FirstOrDefault(mode => mode != AttackMode.Team && Session.mMap.pkMode.Contains(mode), AttackMode.Peace);

    public void Awake(object view)
    {
        data = (LeftTopOtherData)view;
        InitButtonTransformDic();
    }

    public void InitButtonTransformDic()
    {
        foreach (var (button, (mode, look)) in data.buttons.Zip(LeftTopControllerLogic.AttackModes))
        {
            buttonTransformDic[mode] = button;
            button.Name = mode.ToString();
            button.Find("icon")!.Get<Sprite>()!.SpriteName = look.Sprite;
            button.Find("name")!.Get<Label>()!.Text = Global.GetTip(look.Tip);
            button.Find("spares")!.Get<Label>()!.Text = Global.GetTip("HUD_MODE_" + mode);
        }
    }

    public void LogicQXUIInit(object? param)
    {
        modeIndex = param as int? ?? 0;
        InitPanel();
        FilterAttackMode();
        InitTip();
    }

    public void InitPanel() => data.Node.LocalPosition = modeIndex > 0 ? new Vector3(-370, 230, 0) : new Vector3(140, -134, 0);

    public void InitTip() => SetTip(Session.mMainCharacter.mAttackMode);

    public void FilterAttackMode()
    {
        foreach (var (mode, button) in buttonTransformDic) button.SetActive(Session.mMap.pkMode.Contains(mode));
        data.spriteBg.Height = (int)(data.itemGrid.GetChildList().Count * data.itemGrid.CellHeight) + 20;
        data.itemGrid.Reposition();
    }

    public void SetTip(int mode)
    {
        if (!buttonTransformDic.TryGetValue(mode, out var button)) return;
        data.select_tf.SetParent(button);
        data.select_tf.SiblingIndex = 0;
        data.select_tf.SetActive(true);
    }

    public void LogicButtonClick(Node go)
    {
        if (modeIndex <= 0) Choose(go.Name.QXToInt());
        data.Close();
    }

    private static void Choose(int mode)
    {
        if (!SystemOpenUtil.CheckUIDOpen($"{Function}"))
        {
            Global.Alert(SystemOpenUtil.GetUIDOPenLevel(Function) + Global.GetTip("L_T_O_L_10794"));
        }
        else if (!Session.mMap.pkMode.Contains(mode)) Global.Alert("L_T_O_L_10793", true);
        else if (mode == AttackMode.Guild && !GuildUtil.IsInGuild()) Global.Alert("P&G_T_P&3", true);
        else if (mode == AttackMode.Team && Session.mMainCharacter.mGroupID < 1) Global.Alert("L_T_O_L_10792", true);
        else Session.ChangeAttackMode(mode);
    }
}
