namespace Lantern;

/// <summary>One skill of a school that the player thinks of joining.</summary>
public sealed partial class skillItemView : Component
{
    public const string Clicked = "SeitchSkillItemClick";

    private const string UnknownIcon = "img_jnicon1";

    public int skillId;
    public string skillName = "";

    public void SetInfo(string str)
    {
        skillId = str.QXToInt();
        var row = JsonDB.skilldefDBDict.Values.FirstOrDefault(skill => skill._skill_id == skillId);
        skillName = row?._t_name ?? "";
        Icon.Set(skillIcon_spr, row is { _t_icon.Length: > 0 } ? row._t_icon : UnknownIcon);
    }

    public string GetName() => skillName;

    public int GetId() => skillId;

    private void Click() => MsgDispatch.SendMsg(Clicked, this);
}
