using Engine;

/// <summary>Hands texts over to the player's own programs. A desktop has no share sheet: a mail is opened, anything else goes to the clipboard.</summary>
public static class SharePlugin
{
    public static void Share(string? recipient, string subject, string message, string? filePath, bool emailAppsOnly)
    {
        if (emailAppsOnly && DesktopShell.OpenMail(recipient, subject, message))
            return;
        Input.Clipboard = message;
        Notice.Show("copy", TileColor.Mint, "share_copied_title", "share_copied_text");
    }
}
