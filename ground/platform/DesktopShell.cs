using System;
using System.Collections.Generic;
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using Engine;

/// <summary>What the game asks of the player's desktop: to open a web page or a mail, and to show a notification.</summary>
public static partial class DesktopShell
{
    // The texts come as environment variables, so that they can't run as code.
    // Windows shows notifications only of registered programs.
    private const string WindowsToast =
        @"[Microsoft.Win32.Registry]::SetValue('HKEY_CURRENT_USER\Software\Classes\AppUserModelId\Passing Lane', 'DisplayName', 'Passing Lane');" +
        "$null = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime];" +
        "$x = [Windows.UI.Notifications.ToastNotificationManager]::GetTemplateContent(1);" +
        "$t = $x.GetElementsByTagName('text'); $t[0].InnerText = $env:TOAST_TITLE; $t[1].InnerText = $env:TOAST_TEXT;" +
        "[Windows.UI.Notifications.ToastNotificationManager]::CreateToastNotifier('Passing Lane').Show($x)";

    /// <summary>Opens a web link, or copies the link if there is no browser. Any other link is refused: it could start a program.</summary>
    public static bool OpenLink(string? url)
    {
        if (WebLink(url) is { } link)
        {
            if (!Open(link))
                SharePlugin.CopyLink(link);
            return true;
        }
        Log.Warn("[DesktopShell] A link was not opened: it is no web address.");
        return false;
    }

    /// <summary>Opens a mail that the player can read before sending it.</summary>
    public static bool OpenMail(string? recipient, string subject, string message) => Open(MailLink(recipient, subject, message));

    /// <summary>Shows a notification; where the desktop has none, nothing happens.</summary>
    public static void Notify(string title, string content)
    {
        if (OperatingSystem.IsWindows())
            Run("powershell", ["-NoProfile", "-WindowStyle", "Hidden", "-Command", WindowsToast], ("TOAST_TITLE", title), ("TOAST_TEXT", content));
        else if (OperatingSystem.IsMacOS())
            Run("osascript", ["-e", "on run a", "-e", "display notification (item 2 of a) with title (item 1 of a)", "-e", "end run", title, content]);
        else
            Run("notify-send", ["--app-name=Passing Lane", "--", title, content]);
    }

    /// <summary>The link in its escaped form; null for anything but an absolute web address.</summary>
    internal static string? WebLink(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out Uri? uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp) && uri.Host.Length > 0
            ? uri.AbsoluteUri
            : null;

    internal static string MailLink(string? recipient, string subject, string message) =>
        $"mailto:{Uri.EscapeDataString(recipient ?? "")}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(message)}";

    private static bool Open(string link)
    {
        if (!OperatingSystem.IsWindows())
            return Run(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [link]);
        return Start(new ProcessStartInfo(link) { UseShellExecute = true });
    }

    private static bool Run(string program, IEnumerable<string> arguments, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo(program, arguments) { CreateNoWindow = true };
        foreach ((string name, string value) in environment)
            start.Environment[name] = value;
        return Start(start);
    }

    private static bool Start(ProcessStartInfo start)
    {
        // Tests and scripted runs must not open anything on the desktop.
        if (Clock.IsByHand)
            return false;
        try
        {
            using Process? process = Process.Start(start);
            return true;
        }
        catch (Exception e) when (e is Win32Exception or FileNotFoundException or InvalidOperationException)
        {
            Log.Info("[DesktopShell] The desktop has no " + start.FileName);
            return false;
        }
    }
}
