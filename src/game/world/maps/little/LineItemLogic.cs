using Lantern;

namespace LogicLibrary;

public sealed class LineItemLogic
{
    private const int Full = 79;
    private const int Busy = 30;

    public LineItemData? m_lineItemData;
    public int m_Line;

    public LineItemLogic() => MsgDispatch.AddListener("LineItemLogic_Awake", Awake);

    /// <summary>The first row that has nobody yet is his.</summary>
    public void Awake(object? row)
    {
        if (m_lineItemData || row is not LineItemData { LogicInitData: null } own) return;
        m_lineItemData = own;
        (own.LogicOnDestroy, own.LogicInitData, own.LogicOnClick) = (Destroy, InitData, OnClick);
    }

    public void InitData(object? param)
    {
        if (m_lineItemData is not { Destroyed: false } row) return;
        m_Line = BusParam.Get<int>(param, "line");
        var word = Global.GetTip("L_I_L_10795", m_Line);
        // A language may say where the number belongs.
        row.m_lineAndStateLab.Text = word.Contains($"{m_Line}") ? word : Global.IsVietnam() ? word + m_Line : m_Line + word;
        if (row.StateSprite) row.StateSprite.SpriteName = LightOf(BusParam.Get<int>(param, "people"));
    }

    public void OnClick(object? param)
    {
        if (m_lineItemData is { Destroyed: false } row && row.StateSprite) Global.mInterClient.OrNull()?.ReqChangeMapLine(m_Line);
    }

    public void Destroy(object? param) => MsgDispatch.RemoveListener("LineItemLogic_Awake", Awake);

    public static string LightOf(int people) => people > Full ? "img_hong" : people >= Busy ? "img_huang" : "img_lu";
}
