/*
 * Writes a tiny but complete feature into a temporary folder, runs the silence checks over it and
 * compares what they say. The texts lie in a dictionary, and a test changes them there before
 * Check calls Tree, which writes them to disk and hands over the source tree. The untouched
 * feature must give no finding at all. Each row of the theory breaks one thing and must give
 * exactly one finding, so a check that is too eager fails here as surely as one that is blind.
 */
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>A small feature that is whole, and what the check says when a piece of it is taken away.</summary>
public sealed class SilenceTests : IDisposable
{
    /// <summary>
    /// Put before the short file names of the theory and cut out of the findings again, which keeps
    /// the rows readable.
    /// </summary>
    private const string Feature = "src/features/growth/kites/";

    private readonly string root = Directory.CreateTempSubdirectory("lantern").FullName;

    /// <summary>
    /// Paths below the root and their texts. The field belongs to the instance, so a change made
    /// for one test does not reach the next. The texts lean on one another, and the expected line
    /// numbers count from their first line, so a line put in the middle shifts the findings below
    /// it. Some gaps are there on purpose and must pass: function 4 opens a panel without a layout
    /// but has no row in system_open, Summon names item 0, KITE_RAIN is marked as one that may be
    /// absent, CutClick is marked for scripts, and 7/3 is a shared address.
    /// </summary>
    private readonly Dictionary<string, string> files = new()
    {
        [FunctionCheck.Catalogue] = "function,kind,target\n1,first tab,\n2,window,\n3,panel,kitepanel\n4,panel,closedpanel\n5,panel,kitepanel\n6,effect,",
        [RouteCheck.Catalogue] = "window,talk,order,class,operation,record,notes\n7,1,1,KiteData,Rise,Wing.S_C_OpenPanel\n7,2,1,KiteData,Fall\n"
            + "7,1,2,KiteData,Rise,Wing.S_C_OpenPanel\n7,3,,,,Wing.S_C_GossipLevel\n7,3,,,,Wing.S_C_RetOperate,shared address",
        [CatalogueCheck.Requests] = "system,id,record,answer\nKites,1,none,7/1? 7/2\nKites,2,Wing.S_C_OpenPanel or text,",
        [RowNameCheck.Columns] =
            "table,column,names\nSummon,nItemId,item\nWorldBoss,boss_ii,help\nWorldBoss,model,model\nWorldBoss,boss_icon,portrait\n"
            + "WorldBoss,boss_id,monster\nshop,systemUID,function\n"
            + "awaken,effect,effect\nhousePet_base,h_id,icon\ncheckpoints_copy,bg_tex_name,painting",
        [Feature + "windows.csv"] = "window,title,type,functions\nmenu_kites,Kites,1,1",
        [Feature + "tabs.csv"] = "window,order,uid,name,panel\nmenu_kites,1,2,Fly,kitepanel",
        [Feature + "words.csv"] = "key,text\nKITE_TITLE,Kites\nKITE_HEIGHT,{0} feet\nKITE_NO_WIND,No wind",
        [Feature + "tables/system_open.csv"] = "key\n1\n2\n3\n5\n6",
        [Feature + "tables/main_btn_config.csv"] = "key,system_id\n1,1\n9998,9998",
        [Feature + "tables/global_config.csv"] = "key,var\nKITE_WIND,3",
        [Feature + "tables/Help.csv"] = "key,content\n40,Pull.",
        [Feature + "tables/itemdef.csv"] = "key\n50",
        [Feature + "tables/Summon.csv"] = "key,nItemId\n1,50\n2,0",
        [Feature + "tables/WorldBoss.csv"] = "key,boss_ii,model,boss_icon,boss_id\n1,40,60,7,80",
        [Feature + "tables/shop.csv"] = "key,systemUID\n1,5;7#8|9998",
        [Feature + "tables/mondef.csv"] = "key\n80",
        [Feature + "tables/awaken.csv"] = "key,effect\n1,gust|gust",
        [Feature + "tables/housePet_base.csv"] = "key,h_id\n1,swallow",
        [Feature + "tables/checkpoints_copy.csv"] = "key,bg_tex_name\n1,meadow;hill",
        [Feature + "kitetail.ui.xml"] = """<node name="KiteTail" resource="Start/KiteTail"/>""",
        [Feature + "kitepanel.ui.xml"] = """
            <page name="kitepanel" view="KiteView">
              <label tip="KITE_TITLE" click="Listen;ReelClick:1"/>
              <template name="row_pref"/>
            </page>
            """,
        [Feature + "Kites.cs"] = """
            class QXBaseData;
            class KiteData { void Rise() { } void Fall(int feet) { } }
            class KiteView : QXBaseData
            {
                const int Help = 40;
                Node row_pref, tailPrefab;
                void Show() => Put(Global.GetTip("KITE_HEIGHT", feet), UIMsgReceive.BuiltIn(ref tailPrefab, "Start/KiteTail"));
                void Ask() => Global.ShowHelp(Help);
                void Fly() => Tell(Setting("KITE_WIND") > 0 ? "" : "KITE_NO_WIND");
                void Rain() => Setting("KITE_RAIN"); // May be absent.
                void Buy() => SystemOpenUtil.OpenPanel(5);
                void Cheer() => effects.Play("gust", Node);
                void Tell(string key) => Global.Alert(key, true);
                void ReelClick(string way) { }
                /// <summary>For scripts.</summary>
                void CutClick() { }
                void Report() => LuaMsg("Kites", 3, "");
                [Answer("Kites", 1)] [Answer("Kites", 3)] [Answer(4)] [Answer] void Hear() { }
                int Setting(string key) => JsonDB.Get_global_configDB(key)._var;
            }
            """,
        ["content/world/models.csv"] = "model\n60",
        ["content/world/effects.csv"] = "effect",
        ["content/world/spawns.csv"] = "map",
        ["content/skin/pieces.csv"] = "name",
        ["content/skin/sprites.csv"] = "name",
    };

    public void Dispose() => Directory.Delete(root, recursive: true);

    /// <summary>
    /// Guards against false alarms, and gives the theory below its footing: a finding there comes
    /// from the one change.
    /// </summary>
    [Fact]
    public void A_whole_feature_passes() => Assert.Empty(Check());

    [Theory]
    [InlineData("tables/system_open.csv", "\n2", "", "tabs.csv:2: the tab 2 has no row in system_open")]
    [InlineData("tables/system_open.csv", "\n1", "", "tables/main_btn_config.csv:2: the icon 1 has no row in system_open")]
    [InlineData("tables/system_open.csv", "3", "4", "tables/system_open.csv:4: the function 4 opens closedpanel, which has no layout")]
    [InlineData("windows.csv", "1,1", "1,", "tables/system_open.csv:2: the function 1 opens a first tab")]
    [InlineData("tabs.csv", "1,2", "1,3", "tables/system_open.csv:3: the function 2 opens a window")]
    [InlineData("Kites.cs", "OpenPanel(5)", "OpenPanel(7)", "Kites.cs:11: the function 7 has no row in system_open")]
    [InlineData("Kites.cs", "OpenPanel(5)", "OpenPanel(6)", "Kites.cs:11: the function 6 leads nowhere")]
    [InlineData("words.csv", "KITE_TITLE", "OTHER", "kitepanel.ui.xml:2: there is no text KITE_TITLE")]
    [InlineData("words.csv", "No wind", "", "Kites.cs:9: there is no text KITE_NO_WIND")]
    [InlineData("words.csv", "feet", "{1}", "Kites.cs:7: the text KITE_HEIGHT takes 2 values and gets 1")]
    [InlineData("words.csv", "{0}", "Many", "Kites.cs:7: the text KITE_HEIGHT takes 0 values and gets 1")]
    [InlineData("Kites.cs", "// May be absent.", "", "Kites.cs:10: there is no setting KITE_RAIN")]
    [InlineData("Kites.cs", "Help = 40", "Help = 41", "Kites.cs:8: there is no help text 41")]
    [InlineData("Kites.cs", "gust", "storm", "Kites.cs:12: there is no effect storm")]
    [InlineData("kitetail.ui.xml", "Start/", "End/", "Kites.cs:7: there is no template Start/KiteTail")]
    [InlineData("kitepanel.ui.xml", "row_pref", "row", "Kites.cs:6: nothing fills the template KiteView.row_pref")]
    [InlineData("Kites.cs", "class KiteData", "class TailView : QXBaseData; class KiteData", "Kites.cs:2: the view TailView has no layout")]
    [InlineData("kitepanel.ui.xml", "ReelClick", "Reel", "Kites.cs:14: nothing that can be clicked leads to KiteView.ReelClick")]
    [InlineData("Kites.cs", "For scripts.", "For boys.", "Kites.cs:16: nothing that can be clicked leads to KiteView.CutClick")]
    [InlineData("tables/itemdef.csv", "50", "51", "tables/Summon.csv:2: there is no item 50")]
    [InlineData("tables/WorldBoss.csv", "60", "61", "tables/WorldBoss.csv:2: there is no model 61")]
    [InlineData("tables/WorldBoss.csv", "80", "81", "tables/WorldBoss.csv:2: there is no monster 81")]
    [InlineData("tables/awaken.csv", "|gust", "|storm", "tables/awaken.csv:2: there is no effect storm")]
    [InlineData("tables/WorldBoss.csv", "7", "8", "tables/WorldBoss.csv:2: there is no portrait 8")]
    [InlineData("tables/housePet_base.csv", "swallow", "hill", "tables/housePet_base.csv:2: there is no icon hill")]
    [InlineData("tables/checkpoints_copy.csv", "hill", "swallow", "tables/checkpoints_copy.csv:2: there is no painting swallow")]
    [InlineData("Kites.cs", "Fall", "Drop", RouteCheck.Catalogue + ":3: KiteData has no operation Fall")]
    [InlineData("Kites.cs", "class KiteData", "class KiteTale", RouteCheck.Catalogue + ":2: there is no class KiteData")]
    [InlineData("tables/shop.csv", "5;", "4;", "tables/shop.csv:2: there is no function 4")]
    [InlineData(RouteCheck.Catalogue, "7,3,,,,Wing.S_C_G", "7,1,,,,Wing.S_C_G", RouteCheck.Catalogue + ":5: 7/1 is taken by " + RouteCheck.Catalogue + ":2")]
    [InlineData(RouteCheck.Catalogue, "7,1,2", "7,1,1", RouteCheck.Catalogue + ":4: 7/1 is taken by " + RouteCheck.Catalogue + ":2")]
    [InlineData(RouteCheck.Catalogue, "S_C_GossipLevel", "S_C_Gossip", RouteCheck.Catalogue + ":5: there is no record Wing.S_C_Gossip")]
    [InlineData(CatalogueCheck.Requests, "Kites,2", "Kites,1", CatalogueCheck.Requests + ":3: Kites 1 is taken by " + CatalogueCheck.Requests + ":2")]
    [InlineData(CatalogueCheck.Requests, "Panel or", "Page or", CatalogueCheck.Requests + ":3: there is no record Wing.S_C_OpenPage")]
    [InlineData(CatalogueCheck.Requests, "7/1?", "7/9?", CatalogueCheck.Requests + ":2: no route has the address 7/9")]
    [InlineData("Kites.cs", "\"Kites\", 3, ", "\"Kites\", 2, ", "Kites.cs:18: nobody asks Kites 3")]
    public void What_is_missing_is_named_with_its_place(string file, string piece, string instead, string told)
    {
        // The catalogues are named by their full keys and stay as they are; other names are taken
        // as lying within the feature.
        if (!files.ContainsKey(file)) file = Feature + file;
        // Replace changes each place where the piece occurs, so a piece must be long enough to hit
        // just what is meant. A piece that no longer occurs leaves the feature whole, and the test
        // then fails for want of a finding.
        files[file] = files[file].Replace(piece, instead);
        // Single demands one finding and no more. Just its beginning is compared, so a check may
        // add advice after it.
        Assert.StartsWith(told, Assert.Single(Check()).Replace(Feature, ""));
    }

    /// <summary>
    /// Joins the findings of the checks that Pipeline.All gives. They all see the same tree, so a
    /// change that upsets two of them gives two findings and fails the theory.
    /// </summary>
    private List<string> Check()
    {
        var sources = Tree();
        return [.. Pipeline.All<SilenceCheck>().SelectMany(check => check.Run(sources))];
    }

    /// <summary>
    /// Has to be called after the texts are changed, since it writes them out as they are at that
    /// moment.
    /// </summary>
    private SourceTree Tree()
    {
        foreach (var (path, text) in files)
        {
            // Creating a folder that is already there does nothing, so files that share one need
            // no special care.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
            File.WriteAllText(Path.Combine(root, path), text);
        }
        var sources = new SourceTree(root);
        // In place of all that the forge would make.
        string[] made =
        [
            "ab/gust.assetbundle", "data/i/swallow.bytes", "data/i/head_Boss_7.bytes", "data/CommonTex/meadow.bytes", "data/CommonTex/hill.bytes",
        ];
        // The jobs are there for their paths and would give empty files. The folder tells the
        // kind: the effect gust is a bundle, the icon swallow lies in data/i, the portrait 7 is
        // head_Boss_7, and meadow and hill are paintings in data/CommonTex. That is why hill fails
        // as an icon and swallow as a painting. A new name of these kinds in the feature needs its
        // path in this list.
        sources.Once(() => made.Select(path => Job.File(path, [], () => [])).ToList());
        return sources;
    }
}
