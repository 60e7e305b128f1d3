namespace Lantern;

/// <summary>Another player's sheet.</summary>
public sealed partial class ViewingPlayerAttributePanelView : CharacterSheet
{
    public const string panelName = "viewingplayerattributepanel";

    public InterGhost? mIg;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("VIEWING_TITLE"), CloseClick, PubBgPrefabView.defaultWidth, PubBgPrefabView.defaultHeight);
        if (param is not InterGhost who) return;
        mIg = who;
        SetInfo();
    }

    public void SetInfo()
    {
        if (mIg is not null) SetAttibute_Fight(mIg);
    }

    public void SetAttribute_job() => SetInfo();

    public void SetAttibute_Fight(InterGhost character) => Show(
        character, character.mGhostJob, character.mGhostGender, character.mTitleID,
        Global.GetDBAttriTypeNameOtherPlayer(UtilAttriType.BasicAttack, true, character));

    public void SetNation(string name) => nation_lbl.Text = name;

    public void SetPk(int num) => pkNum_lbl.Text = num.ToString();

    public void SetBoundry(string num) => boundry_lbl.Text = num;

    public void CloseClick() => UIManager.GetInstance().Close(panelName);
}
