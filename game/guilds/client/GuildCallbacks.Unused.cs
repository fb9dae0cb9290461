// Nothing in the game uses these yet.
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

public delegate void PlayerGuildResult(PlayerGuildStatus playerGuild);

public delegate void PlayerGuildDataListResult(List<PlayerGuildData> playerData);

public delegate void ChatMessagesResult(Dictionary<string, List<ChatMessage>> messages);
