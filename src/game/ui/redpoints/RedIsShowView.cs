namespace Lantern;

/// <summary>Marks the red point of a cell, so that its panel finds it.</summary>
public sealed class RedIsShowView : Component
{
    public void SetShow(bool isShow) => Node.SetActive(isShow);
}
