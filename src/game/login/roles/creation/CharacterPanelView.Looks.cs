using Lantern.Engine;

namespace Lantern;

/// <summary>Job and sex, and the figure that shows them.</summary>
public sealed partial class CharacterPanelView
{
    /// <summary>The weapon that stands for a job, and the voices of its man and woman.</summary>
    private static readonly Dictionary<int, (string Icon, int Man, int Woman)> Jobs = new()
    {
        [100] = ("img_cjzychanzhang1", 900, 901), [101] = ("img_cjzyyaoqin1", 906, 907),
        [102] = ("img_cjzygong1", 902, 903), [103] = ("img_cjzyjian1", 904, 905),
    };

    public int mPreJob;
    public int mSex;
    public int soundIndex;

    private readonly List<RoleOffer> offers = RoleOffer.All;
    private readonly Dictionary<int, Node> selectTfDic = [];

    public void ChangePreJob(int job)
    {
        if (job == mPreJob) return;
        mPreJob = job;
        foreach (var (its, button) in selectTfDic) button.Find("on")!.SetActive(its == job);
        boy_go.SetActive(Offers(RoleOffer.Male));
        girl_go.SetActive(Offers(RoleOffer.Female));
        var about = Global.GetJobParam(job);
        (title_lbl.Text, type1_lbl.Text, type2_lbl.Text) = (about.mName, about.mType1, about.mType2);
        (desc_lbl.Text, desc2_lbl.Text) = (about.mDesc1, about.mDesc2);
        SetSexFun(Offers(RoleOffer.Male) ? RoleOffer.Male : RoleOffer.Female);
    }

    public void SetSexFun(int sex)
    {
        mSex = sex;
        boy_go.Need<Sprite>().SpriteName = sex == RoleOffer.Male ? "img_cjnan2" : "img_cjnan1";
        girl_go.Need<Sprite>().SpriteName = sex == RoleOffer.Female ? "img_cjnv2" : "img_cjnv1";
        PlaySoundRole();
        ShowMode();
        SetRandomName();
    }

    private void ShowJobs() => Rows.Fill(job_grid, job_pref, offers.Select(offer => offer.Job).Distinct().Order(), (button, job, _) =>
    {
        selectTfDic[job] = button;
        button.Find("icon")!.Need<Sprite>().SpriteName = Jobs[job].Icon;
        button.Find("name")!.Need<Label>().Text = Global.GetJobParam(job).mName;
        button.OnClick(() => Press(() => ChangePreJob(job)));
    });

    private bool Offers(int sex) => offers.Exists(offer => offer.Job == mPreJob && offer.Sex == sex);

    private void ShowMode()
    {
        if (offers.Find(offer => offer.Job == mPreJob && offer.Sex == mSex) is not { } look) return;
        stage.Show(new PlayerSculptParam { clothID = look.Cloth, lWeaponID = look.Weapon, job = look.Job, gender = look.Sex });
    }

    private void PlaySoundRole()
    {
        MsgDispatch.SendMsg(LocalMsgType.STOP_SOUND, soundIndex.ToString());
        soundIndex = mSex == RoleOffer.Male ? Jobs[mPreJob].Man : Jobs[mPreJob].Woman;
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, soundIndex.ToString());
    }

    private void BoyClick() => Press(() => SetSexFun(RoleOffer.Male));

    private void GirlClick() => Press(() => SetSexFun(RoleOffer.Female));

    private static void Press(Action action)
    {
        Global.OpenCloseSound();
        action();
    }
}
