// The game doesn't use these yet.
using System;
using System.Diagnostics;
using System.IO;
using Engine;

public static partial class DesktopShell
{
    /// <summary>Ends the game and starts it anew. The new process begins only after this one has released the player's folder.</summary>
    public static void RestartApp()
    {
        // Tests and scripted runs only end.
        if (!Clock.IsByHand)
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Start(Anew(Environment.ProcessPath!, Environment.GetCommandLineArgs()));
        Loop.Quit();
    }

    /// <summary>Repeats the command line without --restore, which would load the old saved game again.</summary>
    /// <param name="program">The running program: the game itself, or dotnet.</param>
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
