using DataLibrary;

namespace Lantern;

/// <summary>Gives a member another title.</summary>
public sealed partial class GuildAppointPanelView : CustomBehavior
{
    private const int Margin = 20;

    /// <summary>The title that is chosen; 0 for none.</summary>
    public int GuildTitle;
    public string roleID = "";
    public string nameStr = "";

    private DropDown list = null!;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    /// <param name="param">The member's title, name and role id, with semicolons between.</param>
    public override void Init(object? param)
    {
        if ($"{param}".Split(';') is not [var title, var name, var role, ..]) return;
        (nameStr, roleID, GuildTitle) = (StringHelper.GetShortName(name) ?? "", role, 0);
        var current = title.QXToInt();
        name_lbl.Text = nameStr;
        if (JsonDB.Get_GuildTitleDB(current) is { } row) office_lbl.Text = other_lbl.Text = row._name;
        var mine = (GuildUtil.Rights?._canChgTitle ?? "").Split(';').Select(entry => entry.QXToInt());
        var offered = mine.Where(entry => entry > 0 && entry != current).OrderDescending().ToArray();
        Rows.Fill(item_tf, officeItem_go, offered, (button, entry, _) =>
        {
            button.Name = $"{entry}";
            button.Part("text").Get<Label>()!.Text = JsonDB.Get_GuildTitleDB(entry)?._name ?? "";
            button.OnClick(OnClickOfficeItem);
        });
        list_spr.Height = (int)item_tf.CellHeight * offered.Length + Margin;
        if (offered.Length > 0) ChangeOfficeId(item_tf.Node.Children.First(button => button.Name == $"{offered[0]}"));
    }

    public void ChangeOfficeId(Node go)
    {
        GuildTitle = go.Name.QXToInt();
        office_lbl.Text = JsonDB.Get_GuildTitleDB(GuildTitle)?._name ?? "";
        foreach (var button in item_tf.Node.Children) button.Part("on").SetActive(button == go);
        OnHideOffice();
    }

    public void OnHideOffice() => list.IsOpen = false;

    /// <summary>A new leader is asked about first.</summary>
    public void OnClickAppoint()
    {
        if (GuildTitle == 0) return;
        var role = roleID;
        if (GuildTitle != GuildUtil.Leader)
        {
            Appoint(role, GuildTitle);
            return;
        }
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("G_APPOINT_T"),
            Text = Global.GetTip("APPOINT_T1", nameStr),
            RCallBack = () => Appoint(role, GuildUtil.Leader),
        });
    }

    public void OnClickClose() => UIManager.GetInstance().Close("guildappointpanel");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("G_APPOINT_T"), OnClickClose);
        list = DropDown.On(arrow_go, office_go, arrow_spr);
    }

    private static void Appoint(string role, int title)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        Hub.Send_ChangeTitle(role, 1, title);
        session.ListGuildMember(session.mMainCharacter.mGuildName, GuildSystemViewData.AllMembers);
    }

    private void OnClickOfficeItem(Node go)
    {
        Global.OpenCloseSound();
        ChangeOfficeId(go);
    }

    private void AppointClick()
    {
        OnClickAppoint();
        OnClickClose();
    }

    private void CancelClick() => OnClickClose();
}
