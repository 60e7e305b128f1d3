namespace Lantern;

/// <summary>What is unlocked, and the buttons below it.</summary>
public sealed class UnlockParam
{
    public int configID;
    public int showButtonNum;
    public int countdownButtonIndex;
    public float countdownTime;
    public string lFontText = "";
    public string rFontText = "";
    public string mFontText = "";
    public string tipText = "";
    public Action? LCallBack;
    public Action? RCallBack;
    public Action? MCallBack;
}
