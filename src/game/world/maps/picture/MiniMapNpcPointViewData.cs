using Lantern;

namespace DataLibrary;

public sealed class MiniMapNpcPointViewData
{
    private const int Monster = 0;
    private const int Person = 1;
    private const int WayOut = 2;
    private const float Above = 18;
    private const float HighAbove = 23;
    private const string Boss = "img_dt_boss";

    public MiniMapNpcPointData? m_miniMapNpcData;

    public MiniMapNpcPointViewData() => MsgDispatch.AddListener("MiniMapNpcPointLogic_Awake", Awake);

    public void Awake(object? point)
    {
        if (m_miniMapNpcData || point is not MiniMapNpcPointData { LogicInitData: null } own) return;
        m_miniMapNpcData = own;
        (own.LogicDestroy, own.LogicInitData) = (Destroy, InitData);
    }

    public void Destroy(object? param) => MsgDispatch.RemoveListener("MiniMapNpcPointLogic_Awake", Awake);

    public void InitData(object? dict)
    {
        if (m_miniMapNpcData is not { Destroyed: false } point) return;
        point.m_Point.Node.SetActive(true);
        WriteName(point, dict);
        point.m_PosV2 = BusParam.Get<System.Numerics.Vector2>(dict, "pos");
        var type = BusParam.Get<int>(dict, "type");
        var height = type == WayOut ? HighAbove : Above;
        if (type == WayOut) (point.m_Point.SpriteName, point.m_NameLab.Colour) = ("img_dt_csd", point.flyPointColor);
        else if (type == Person) (point.m_Point.SpriteName, point.m_NameLab.Colour) = ("img_dt_dian1", point.npcNameColor);
        else if (type == Monster)
        {
            var (sprite, mark) = LookOf(BusParam.Get<string>(dict, "monsterType") ?? "");
            point.m_Point.SpriteName = sprite;
            point.m_NameLab.Colour = point.monsterNameColor;
            if (mark is null) point.m_NameLab.Text = "";
            else point.m_NameLab.Text += mark;
            if (sprite == Boss) height = HighAbove;
        }
        point.m_Point.MakePixelPerfect();
        point.m_NameLab.Pivot = BusParam.Get<string>(dict, "rot") switch
        {
            "left" => Pivot.Right,
            "right" => Pivot.Left,
            null or "" => Pivot.Centre,
            _ => point.m_NameLab.Pivot,
        };
        point.m_NameLab.Node.LocalPosition = new(0, height, 0);
    }

    /// <summary>The picture of a kind of monsters, and what follows its name; none for no name at all.</summary>
    public static (string Sprite, string? Mark) LookOf(string monsterType) => monsterType switch
    {
        "1" or "3" => (Boss, Global.GetTip("M_M_N_P_L_10933")),
        "2" => (Boss, "(Boss)"),
        "4" or "5" or "6" or "7" => ("shuijing1" + monsterType, ""),
        "9" => ("img_wf_hong", null),
        "10" => ("img_df_hong", ""),
        "11" => ("img_wf_lan", ""),
        "12" => ("img_df_lan", ""),
        "0" => ("img_hong", ""),
        _ => ("img_dt_macheicon", ""),
    };

    private static void WriteName(MiniMapNpcPointData point, object? dict)
    {
        if (BusParam.Get<string>(dict, "name") is not { } name) return;
        var person = BusParam.Get<int>(dict, "defId");
        var secrecy = person == 0 ? "" : JsonDB.Get_npcdefDB(person)?._name_show ?? "";
        if (secrecy == "1") point.m_Point.Node.SetActive(false);
        if (secrecy is "" or "1") point.m_NameLab.Text = secrecy == "1" ? "" : name;
    }
}
