/*
 * Fills the shared texts, chat rows and job descriptions from the tables. JsonSetGlobalText runs
 * three stages, each under its own Guard, so that a failure in one still lets the next begin; it
 * has to run after the tables are read, or the texts come out empty or from the few preloaded
 * ones. Jobs are not part of it: GetJobParam has them read through SetJobParam when the first one
 * is asked for.
 */
namespace Lantern;

public static partial class Global
{
    /// <summary>
    /// The position plus one is the key in dic_DropTips, so "P_S_10297" is found under 3. A key put
    /// in the middle would shift the numbers of those after it.
    /// </summary>
    private static readonly string[] DropTipKeys =
    [
        "G_10417", "G_10418", "P_S_10297", "E_materials", "T_gem", "C_equip", "G_10419", "G_10420", "G_10421", "G_10422",
        "G_10423", "G_10424", "G_10425", "G_10426", "G_10427", "YinLiang",
    ];

    /// <summary>Once the tables are there: fills the texts and chat settings that are kept ready.</summary>
    public static void JsonSetGlobalText()
    {
        Guard("JsonSetGlobalText error!", SetTexts);
        Guard("JsonSetGlobalText error(CHAT_LIMIT)!", () => ReadChatRows("CHAT_LIMIT", chatLimitInfos));
        Guard("JsonSetGlobalText error(CHAT_LIMIT)!", () => ReadChatRows("CHANTPANEL_Channel_Management", chatIsShow));
    }

    /// <summary>Whether the chat offers this channel.</summary>
    public static bool ChatPanelTypeIsShow(int _type) =>
        !chatIsShow.TryGetValue(_type, out var row) || row.Length > 2 && row[2].QXToInt() == 1;

    public static void SetJobParam()
    {
        // As long as no row could be read the map stays empty, and the next call tries again.
        if (jobDic.Count > 0) return;
        foreach (var job in StringHelper.SplitString(GetGlobalConfig("Job_desc"), '|'))
        {
            var fields = job.Split(';');
            // A row needs a whole number and five texts, as in "1;a;b;c;d;e". One that falls short
            // is logged and left out, and the rest are still read.
            if (fields.Length < 6 || !int.TryParse(fields[0], out var id))
            {
                LoggerHelper.Error("Job_desc: " + job);
                continue;
            }
            jobDic[id] = new UtilJobParam
            {
                mJob = id,
                mName = fields[1],
                mType1 = fields[2],
                mType2 = fields[3],
                mDesc1 = fields[4],
                mDesc2 = fields[5],
            };
        }
    }

    /// <summary>An unknown job has empty texts.</summary>
    public static UtilJobParam GetJobParam(int job)
    {
        LoggerHelper.Debug("职业==Id-->" + job);
        SetJobParam();
        return jobDic.GetValueOrDefault(job) ?? new UtilJobParam { mJob = job };
    }

    private static void SetTexts()
    {
        LoadingPanel.CREATE_WORLD_TEXT = GetTip("L_P_11505");
        LoadingPanel.CROSS_SERVER_TEXT = GetTip("L_P_11506");
        LoadingPanel.RETURN_SERVER_TEXT = GetTip("L_P_11507");
        qdcode1 = qdcode2 = GetTip("G_10389");
        FindRoadTips1 = GetTip("G_10390");
        FindRoadTips2 = GetTip("G_10391");
        FindRoadTips3 = GetTip("G_10392");
        FindRoadTips4 = GetTip("G_10393");
        FindRoadTips5 = GetTip("G_10394");
        FindRoadTips6 = GetTip("G_10395");
        TIP_ERROE = GetTip("C_J_H_11299");
        TIP_ALREADY = GetTip("C_J_H_11300");
        LogicLibrary.ExperiencePanelLogic.UNIT_DEFAULT = GetTip("E_P_L_11341");
        LogicLibrary.ExperiencePanelLogic.UNIT_PALACE = LogicLibrary.ExperiencePanelLogic.UNIT_DREAM = GetTip("S_DN_L_I_4");
        // The 21 places take G_10396 for 0 up to G_10416 for 20.
        for (var i = 0; i < NumberToCharacter.Length; i++) NumberToCharacter[i] = GetTip("G_" + (10396 + i));
        // Add throws on a key that is already there, so a second run needs the map emptied first.
        dic_DropTips.Clear();
        for (var i = 0; i < DropTipKeys.Length; i++) dic_DropTips.Add(i + 1, GetTip(DropTipKeys[i]));
    }

    /// <summary>Straight from the table, which counts as read only after this. The first row of a channel holds.</summary>
    private static void ReadChatRows(string key, Dictionary<int, string[]> rows)
    {
        if (JsonDB.Get_global_configDB(key) is not { } setting) return;
        LoggerHelper.Debug("聊天限制==" + setting._var);
        foreach (var row in setting._var.Split('|'))
        {
            var fields = row.Split(';');
            // The channel stays in the row as field 0, so ChatPanelTypeIsShow finds its switch in
            // row[2]: "5;x;1" offers channel 5, "5;x" does not. TryAdd also means that a second
            // reading leaves known channels as they were.
            if (int.TryParse(fields[0], out var channel)) rows.TryAdd(channel, fields);
        }
    }

    /// <summary>
    /// What a stage did before it failed stays in place; the rest of that stage is skipped.
    /// </summary>
    private static void Guard(string failure, Action stage)
    {
        try
        {
            stage();
        }
        catch (Exception error)
        {
            Log.Error(failure + error.Message);
        }
    }
}
