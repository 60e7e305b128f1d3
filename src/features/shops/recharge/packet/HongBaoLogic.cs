using Lantern;
using SevenDayPacket;

namespace LogicLibrary;

/// <summary>What each of the seven days has saved, and the button that leads to the shop or pays it out.</summary>
public sealed class HongBaoLogic : OfferLogic<HongBaoData>
{
    public const int Window = 75;

    private const int Shop = 1157, ToShop = 1, ToClaim = 2;
    private const int Help = 10002;
    private const int Above = 3;
    private const float Width = 140, Height = 152;

    private readonly EffectSet effects = new();
    private PanelInfo? info;
    private ButtonState? state;

    public HongBaoLogic() : base("qitianhongbao", 10011, "Qthb")
    {
        On("Qthb_CloseClick", _ => CloseClick());
        OnView("Qthb_Go_Click", Go_Click);
        On("Wenhao_Click", _ => Wenhao_Click());
        On("Qthb_Close_Click", _ => Close_Click());
    }

    public PanelInfo? panelInfo
    {
        get => info;
        set
        {
            info = value;
            Show();
        }
    }

    public ButtonState? btState
    {
        get => state;
        set
        {
            state = value;
            FreshButton();
        }
    }

    public override void Awake(HongBaoData view)
    {
        base.Awake(view);
        ToServer.SevenDayRedPacket.State();
    }

    public void Show()
    {
        if (info is null || Data is not { Destroyed: false } view) return;
        Rows.Fill(view.grid_grid, view.itemsPrefab, info.tabDiamond, (cell, saved, i) =>
        {
            var missed = saved < 0;
            var day = Global.GetTip(missed ? "H_B_L_10689" : "H_B_L_10688", StringHelper.NumberToCharacter(i + 1));
            cell.Name = (i + 1).ToString();
            cell.Part("card/strip/day").Get<Label>()!.Text = day;
            cell.Part("card/num").Get<Label>()!.Text = missed ? "0" : saved.ToString();
            Global.SetGreyRecursively(cell, missed);
        });
        // Three above, four below.
        foreach (var cell in view.grid_grid.Node.Children.Where(cell => cell.ActiveSelf))
        {
            var day = cell.Name.QXToInt();
            cell.LocalPosition = day > Above ? new((day - Above - 2.5f) * Width, -Height / 2, 0) : new((day - 2) * Width, Height / 2, 0);
        }
        view.savenum_lbl.Text = info.strDes;
        view.leijinum_lbl.Text = info.nSumDiamond.ToString();
        btState = info.nButton ?? state;
    }

    public void FreshButton()
    {
        if (state is null || Data is not { Destroyed: false } view) return;
        if (state.nState is ToShop or ToClaim) view.Btn_Label.Text = Global.GetTip(state.nState == ToShop ? "VIPT_1" : "H_B_L_10691");
        else Close();
    }

    public void Go_Click()
    {
        ButtonSound();
        if (state is null) return;
        if (state.nState != ToShop)
        {
            ToServer.SevenDayRedPacket.OpenSevenDayRedPacket();
            return;
        }
        Close();
        SystemOpenUtil.OpenPanel(Shop);
    }

    public void Wenhao_Click() => Global.ShowHelp(Help);

    public void CloseClick() => Close();

    public void Close_Click()
    {
        ButtonSound();
        Close();
    }

    public void SendMsg(int msgid) => My.Session.LuaMsg("SevenDayRedPacket", msgid, "");

    /// <summary>For scripts: a light on the button.</summary>
    public void LoadBtnEffect() => effects.Play("effect_firstrechargebtn", Data.OrNull()?.btnEffectP);
}
