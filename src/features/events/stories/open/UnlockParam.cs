using System.Numerics;

namespace Lantern;

public delegate void ExecuteCallback();

/// <summary>What "unlockpanel" celebrates, the buttons below it, and where it flies when a guide shows it.</summary>
public sealed class UnlockParam
{
    /// <summary>Its row of <c>function_show</c>.</summary>
    public int configID;

    /// <summary>2 for one on the left and one on the right, else one in the middle.</summary>
    public int showButtonNum = 1;
    public string lFontText = Global.GetTip("U_L_P_D_11769");
    public string rFontText = Global.GetTip("U_L_P_D_11770");
    public string mFontText = Global.GetTip("H_D_C_D_11388");

    /// <summary>With two buttons.</summary>
    public string tipText = "";

    /// <summary>What time or a tap beside the buttons presses: 0 the middle one, 1 the left, 2 the right.</summary>
    public int countdownButtonIndex;

    /// <summary>Seconds; 0 waits for the player.</summary>
    public float countdownTime;

    /// <summary>The player's portrait in place of an icon.</summary>
    public bool showTouxiangIcon;
    public ExecuteCallback? LCallBack;
    public ExecuteCallback? RCallBack;
    public ExecuteCallback? MCallBack;

    // The way to a button of the main screen

    public bool showMove;
    public Node? target;
    public bool isWorldSpace;
    public bool showScale;
    public Vector3 targetScale;
    public float duringTime = 3;
    public Action? finishBack;

    public static UnlockParam BuildOneButtonParam(int configID, string mFontText, ExecuteCallback? MCallBack) =>
        new() { configID = configID, mFontText = mFontText, MCallBack = MCallBack };

    public static UnlockParam BuildTwoButtonParam(
        int configID, string lFontText, string rFontText, ExecuteCallback? LCallBack, ExecuteCallback? RCallBack) => new()
        {
            configID = configID, showButtonNum = 2,
            lFontText = lFontText, LCallBack = LCallBack, rFontText = rFontText, RCallBack = RCallBack,
        };

    public static UnlockParam? SetOneButtonTweenParam(
        UnlockParam? param, Node? toTrans, bool scale, Vector3 toScale, bool worldspace, float during, Action? finishCallback)
    {
        if (param is null) return null;
        (param.showMove, param.target, param.showScale, param.targetScale) = (true, toTrans, scale, toScale);
        (param.isWorldSpace, param.duringTime, param.finishBack) = (worldspace, during, finishCallback);
        return param;
    }
}
