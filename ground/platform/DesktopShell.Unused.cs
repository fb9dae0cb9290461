// Nothing in the game calls these yet.
using System;
using System.Diagnostics;
using System.IO;
using Engine;

public static partial class DesktopShell
{
    /// <summary>Ends the game and starts it anew. The new one begins when this one has let go of the player's folder.</summary>
    public static void RestartApp()
    {
        // A test or a scripted run only ends.
        if (!Clock.IsByHand)
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Start(Anew(Environment.ProcessPath!, Environment.GetCommandLineArgs()));
        Loop.Quit();
    }

    /// <summary>The same start once more, but for the wish to bring back a saved game: that would take away what was played since.</summary>
    /// <param name="program">The running program: the game's own, or the one that runs its library.</param>
    /// <param name="commandLine">Begins with the game's library.</param>
    internal static ProcessStartInfo Anew(string program, string[] commandLine)
    {
        var start = new ProcessStartInfo(program);
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            start.ArgumentList.Add(commandLine[0]);
        for (int i = 1; i < commandLine.Length; i++)
        {
            if (commandLine[i] == "--restore")
                i++;
            else
                start.ArgumentList.Add(commandLine[i]);
        }
        return start;
    }
}
