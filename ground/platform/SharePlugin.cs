using Engine;

/// <summary>Shares texts through the player's mail program or the clipboard.</summary>
public static class SharePlugin
{
    public static void Share(string? recipient, string subject, string message, string? filePath, bool emailAppsOnly)
    {
        if (!emailAppsOnly)
            Copy(message, "share_copied_text");
        else if (!DesktopShell.OpenMail(recipient, subject, message))
            Copy($"{recipient}\n\n{message}", "share_copied_text");
    }

    /// <summary>Copies a link, for players whose desktop has no browser to open it in.</summary>
    public static void CopyLink(string link) => Copy(link, "share_link_text");

    private static void Copy(string text, string hintId)
    {
        Input.Clipboard = text;
        Notice.Show("copy", TileColor.Mint, "share_copied_title", hintId);
    }
}
