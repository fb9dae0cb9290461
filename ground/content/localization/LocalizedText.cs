namespace Quorvi.Localization;

/// <summary>One text of a language.</summary>
/// <param name="Id">The name by which the game asks for it.</param>
/// <param name="Text">What the player reads; may hold the places {0}, {1} ...</param>
/// <param name="SizeMod">Labels multiply their font size by this, so that a long translation fits its place.</param>
public sealed record LocalizedText(string Id, string Text, float SizeMod = 1f);
