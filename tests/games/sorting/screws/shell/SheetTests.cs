/*
 * Checks how comma-separated text becomes rows and objects, and how the designers' sheet is
 * fetched over HTTP. ReadNew respects quotes while Read splits at every comma, and Rows writes
 * either result as one line for comparison. For the download, Tool builds a scene with the loader
 * and Listen starts a local server. Both sides run in the test's thread, so the test has to step
 * the stage for an answer to reach the game.
 */
using System.Globalization;
using System.Net;
using System.Text;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class SheetTests
{
    static string Rows(List<Dictionary<string, string>> rows) => string.Join(" | ", rows.Select(r => string.Join(' ', r.Select(c => $"{c.Key}={c.Value}"))));

    /// <summary>
    /// After a final line break ReadNew still makes a row, with an empty first cell only. Cells
    /// beyond the header are dropped, and of two columns with one name the first wins.
    /// </summary>
    [Theory]
    [InlineData("a,b\n1,2", "a=1 b=2")]
    [InlineData("a,b\n1,2\n", "a=1 b=2 | a=")]
    [InlineData("a,b\r\n\"x, y\",2", "a=x, y b=2")]
    [InlineData("a,b\n1,2,3", "a=1 b=2")]
    [InlineData("a,a\n1,2", "a=1")]
    public void QuotesHoldACellTogether(string text, string rows) => Assert.Equal(rows, Rows(CSVOnlineReader.ReadNew(text)));

    /// <summary>
    /// Read skips a row whose first cell is empty, such as ",2", and a header alone gives no rows.
    /// </summary>
    [Theory]
    [InlineData("a,b\r\n1,2\r\n3,4", "a=1 b=2 | a=3 b=4")]
    [InlineData("a,b", "")]
    [InlineData("a,b\n,2\n\"x, y\"", "a=\"x b= y\"")]
    public void ThePlainReaderSplitsAtEveryComma(string text, string rows) => Assert.Equal(rows, Rows(CSVOnlineReader.Read(text)));

    sealed class Thing { public int count = 1; public float size = 1; public string name = ""; }

    [Fact]
    public void ObjectsAreFilledTheSameInEveryLanguage()
    {
        using var stage = Stage.Of(_ => { });
        // With a comma as the decimal sign a culture-bound parse would misread "1.5"; the sheet's
        // numbers must be read the same everywhere.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        // "x" is no number, so count keeps its initial 1 and the log names the field; "other"
        // matches no field and is passed over.
        var thing = CSVOnlineReader.Create<Thing>(new() { ["count"] = "x", ["size"] = "1.5", ["name"] = "n", ["other"] = "3" });
        Assert.Equal((1, 1.5f, "n"), (thing.count, thing.size, thing.name));
        Assert.Contains(stage.Log.Entries, e => e.Text.StartsWith("count: "));
        Assert.Empty(CSVOnlineReader.Read((string?)null));
        Assert.Contains(stage.Log.Errors, e => e.Text == "[ReadData] Read data null");
    }

    // ------------------------------------------------------------------ the sheet of the designers

    static Stage Tool(string host)
    {
        var book = new SceneBook();
        book.Add("Test", "Test", s => s.Stage.Add("tool").Add<GetTypeLevel>(t => (t.sheetID, t.host) = (7, host)));
        return Stage.Open("Test", "Test", program: new(book));
    }

    /// <summary>On the first free port; a listener that found its port taken is of no more use.</summary>
    static (HttpListener, string Root) Listen()
    {
        for (int port = 41300; ; port++)
        {
            string root = $"http://127.0.0.1:{port}";
            var server = new HttpListener { Prefixes = { $"{root}/" } };
            // From port 41400 on the filter no longer catches, so the search ends with the
            // exception instead of running on.
            try { server.Start(); return (server, root); }
            catch (HttpListenerException) when (port < 41400) { }
        }
    }

    [Fact]
    public void WithoutAHostNothingIsAsked()
    {
        using var stage = Tool("");
        stage.Find<GetTypeLevel>().LoadData("doc");
        stage.Steps(3);
        Assert.Empty(stage.Find<GetTypeLevel>().lsScanLevels);
        Assert.Contains(stage.Log.Entries, e => e.Text.Contains("No host"));
    }

    [Theory]
    [InlineData(200, 1)]
    [InlineData(302, 0)]
    [InlineData(500, 0)]
    public void TheNamedHostIsAskedWhileTheProgramGoesOn(int status, int rows)
    {
        var (server, root) = Listen();
        using var _ = server;
        using var stage = Tool(root);
        var tool = stage.Find<GetTypeLevel>();
        // The id has to stay one segment of the path: its space becomes %20 and its slashes %2F.
        tool.LoadData("my doc/../x");
        stage.Steps(10); // nobody has answered yet
        Assert.Empty(tool.lsScanLevels);

        // GetContext blocks until the request arrives, which works only because LoadData has sent
        // it without waiting for the answer.
        var asked = server.GetContext();
        Assert.Equal("/spreadsheets/d/my%20doc%2F..%2Fx/export?format=csv&id=my%20doc%2F..%2Fx&gid=7", asked.Request.RawUrl);
        asked.Response.StatusCode = status;
        // The redirect must not be followed: no row may come of it, and nobody here would answer
        // the second request.
        if (status == 302) asked.Response.RedirectLocation = $"{root}/elsewhere";
        asked.Response.Close(Encoding.UTF8.GetBytes("Boom,CageLevel\n12,soon"), true);
        // The wait ends with the value 12 or with the logged failure, and gives up after 3000
        // rounds of at least 10 ms, about 30 seconds.
        for (int i = 0; i < 3000 && !tool.lsLevelType.boomLevel.Contains(12) && !stage.Log.Entries.Any(e => e.Text.Contains("can't be read")); i++) { stage.Steps(1); Thread.Sleep(10); }
        stage.Steps(2);
        Assert.Equal(rows, tool.lsScanLevels.Count);
        // "soon" can't be read as a number and becomes 0, without spoiling the 12 beside it.
        if (rows > 0) Assert.Equal([12, 0], [.. tool.lsLevelType.boomLevel, .. tool.lsLevelType.cageLevel]);
    }
}
