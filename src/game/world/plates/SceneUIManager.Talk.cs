namespace Lantern;

public static partial class SceneUIManager
{
    private const int AboveName = 200;

    public static void InitSceneNpcTalk(uint userTempID, Node modelTf, string npcName, string[] words, int wordHeight, int gap)
    {
        if (Need(sceneNpcHeadsTalk, Bubbles, modelTf, Global.uiMsgReceive.OrNull()?.headTalks) is not { } bubble) return;
        bubble.SetObjectData(userTempID, modelTf, words, wordHeight, gap);
        bubble.Node.Name = npcName;
    }

    public static void DisposeSceneNpcTalk(int instanceID)
    {
        if (!sceneNpcHeadsTalk.Remove(instanceID, out var bubble) || !bubble) return;
        bubble.OnClose();
        PoolManager.Instance().Recycle(Bubbles, bubble.Node);
    }

    /// <summary>People and monsters with something to say; without words or a pause between them nobody speaks.</summary>
    private static void LetTalk(HeadInfo info)
    {
        if (Global.mInterClient.OrNull()?.mMap.Ghost(info.userTempID) is not { } ghost) return;
        var (name, words, pause, height) = info.objectType switch
        {
            InterGhost.GHOST_TYPE_NPC when JsonDB.Get_npcdefDB(ghost.mNpcDefId) is { } person =>
                (person._t_name, person._t_headtext, person._t_gap, person._ht_high.QXToInt() + AboveName),
            InterGhost.GHOST_TYPE_MONSTER when JsonDB.Get_mondefDB(ghost.mMonsterTypeID) is { } monster =>
                (monster._name, monster._t_headtext, monster._t_gap, monster._ht_high.QXToInt()),
            _ => ("", [], "", 0),
        };
        if (words is { Length: > 0 } && words[0].Length > 0 && pause.QXToInt() > 0)
        {
            InitSceneNpcTalk(info.userTempID, info.modelTf!, name, words, height, pause.QXToInt());
        }
    }
}
