namespace Lantern;

/// <summary>Job and sex, and the figure that shows them.</summary>
public sealed partial class CharacterPanelView
{
    private const int ShowOff = 4;

    /// <summary>The weapon that stands for a job, and the voice of its man; its woman has the next one.</summary>
    private static readonly Dictionary<int, (string Icon, int Voice)> Jobs = new()
    {
        [100] = ("img_cjzychanzhang1", 900),
        [101] = ("img_cjzyyaoqin1", 906),
        [102] = ("img_cjzygong1", 902),
        [103] = ("img_cjzyjian1", 904),
    };

    public int mPreJob;
    public int mSex;
    public int soundIndex;

    private readonly List<RoleOffer> offers = RoleOffer.All;
    private readonly Dictionary<int, Node> selectTfDic = [];

    public List<int> GetShowJobList() => RoleOffer.Jobs;

    public Dictionary<int, List<int>> GetShowSexList() =>
        offers.GroupBy(offer => offer.Job).ToDictionary(job => job.Key, job => job.Select(offer => offer.Sex).Distinct().ToList());

    public bool SelectJobBtnIsShow(int job) => GetShowJobList().Contains(job) && RoleOffer.jobIdList.Contains(job);

    public bool SelectSexBtnIsShow(int job, int sex) => GetShowSexList().GetValueOrDefault(job)?.Contains(sex) == true;

    /// <summary>0 when none is offered.</summary>
    public int GetRandomShowJobId() =>
        GetShowJobList().FindAll(SelectJobBtnIsShow) is { Count: > 0 } jobs ? jobs[Chance.Source.Next(jobs.Count)] : 0;

    public static string GetIconName(int job, bool selected) => Jobs.GetValueOrDefault(job).Icon?[..^1] + (selected ? 2 : 1);

    /// <summary>For scripts: soul rings by "job_sex".</summary>
    public Dictionary<string, int> GetPlayerJobHunHuanId() => offers.Where(offer => offer.Ring is not null)
        .GroupBy(offer => $"{offer.Job}_{offer.Sex}").ToDictionary(look => look.Key, look => look.Last().Ring!.Value);

    public void ChangePreJob(int job)
    {
        if (job == mPreJob || !SelectJobBtnIsShow(job)) return;
        mPreJob = job;
        foreach (var (its, button) in selectTfDic)
        {
            button.Find("on")!.SetActive(its == job);
            button.Find("icon")!.Need<Sprite>().SpriteName = GetIconName(its, its == job);
        }
        select_tf.Position = selectTfDic[job].Position;
        select_tf.SetActive(true);
        school.SetJobUI(job);
        var about = Global.GetJobParam(job);
        (desc_lbl.Text, desc2_lbl.Text) = (about.mDesc1, about.mDesc2);
        InitSettingSelectSexButtonsState(job);
        SetSexFun(mSex);
    }

    public void SetSexFun(int sex)
    {
        mSex = sex;
        boy_go.Need<Sprite>().SpriteName = sex == RoleOffer.Male ? "img_cjnan2" : "img_cjnan1";
        girl_go.Need<Sprite>().SpriteName = sex == RoleOffer.Female ? "img_cjnv2" : "img_cjnv1";
        manGo_eff.SetActive(sex == RoleOffer.Male);
        womanGo_eff.SetActive(sex == RoleOffer.Female);
        PlaySoundRole();
        ShowMode();
        SetRandomName();
    }

    public void SetSelectDic()
    {
        foreach (var (job, button) in RoleOffer.jobIdList.Zip([job_100_go, job_101_go, job_102_go, job_103_go]))
        {
            selectTfDic[job] = button;
            var about = Global.GetJobParam(job);
            button.Find("name")!.Need<Label>().Text = about.mName;
            button.Find("kind")!.Need<Label>().Text = about.mType2;
        }
    }

    public void InitSettingSelectButtonsState()
    {
        foreach (var (job, button) in selectTfDic) button.SetActive(SelectJobBtnIsShow(job));
        job_grid.Reposition();
        InitSettingSelectSexButtonsState(mPreJob);
    }

    /// <summary>Chooses the first sex that the job has.</summary>
    public void InitSettingSelectSexButtonsState(int job)
    {
        boy_go.SetActive(SelectSexBtnIsShow(job, RoleOffer.Male));
        girl_go.SetActive(SelectSexBtnIsShow(job, RoleOffer.Female));
        mSex = Array.Find(RoleOffer.sexIdList, sex => SelectSexBtnIsShow(job, sex));
    }

    /// <summary>Movements for figures that the table of movements doesn't know.</summary>
    public static void AddAniControl()
    {
        DisplayGround.createCharacterAniContr.Clear();
        foreach (var key in from job in RoleOffer.jobIdList from sex in RoleOffer.sexIdList select job * 1000 + sex)
        {
            DisplayGround.createCharacterAniContr[key] = "ani" + key;
        }
    }

    public void ShowMode()
    {
        if (offers.Find(offer => offer.Job == mPreJob && offer.Sex == mSex) is not { } look) return;
        stage.Show(new PlayerSculptParam
        {
            clothID = look.Cloth,
            lWeaponID = look.Weapon,
            job = look.Job,
            gender = look.Sex,
            _defaultAni = ShowOff,
        });
    }

    public void PlaySoundRole()
    {
        StopSound();
        if (Jobs.TryGetValue(mPreJob, out var job)) soundIndex = job.Voice + (mSex == RoleOffer.Male ? 0 : 1);
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, soundIndex.ToString());
    }

    public void StopSound() => MsgDispatch.SendMsg(LocalMsgType.STOP_SOUND, soundIndex.ToString());

    /// <summary>For scripts: as a press on the job's button.</summary>
    public void CreatJob(int job)
    {
        if (job != mPreJob) Press(() => ChangePreJob(job));
    }

    /// <summary>For scripts: every figure has a way of its own to shake the camera.</summary>
    public void ModelLoadCallback(int id)
    {
        const string camera = CameraShakeEffectManager.createCharacterCamera;
        var shaking = CameraShakeEffectManager.Instance;
        shaking.EndHorizontalShake(camera);
        shaking.EndVerticalShake(camera);
        shaking.DoShake(mPreJob % 100 * 2 + mSex % 100 + 1, camera);
    }

    private void Job_100Click() => Press(() => ChangePreJob(100));

    private void Job_101Click() => Press(() => ChangePreJob(101));

    private void Job_102Click() => Press(() => ChangePreJob(102));

    private void Job_103Click() => Press(() => ChangePreJob(103));

    private void BoyClick() => Press(() => SetSexFun(RoleOffer.Male));

    private void GirlClick() => Press(() => SetSexFun(RoleOffer.Female));
}
