namespace Lantern;

// A pet on one side of the character and a treasure that floats on the other.
public partial class Player3DLoadRenderComponent
{
    private const float TreasureSide = -1;
    private const float TreasureScale = 0.5f;

    public void DressHousepet(int id) => housePet.Dress(id, OnLoadHousepetDone);

    public void DressTreasure(int id) => treasure.Dress(id, OnLoadTreasureDone);

    public void OnLoadHousepetDone(Node? template, object? param)
    {
        if (housePet.Arrive(template, param)) Follow(housePet.Model!, housePet.Id, null);
    }

    public void OnLoadTreasureDone(Node? template, object? param)
    {
        if (!treasure.Arrive(template, param)) return;
        treasure.Model!.LocalScale *= TreasureScale;
        Follow(treasure.Model, treasure.Id, TreasureSide);
    }

    public void ShowHousePet(bool isShow) => housePet.Show(isShow);

    public void ShowTreasure(bool isShow) => treasure.Show(isShow);

    /// <summary>He was put somewhere else; they go along at once.</summary>
    public void forceUpdateTf()
    {
        if (objHousePet) objHousePet.Get<PlayerTuTeng>().OrNull()?.AutoFly();
        if (objTreasure) objTreasure.Get<PlayerTuTeng>().OrNull()?.AutoFly();
    }

    public void SetTutengRotatev(float playerAngleY)
    {
        if (objHousePet) objHousePet.QXSetEulerAnglesY(playerAngleY - 180);
    }

    private void Follow(Node model, int id, float? side)
    {
        var follower = model.Add<PlayerTuTeng>();
        if (side is { } width) follower.offsetWidth = width;
        follower.SetPlayer(mPlayer3d, id);
        follower.AutoFly();
    }
}
