namespace Lantern;

/// <summary>
/// Something in up to three pieces that hang on both hands and before the chest of whoever wears it. The pieces must come home
/// before that body goes.
/// </summary>
public partial class Player3DHandPointBase : Component
{
    public Node? _LHand;
    public Node? _RHand;
    public Node? _CenterPoint;
    public ParticleEffectControl? _EffctControl;
    public Renderer?[] renders = [];

    /// <summary>Its owner lets it be seen.</summary>
    public bool isOpenShow = true;
    public bool isMain = true;

    public void SetMainShader(bool ismain)
    {
        foreach (var renderer in renders)
        {
            if (!renderer) continue;
            var material = ismain ? renderer.Material : renderer.SharedMaterial;
            if (material is not null) UtilGameShaderManager.SetMainOcclusion(material, ismain, true);
        }
    }

    public void SetShow(bool isshow) => isOpenShow = isshow;

    public void InitSetIsMain(bool mIsMain)
    {
        isMain = mIsMain;
        if (_EffctControl) _EffctControl.InitSet(mIsMain, Node.Layer, false);
    }

    public void SetHand(Node? left, Node? right, Node? centre)
    {
        Hang(_LHand, left);
        Hang(_RHand, right);
        Hang(_CenterPoint, centre);
    }

    public void ResetHand() => SetHand(Node, Node, Node);

    public void DestroyWeapons()
    {
        foreach (var piece in new[] { _LHand, _RHand, _CenterPoint })
        {
            if (piece) piece.Destroy();
        }
        _LHand = _RHand = _CenterPoint = null;
    }

    public void ToShow()
    {
        if (isOpenShow) Show(true);
    }

    public void ToHide() => Show(false);

    public void OnSettingEffectActive(bool ishow)
    {
        if (_EffctControl) _EffctControl.EffectLayerControl(ishow);
    }

    protected override void OnCreate()
    {
        if (!_EffctControl) _EffctControl = Node.Get<ParticleEffectControl>();
        SetMainShader(false);
    }

    private void Show(bool on)
    {
        if (_LHand) _LHand.SetActive(on);
        if (_RHand) _RHand.SetActive(on);
        if (_CenterPoint) _CenterPoint.SetActive(on);
        OnSettingEffectActive(on);
    }

    private static void Hang(Node? piece, Node? place)
    {
        if (!piece || !place) return;
        piece.SetParent(place);
        piece.QXReset();
    }
}

/// <summary>What a character fights with.</summary>
public partial class Player3DWeapon : Player3DHandPointBase
{
    public bool mIsUseShadow;

    private int mCacheLayer = -1;
    private List<Trail> trails = [];

    /// <summary>Only blows leave a trail in the air, not every wave of the hand.</summary>
    public void Strike(bool on)
    {
        foreach (var trail in trails) trail.Cuts = on;
    }

    /// <summary>For scripts.</summary>
    public void ToSolid() { }

    /// <summary>For scripts.</summary>
    public void ToAlpha() { }

    public void SetBodyShadow(bool isUseShadow)
    {
        mIsUseShadow = isUseShadow;
        ShadowLayer.Set(renders, isUseShadow, ref mCacheLayer);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        trails = Node.GetAllBelow<Trail>();
        Strike(false);
    }
}
