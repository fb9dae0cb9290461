namespace Sounds;

/// <summary>One note of a part: when and how long in beats, which key, how hard from 0 to 1.</summary>
internal readonly record struct Note(double At, double Length, int Key, double Force);
