namespace Lantern;

/// <summary>Everything about the player's character on one sheet, and the ways to change school, sex and nation.</summary>
public sealed partial class AttributePupUpPanelData : CharacterSheet
{
    public const string PanelName = "attributepupuppanel";

    private const int Help = 208;
    private const int QuestionHeight = 392;

    public int needPrice;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("ROLE_DETAILS"), CloseClick, PubBgPrefabView.defaultWidth, PubBgPrefabView.defaultHeight);
        needPrice = Global.GetGlobalConfig("change_gender_param").Split(';')[0].QXToInt();
        SetSort();
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void NationClick() => UIManager.OpenPanel("switchnationpanel");

    public void JobClick() => UIManager.OpenPanel(SwitchJobPanelData.PanelName);

    public void TitleClick() => SystemOpenUtil.OpenPanel(Functions.Titles);

    public void HelpClick() => Global.ShowHelp(Help);

    public void SexClick()
    {
        var question = JadePrice.Question("C_S_TITLE", Global.GetTip("C_S_CONTENT"), JadePrice.Jade, needPrice,
            static () => ToServer.misc.ChangeSexOfCharacter());
        question.Height = QuestionHeight;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }

    /// <summary>Writes the sheet anew.</summary>
    public void SetSort()
    {
        var me = My.Character;
        Show(me, me.mJob, me.mGender, me.mUsedTitles.FirstOrDefault(), Global.GetDBAttriTypeName(UtilAttriType.BasicAttack, true));
    }

    /// <summary>A change of sex or school is answered while this is still open.</summary>
    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyAttributeChange, SetSort);

    /// <summary>However it is closed, the figure of the role page comes back.</summary>
    protected override void OnDestroy() => MsgDispatch.SendMsg(PubPlayerShowData.HideModel, false);
}
