namespace Lantern;

// The points of a vein and the lines between them. All veins share one set of lines and markers.
public sealed partial class VeinPanelView
{
    private const int LitLine = 8, DarkLine = 3;

    private static readonly Colour LitName = Colour.FromBytes(75, 219, 91), DarkName = Colour.FromBytes(255, 254, 239);

    private readonly List<Node> lineList = [], pointList = [];

    /// <summary>A point was lit just now: the next drawing plays its effect.</summary>
    private bool isUp;

    public void SetShowLight(int lv)
    {
        if (showPanelData is not { pointArr: var points } vein) return;
        lv = Math.Min(lv, points.Length);
        foreach (var (a, point) in points.Index())
        {
            if (a + 1 < points.Length)
            {
                if (a == lineList.Count) lineList.Add(line_pref.Copy(Node));
                SetLine(points[a + 1].Parent!, point.Parent!, lineList[a], lit: a < lv);
            }
            if (a < lv) Mark(a, point);
            if (vein.nameTfArr[a].GetBelow<Label>() is { } name) name.Colour = a < lv ? LitName : DarkName;
            else LoggerHelper.Info("name is null");
            var dot = point.Get<Sprite>()!;
            dot.SpriteName = "img_jm_xw";
            dot.MakePixelPerfect();
        }
        foreach (var (a, marker) in pointList.Index()) marker.SetActive(a < lv);
        if (lv < 1) return;
        pointEffect_spr.Node.QXHide();
        pointEffect_spr.Node.SetParent(pointList[lv - 1]);
        pointEffect_spr.Node.QXReset().SetActive(isUp);
        isUp = false;
    }

    /// <summary>The line hangs at its second point and looks back at the first.</summary>
    private static void SetLine(Node point2, Node point1, Node line, bool lit)
    {
        var back = point1.LocalPosition - point2.LocalPosition;
        line.SetParent(point2);
        line.QXReset().QXSetEulerAnglesZ(float.RadiansToDegrees(MathF.Atan2(back.Y, back.X))).QXShow();
        var sprite = line.Get<Sprite>()!;
        (sprite.SpriteName, sprite.Height) = lit ? ("img_jm_jmxian2", LitLine) : ("img_jm_jmxian1", DarkLine);
        sprite.FillAmount = back.Length() / sprite.Width;
    }

    private void Mark(int a, Node point)
    {
        if (a == pointList.Count)
        {
            pointList.Add(point_pref.Copy(point));
            Global.LoadEffect("xuewei_chixufaguang_effect", pointList[a].Part("effectSpr").Get<Sprite>()!);
        }
        pointList[a].SetParent(point);
        pointList[a].QXReset();
    }

    private void SetItemName()
    {
        foreach (var (type, names) in nameDic)
        {
            if (detailItemList.ElementAtOrDefault(type - 1) is not { } vein) continue;
            vein.SetNameAndPoint();
            foreach (var (slot, name) in vein.nameTfArr.Zip(names))
            {
                var copy = name_pref.Copy(slot).QXReset();
                copy.QXShow();
                copy.Part("Name").Get<Label>()!.Text = name;
            }
        }
    }
}
