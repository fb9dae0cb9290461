// Nothing in the game calls these yet.
using Engine;

public sealed partial class GuildChatController
{
    private const string LastMessageKey = "guildChatLastMessage";

    /// <summary>
    /// Reads as "empty" until something was stored. Setting the value it already has returns early,
    /// which spares a write and a flush.
    /// </summary>
    public static string lastMessage
    {
        get => Settings.GetString(LastMessageKey, "empty");
        set
        {
            if (value == lastMessage)
                return;
            Settings.SetString(LastMessageKey, value);
            Settings.Flush();
        }
    }
}
