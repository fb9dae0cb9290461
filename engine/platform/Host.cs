using System;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Starts the game in the way that the command line asks for.</summary>
public static class Host
{
    /// <summary>Called a few times a second while the window is minimised and no frames run.</summary>
    public static Action? Idle { get; set; }

    /// <summary>The file of a saved game that replaces the present one (<c>--restore</c>); null without this option.</summary>
    public static string? Restored { get; private set; }

    /// <summary>The web address from the command line, or a newer one that a second start has handed to this running game.</summary>
    public static string? Address { get; private set; }

    /// <summary>Called when an address comes while the game runs.</summary>
    public static Action<string>? AddressCame { get; set; }

    /// <summary>Runs the game until it ends, and returns the exit code.</summary>
    /// <param name="title">The name of the window and of the player's folder.</param>
    /// <param name="args">The command line.</param>
    /// <param name="hasScene">Tells whether there is a scene with this name. Only asked if the command line names one.</param>
    /// <param name="start">Registers all scenes. Loads the scene with the given name; null stands for the usual first scene.</param>
    public static int Run(string title, string[] args, Func<string, bool> hasScene, Action<string?> start)
    {
        LaunchOptions options;
        try
        {
            options = LaunchOptions.Parse(args);
            if (options.Scene is { } scene && !hasScene(scene))
                throw new FormatException($"--scene: there is no scene '{scene}'.");
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine(e.Message + " --help lists all options.");
            return 2;
        }
        if (options.WantsHelp)
        {
            Console.WriteLine(LaunchOptions.Help);
            return 0;
        }
        DevGui.Enabled = options.IsForDevelopers;
        Restored = options.Restored;
        Address = options.Address;
        try
        {
            return options.IsScripted ? ScriptedRun.Run(options, start) : DesktopHost.Run(title, options, start);
        }
        catch (NoGraphicsException e)
        {
            Tell(title, e.Message);
            return 1;
        }
        catch (Exception e)
        {
            Log.Error("The game had to end", e);
            // The window has disappeared, so tell the player why.
            if (!options.IsScripted)
                Show(title, "The game had to end: " + e.GetBaseException().Message);
            return 1;
        }
    }

    /// <summary>Opens an address that a second start has handed to this running game.</summary>
    internal static void Open(string address)
    {
        Address = address;
        AddressCame?.Invoke(address);
    }

    /// <summary>Tells the player why there is no window. The message box is for players without a console.</summary>
    internal static void Tell(string title, string message)
    {
        Console.Error.WriteLine(message);
        Show(title, message);
    }

    private static unsafe void Show(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, message, null);
}
