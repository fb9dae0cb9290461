using System.Globalization;

namespace Engine;

/// <summary>The window's place, kept for the next start.</summary>
/// <param name="Place">The window's place when it isn't maximised.</param>
/// <param name="Frame">The frame that the desktop draws around the window. The system doesn't report it before the window is visible.</param>
/// <param name="IsMaximised">Whether the window was maximised.</param>
internal readonly record struct KeptWindow(WindowPlace Place, WindowFrame Frame, bool IsMaximised)
{
    private const int Farthest = short.MaxValue;

    public string Write() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Place.X} {Place.Y} {Place.Width} {Place.Height} {Frame.Top} {Frame.Left} {Frame.Bottom} {Frame.Right} {(IsMaximised ? 1 : 0)}");

    /// <summary>Returns null if the text isn't one that <see cref="Write"/> has made.</summary>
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
