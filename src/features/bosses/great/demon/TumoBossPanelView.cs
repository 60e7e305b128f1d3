using DataLibrary;

namespace Lantern;

/// <summary>The demon whom everybody fights at once: when it comes, and what each place in the ranking brings.</summary>
public sealed partial class TumoBossPanelView : CustomBehavior
{
    private const int ModelSystem = 123602, Event = 42, Help = 2001, Slayers = 112;

    public readonly List<tumoItemView> itemList = [];

    public KillDevilCfgDB? DB;
    public UI3DModel? ui3DModel;

    public void SetUI()
    {
        if (JsonDB.Get_mondefDB(DB!._bossId) is { } boss) bossName_lbl.Text = boss._name;
        lv_lbl.Text = DB._levelLimit.ToString();
        // The timetable tells it in words; what its rows begin and end with is for the calendar alone.
        time_lbl.Text = JsonDB.Get_bigdealDB(Event)?._time ?? string.Join('-', DB._refreshTm.Split('|').Select(BossHours.WithoutSeconds));
    }

    public void CreateDropItems(string str) =>
        ItemCell.Fill(award_tf, BossDrops.Awards(str).Where(award => JsonDB.Get_itemdefDB(award.typeId) is not null));

    /// <summary>A row for each bracket, and one for the last blow.</summary>
    public void OnCreateRankItem()
    {
        var brackets = DB!._rankAwards.Split('#');
        Rows.Fill(item_tf, tumoItem_pref, brackets.Append(""), (cell, bracket, index) =>
        {
            var item = cell.Get<tumoItemView>()!;
            if (index == itemList.Count) itemList.Add(item);
            if (index < brackets.Length) item.SetInfo(bracket);
            else item.SetLastKill(DB._killAwards);
        });
    }

    public void HelpClick(Node go)
    {
        PlaySound();
        Global.ShowHelp(Help);
    }

    public void RankClick(Node go)
    {
        PlaySound();
        SystemOpenUtil.OpenPanel(Functions.Rankings, Slayers);
    }

    public void ChallengeClick(Node go)
    {
        ModelManager.Instance.Get<BossSystemViewData>().Send_EnterTumoBoss();
        PlaySound();
        UIManager.GetInstance().CloseAll("");
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        DB = JsonDB.Get_KillDevilCfgDB(1);
        ui3DModel = UI3DModelMgr.Pool(model_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        if (DB is not null)
        {
            ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
            {
                systemUId = ModelSystem, instanceID = DB._model, _defaultAni = 1, centerSprite = model_tf.Get<Sprite>(),
            });
            SetUI();
            CreateDropItems(DB._clientDisplayAwards);
            OnCreateRankItem();
        }
        help_go.OnClick(HelpClick);
        rank_go.OnClick(RankClick);
        challenge_go.OnClick(ChallengeClick);
    }
}

/// <summary>A bracket of places and its prizes, or those of the last blow.</summary>
public sealed class tumoItemView : PrizeRowView
{
    private const float Scale = 0.7f;

    /// <param name="str">First and last place, then the prizes: <c>2;3*1114;1|19032;60</c>.</param>
    public void SetInfo(string str)
    {
        if (str.Split('*') is not [var range, var prizes, ..]) return;
        var (first, last) = CellPair.Of(range);
        if (first == last) Show(first, Global.GetTip("R_C_R_P_R_I_L_1", first), BossDrops.Awards(prizes), Scale);
        else Show(0, Global.GetTip("R_C_R_P_R_I_L_2", first, last), BossDrops.Awards(prizes), Scale);
    }

    public void SetLastKill(string str) => Show(0, Global.GetTip("P&T_I&1"), BossDrops.Awards(str), Scale);
}
