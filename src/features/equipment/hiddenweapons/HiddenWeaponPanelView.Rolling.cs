using System.Numerics;
using HiddenWeapon;
using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

// Quenching itself, by hand or automatically, and the set that three equal forces offer.
public sealed partial class HiddenWeaponPanelView
{
    private const float AutoSeconds = 0.5f, RollSeconds = 2, StripSeconds = 0.4f, GainSeconds = 0.5f;
    private const int GainFrom = 16, GainTo = 27;

    private static readonly Vector3 StripFrom = new(-130, 33, 0), StripTo = new(-130, -160, 0);

    private AutoRoutine auto = null!;
    private TweenPosition? tp;
    private DelayedCall? refineAnimCo;
    private bool playingAnim;
    private ExpectedAnswer quenching;
    private int changeSuitType;

    /// <summary>The level when the last quenching was asked for.</summary>
    private int nSuitLv;

    /// <summary>After a stop it holds until the next answer, which still belongs to the automatic ones.</summary>
    private bool _AutoRefine
    {
        get;
        set
        {
            field = value;
            if (!value) auto.Stop();
        }
    }

    private void ShowAuto(bool on)
    {
        cancel_go.SetActive(on);
        oneKeyRefine_go.SetActive(!on);
    }

    private void RefineClick()
    {
        if (IsRolling()) return;
        _AutoRefine = false;
        QuenchOnce();
    }

    private void OneKeyRefineClick()
    {
        if (IsRolling()) return;
        _AutoRefine = true;
        auto.Start();
    }

    private void CancelClick() => auto.Stop();

    private bool IsRolling()
    {
        var rolling = playingAnim || quenching.IsDue;
        if (rolling) Global.Alert(Global.GetTip("HW_Refine_Tip"));
        return rolling;
    }

    private void QuenchOnce()
    {
        if (lastSelectInfo is not { } weapon) return;
        nSuitLv = weapon.nSuitLv;
        quenching.Expect();
        viewData.Send_Refine(Quench, weapon.nId, nAutoBuy);
    }

    private void Result_Refine(S_C_HiddenWeapon_QuenChing answer)
    {
        quenching.Came();
        if (answer.bSuccess) ShowQuenched(answer);
        else if (_AutoRefine) _AutoRefine = false;
        ShowRp(refineRp_go, Quenching);
        ShowCenterData();
    }

    private void ShowQuenched(S_C_HiddenWeapon_QuenChing answer)
    {
        // The hub has changed the weapon already.
        if (itemList.Find(cell => cell.GetId() == answer.nId) is { } cell) cell.SetInfo(cell.GetInfo());
        if (answer.nId != lastSelectInfo?.nId)
        {
            // He stopped and chose another one before the last answer came.
            _AutoRefine = false;
            return;
        }
        addBarValue_lbl.Text = $"+{answer.nAddExp}";
        if (answer.nAddExp > 0) SetAddAnim();
        SetSuitBar();
        if (nSuitLv != answer.nSuitLv)
        {
            CreateRefineBaseAttri();
            SetRefineConsume();
        }
        if (answer.nType == JoinSet)
        {
            SetRefineSuitType();
            CreateSuitAttri();
            InitTagItem();
            RefreshRp();
            return;
        }
        var isSame = CheckRefineCanChange(answer.sElement);
        if (_AutoRefine)
        {
            CheckPopUp(isSame);
            _AutoRefine = _AutoRefine && cancel_go.Active && !isSame;
        }
        else SetRefineAnim(isSame);
    }

    /// <summary>Shows the rolled forces. True when all are alike.</summary>
    private bool CheckRefineCanChange(string str)
    {
        var rolled = str.Split('|');
        ShowForces(rolled.Select(force => force.QXToInt()));
        if (rolled.Distinct().Count() > 1) return false;
        changeSuitType = rolled[0].QXToInt();
        return true;
    }

    /// <summary>Its first set a weapon joins at once; before it leaves one, the player is asked.</summary>
    private void CheckPopUp(bool isSame)
    {
        if (!isSame || lastSelectInfo is not { } weapon || changeSuitType == weapon.nSuitType) return;
        if (weapon.nSuitType < 1) viewData.Send_Refine(JoinSet, weapon.nId, 0);
        else
        {
            UIManager.GetInstance().Open("changesuitpopuppanel", callback: (panel, _) =>
            {
                if (panel) panel.Get<changeSuitPopUpPanelView>()!.SetTagInfo(weapon.nId, changeSuitType, weapon.nSuitType);
            });
        }
    }

    /// <summary>A strip runs past the slots before they show what was rolled.</summary>
    private void SetRefineAnim(bool isSame)
    {
        playingAnim = true;
        tagItem_tf.SetActive(false);
        tag_go.SetActive(true);
        if (!tp) tp = TweenPosition.Begin(anim_tf, StripSeconds, StripTo);
        (tp.From, tp.To, tp.Style) = (StripFrom, StripTo, TweenStyle.Loop);
        tp.ResetToBeginning();
        tp.PlayForward();
        refineAnimCo?.Cancel();
        refineAnimCo = After(RollSeconds, () =>
        {
            playingAnim = false;
            tagItem_tf.SetActive(true);
            tag_go.SetActive(false);
            CheckPopUp(isSame);
        });
    }

    private void SetAddAnim()
    {
        var place = addBarValue_lbl.Node.LocalPosition;
        addBarValue_lbl.Node.SetActive(true);
        var rise = TweenPosition.Begin(addBarValue_lbl.Node, GainSeconds, place with { Y = GainTo });
        rise.From = place with { Y = GainFrom };
        rise.Finished = () => addBarValue_lbl.Node.SetActive(false);
        rise.ResetToBeginning();
        rise.PlayForward();
    }
}
