using System.Numerics;

namespace Lantern;

/// <summary>What a day is about: a picture, <c>name|1</c>, or a model, <c>id|2|…</c>.</summary>
internal static class DayShowpiece
{
    private const string Picture = "1", Model = "2";

    private static readonly Vector3 HalfAside = new(0, 215, 0);

    /// <returns>False for a text that names neither; then nothing has changed.</returns>
    public static bool Show(
        string piece, TexturePicture picture, Sprite place, UI3DModel? model, PlayerSculptParam param, Action? shown = null)
    {
        var parts = piece.Split('|');
        if (parts is not ([_, Picture, ..] or [_, Model, _, ..])) return false;
        var (name, isPicture) = (parts[0], parts[1] == Picture);
        picture.Node.SetActive(isPicture);
        place.Node.SetActive(!isPicture);
        if (isPicture)
        {
            UITextureManager.Instance.LoadTexture(new(picture.Node)
            {
                texturePath = AssetsManager.data_CommonTexPath + name, texture = picture, loadDoneAction = (_, _) => shown?.Invoke(),
            }, true);
            return true;
        }
        (param.instanceID, param._modelRotate) = (QXUtil.ParseInt(name), HalfAside);
        (param.job, param.gender, param.centerSprite) = (My.Character.mJob, My.Character.mGender, place);
        model.OrNull()?.LoadOtherModel(param);
        return true;
    }
}
