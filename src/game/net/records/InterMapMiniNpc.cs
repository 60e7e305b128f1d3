/*
 * Places an NPC on the little map and gives read-only DD views of its fields. Only DDNpcName does
 * more: it looks the name up by mNpcDefId.
 */
using Lantern;

namespace InterMsg;

/// <summary>An NPC on the little map.</summary>
public partial class InterMapMiniNpc
{
    public string mMapID = "";
    public string mNpcName = "";
    public string mAliasName = "";
    public string? mNpcAddName;
    public float mX;
    public float mY;
    public int mNpcDefId;

    public string DDMapID => mMapID;

    public string DDFullNpcName => mNpcName;

    public float DDX => mX;

    public float DDY => mY;

    public string DDNpcName
    {
        get
        {
            // Looked up anew at each read. Without a row the result is empty text; mNpcName goes
            // only into the log.
            if (JsonDB.Get_npcdefDB(mNpcDefId) is { } row) return row._t_name;
            LoggerHelper.Debug("npc配置表不包含:mNpcName" + mNpcName);
            return "";
        }
    }
}
