namespace Lantern;

/// <summary>Which channels reach the main screen, and whose voice clips play by themselves. Closing it saves.</summary>
public sealed partial class ChatSelectData : CustomBehavior
{
    public const string panelName = "chatselectpanel";

    // A "little_chat_other2" without "w5_" was stored as off for everybody who opened this panel, before it had an effect.
    private const string little_chat_other1 = "w5_little_chat_other1", little_chat_other2 = "w5_little_chat_other2";
    private const int AnchorTab = 7, AnchorTick = 6;
    private const int Frame = 96, GroupGap = 12;

    private static readonly (string Key, string Tip)[] Voices =
    [
        ("little_chat_worldYunYin", "C_word"), ("little_chat_mengguoYunYin", "Chat_MengGuo"), ("little_chat_guojiaYunYin", "Chat_GuoJia"),
        ("little_chat_bangpaiYunYin", "C_union"), ("little_chat_duiwuYunYin", "C_troop"), ("little_chat_fujinYunYin", "C_nearby"),
    ];

    private static readonly (string Key, string Tip)[] Lines =
    [
        ("little_chat_world", "C_word"), ("little_chat_mengguo", "Chat_MengGuo"), ("little_chat_guojia", "Chat_GuoJia"),
        ("little_chat_guild", "C_union"), ("little_chat_team", "C_troop"), ("little_chat_near", "C_nearby"),
        ("little_chat_zhubo", "C_anchor"), ("little_chat_system", "C_system"),
    ];

    private static readonly (string Key, string Tip)[] Others =
        [(little_chat_other1, "CHAT_JOIN_ANCHOR"), (little_chat_other2, "CHAT_BARRAGE")];

    private readonly Dictionary<string, TickBox> ticks = [];

    public override void Init(object? param)
    {
        HotInterface.InitObject("LogicLibrary.ChatSelectLogic");
        var anchorOff = Global.GetGlobalConfig("ANCHOR_ON_OFF").Split('|').Select(entry => entry.Split(';'))
            .FirstOrDefault(entry => entry is ["1", _, _, ..]) is [_, _, "0", ..];
        if (anchorOff) Preferences.SetInt(little_chat_other1, 0);
        // Words fly until somebody does not want them.
        if (!Preferences.HasKey(little_chat_other2)) Preferences.SetInt(little_chat_other2, 1);
        ShowPanelInfo(voices_grid, Voices, 0);
        ShowPanelInfo(lines_grid, Lines, 1);
        ShowPanelInfo(others_grid, Others, 0);
        foreach (var (key, _) in Voices) ticks[key].Changed = _ => KeepOnly(key);
        ticks[Lines[AnchorTick].Key].Node.SetActive(Global.ChatPanelTypeIsShow(AnchorTab));
        lines_grid.Reposition();
        content1_go.SetActive(Global.ChatYuYinIsOpen());
        content3_go.SetActive(!anchorOff);

        var shown = groups.FindAll(group => group.Node.ActiveSelf);
        var height = shown.Sum(group => group.Height + GroupGap) + Frame;
        var top = height / 2 - Frame + 2 * GroupGap;
        foreach (var group in shown)
        {
            group.Node.QXSetY(top);
            top -= group.Height + GroupGap;
        }
        PopupFrame.Show(Node, Global.GetTip("CHAT_SETTINGS"), ClosePanel, 642, height);
    }

    // The tick with this number flips; others than numbers are passed over.

    public void OnNewCheck_1(string indexInfo) => Flip(Voices, indexInfo);

    public void OnNewCheck_2(string indexInfo) => Flip(Lines, indexInfo);

    public void OnNewCheck_3(string indexInfo) => Flip(Others, indexInfo);

    public void SaveData()
    {
        foreach (var (key, tick) in ticks) Preferences.SetInt(key, tick.IsOn ? 1 : 0);
        Global.mAutoChatSoundType = Global.GetAutoPlaySoundChatType();
    }

    public void ClosePanel()
    {
        SaveData();
        UIManager.GetInstance().Close(panelName);
    }

    // For scripts to fill.

    public void OnOk() { }

    public void OnCancel() { }

    public void Save() { }

    public void OnCheck(object? msg) { }

    public void ObjContentShow() { }

    public void ObjContentHide() { }

    private void Flip((string Key, string Tip)[] group, string indexInfo)
    {
        if (!int.TryParse(indexInfo, out var index) || index < 0 || index >= group.Length) return;
        var tick = ticks[group[index].Key];
        tick.IsOn = !tick.IsOn;
        if (group == Voices) KeepOnly(group[index].Key);
    }

    private void ShowPanelInfo(Grid grid, (string Key, string Tip)[] choices, int usual) =>
        Rows.Fill(grid, tick_pref, choices, (cell, choice, _) =>
        {
            if (!Preferences.HasKey(choice.Key)) Preferences.SetInt(choice.Key, usual);
            cell.Name = choice.Key;
            cell.GetBelow<Label>()!.Text = Global.GetTip(choice.Tip);
            ticks[choice.Key] = TickBox.On(cell, cell.FindDeep("mark")!);
            ticks[choice.Key].IsOn = Preferences.GetInt(choice.Key) == 1;
        });

    /// <summary>Only one channel can play by itself.</summary>
    private void KeepOnly(string chosen)
    {
        foreach (var (key, _) in Voices.Where(voice => voice.Key != chosen)) ticks[key].IsOn = false;
    }
}
