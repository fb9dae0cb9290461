namespace Engine;

/// <summary>How the characters from one place in a text on look.</summary>
internal readonly record struct TextStyle(int Start, Color? Color, float Size, bool Bold, bool Struck, Icon? Icon);
