using System.Collections;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>For scripts: an effect that comes with a reward, for some levels.</summary>
public sealed class TaskRewardEffectDef(int key, JsonNode? row)
{
    public int key = key;
    public int levelmin = QXJsonUtil.GetInt(row, "levelmin");
    public int levelmax = QXJsonUtil.GetInt(row, "levelmax");
    public string t_task_effect = QXJsonUtil.GetString(row, "t_task_effect");
    public string t_itemid = QXJsonUtil.GetString(row, "t_itemid");
}

/// <summary>For scripts: what a round of repeated quests brings.</summary>
public sealed class TaskRingRewardDef
{
    public int key;
    public int t_ring;
    public string t_reward = "";
    public string dynamic_reward = "";
    public string t_exreward_show = "";
    public string dynamic_exreward_show = "";

    public TaskRingRewardDef() { }

    public TaskRingRewardDef(int key, IDictionary row)
    {
        this.key = key;
        t_ring = QXJsonUtil.GetInt(row, "t_ring");
        t_reward = QXJsonUtil.GetString(row, "t_reward");
        dynamic_reward = QXJsonUtil.GetString(row, "dynamic_reward");
        t_exreward_show = QXJsonUtil.GetString(row, "t_exreward_show");
        dynamic_exreward_show = QXJsonUtil.GetString(row, "dynamic_exreward_show");
    }
}
