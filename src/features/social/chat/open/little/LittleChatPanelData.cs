using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The buttons around the last lines of the chat: to write, to speak, to talk to whoever stands near, and some more.</summary>
public partial class LittleChatPanelData : Component
{
    private const int SpareRows = 6;
    private const int DiscoveryWindow = 2100, Discovery = 2101;
    private const string Greeting = "100";
    private const int AskPig = 100;

    public static LittleChatPanelData? Instance;

    /// <summary>Of whoever stands nearest; 0 for nobody.</summary>
    public uint mUniqueID;
    public bool IsListenerTalk = true;
    public bool is2DCameraMode;

    /// <summary>False while the chat's panel lies over it.</summary>
    public bool IsShown => strip_go.ActiveSelf;

    /// <summary>The player reads and writes in the chat's panel.</summary>
    public static bool IsChatOpen => Instance is { Destroyed: false, IsShown: false };

    /// <summary>The node itself stays, since the lines below it must go on hearing.</summary>
    public void Show(bool shown)
    {
        strip_go.SetActive(shown);
        Node.FindDeep("lines")!.SetActive(shown);
    }

    /// <summary>What the player reads in the chat's panel is no news.</summary>
    public void ReadGuild() => ShowButton(guild_go, false);

    public void ShowChatPanel() => OpenChat(NewChatType.WORLD);

    public void ShowUnionChatPanel()
    {
        OpenChat(NewChatType.GUILD);
        ReadGuild();
    }

    /// <summary>A guild's pig has something to say too.</summary>
    public void TalkWithPig() => ModelManager.Instance.Get<BangPaiActivityPanelLogic>().SendMsgGuildRaisePig([AskPig, mUniqueID]);

    public void Talk2NPC_Click()
    {
        ModelManager.Instance.Get<GuideManagerLogic>().TurnAway();
        if (DisplayMap.mLayerMid?.find_object(mUniqueID) is { Destroyed: false } one && Global.MonsterIsPig(one.mUniqueID)) TalkWithPig();
        else My.Session.NpcTalk((int)mUniqueID, Greeting, 0, 0);
    }

    public void OnNotifyNearbyNpcStatus(uint id)
    {
        if (!IsListenerTalk) return;
        mUniqueID = id;
        NPCTalkButton.SetActive(id != 0);
        if (id == 0 || My.Character.escortCarStatus != CartStatus.Driving) return;
        var goal = ModelManager.Instance.Get<YabiaoTaskPanelViewData>().finishTaskNPCId;
        if (My.Session.mMap.Ghost(id)?.mNpcDefId == goal) ToServer.EscortItem.HandEscortIn();
    }

    public void HideTalkBtn(int shown)
    {
        IsListenerTalk = shown != 0;
        talk_tf.SetActive(IsListenerTalk);
        // Whoever came or went meanwhile was not heard of.
        if (IsListenerTalk) OnNotifyNearbyNpcStatus(Global.mGameMsgReceive.OrNull()?.NearNPCscrid ?? 0);
    }

    public void SetCameraMode() => LockCamera(!is2DCameraMode);

    public void OpenDiscovery() => SystemOpenUtil.OpenPanel(Discovery, model_z: 1000); // may be absent

    protected override void OnCreate()
    {
        Instance = this;
        if (MainPanel.instance is { Destroyed: false } screen) score_go.SetParent(screen.topLeftPanel);
        EquipUpgradeViewData.WatchMeans(this);
        this.Listen<uint>(LocalMsgType.NOTIFY_NEARBY_NPC_STATUS, OnNotifyNearbyNpcStatus);
        this.Listen<int>(LocalMsgType.NOTIFY_NEARBY_NPC_STATUS_CLOSE, HideTalkBtn);
        this.Listen<ChatItemParam>(ChatMessage.NewEntry, MarkGuild);
        this.ListenRecord<NpcContentSpace.S_C_ScoreBar>(100, 3, ShowScore);
        this.Listen(InterProtocol.cNotifyMapEnter, () => score_go.SetActive(false));
        this.Listen(InterProtocol.cNotifyLevelChange, ShowDiscovery);
        this.Listen(LocalMsgType.FRESH_RED_POINT, ShowDiscovery);
        this.Listen(LocalMsgType.ChANGEMAP, CloseLists);
        this.Listen(LocalMsgType.ResetGameData, Reset);
        this.Listen(LocalMsgType.BACKLOGIN, () =>
        {
            LockCamera(false);
            score_go.SetActive(false);
        });
        for (var i = 0; i < SpareRows; i++) row_pref.Copy(rows_tb.Node);
        BeginVoice();
        BeginMedicine();
        ShowDiscovery();
        buttons_grid.Reposition();
        HideTalkBtn(1);
    }

    private static void OpenChat(NewChatType tab) =>
        UIManager.OpenPanel(ChatMessage.PanelName, new Dictionary<string, object> { ["way"] = ((int)tab).ToString() });

    private void MarkGuild(ChatItemParam entry)
    {
        if (entry.showTypes.Contains((int)NewChatType.GUILD) && entry.roleid != My.Character.roleID) ShowButton(guild_go, true);
    }

    private void ShowButton(Node button, bool shown)
    {
        if (button.ActiveSelf == shown) return;
        button.SetActive(shown);
        buttons_grid.Reposition();
    }

    private void ShowDiscovery()
    {
        ShowButton(discovery_go, SystemOpenUtil.Exists(Discovery) && SystemOpenUtil.CheckUIDOpen(Discovery.ToString()));
        discoveryRp_go.SetActive(RedPointTipsData.HasRedPoint(DiscoveryWindow));
    }

    private void ShowScore(NpcContentSpace.S_C_ScoreBar bar)
    {
        if (bar.nAppear is not (0 or 1)) return;
        score_go.SetActive(bar.nAppear == 1);
        score_lbl.Text = $"{bar.nScore}/{bar.nScoreMax}";
        score_spr.FillAmount = bar.nScoreMax > 0 ? (float)bar.nScore / bar.nScoreMax : 0;
    }

    private void LockCamera(bool locked)
    {
        is2DCameraMode = locked;
        camera_spr.SpriteName = locked ? "Lock3D" : "3D";
        CameraController.instance.OrNull()?.LockCameraYAxis(locked);
    }

    private void CloseLists()
    {
        selector_go.SetActive(false);
        chooser_go.SetActive(false);
    }

    private void Reset()
    {
        CloseLists();
        MedicineCDTime = 0;
        (IsListenerTalk, mUniqueID) = (true, 0);
        talk_tf.SetActive(true);
        NPCTalkButton.SetActive(false);
        ShowButton(guild_go, false);
    }
}
