namespace Lantern;

/// <summary>One step of a quest, whatever table it comes from.</summary>
public sealed class TaskXDef
{
    /// <summary>The step itself; chapters count by it.</summary>
    public int t_status;
    public string t_name = "";
    public int t_needlevel;
    public string t_status_desp = "";
    public string t_target = "";
    public int t_target_num;
    public string t_award = "";
    public int t_reward_front;
    public string dynamic_show = "";
    public string t_shortdesp = "";
    public string t_longdesp = "";
    public string t_word = "";
    public string t_introduction = "";

    /// <summary>Title of the chapter that begins here.</summary>
    public string t_chapter = "";
    public int t_chapter_id;
    public int sort;

    /// <summary>"Title|points reached|0 when coming so far is celebrated".</summary>
    public string t_huax = "";

    /// <summary>The model that the page of the story shows.</summary>
    public int t_kjia;
    public string t_flyShoes = "";
}
