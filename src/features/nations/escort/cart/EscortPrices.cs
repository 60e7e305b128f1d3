namespace Lantern;

/// <summary>What an escort costs, and how its carts are shown.</summary>
internal static class EscortPrices
{
    public const int ModelSystem = 243;

    public static EscortItemPublicDB? Terms => JsonDB.Get_EscortItemPublicDB(1);

    /// <summary>For the player's level; both stay as they are where nothing is asked for.</summary>
    public static void Show(Sprite icon, Label amount)
    {
        var level = My.Character.mLevel;
        var band = Terms?._getTaskConsume.FirstOrDefault(band => band._min_level <= level && level <= band._max_level);
        if (band is not { _value: [var price, ..] }) return;
        icon.SpriteName = price._value_x.ToString();
        amount.Text = Global.GetTip("P&Y_T_P&3", price._value_y);
    }

    public static void ShowCart(Node place, int quality)
    {
        if (JsonDB.Get_EscortCarCfgDB(quality) is not { } cart) return;
        var look = new PlayerSculptParam { instanceID = cart._model, systemUId = ModelSystem, _modelRotate = new(0, 130, 0) };
        UI3DModelMgr.Pool(place).OrNull()?.LoadOtherModel(look);
    }
}
