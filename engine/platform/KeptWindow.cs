using System.Globalization;

namespace Engine;

/// <summary>What one start tells the next about the window.</summary>
/// <param name="Place">Where it is when it isn't as large as the screen.</param>
/// <param name="Frame">Known only while a window shows: the next one needs it earlier.</param>
/// <param name="IsMaximised">Whether it was as large as the screen.</param>
internal readonly record struct KeptWindow(WindowPlace Place, WindowFrame Frame, bool IsMaximised)
{
    private const int Farthest = short.MaxValue;

    public string Write() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Place.X} {Place.Y} {Place.Width} {Place.Height} {Frame.Top} {Frame.Left} {Frame.Bottom} {Frame.Right} {(IsMaximised ? 1 : 0)}");

    /// <summary>Null for what tells of no window.</summary>
    public static KeptWindow? Read(string text)
    {
        string[] words = text.Split(' ');
        int[] n = new int[9];
        if (words.Length != n.Length)
            return null;
        for (int i = 0; i < n.Length; i++)
        {
            if (!int.TryParse(words[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out n[i]) || n[i] is < -Farthest or > Farthest)
                return null;
        }
        if (n[2] <= 0 || n[3] <= 0)
            return null;
        return new KeptWindow(new WindowPlace(n[0], n[1], n[2], n[3]), new WindowFrame(n[4], n[5], n[6], n[7]), n[8] == 1);
    }
}
