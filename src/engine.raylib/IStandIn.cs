namespace Lantern.Engine.Raylib;

/// <summary>What the window shows is drawn here first.</summary>
internal interface IStandIn
{
    /// <summary>Gives it a size and lets everything go there.</summary>
    void Use(int width, int height);

    /// <summary>Hands the picture over to the window.</summary>
    void Show(int windowWidth, int windowHeight);

    void Release();
}
