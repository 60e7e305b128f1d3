using System.Numerics;

namespace Lantern;

/// <summary>What a panel wants to see: a dressed character, or any other model by its number. -2 is nothing.</summary>
public sealed class PlayerSculptParam
{
    /// <summary>The panel's system and the model choose a row of settings; without one, the places below count.</summary>
    public int systemUId;
    public int instanceID = -2;

    // What it wears

    public int clothID = -2;

    /// <summary>-1 and 0 for the usual one of the school, anything else below 1 for none.</summary>
    public int lWeaponID = -2;
    public int wingID = -2;
    public int mountID = -2;
    public int magicCircleID = -2;
    public int footprintID = -2;
    public int haloID = -2;
    public int cloakId;
    public int hardenSuitEffectId;
    public int hunHuanId = -2;
    public int lingHuanId = -2;
    public int hunGuId = -2;
    public int RaiseDragon = -2;
    public int job;
    public int gender;

    // Where it stands

    public float scale = 1;
    public Vector3 pos = new(0, 0, 450);
    public Vector3 _boxColliderSize = new(300, 400, 1);
    public Vector3 _boxColliderPos = new(0, 200, -20);
    public Vector3 _modelRotate = new(0, 180, 0);

    /// <summary>The picture that it stands on; it is drawn right above it.</summary>
    public Sprite? centerSprite;
    public int _defaultAni;
    public int createAniPre;
    public ModelLayer objlayer = ModelLayer.Pane;
    public int objHunHuanLayer = -999;

    /// <summary>Hidden for as long as the picture is.</summary>
    public bool controlShowByRenderQ;
    public InterSource.StaticData.SourceLoderType sourceLoderType = InterSource.StaticData.SourceLoderType.QXASSET;

    /// <summary>Told when the body stands there.</summary>
    public Action<int>? modelLoadAction;
}
