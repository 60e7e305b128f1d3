namespace Lantern;

/// <summary>The princess herself, as her panels show her.</summary>
internal static class PrincessFigure
{
    public static void Show(Sprite on)
    {
        if (JsonDB.Get_EscortPrincessPublicDB(1) is not { } terms || JsonDB.Get_mondefDB(terms._princessId) is not { } row) return;
        var figure = new PlayerSculptParam { instanceID = row._res_id.QXToInt(), centerSprite = on };
        UI3DModelMgr.Pool(on.Node).OrNull()?.LoadOtherModel(figure);
    }
}
