using BossAttention;
using DataLibrary;

namespace Lantern;

/// <summary>Whom the player follows among the bosses of one kind: a page shows it and is told of every change.</summary>
public sealed class FollowedMonsters
{
    private const int Follow = 1, Unfollow = 2;

    private readonly int kind;

    /// <summary>Whose answers are still to come. Another open page of the same kind hears them too.</summary>
    private readonly HashSet<int> asked = [];

    /// <param name="changed">After the whole list has come, or one entry of it.</param>
    /// <param name="answered">After a request of this page.</param>
    public FollowedMonsters(Component page, int kind, Action changed, Action<BossAttentionState> answered)
    {
        this.kind = kind;
        page.Listen<Msg_S_C_Boss_Attention_State_Res>(NewBossViewData.Boss_Attention_State_Res, states =>
        {
            if (states.nType != kind) return;
            States = states;
            changed();
        });
        page.Listen<Msg_S_C_Boss_Attention_Action_Res>(NewBossViewData.Boss_Attention_Action_Res, answer =>
        {
            if (answer.nType != kind || answer.data is not { } state) return;
            States ??= new() { nType = kind };
            States.list.RemoveAll(known => known.nBossID == state.nBossID);
            States.list.Add(state);
            changed();
            if (asked.Remove(state.nBossID)) answered(state);
        });
    }

    /// <summary>Null until the server has told it.</summary>
    public Msg_S_C_Boss_Attention_State_Res? States { get; private set; }

    public void Ask(int monster, bool follow)
    {
        asked.Add(monster);
        ModelManager.Instance.Get<NewBossViewData>().Send_Msg_C_S_Boss_Attention_Action_Req(kind, monster, follow ? Follow : Unfollow);
    }

    public bool Contains(int monster) => States?.list.Find(state => state.nBossID == monster) is { nState: Follow };
}
