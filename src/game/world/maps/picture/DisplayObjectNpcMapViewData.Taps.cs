using System.Collections;
using System.Numerics;
using Lantern;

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
        MarkEnd(BusParam.Get<Vector2>(dict, "vector2"));
        if (IsHere) m_data.ShowLine();
    }

    public IEnumerator DelayClickEvent(float wait, Vector2 screen)
    {
        yield return Wait.Seconds(wait);
        var twice = isDoubleClick;
        isDoubleClick = false;
        if (!m_data) yield break;
        var tapped = m_data.Node.ToLocal(Ui.Camera.ScreenToWorld(screen));
        if (scale is null || Footing(ParseTextureToOrvelPos(tapped.X, tapped.Y)) is not { } place)
        {
            Global.Alert(Global.GetTip("G_10393"));
            yield break;
        }
        if (twice)
        {
            Fly(place);
            yield break;
        }
        StopEverything();
        DisplayMap.CrossAutoFindRoad(curShowMapId, place.X, place.Y, "", WalkMode, FindCountryType.TargetCountry, false, false);
        if (IsHere) m_data.ShowLine();
        MarkEnd(place);
    }

    private void Await(float seconds)
    {
        waitForDoubleClickCor?.Stop();
        if (m_data) waitForDoubleClickCor = m_data.StartRoutine(DelayClickEvent(seconds, Touch.LastPlace));
    }

    /// <summary>A tree is smaller on the picture than a finger: who hits one means the ground beside it.</summary>
    private Vector2? Footing(Vector2 place) =>
        (from away in new[] { 0f, 1.5f, 3 }
         from turn in Enumerable.Range(0, 8)
         let beside = Player3DMoveUtil.GetHitOutPosition(place, away, turn * 45)
         where CanStand(beside)
         select (Vector2?)beside).FirstOrDefault();

    private bool CanStand(Vector2 place)
    {
        var (at, swims) = (new Vector3(place.X, 0, place.Y), false);
        var ground = GameRecastManager._instance;
        return IsHere ? ground.Snap(at, ref swims) is not null : ground.fixpositionMapID(Ground, at) is not null;
    }

    private void Fly(Vector2 place)
    {
        // The first of the two taps may have sent him off already.
        StopEverything();
        if (m_data!.makeSureFlyFlag_go.ActiveSelf)
        {
            DisplayMap.FlyTo(curShowMapId, place.X, place.Y, "1_0_103");
            return;
        }
        var goal = new Dictionary<string, object> { ["MapId"] = curShowMapId, ["posX"] = place.X, ["posY"] = place.Y };
        UIManager.OpenPanel("quickflytipspanel", goal);
    }

    private static void StopEverything()
    {
        DisplayMap.mNpcMapLinePosList.Clear();
        if (DisplayMap.mTarget) DisplayMap.mTarget.StopAutoMove();
        DisplayMap.ForgetErrand();
        DisplayMap.SetmAutoFightState(0);
    }
}
