using Lantern;

namespace InterMsg;

/// <summary>One item: the player's own, or one that is only shown.</summary>
public partial class InterItem
{
    public itemdefDB? _DB;
    public string mName = "";
    public int mIconID;

    /// <summary>1 the player's own things, 2 the guild's depot.</summary>
    public int mBagType;
    public int mPosition;
    public int mTypeID;
    public int mSubType;

    /// <summary>How many pieces lie in this place.</summary>
    public int mZipNum;
    public int mNum;
    public int mDuraMax;
    public int mDuration;
    public int mValidation = 1;

    /// <summary>Seconds it has left; below 1 it lasts.</summary>
    public int mRemainTime;
    public int mItemFlags;
    public int mCreateTime;
    public int mLevel;
    public int mQuality;
    public int mItemlevel;
    public int mItemexp;
    public int mLuck;
    public int mProtect;

    public long mComat_effectiveness;
    public long serverEquipCE;

    public int _show_flags;
    public bool mIsNewGet;

    public itemdefDB? DB
    {
        get => _DB;
        set => _DB = value;
    }

    /// <summary>Above 0 it was newly got.</summary>
    public int show_flags
    {
        get => _show_flags;
        set
        {
            _show_flags = value;
            mIsNewGet = value > 0;
        }
    }

    /// <summary>A copy that shares everything but the refine ids.</summary>
    public InterItem Clone()
    {
        var copy = (InterItem)MemberwiseClone();
        copy.mRefineIds = [.. mRefineIds];
        return copy;
    }
}
