using System;

/// <summary>A line of the guild's chat.</summary>
/// <param name="sender">Empty for a notice.</param>
/// <param name="isOwn">The player wrote it.</param>
public sealed record ChatMessage(string sender, string message, SenderType senderType, DateTime sendDate, bool isOwn);
