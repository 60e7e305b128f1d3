using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>The end of a duel: against whom it was, and what it brought. Leaving also leaves the map.</summary>
public abstract class DuelResultView : ResultView
{
    private const int OutOfMap = 10;
    private const float BeforeRewards = 0.3f, BeforeFirst = 0.5f, BetweenCells = 0.15f, ShrinkSeconds = 0.2f, FromScale = 1.5f;

    public Node effectParent_tf = null!, leaveButton_go = null!;
    public Grid itemParent_grid = null!;
    public Sprite countryIcon_spr = null!;
    public Label playerName_lbl = null!;

    public int nCopyTypeID, cutDownTime, countryId;

    protected abstract string PanelName { get; }

    protected abstract string Effect { get; }

    protected abstract Label TimeLabel { get; }

    public override void Init(object? param)
    {
        if (param is null) return;
        nCopyTypeID = Read("nCopyTypeID") ?? nCopyTypeID;
        LoadEffect();
        if (Read("time") is { } seconds)
        {
            cutDownTime = seconds;
            StartRoutine(MoveTimeDown(seconds));
        }
        if (Read("countryId") is { } country)
        {
            countryId = country;
            countryIcon_spr.SpriteName = Global.GetCountryIconName(country);
        }
        playerName_lbl.Text = StringHelper.GetShortName(BusParam.Get(param, "resultDesc")?.ToString()) ?? "";
        CentreName();
        StartRoutine(CreateItem(BusParam.Get<List<int>>(param, "rewards")));

        int? Read(string key) => int.TryParse(BusParam.Get(param, key)?.ToString(), out var number) ? number : null;
    }

    public void LoadEffect() => Global.LoadEffect(Effect, effectParent_tf.Get<Sprite>()!, effect => effect.QXHideShow());

    public IEnumerator MoveTimeDown(int MoveDownTime) =>
        CountDown(MoveDownTime, left => TimeLabel.Text = Global.GetTip("U_L_P_D_11774", left), ClosePanel);

    public IEnumerator CreateItem(List<int>? dataList)
    {
        yield return Wait.RealSeconds(BeforeRewards);
        SetAwardItemList(itemParent_grid, Awards(dataList).FindAll(award => award.typeId > 0));
    }

    public void SetAwardItemList(Grid awardGrid, List<CommonAwardInfo> infoList)
    {
        ItemCell.Fill(awardGrid, infoList.Select(Cell));
        StartRoutine(DoAwardScale());
    }

    /// <summary>The cells come one after the other.</summary>
    public IEnumerator DoAwardScale()
    {
        var cells = itemParent_grid.Node.Children.ToArray();
        foreach (var cell in cells) cell.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(BeforeFirst);
        foreach (var cell in cells)
        {
            cell.LocalScale = new Vector3(FromScale);
            TweenScale.Begin(cell, ShrinkSeconds, Vector3.One);
            yield return Wait.Seconds(BetweenCells);
        }
    }

    public void LeaveButtonClick()
    {
        PlaySound();
        ClosePanel();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public virtual void ClosePanel()
    {
        My.Session.Fly("any", 0, 0, 1, "", OutOfMap);
        StorylineManager.CanOpenLeaveStoryline = true;
        UIManager.GetInstance().Close(PanelName);
    }

    protected virtual UtilItemParam Cell(CommonAwardInfo award) =>
        new() { mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0 };

    /// <summary>The crest and the name together, however long that is.</summary>
    private void CentreName()
    {
        const int Gap = 8;
        var left = -(countryIcon_spr.Width + Gap + playerName_lbl.Width) / 2f;
        countryIcon_spr.Node.QXSetX(left + countryIcon_spr.Width / 2f);
        playerName_lbl.Node.QXSetX(left + countryIcon_spr.Width + Gap);
    }

    protected override void OnCreate() => leaveButton_go.OnClick(LeaveButtonClick);
}
