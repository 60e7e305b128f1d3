using Lantern;

namespace LogicLibrary;

/// <summary>Keeps the states of a list of gifts for the tab that shows it, and tells that tab what has changed.</summary>
public abstract class GiftTabData(string system, string tab, string redPoint) : ModelBase
{
    public Dictionary<int, int> mDic_AllReward { get; } = [];

    public string luaName => system;

    /// <summary>While nobody sees the tab, only its red point is kept up to date.</summary>
    public bool IsShown { get; set; }

    public void InitReset() => SendMsg(100, "");

    public void DicClear() => mDic_AllReward.Clear();

    public void SendMsg(int msgid, string data)
    {
        if (data.Length == 0) Global.SendLuaMsg(luaName, msgid, data);
        else My.Session.LuaMsg(luaName, msgid, data);
    }

    public virtual void ReqItemMsg(int id)
    {
        if (mDic_AllReward.GetValueOrDefault(id) == JiangLiItemView.Ready) SendMsg(101, id.ToString());
    }

    /// <summary>Answers whether something has changed.</summary>
    protected bool Take(int id, int state)
    {
        var isNew = !mDic_AllReward.TryGetValue(id, out var before);
        if (!isNew && before == state) return false;
        mDic_AllReward[id] = state;
        Post(isNew ? "CreatorItem" : "UpdataItem", new KeyValuePair<int, int>(id, state));
        return true;
    }

    protected void Post(string what, object? param, bool now = false) => MsgDispatch.SendMsg($"{tab}_{what}", param, now);

    protected void TellRedPoint(object states) => MsgDispatch.SendMsg(redPoint, states);
}
