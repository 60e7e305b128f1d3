namespace Lantern;

/// <summary>Signs over the player's own head: how lucky he is on his errand, and how precious the letter is that he carries.</summary>
public sealed partial class SceneHeadNameItemData
{
    private const int HighestMark = 6;

    /// <param name="level">0 for no such errand.</param>
    public void UpdateQiYun(object? level) => ShowMark(qiYunSpr_spr, "qiyun", level, IsOwn);

    public void UpdateJiMaoXin(object? level) => ShowMark(jiMaoXin_spr, "jimao", level, IsOwn);

    /// <summary>For scripts: the level stands in the record, which may be that of somebody else.</summary>
    public void ServeiceRefreshQiYunIcon(InterGhost g)
    {
        if (g.mID == currentUserTempID) ShowMark(qiYunSpr_spr, "qiyun", g.qiyun, true);
    }

    public void ServeiceRefreshJiMaoIcon(InterGhost g)
    {
        if (g.mID == currentUserTempID) ShowMark(jiMaoXin_spr, "jimao", g.jimaoxin, true);
    }

    /// <summary>For scripts: by the record that the plate is bound to, whatever name it shows.</summary>
    public void UpdateQiYunNew(object? level) => UpdateQiYun(level);

    public void UpdateJiMaoXinNew(object? level) => UpdateJiMaoXin(level);

    /// <summary>Nobody says when luck ends; it ends with the errand.</summary>
    public void ListenerQiYunTaskIconState()
    {
        if (qiYunSpr_spr.Node.ActiveSelf && !Global.IsHaveQiYunZhiZhenTask()) UpdateQiYun(0);
    }

    /// <summary>For scripts: the same for the letter.</summary>
    public void ListenerJiMaoXinTaskIconState()
    {
        if (jiMaoXin_spr.Node.ActiveSelf && !Global.IsHaveCiTanJunQingTask()) UpdateJiMaoXin(0);
    }

    private void ShowMark(Sprite mark, string kind, object? told, bool bears)
    {
        if (told is null) return;
        var level = Convert.ToInt32(told);
        var shown = bears && level is >= 1 and <= HighestMark;
        if (shown && (mark.Node.ChildCount == 0 || mark.SpriteName != kind + level))
        {
            mark.SpriteName = kind + level;
            mark.Node.DestroyChildren();
            Global.LoadEffect($"{kind}{level}_effect", mark);
        }
        mark.Node.SetActive(shown);
        xinOryun_grid.Reposition();
        RecalculateHeadInfoRect();
    }
}
