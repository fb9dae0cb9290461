using System;
using System.Collections.Generic;

namespace Check;

/// <summary>check: prints all problems in the content of the game.</summary>
internal static class Program
{
    private static int Main()
    {
        List<string> problems = ContentCheck.Run();
        foreach (string problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "The content is sound." : $"{problems.Count} problems");
        return problems.Count == 0 ? 0 : 1;
    }
}
