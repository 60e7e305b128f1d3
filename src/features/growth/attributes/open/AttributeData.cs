using AttributeSpace;

namespace Lantern;

/// <summary>The list of a character's attributes beside his figure. The view of another player derives from it.</summary>
public partial class AttributeData : CustomBehavior
{
    private const int FigureDepth = 10;
    private const int TipDepth = 20;

    /// <summary>The role id that was copied last.</summary>
    public static long RoleID;

    // Declared here, so that a derived view's layout names only those that it shows.
    public Label? atkType, atkLabel, defenceType, defenceLabel, magicDefenceType, magicDefenceLabel, hpType, hpLabel;
    public Label? dodgeType, dodgeLabel, speedType, speedLabel, critAddType, critAddLabel, critCutType, critCutLabel;
    public Label? nameLabel, levelLabel, guildLabel, roleCountry_lbl, roleJob_lbl, roleID_lbl;
    public Sprite? icon;
    public Node? AttributeTip;
    public RoleModeChangeData? mModelPanel;

    public PubPlayerShowData? playerShowData;
    public AttributeHelper? helper;
    public bool isBaseAttr;

    /// <summary>A page that was kept may have missed a change.</summary>
    public override void OnStart()
    {
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT);
        UpdateOwn();
    }

    public void UpdateAttribute() => (helper ??= new AttributeHelper(this)).UpdateAttribute();

    public void ChangeInternalLayer()
    {
        if (!playerShowData) return;
        UIManager.GetInstance().ChangeInternalLayer(playerShowData.Node, FigureDepth, 0);
        if (AttributeTip) UIManager.GetInstance().ChangeInternalLayer(AttributeTip, TipDepth, 0);
    }

    public void OnCloseAttributeTip() => AttributeTip.OrNull()?.SetActive(false);

    public void CopyClick() => Global.CopyRoleID(My.Character.roleID);

    protected override void OnCreate()
    {
        isBaseAttr = true;
        helper = new AttributeHelper(this);
        if (mModelPanel) mModelPanel.systemPanelUID = Functions.Attributes;
        // Gear comes off and goes on in the slots of this very page.
        this.Listen(InterProtocol.cNotifyAttributeChange, UpdateOwn);
    }

    /// <summary>Shows the player himself; the view of another player overrides it.</summary>
    protected override void OnFirstFrame()
    {
        var own = new PubPlayerShowParam(Node, true, null, 0, true, false, true) { downType = 1 };
        playerShowData = Global.uiMsgReceive.OrNull()?.ShowPubPlayerShowPrefab(own);
        UpdateAttribute();
        ChangeInternalLayer();
    }

    private void UpdateOwn()
    {
        if (playerShowData && playerShowData.playerShowParam?.isMain == true) UpdateAttribute();
    }
}
