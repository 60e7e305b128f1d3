namespace Lantern;

/// <summary>An empty slot, open or locked. Its template is the resource "ItemPrefab/BagNullItem".</summary>
public sealed partial class BagNullItemView : Component
{
    public UtilBagLockType lockType;
    public int lockParam;

    public void ShowLock(UtilBagLockType lock_type, int param)
    {
        LoggerHelper.Debug($"type----------> {lock_type}");
        (lockType, lockParam) = (lock_type, param);
        CellLocks.Show(lock_type, param, lock_go, lock_lbl, price_go);
    }

    public void OnBgClick() => CellLocks.Tap(lockType, lockParam);
}
