using GameActivity2;

namespace Lantern;

/// <summary>The tab of an offer.</summary>
public sealed partial class guildBtnData : Component
{
    public const string Clicked = "GuildBtn_Click";

    private const string SelectBgStr = "btn_tjhfxzb", UnSelectBgStr = "btn_tjhfwxzb";

    /// <summary>The kind of the activity.</summary>
    public int mId;

    public void SetData(GuildPrivilegeActListNode node)
    {
        if (node.nActType != mId) (mId, nameLabel.Text) = (node.nActType, node.sActName ?? "");
        redPoint.SetActive(node.nRedPoint == 1);
    }

    public void OnClickItem()
    {
        if (tab_spr.SpriteName == SelectBgStr) return;
        ButtonSelect();
        MsgDispatch.SendMsg(Clicked, this);
    }

    public void ButtonSelect() => tab_spr.SpriteName = SelectBgStr;

    public void ButtonUnselect() => tab_spr.SpriteName = UnSelectBgStr;
}
