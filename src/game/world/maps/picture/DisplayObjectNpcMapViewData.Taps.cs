using System.Collections;
using System.Globalization;
using System.Numerics;
using Lantern;
using Lantern.Engine;

namespace DataLibrary;

/// <summary>A tap sends the player there, on other maps too; two taps let him fly.</summary>
public sealed partial class DisplayObjectNpcMapViewData
{
    private const float AtOnce = 0.01f;

    /// <summary>On other maps a second tap may still follow.</summary>
    private const float MaybeTwice = 0.3f;
    private const int WalkMode = 1;

    public bool isDoubleClick;
    public Routine? waitForDoubleClickCor;

    public void ClickNpcMap() => Await(IsHere ? AtOnce : MaybeTwice);

    public void DoubleClickNpcMap()
    {
        isDoubleClick = true;
        Await(AtOnce);
    }

    /// <summary>Somebody was chosen in the list beside the map.</summary>
    public void ClickNPCItem(object? dict)
    {
        if (!m_data || dict is null) return;
        var place = BusParam.Get<Vector2>(dict, "vector2");
        MarkEnd(new Vector3(ParseOrvelToTexturePos(place.X, place.Y), -4), PlaceText(place));
        if (IsHere) m_data.ShowLine();
    }

    public IEnumerator DelayClickEvent(float wait, Vector2 screen)
    {
        yield return Wait.Seconds(wait);
        if (!m_data || scale is null) yield break;
        var tapped = m_data.Node.ToLocal(Ui.Camera.ScreenToWorld(screen));
        var at = new Vector2(tapped.X, tapped.Y);
        var place = ParseTextureToOrvelPos(at.X, at.Y);
        DisplayMap.mLastFindMap = curShowMapId;
        if (isDoubleClick)
        {
            isDoubleClick = false;
            Fly(place);
            yield break;
        }
        if (!CanStand(place))
        {
            Global.Alert(Global.GetTip("G_10393"));
            yield break;
        }
        StopEverything();
        (DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (place.X, place.Y);
        DisplayMap.CrossAutoFindRoad(curShowMapId, place.X, place.Y, "", WalkMode, FindCountryType.TargetCountry, false, false);
        if (IsHere) m_data.ShowLine();
        MarkEnd(new Vector3(at, DotDepth), PlaceText(place));
    }

    private static string PlaceText(Vector2 place) => $"({(int)place.X}, {(int)place.Y})";

    private void Await(float seconds)
    {
        waitForDoubleClickCor?.Stop();
        if (m_data) waitForDoubleClickCor = m_data.StartRoutine(DelayClickEvent(seconds, Touch.LastPlace));
    }

    private bool CanStand(Vector2 place)
    {
        var (at, swims) = (new Vector3(place.X, 0, place.Y), false);
        var ground = GameRecastManager._instance;
        return IsHere ? ground.Snap(at, ref swims) is not null : ground.fixpositionMapID(mMapFileName, at) is not null;
    }

    private void Fly(Vector2 place)
    {
        if (m_data!.makeSureFlyFlag_go.ActiveSelf)
        {
            DisplayMap.mContinuFindRoud = string.Create(CultureInfo.InvariantCulture, $"{curShowMapId}_{place.X}_{place.Y}_1_0_103");
            Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(curShowMapId, place.X, place.Y, 0);
            return;
        }
        UIManager.OpenPanel("quickflytipspanel", new Dictionary<string, object> { ["MapId"] = curShowMapId, ["posX"] = place.X, ["posY"] = place.Y });
    }

    private static void StopEverything()
    {
        DisplayMap.mNpcMapLinePosList.Clear();
        if (DisplayMap.mTarget) DisplayMap.mTarget.StopAutoMove();
        DisplayMap.ForgetErrand();
        DisplayMap.SetmAutoFightState(0);
    }
}
