namespace Lantern;

/// <summary>A gem in a piece of equipment, and what it gives.</summary>
public sealed partial class RoleEquipTipsGemAttrView : Component
{
    public void InitGemId(int id)
    {
        if (JsonDB.Get_itemdefDB(id) is not { } gem) return;
        Icon.Set(gemIcon_tex, gem._icon_id.ToString());
        name_lbl.Text = TipParts.NameOf(gem);
        var (key, value) = Global.GetBasicAttribute(id).FirstOrDefault(attribute => attribute.Value > 0);
        attr_lbl.Text = value > 0 ? $"{Global.GetAttributeName(key)} +{Global.GetAttributeNum(key, value)}" : "";
    }

    public void PlaySound() => Global.OpenCloseSound();
}
