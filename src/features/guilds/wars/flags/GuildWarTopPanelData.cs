using System.Collections;
using GuildWar;

namespace Lantern;

/// <summary>Says which flag was taken or lost, one report after the other.</summary>
public sealed partial class GuildWarTopPanelData : Component, IStatusPanel<Msg_S2C_GuildWar_Update_War_Info>
{
    private const int OwnReports = 1, OtherReports = 2, Seconds = 5;
    private const string Taken = "zhanling", Lost = "shiqu", WasTaken = "beizhanling";

    public Msg_S2C_GuildWar_Update_War_Info? Msg_S2C_GuildWar_Update_War_Info;
    public Queue<GuildWarBattleReporter> topQueue = [];
    public bool isShowing;

    private Routine? countdown;

    public void SetStatusData(Msg_S2C_GuildWar_Update_War_Info msg)
    {
        UpdateWarNotice(Msg_S2C_GuildWar_Update_War_Info, msg);
        Msg_S2C_GuildWar_Update_War_Info = msg;
    }

    public void UpdateWarNotice(Msg_S2C_GuildWar_Update_War_Info? lastInfo, Msg_S2C_GuildWar_Update_War_Info? currentInfo)
    {
        if (lastInfo is null || currentInfo is null) return;
        var own = currentInfo.nSelfCamp;
        foreach (var column in currentInfo.columnlist)
        {
            var last = lastInfo.columnlist.Find(one => one.nID == column.nID);
            if (last?.nOwnerCamp == column.nOwnerCamp) continue;
            if (column.nOwnerCamp == own) AddTip(new(Taken, GetMonsterSpriteName(OwnReports, column.nID)));
            else if (last?.nOwnerCamp == own) AddTip(new(Lost, GetMonsterSpriteName(OwnReports, column.nID)));
            else if (last is not null) AddTip(new(GetMonsterSpriteName(OtherReports, column.nID), WasTaken));
        }
    }

    public void AddTip(GuildWarBattleReporter report) => topQueue.Enqueue(report);

    public void ShowTip(GuildWarBattleReporter report)
    {
        isShowing = true;
        WarReport.Show(informparent_tf, subject_lbl, left_spr, right_spr, (report.spriteName1, report.spriteName2));
        countdown?.Stop();
        countdown = StartRoutine(Countdown(Seconds));
    }

    /// <param name="color">1 for reports of the own side, 2 for those of others.</param>
    public static string GetMonsterSpriteName(int color, int monsterID)
    {
        var flag = monsterID switch { 1 => "shenlongqi", 2 => "qinglongqi", 3 => "huanglongqi", _ => "" };
        return flag.Length == 0 ? "" : color switch { OwnReports => flag + "lv", OtherReports => flag, _ => "" };
    }

    public static float GetX(float leftWidth, float rightWidth) => WarReport.Middle(leftWidth, rightWidth);

    public IEnumerator Countdown(int time)
    {
        for (tip_go.SetActive(true); time >= 0; time--) yield return Engine.Wait.Seconds(1);
        tip_go.SetActive(false);
        isShowing = false;
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => tip_go.SetActive(false);

    protected override void OnUpdate()
    {
        if (!isShowing && topQueue.TryDequeue(out var report)) ShowTip(report);
    }

    /// <summary>Two pictures that make a sentence.</summary>
    public sealed record GuildWarBattleReporter(string spriteName1, string spriteName2);
}
