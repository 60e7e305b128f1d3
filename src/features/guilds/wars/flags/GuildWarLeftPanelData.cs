using GuildWar;

namespace Lantern;

/// <summary>The three flags, who holds them and how they stand; a way to each, and the points of the guilds.</summary>
public sealed partial class GuildWarLeftPanelData : Component, IGuildWarLeftPanel
{
    private const string Own = "[38FB14]", Other = "[FF0600]";

    public Msg_S2C_GuildWar_Update_War_Info? Msg_S2C_GuildWar_Update_War_Info;
    public Msg_S2C_GuildWar_Answer_Score? Msg_S2C_GuildWar_Answer_Score;
    public Msg_S2C_GuildWar_Send_Init? Msg_S2C_GuildWar_Send_Init;

    /// <summary>A row for each guild.</summary>
    public List<Label> rankNameList = [];

    // A row for each flag

    public List<Label> campNameList = [], hpNumList = [];
    public List<Sprite> hpSliderList = [], nameBGSprList = [];

    private static readonly Colour Green = QXUtil.BuildColor(20, 67, 0), Red = QXUtil.BuildColor(94, 18, 0);

    public void SetStatusData(Msg_S2C_GuildWar_Update_War_Info msg)
    {
        Msg_S2C_GuildWar_Update_War_Info = msg;
        msg.columnlist.Sort(SortList);
        foreach (var (i, column) in msg.columnlist.Take(campNameList.Count).Index())
        {
            var free = string.IsNullOrEmpty(column.strOwner);
            var friendly = free || column.nOwnerCamp == DisplayMap.mGuildWarMainCTeam;
            var state = column.nCurHp == column.nMaxHp ? "G_W_L_P_D_11460" : "G_W_L_P_D_11461";
            campNameList[i].Text = free
                ? ColorFormatHelper.GetDefaultColorHex() + Global.GetTip(state)
                : (friendly ? Own : Other) + StringHelper.GetShortName(column.strOwner) + "[-]";
            hpSliderList[i].SpriteName = friendly ? "img_jindutiaolv" : "img_jindutiaohong";
            nameBGSprList[i].SpriteName = friendly ? "img_dqxflvj" : "img_dqxfhongj";
            nameBGSprList[i].Node.GetBelow<Label>()!.EffectColour = friendly ? Green : Red;
            if (column.nMaxHp != 0) hpSliderList[i].FillAmount = (float)column.nCurHp / column.nMaxHp;
            hpNumList[i].Text = $"{column.nCurHp}/{column.nMaxHp}";
        }
    }

    /// <summary>Exactly the latest list: rows without a guild are hidden.</summary>
    public void SetScoreData(Msg_S2C_GuildWar_Answer_Score msg)
    {
        Msg_S2C_GuildWar_Answer_Score = msg;
        foreach (var (i, row) in rankNameList.Index())
        {
            row.Node.SetActive(i < msg.scoreList.Count);
            row.Text = row.Node.ActiveSelf ? Describe(msg.scoreList[i]) : "";
        }
    }

    public void SetMonsterData(Msg_S2C_GuildWar_Send_Init msg)
    {
        Msg_S2C_GuildWar_Send_Init = msg;
        ToServer.guild_war.StatesOfFlagColumns();
    }

    public int SortList(sGuildWarColumnInfo x, sGuildWarColumnInfo y) => x.nID.CompareTo(y.nID);

    public void RankClick()
    {
        ToServer.guild_war.GuildWarScores();
        integralPanel_go.SetActive(true);
    }

    public void CloseClick() => integralPanel_go.SetActive(false);

    public void PreviewClick() => UIManager.OpenPanel("unionwarrewardpanel");

    public void Jump1Click() => Jump(0);

    public void Jump2Click() => Jump(1);

    public void Jump3Click() => Jump(2);

    /// <summary>He goes there and fights what he finds.</summary>
    public void Walk2Pos(int monsterID)
    {
        if (Msg_S2C_GuildWar_Send_Init?.posList.Find(place => place.nID == monsterID) is not { } place) return;
        var way = $"event:local_goto_{Maps.GuildWar}_{place.nPosX}_{place.nPosY}_anymonster_100";
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(way, "", false, 0, false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        integralPanel_go.SetActive(false);
        foreach (var label in campNameList.Concat(hpNumList)) label.Text = "";
        foreach (var bar in hpSliderList) bar.FillAmount = 1;
    }

    private static string Describe(sGuildWarScoreInfo row)
    {
        if (row.nScore == 0) return ColorFormatHelper.GetDefaultColorHex() + Global.GetTip("G_W_L_P_D_11462");
        var own = row.strGuildName == My.Character.mGuildName;
        return $"{ColorFormatHelper.GetEnoughColorHex(own, own)}{StringHelper.GetShortName(row.strGuildName)}（{row.nScore}）[-]";
    }

    private void Jump(int row)
    {
        if (Msg_S2C_GuildWar_Update_War_Info?.columnlist.ElementAtOrDefault(row) is { } column) Walk2Pos(column.nID);
    }
}
