using Lantern;

namespace LogicLibrary;

// The members of the player's side on the right tab, page by page. Scripts connect these to their events.
public sealed partial class FBTipCtrlLogic
{
    private const int FullPage = 10;
    private const float AtTheEnd = 0.99f;

    public readonly Dictionary<int, List<CampNumberData>> CampDicList = [];
    public int nowPage;
    public bool hasMoreData = true;

    public void RequestCampNum(object? param)
    {
        ReSetRightDrag();
        FBTipCtrl.RightDrag.DragFinished = DragFinished;
        My.Session.GetCampPage(1);
    }

    public void GetCampNum(object? param)
    {
        if (param is not Dictionary<int, List<InterCampMunber>> pages) return;
        LeftText = TipInfo is not null ? battleGroundTargetStr : taskStr;
        nowPage = 0;
        foreach (var (page, members) in pages)
        {
            foreach (var member in members) AddMember(page, member);
            nowPage = page;
        }
        hasMoreData |= pages.GetValueOrDefault(nowPage)?.Count == FullPage;
    }

    public void DragFinished()
    {
        if (!hasMoreData || FBTipCtrl.scrollBar.Value < AtTheEnd) return;
        hasMoreData = false;
        My.Session.GetCampPage(nowPage + 1);
    }

    public void CampChange(object? param)
    {
        int Number(string name) => (BusParam.Get(param, name)?.ToString() ?? "").QXToInt();
        var (page, id) = (Number("page"), Number("iGameID"));
        if (Number("flage") != 0)
        {
            AddMember(page, new()
            {
                iGameID = id, mName = BusParam.Get<string>(param, "roleName") ?? "", mjob = Number("iJob"), level = Number("iLevel"),
            });
            if (nowPage < page) (hasMoreData, nowPage) = (true, page);
        }
        else if (Member(page, id) is { } row)
        {
            CampDicList[page].Remove(row);
            row.Node.DestroyNow();
            FBTipCtrl.playerGrid.RepositionNow = true;
        }
    }

    public void CampInfoChange(object? param)
    {
        foreach (var (page, members) in param as Dictionary<int, List<InterCampMunber>> ?? [])
        {
            foreach (var member in members) Member(page, member.iGameID).OrNull()?.SetData(member);
        }
    }

    public void ChangeMyName(object? param) => CampDicList.Values.SelectMany(page => page)
        .FirstOrDefault(row => param is uint id && row.iGameID == id).OrNull()?.ChangeMyName(My.Character.mName);

    public void DestroyPlayer()
    {
        FBTipCtrl.playerTran.DestroyChildren();
        CampDicList.Clear();
        FBTipCtrl.RightDrag.DragFinished = null;
    }

    private CampNumberData? Member(int page, int id) => CampDicList.GetValueOrDefault(page)?.Find(row => row.iGameID == id);

    private void AddMember(int page, InterCampMunber member)
    {
        var row = Global.AddWidget<CampNumberData>(FBTipCtrl.playerTran, FBTipCtrl.playerObj)!;
        row.Node.SetActive(true);
        row.SetData(member);
        CampDicList.TryAdd(page, []);
        CampDicList[page].Add(row);
        FBTipCtrl.playerGrid.RepositionNow = true;
    }
}
