using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Up to six words in fixed places; a new one of a kind takes the place of the old one.</summary>
public sealed class BuffWordManagerLogic
{
    public readonly Dictionary<int, BuffWord> buffWordDic = [];
    public readonly List<Vector3> posList =
        [new(0, -35, 0), new(-210, -35, 0), new(210, -35, 0), new(0, 35, 0), new(-210, 35, 0), new(210, 35, 0)];

    public BuffWordManagerData data = null!;

    public void Bind(BuffWordManagerData data)
    {
        this.data = data;
        data.Listen<BuffWordManagerData.PlayParam>(LocalMsgType.PLAY_BUFF_WORD, Play);
        data.Listen<StatusChange>(InterProtocol.cNotifyStatusChange, EndEarly);
        data.Listen(LocalMsgType.ResetGameData, () => Array.ForEach([.. buffWordDic.Values], Remove));
    }

    public void Play(BuffWordManagerData.PlayParam param)
    {
        if (JsonDB.Get_buff_ui_effectDB(param.buffID) is not { } row) return;
        var slots = Enumerable.Range(0, posList.Count).ToList();
        var slot = slots.FindIndex(place => buffWordDic.TryGetValue(place, out var word) && word.IsType(row._type));
        if (slot >= 0) buffWordDic[slot].Node.Destroy();
        else slot = slots.FindIndex(place => !buffWordDic.ContainsKey(place));
        if (slot < 0) return;
        var copy = data.buffWordTemplate.Copy(data.wordParent);
        copy.SetActive(true);
        copy.LocalPosition = posList[slot];
        var added = copy.Get<BuffWord>()!;
        added.SetIndex(slot);
        added.buffID = param.buffID;
        added.name_lbl.Text = Global.Get_buff_msgDB(param.buffID)?._name ?? "";
        added.Begin(data, row._bg_name, row._fg_name, param.time_, row._type);
        buffWordDic[slot] = added;
    }

    public void Remove(BuffWord word)
    {
        buffWordDic.Remove(word.GetIndex());
        word.Node.Destroy();
    }

    /// <summary>Death takes a blessing before its time is over.</summary>
    private void EndEarly(StatusChange change)
    {
        if (change.status.dura > 0 || change.ID != Global.mInterClient.OrNull()?.mMainCharacter.mID) return;
        if (buffWordDic.Values.FirstOrDefault(word => word.buffID == change.status.id) is { } ended) Remove(ended);
    }
}
