/*
 * Signatures through which PlayFabGuild and PlayFabChat hand over what they read from an answer.
 */
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// Null after a JoinGuild that only asked to join.
/// </summary>
public delegate void MyGuildDataResult(MyGuildData? guildData);

public delegate void GuildDataResult(GuildData guildData);

public delegate void GuilShortdDataResult(GuildShortdData guildData);

public delegate void GuilShortdDataListResult(List<GuildShortdData> guildData);

public delegate void PlayerChatsResult(PlayerChats playerChat);

public delegate void PlayerChatDataListResult(List<PlayerChatData> players);
