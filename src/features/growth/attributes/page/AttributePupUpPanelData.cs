using AttributeSpace;

namespace Lantern;

/// <summary>Everything about the player's character on one sheet, and the ways to change school, sex and nation.</summary>
public sealed partial class AttributePupUpPanelData : CustomBehavior
{
    public const string PanelName = "attributepupuppanel";

    private const int Help = 208;
    private const int ValueX = 210, ValueWidth = 170;
    private const int QuestionHeight = 392;

    public int needPrice;
    public Dictionary<int, character_attributeDB> attriDic = [];

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("ROLE_DETAILS"), CloseClick, PubBgPrefabView.defaultWidth, PubBgPrefabView.defaultHeight);
        needPrice = Global.GetGlobalConfig("change_gender_param").Split(';')[0].QXToInt();
        Show();
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void NationClick() => UIManager.OpenPanel("switchnationpanel");

    public void JobClick() => UIManager.OpenPanel(SwitchJobPanelData.PanelName);

    public void TitleClick() => SystemOpenUtil.OpenPanel(RoleFunction.Titles);

    public void HelpClick() => Global.ShowHelp(Help);

    public void SexClick()
    {
        var question = JadePrice.Question("C_S_TITLE", Global.GetTip("C_S_CONTENT"), JadePrice.Jade, needPrice,
            static () => My.Session.LuaMsg("misc", 113, ""));
        question.Height = QuestionHeight;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }

    /// <summary>Every visible attribute in the order of its table; both ends of the attack share a line.</summary>
    public void SetSort()
    {
        attriDic = JsonDB.character_attributeDBDict.Values.OrderBy(row => row._sort).ToDictionary(row => row._id);
        var shown = attriDic.Values.Where(row => row._view != 0).DistinctBy(row => IsAttack(row._id) ? UtilAttriType.AttackDown : row._id);
        Rows.Fill<attributeItemData, character_attributeDB>(attri_tf, attributeItem_pref, shown, (line, row) =>
        {
            var name = IsAttack(row._id) ? Global.GetDBAttriTypeName(UtilAttriType.BasicAttack, true) : row._name;
            line.SetInfo(name + "：", ValueOf(row._id, My.Character), 0, ValueWidth);
            line.SetPos(ValueX);
        });
    }

    /// <summary>A change of sex or school is answered while this is still open.</summary>
    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyAttributeChange, Show);

    /// <summary>However it is closed, the figure of the role page comes back.</summary>
    protected override void OnDestroy() => MsgDispatch.SendMsg(PubPlayerShowData.HideModel, false);

    private static bool IsAttack(int kind) => kind is UtilAttriType.AttackDown or UtilAttriType.AttackUp;

    private static string ValueOf(int kind, InterCharacter me) => kind switch
    {
        UtilAttriType.AttackDown or UtilAttriType.AttackUp => AttributeHelper.AttackRange(me),
        UtilAttriType.AttackSpeed => Global.GetAttributeNum(kind, me.attack_speed),
        UtilAttriType.MoveSpeed => AttributeHelper.Speed(me),
        _ => Global.GetAttributeNum(kind, Convert.ToInt64(me.mAttriDic.GetValueOrDefault(kind))),
    };

    private void Show()
    {
        var (me, none) = (My.Character, Global.GetTip("A_H_11413"));
        job_lbl.Text = StringHelper.GetRoleJobName(me.mJob);
        (id_lbl.Text, lv_lbl.Text, power_lbl.Text) = (me.roleID.ToString(), me.mLevel.ToString(), me.mAllce.ToString());
        boundry_lbl.Text = me.mRealm < 1 ? none : JsonDB.Get_realmDB(me.mRealm)?._big_realm_name ?? none;
        meridians_lbl.Text = Global.GetTip("VEIN_LV", "", me.mVein);
        title_lbl.Text = JsonDB.Get_titleDB(me.mUsedTitles.FirstOrDefault())?._t_title ?? none;
        sex_lbl.Text = Global.GetSexString(me.mGender);
        (guild_lbl.Text, marry_lbl.Text) = (AttributeHelper.NameOrNone(me.mGuildName), AttributeHelper.NameOrNone(me.mCoupleName));
        nation_lbl.Text = JsonDB.Get_country_baseDB(me.mNation)?._name ?? none;
        pkNum_lbl.Text = me.mPKValue.ToString();
        SetSort();
    }
}
