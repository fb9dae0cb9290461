using System;
using System.Collections.Generic;
using Engine;

namespace Check;

/// <summary>check: proves that the content of the game is sound, and names what is not.</summary>
internal static class Program
{
    private static int Main()
    {
        Log.Echo = false;
        var problems = new List<string>();
        Repository files = Repository.Find();

        List<Table> tables = files.ReadTables();
        foreach (Table table in tables)
            table.CheckCells(problems);
        Promises.Check(files, tables, problems);
        GameReaders.Check(files, problems);
        Texts.Check(files, problems);

        foreach (string problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? $"{tables.Count} tables are sound" : $"{problems.Count} problems");
        return problems.Count == 0 ? 0 : 1;
    }
}
