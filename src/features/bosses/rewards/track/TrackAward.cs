namespace Lantern;

/// <summary>A prize of the track: so many of a thing, or a blessing of a level.</summary>
internal readonly record struct TrackAward(int Id, int Count, bool IsBlessing)
{
    public static TrackAward? Read(string text)
    {
        var parts = text.Split(';');
        return parts.Length < 4 ? null : new(parts[0].QXToInt(), parts[1].QXToInt(), parts[3] != "0");
    }

    /// <summary>Those of a level, with their places in its text.</summary>
    public static IEnumerable<(int Place, TrackAward Award)> ReadAll(string level) =>
        from one in level.Split('|').Index()
        let award = Read(one.Item)
        where award is not null
        select (one.Index, award.Value);

    public void ShowBlessing(Node icon, Action<CommonSkillTipsData> explain)
    {
        var type = Id;
        if (DisplayGround.GetBufftriggerDB(Id, Count) is { } row) Icon.Set(icon.Part("icon").Get<Sprite>()!, row._icon);
        icon.OnClick(() => explain(new CommonSkillTipsData { skillType = CommonSkillType.Buff, skillTypeID = type, skillLevel = 1 }));
    }
}

/// <summary>Things and blessings in one grid, which sorts them by name. Its cells are used again.</summary>
internal sealed class TrackAwards(Grid grid, Node blessing, Action<CommonSkillTipsData> explain, ScrollView? outer = null)
{
    private readonly List<PubItemView> things = [];
    private readonly List<Node> blessings = [];

    /// <summary>Answers the cell of each.</summary>
    public List<Node> Fill(IEnumerable<(string Name, TrackAward Award)> awards)
    {
        var (cells, shownThings, shownBlessings) = (new List<Node>(), 0, 0);
        foreach (var (name, award) in awards)
        {
            var cell = award.IsBlessing ? Blessing(shownBlessings++, award) : Thing(shownThings++, award);
            if (!cell) continue;
            cell.Name = name;
            cells.Add(cell);
        }
        foreach (var thing in things.Skip(shownThings)) thing.Node.SetActive(false);
        foreach (var icon in blessings.Skip(shownBlessings)) icon.SetActive(false);
        grid.Reposition();
        return cells;
    }

    private Node? Thing(int index, TrackAward award)
    {
        var item = new UtilItemParam { mParent = grid.Node, mTypeID = award.Id, mZipNum = award.Count, secondScrollView = outer };
        if (index < things.Count)
        {
            things[index].Node.SetActive(true);
            things[index].Create(item);
        }
        else if (Global.uiMsgReceive.OrNull()?.CreatPubItem(item) is { } made) things.Add(made);
        return things.ElementAtOrDefault(index).OrNull()?.Node;
    }

    private Node Blessing(int index, TrackAward award)
    {
        if (index == blessings.Count)
        {
            blessings.Add(blessing.Copy(grid.Node));
            if (outer) blessings[index].Need<SecondDrag>().ScrollView = outer;
        }
        blessings[index].SetActive(true);
        award.ShowBlessing(blessings[index], explain);
        return blessings[index];
    }
}
