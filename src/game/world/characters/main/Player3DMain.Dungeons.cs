/*
 * Passes dungeon navigation on to one helper, whose Init is run with this character by the private
 * getter before each call.
 */
namespace Lantern;

public partial class Player3DMain
{
    public readonly Player3DFBNavigate fbNavigate = new();

    public void FubenNavigateIndexCheck() => Navigator.FubenNavigateIndexCheck();

    public void FubenNavigateWithSpan() => Navigator.FubenNavigateWithSpan();

    private Player3DFBNavigate Navigator
    {
        get
        {
            fbNavigate.Init(this);
            return fbNavigate;
        }
    }
}
