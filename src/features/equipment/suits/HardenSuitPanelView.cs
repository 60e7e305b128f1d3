namespace Lantern;

/// <summary>The suit of places that are all strengthened so far. Part of what it gives grows with the character's level.</summary>
public sealed partial class HardenSuitPanelView : SuitPanelView
{
    protected override void Fill()
    {
        var levels = Pieces().Select(worn => Viewed is null
            ? EquipUtil.GetEquipHardenLvAndProgress(worn.Place)[0]
            : EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(worn.Place)[0]).ToList();
        var steps = HardenSuitRules.Steps(Kind);
        var reached = steps.FindAll(row => Have(row) >= row._num);
        if (reached is not [.., var step])
        {
            if (steps is [var first, ..])
            {
                ShowStep(false, Title(first._suitName, Have(first), first._num), first._activeDesp, LinesOf([first], first, first, false));
            }
            return;
        }
        var fixedStep = reached.FindLast(HardenSuitRules.HasFixed);
        ShowStep(true, Title(step._suitName, step._num, step._num), "", LinesOf(Kind == OfMount ? [] : reached, fixedStep, step, true));
        if (JsonDB.Get_EquipHardenSuitDB(step._nextId) is { } next)
        {
            var lines = LinesOf([.. reached, next], HardenSuitRules.HasFixed(next) ? next : fixedStep, next, false);
            ShowNext(Title(next._suitName, Have(next), next._num), next._activeDesp, lines);
        }

        int Have(EquipHardenSuitDB row) => levels.Count(level => level >= row._hardenLevel);
    }

    private IEnumerable<string> LinesOf(List<EquipHardenSuitDB> scaled, EquipHardenSuitDB? fixedStep, EquipHardenSuitDB step, bool lit)
    {
        var grown = HardenSuitRules.Scaled(scaled, (Viewed ?? My.Character).mLevel).Order(Comparer<DBVectorL2>.Create(Global.SorAttriList));
        foreach (var line in Lines([.. grown, .. fixedStep?._attr ?? []], lit)) yield return line;
        if (step._buff.Split(';') is [var type, var level, ..]
            && DisplayGround.GetBufftriggerDB(type.QXToInt(), level.QXToInt()) is { } buff)
        {
            yield return $"{(lit ? ValueName : "")}{buff._name}：{Global.GetBuffDesc(type.QXToInt(), buff._desc)}";
        }
    }
}
