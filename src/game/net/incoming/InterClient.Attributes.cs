/*
 * Takes over the main character's new attributes and tells the rest of the game what changed. Five
 * values are read before and after SetAttributes, and the rises between them go out as gains.
 */
namespace Lantern;

public sealed partial class InterClient
{
    private const int MostAttributes = 50;

    [Incoming]
    private void AttributesChanged(cNotifyAttributeChange msg)
    {
        var me = mMainCharacter;
        var before = new[] { me.mAC, me.mMAC, me.mAccuracy, me.mDodge, me.mCritRate };
        // Made before the assignments below, which overwrite the old mAllce.
        var change = new AttributeChange { oldAllce = me.mAllce, newAllce = msg.mAllce, walkSpeed = msg.mWalkSpeed };
        (me.mWalkSpeed, me.attack_speed, me.mLuckyValue) = (msg.mWalkSpeed, msg.attack_speed, msg.mLuckyValue);
        (me.mVipLevel, me.mAngerMax, me.mZhenqi, me.mAllce) = (msg.mVipLevel, msg.mAngerMax, msg.mZhenqi, msg.mAllce);
        // The single values above stay applied, but with over 50 entries in either array neither
        // message goes out.
        if (msg.attributes.Length > MostAttributes || msg.longAttributes.Length > MostAttributes) return;
        me.SetAttributes(msg.attributes, msg.longAttributes);
        dispatchMsg(InterProtocol.cNotifyAttributeChange, change);

        var after = new[] { me.mAC, me.mMAC, me.mAccuracy, me.mDodge, me.mCritRate };
        var gains = new Dictionary<string, int>();
        // In the same order as before and after, which are matched by index.
        string[] names = ["wufan", "fanban", "mingzhong", "shanbi", "baoju"];
        for (var i = 0; i < names.Length; i++)
        {
            // 120 to 135 gives 15; a fall or no change gives no entry.
            if (after[i] > before[i]) gains[names[i]] = after[i] - before[i];
        }
        MsgDispatch.SendMsg(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, gains);
    }
}

/// <summary>What event 173 carries.</summary>
public sealed class AttributeChange
{
    public int walkSpeed;
    public long oldAllce;
    public long newAllce;
}
