namespace Lantern;

/// <summary>A great event begins: what it brings, and the way there. It goes by itself.</summary>
public sealed partial class BigNewTipPanelView : CustomBehavior
{
    private const int Function = 995;

    private float frameTime;

    public int originalTime { get; private set; } = 15;

    public string bigNewType { get; private set; } = "";

    public string canceltipdesc { get; private set; } = "";

    private bigdealDB? Row => JsonDB.Get_bigdealDB(QXUtil.ParseInt(bigNewType));

    public override void Init(object? p)
    {
        bigNewType = p as string ?? "";
        if (Row is not { } row)
        {
            if (bigNewType.Length > 0) LoggerHelper.Error("bigdeal缺少key:" + bigNewType);
            return;
        }
        name_lbl.Text = row._name;
        text_lbl.Text = row._hLt_talk;
        Icon.Set(event_spr, row._icon);
        LoadBigEventBgTexture(row);
        CreateReward(row._reward);
    }

    public void LoadBigEventBgTexture(bigdealDB db)
    {
        var pictures = db._bigpanelbg.Split(';');
        CommonTexture.Change(leftIcon_tex, pictures[0]);
        if (pictures.Length > 1) CommonTexture.Change(activeBg_tex, pictures[1]);
    }

    public void CreateReward(string rewarddata)
    {
        var rewards = rewarddata.Split('|').Where(entry => entry.Split(';').Length == 2).Select(CellPair.Of);
        ItemCell.Fill(itemParentGrid, rewards.Select(reward => new CommonAwardInfo { typeId = reward.Id, num = reward.Amount }));
        itemScroSv.ResetPosition();
    }

    public void QuDingClick()
    {
        if (Row is not { } row) return;
        if (row._panelID > 0) SystemOpenUtil.OpenPanel(row._panelID);
        else if (row._npc.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._npc, "", false, 0, false);
        else if (row._activityID > 0) SystemOpenUtil.EnterActivity(row._activityID, row._npc);
        Close();
    }

    public void Close() => SystemOpenUtil.ClosePanel(Function);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => canceltipdesc = Global.GetTip("C_cancel2");

    protected override void OnUpdate()
    {
        frameTime += Clock.Delta;
        if (frameTime <= 0) return;
        frameTime--;
        originalTime--;
        // Whoever lost his line in the hot spring gets it before he stands there again.
        if (originalTime < 0 || !SystemOpenUtil.IsFreeForEvents) Close();
        else timeDownLabel.Text = $"{canceltipdesc} ({originalTime})";
    }
}
