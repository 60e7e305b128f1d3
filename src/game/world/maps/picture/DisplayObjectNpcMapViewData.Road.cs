using System.Numerics;
using Lantern;

namespace DataLibrary;

/// <summary>The road that the player is on, as a line of dots that gets shorter.</summary>
public sealed partial class DisplayObjectNpcMapViewData
{
    private const float DotDistance = 4;
    private const float DotDepth = -2;

    public void ShowLine()
    {
        if (!m_data || !IsHere || DisplayMap.mTarget is not { Destroyed: false, mNavPosArray: { Count: > 0 } road }) return;
        DisplayMap.mNpcMapEndName = mMapFileName;
        DisplayMap.mNpcMapLinePosList.Clear();
        var last = new Vector2(-DotDistance);
        foreach (var point in road.Skip(1))
        {
            var place = ParseOrvelToTexturePos(point.X, point.Z);
            if (Vector2.Distance(place, last) < DotDistance) continue;
            DisplayMap.mNpcMapLinePosList.Add(point);
            var dot = m_data.mPlayerPoint.Copy(m_data.LineTransform);
            dot.LocalPosition = new Vector3(place, DotDepth);
            dot.SetActive(true);
            last = place;
        }
    }

    /// <summary>The road that he is on, whoever sent him; nothing is left of an old one.</summary>
    public void ShowFindingLine()
    {
        if (DisplayMap.mIsCrossAuto)
        {
            if (IsHere) m_data!.ShowLine();
            if (DisplayMap.mLastFindMap == curShowMapId) MarkEnd(new(DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY));
            return;
        }
        DisplayMap.mNpcMapLinePosList.Clear();
        DisplayMap.mNpcPosShowText = DisplayMap.mNpcMapEndName = "";
        m_data!.mEndPoint.SetActive(false);
    }

    private void MarkEnd(Vector2 place)
    {
        m_data!.mEndPoint.SetActive(true);
        m_data.mEndPoint.LocalPosition = DisplayMap.mNpcEndPoint = new Vector3(ParseOrvelToTexturePos(place.X, place.Y), DotDepth);
        m_data.mNameLab.Text = DisplayMap.mNpcPosShowText = $"({(int)place.X}, {(int)place.Y})";
    }

    /// <summary>What the player has walked is taken away: he forgets each point as he passes it.</summary>
    private void TrimLine()
    {
        var dots = m_data!.LineTransform.Children;
        foreach (var dot in dots.Take(dots.Count - DisplayMap.mNpcMapLinePosList.Count).ToArray()) dot.Destroy();
    }

    private void CheckArrival()
    {
        if (!m_data || !IsHere || !m_data.mEndPoint.ActiveSelf) return;
        var isWalking = DisplayMap.mIsCrossAuto || DisplayMap.mTarget is { Destroyed: false, mNavPosArray.Count: > 0 };
        if (isWalking) return;
        m_data.mEndPoint.SetActive(false);
        foreach (var dot in m_data.LineTransform.Children.ToArray()) dot.Destroy();
        DisplayMap.mNpcMapLinePosList.Clear();
    }
}
