/*
 * Shows the names of skills and blessings, at a fixed place or beside the character. Each way has
 * its own queue, so the two do not wait for each other, and within one queue the pictures start
 * half a second apart. When its turn comes, a picture's row is looked up by nTypeId, and a label
 * is taken, filled from that row and played.
 */
using System.Numerics;
using static Lantern.FightLabelManager;

namespace Lantern;

// Names of skills and blessings that fly past.
public partial class Player3DTextManager
{
    private const float PicturePause = 0.5f;

    private static readonly Vector3 ScreenPlace = new(330, 240, 0);

    private readonly PacedQueue<SkillBuffFlyPicture> addPaneSkillFlyPictureQueue;
    private readonly PacedQueue<SkillBuffFlyPicture> addCombatUISkillFlyPictureQueue;

    public void AddPaneSkillFlyPicture(SkillBuffFlyPicture picture) => addPaneSkillFlyPictureQueue.Add(player, picture);

    public void AddCombatUISkillFlyPicture(SkillBuffFlyPicture picture) => addCombatUISkillFlyPictureQueue.Add(player, picture);

    private void MakeShowsSkillFlyPicture(SkillBuffFlyPicture picture)
    {
        // The row is looked up first, so an unknown id takes no label. Such a picture still uses
        // up its pause in the queue.
        if (JsonDB.Get_skill_fly_pictureDB(picture.nTypeId) is not { } row || Take(LabelType.FlyPaneSkillPicture) is not { } label) return;
        Place(label, ScreenPlace);
        label.RisingTextType = RisingText.LabelType.FlyPaneSkillPicture;
        Say(label, row._name, 0);
        if (label._icon)
        {
            label._icon.Node.LocalPosition = new Vector3(row._iconPos._key, row._iconPos._value, 0);
            // An id of 0 loads nothing, though the icon has been moved to its place already.
            if (row._IconId > 0)
            {
                var icon = new UITextureParam(label._icon.Node) { texturePath = "data/sfp/" + row._IconId, texture = label._icon };
                UITextureManager.Instance.LoadTexture(icon, true);
            }
        }
        label.Play(false);
    }

    private void MakeCombatShowsSkillFlyPicture(SkillBuffFlyPicture picture)
    {
        if (JsonDB.Get_skill_fly_pictureDB(picture.nTypeId) is not { } row) return;
        if (Take(LabelType.FlyCombatSkillPicture) is not { } label) return;
        // Behind his back, where he does not cover it.
        var beside = player.Direction switch { >= 0 and <= 3 => -200, >= 4 and <= 7 => 240, _ => 0 };
        // Directions 0 to 3 shift the label by -200 on X, 4 to 7 by 240, and others not at all.
        Place(label, OnScreen(player.Node.Position, label) + new Vector3(beside, 110, 0));
        label.RisingTextType = RisingText.LabelType.FlyCombatSkillPicture;
        Say(label, row._name, 0);
        // Needs at least two colours, top and bottom; further ones are ignored, and with fewer the
        // gradient is left as it is.
        if (label.labelPane && row._lableColors is [var top, var bottom, ..])
        {
            label.labelPane.ApplyGradient = true;
            label.labelPane.GradientTop = ColorFormatHelper.ParseColorByStr(top);
            label.labelPane.GradientBottom = ColorFormatHelper.ParseColorByStr(bottom);
        }
        if (label.bgSpr && row._bgColor.Length > 0) label.bgSpr.SpriteName = row._bgColor;
        label.Play(false);
    }
}
