namespace Engine;

/// <summary>The look of a text from the character at Start up to the next style.</summary>
internal readonly record struct TextStyle(int Start, Color? Color, float Size, bool Bold, bool Struck, Icon? Icon);
