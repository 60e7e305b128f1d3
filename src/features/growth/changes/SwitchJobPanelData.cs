using LogicLibrary;

namespace Lantern;

/// <summary>The schools side by side, each with its figure, strengths and skills, and the change to one of them.</summary>
public sealed partial class SwitchJobPanelData : CustomBehavior
{
    public const string PanelName = "switchjobpanel";

    private const int SkillsInSight = 3;
    private const int ScrollStep = 200;

    public int mJob;
    public int mSex;
    public bool isMyJob;
    public int needPrice;
    public Misc.s_c_changeJob_skill_cost? result;
    public readonly List<skillItemView> itemList = [];

    public override void Init(object? param)
    {
        mSex = My.Character.mGender;
        ui3DModel = UI3DModelMgr.Pool(model_tf.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        var buttons = jobType_tf.Children.Where(button => button.ActiveSelf).ToList();
        var own = buttons.FindLastIndex(button => button.Name.QXToInt() == My.Character.mJob);
        if (mJob == 0 && buttons.Count > 0) OnSelectItem(buttons[Math.Max(0, own)]);
    }

    public void CreateJobBtn()
    {
        foreach (var (i, button) in jobType_tf.Children.Index())
        {
            var row = JsonDB.changejobDBDict.Values.ElementAtOrDefault(i);
            button.SetActive(row is not null);
            if (row is null) continue;
            button.Name = row._job_id.ToString();
            button.Find("icon")!.Need<Sprite>().SpriteName = row._job_icon;
            button.Find("text")!.Need<Label>().Text = StringHelper.GetRoleJobName(row._job_id);
        }
    }

    public void OnSelectItem(Node button)
    {
        if (button.Name.QXToInt() == mJob) return;
        mJob = button.Name.QXToInt();
        isMyJob = mJob == My.Character.mJob;
        select_tf.SetParent(button);
        select_tf.QXSetXY(0, 0);
        SetBtn();
        SetPrice();
        RefreshShowModel();
        SetUI();
    }

    public void SetBtn()
    {
        sureBtn_lbl.Text = Global.GetTip(isMyJob ? "MIEN_BTN_JOB" : "BTN_JOB");
        Global.SetGrey(sure_go.Get<Sprite>(), sureBtn_lbl, isMyJob);
    }

    public void SetPrice()
    {
        needPrice = Global.GetGlobalConfig("change_job_cost").QXToInt();
        (price_lbl.Text, priceIcon_spr.SpriteName) = (needPrice.ToString(), JadePrice.BoundJade);
    }

    public void SetUI()
    {
        if (JsonDB.Get_changejobDB(mJob) is not { } row) return;
        (job_spr.SpriteName, typeIcon_spr.SpriteName) = (row._job_name, row._job_features);
        job_spr.MakePixelPerfect();
        jobTip_lbl.Text = string.Concat(row._job_talent.Split('|').Select(talent => " " + talent));
        jobDesp_lbl.Text = row._desc;
        Node[] ratings = [harm_tf, survival_tf, control_tf];
        foreach (var (stars, score) in ratings.Zip(row._score.Split('|'))) SetStar(stars, score.QXToInt());
        CreateSkillItem(row._skill);
    }

    public static void SetStar(Node parent, int num)
    {
        foreach (var (i, star) in parent.Children.Index()) star.Need<Sprite>().SpriteName = i < num ? "img_jszz_xj" : "img_jszz_xj1";
    }

    public void CreateSkillItem(string skills)
    {
        itemList.Clear();
        Rows.Fill<skillItemView, string>(skillParent_tf, skillItem_pref, skills.Split('|'), (cell, id) =>
        {
            cell.SetInfo(id);
            itemList.Add(cell);
        });
        skillParent_sv.ResetPosition();
    }

    public void LeftClick() => SetScrollPos(false);

    public void RightClick() => SetScrollPos(true);

    public void SetScrollPos(bool isAdd)
    {
        if (skillParent_tf.Node.ChildCount > SkillsInSight) skillParent_sv.Scroll(isAdd ? ScrollStep : -ScrollStep);
    }

    public void OnClickSkillItem(skillItemView cell)
    {
        if (JsonDB.Get_skilldef_descDB(cell.GetId()) is { } row)
        {
            var numbers = SkillUtil.GetDefByIDAndLevel(cell.GetId(), 1)?._t_dec ?? "";
            (skillName_lbl.Text, desc_lbl.Text) = (cell.GetName(), StringHelper.ReplaceDesc(row._desc, numbers.Split(',')));
        }
        skillTip_go.SetActive(!skillTip_go.ActiveSelf);
        CloseOutside.On(skillTip_go, cell.kuang_go, () => skillTip_go.SetActive(false));
    }

    /// <summary>The question follows when the server has said what the skills pay back.</summary>
    public void SendGetSkillCost() => ToServer.misc.CostOfJobChange();

    public void Result_skillConst(Misc.s_c_changeJob_skill_cost? refund)
    {
        if ((result = refund) is not null) OnClickSureBtn();
    }

    public void OnClickSureBtn()
    {
        if (isMyJob)
        {
            Global.Alert("S_J_T", true);
            return;
        }
        var text = Global.GetTip("C_J_TIP", result?.potential ?? 0, result?.silver ?? 0);
        var question = JadePrice.Question("C_J_T", text, JadePrice.BoundJade, needPrice, SendChangeJob);
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }

    public void SendChangeJob()
    {
        ToServer.misc.ChangeJobOfCharacter(new() { newJob = mJob });
        CloseClick();
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    protected override void OnCreate()
    {
        CreateJobBtn();
        this.Listen<skillItemView>(skillItemView.Clicked, OnClickSkillItem);
        this.Listen<Misc.s_c_changeJob_skill_cost?>(AttributeLogic.SkillCost, Result_skillConst);
    }
}
