/*
 * Checks how TSVData turns text into rows keyed by column name, with the line of names either
 * given or left to the default.
 */
using System;
using Quorvi.GoogleDriveAccess;
using Xunit;

namespace Game.Tests;

public class TSVDataTests
{
    [Fact]
    public void ASheetIsReadByItsColumnNames()
    {
        TSVData sheet = TSVData.GetDataFromTSVText(
            "Prices of all parts\t\t\t\n" +
            "id\t price \t\tid\r\n" +
            "a\t 5 \tnote\tz\n" +
            "#IGNORE\t6\t\t\n" +
            "#EOF \t7\textra\tz\tdropped\r\n" +
            "short\n" +
            "\n" +
            "#EOF\t\t\t\n" +
            "b\t8\t\t\n");
        // The rows a, "#EOF " and short remain. "#IGNORE" and the empty line are skipped, and an
        // exact "#EOF" ends the sheet before b.
        Assert.Equal(3, sheet.Count);
        // Names are trimmed but values aren't, and the first of two id columns wins.
        Assert.Equal("[id, price]", sheet[0].DebugKeysString());
        Assert.Equal("[a,  5 ]", sheet[0].DebugValsString());
        Assert.Equal("{\n\tid: a\n\tprice:  5 \n}", sheet[0].ToDebugString());
        Assert.Equal("7", sheet.FindRow(row => row["id"] == "#EOF ")?["price"]);
        Assert.Equal("", sheet[2]["price"]);
        Assert.Null(sheet.FindRow(row => row["id"] == "b"));
        Assert.False(sheet[0].TryGetValue("cost", out string? cost) || cost != null);
    }

    /// <summary>
    /// A given position counts from 1. A line of empty cells is a row, but an empty line isn't.
    /// </summary>
    [Theory]
    [InlineData("title\nid", -1, 0)]
    [InlineData("title", -1, 0)]
    [InlineData("id\na\nb", 1, 2)]
    [InlineData("id\na\n", 1, 1)]
    [InlineData("id\tcost\n\t\nb\t2\n", 1, 2)]
    public void RowsAreThoseBelowTheLineOfColumnNames(string text, int descriptor, int count) =>
        Assert.Equal(count, TSVData.GetDataFromTSVText(text, descriptor).Count);

    [Fact]
    public void TheLineOfColumnNamesCannotBeZero() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => TSVData.GetDataFromTSVText("id\na", 0));
}
