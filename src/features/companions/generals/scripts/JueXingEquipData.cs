namespace DataLibrary;

/// <summary>A piece that a general needs to awaken.</summary>
/// <param name="state">1 when he wears it, 0 when not.</param>
public class JueXingEquipData(int pos, int state, int typeID)
{
    public int pos = pos;
    public int state = state;
    public int typeID = typeID;
}
