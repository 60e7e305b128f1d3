namespace Lantern;

/// <summary>Stands for one of several people who stand close together.</summary>
public sealed partial class NpcTargetItem : Component
{
    private const string Rank = "||";

    public uint mID;
    public int mType;
    public float mX;
    public float mY;
    public int mNpcDefId;

    public void SetData(InterGhost ghost)
    {
        (mID, mType, mX, mY, mNpcDefId) = (ghost.mID, ghost.mType, ghost.mX, ghost.mY, ghost.mNpcDefId);
        var cut = ghost.mName.IndexOf(Rank, StringComparison.Ordinal);
        name_lbl.Text = cut < 0 ? ghost.mName : ghost.mName[(cut + Rank.Length)..];
    }
}
