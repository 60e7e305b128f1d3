namespace Lantern;

/// <summary>A day of a recharge page that scripts lead. They hand it a text: its rewards, its state, and what a claim asks for.</summary>
public sealed partial class SevenDayCzObj : Component
{
    private const string Function = "qtcz", Claimable = "lingqu_a", Claimed = "yilingqu";
    private const int LastPlace = 8;

    public int mIndex;
    public string mLqStr = "", mDay = "";

    /// <param name="msg">Parted by underscores; a reward is a thing and its count with a star between.</param>
    /// <param name="index">The number that is painted on it.</param>
    public void SetData(string msg, int index, string day)
    {
        (mIndex, mDay) = (index, day);
        foreach (var number in new[] { m_DaySp, m_DaySpRight }) Show(number, index.ToString());
        if (msg.Split('_') is not [.. var rewards, var state, var claim] parts) return;
        mLqStr = claim;
        ShowState(state switch
        {
            "1" => "weikaiqi",
            "2" => "lingqu_b",
            "3" => "yijisu",
            "4" => Claimable,
            "5" => Claimed,
            _ => m_LqStateSp.SpriteName ?? "",
        });
        foreach (var old in m_ItemTransform.Children.Where(child => child != m_ItemPrefab).ToArray()) old.DestroyNow();
        if (rewards.Length > LastPlace + 1) return;
        for (var place = 0; place < rewards.Length; place++) AddReward(rewards[place].Split('*'), place, parts.Length);
    }

    public void LingQu()
    {
        if (m_LqStateSp.SpriteName != Claimable) return;
        Global.OpenCloseSound();
        My.Session.IconTalk(Function, "", mLqStr);
    }

    public void SuccessLq() => ShowState(Claimed);

    /// <summary>For scripts; the cells show their tips by themselves.</summary>
    public void ShowItemTips(Node cell) { }

    /// <summary>Stamps bear their word, buttons get theirs.</summary>
    private void ShowState(string name)
    {
        Show(m_LqStateSp, name);
        state_lbl.Text = name switch { Claimable => Global.GetTip("B_P_Get"), "lingqu_b" => Global.GetTip("REWARD_WAITING"), _ => "" };
    }

    private static void Show(Sprite sprite, string name)
    {
        sprite.SpriteName = name;
        sprite.MakePixelPerfect();
    }

    /// <summary>The more there are, the smaller and closer they stand.</summary>
    private void AddReward(string[] reward, int place, int parts)
    {
        var cell = Global.AddWidget<RewardItem>(m_ItemTransform, m_ItemPrefab)!;
        cell.Node.SetActive(true);
        (float Apart, float Y, float Scale)? room = parts switch
        {
            <= 7 => (110, 0, 1),
            8 => (90, -10, 0.8f),
            9 => (80, -15, 0.7f),
            10 => (70, -20, 0.6f),
            _ => null,
        };
        if (room is var (apart, y, scale))
        {
            cell.Node.LocalPosition = new(place * apart, y, 0);
            cell.Node.LocalScale = new(scale, scale, scale);
        }
        cell.AutoSetData(reward[0].QXToInt(), reward.ElementAtOrDefault(1) ?? "");
    }
}
