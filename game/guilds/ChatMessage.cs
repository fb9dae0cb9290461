using System;

/// <summary>A line of the guild's chat.</summary>
/// <param name="sender">The name of the player who wrote it; empty for a notice.</param>
/// <param name="isOwn">Whether this game's own player wrote it.</param>
public sealed record ChatMessage(string sender, string message, SenderType senderType, DateTime sendDate, bool isOwn);
