/*
 * Holds the settings for the bends of the road and draws random turns from them. Load copies one
 * row of a text table into the public fields, and RotateTrack, InitialTimeRand and RandTime draw
 * from those fields anew at each call. Instance creates the object on first use but does not load
 * it, so Load has to be called before the table counts. Until then the chances of a bend and their
 * ranges are 0, which gives a straight road, and the times keep their initial 4 to 9.
 */
using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>When and how far the road bends: the chances and ranges of its turns.</summary>
public sealed class CurvedWorldDataContainer
{
    private const string TableName = "curved_world";

    /// <summary>The table has headings; its numbers stand in the fourth line.</summary>
    private const int Line = 3;
    private const int CellCount = 15;

    private static CurvedWorldDataContainer? instance;

    public float left;
    public float right;
    public float forward;
    public float up;
    public float down;
    public float flat;
    public float upMin;
    public float upMax;
    public float downMin;
    public float downMax;
    public float rightMin;
    public float rightMax;
    public float leftMin;
    public float leftMax;
    public float minStartTime = 4f;
    public float maxStartTime = 9f;
    public float minRandTime = 4f;
    public float maxRandTime = 9f;

    public static CurvedWorldDataContainer Instance => instance ??= new CurvedWorldDataContainer();

    /// <summary>Splits a cell such as "0.3;1.3".</summary>
    public static void ParseMinMax(string data, out float min, out float max)
    {
        // A cell without a semicolon makes parts[1] throw; anything after a second semicolon is
        // ignored.
        string[] parts = data.Split(';');
        min = Number(parts[0]);
        max = Number(parts[1]);
    }

    /// <summary>Reads the table. Without a usable one the road runs straight.</summary>
    public void Load()
    {
        string[] lines = ContentManager.LoadLines(TableName);
        // Blank cells are dropped before counting, so the indices below count filled cells only.
        string[] cells = lines.Length > Line ? lines[Line].Split('\t', System.StringSplitOptions.RemoveEmptyEntries) : [];
        if (cells.Length < CellCount)
        {
            Log.Error($"Table {TableName} has no line of {CellCount} cells: the road stays straight.");
            return;
        }
        left = Number(cells[1]);
        right = Number(cells[2]);
        forward = Number(cells[3]);
        up = Number(cells[4]);
        down = Number(cells[5]);
        flat = Number(cells[6]);
        ParseMinMax(cells[9], out minStartTime, out maxStartTime);
        ParseMinMax(cells[10], out upMin, out upMax);
        ParseMinMax(cells[11], out downMin, out downMax);
        ParseMinMax(cells[12], out rightMin, out rightMax);
        ParseMinMax(cells[13], out leftMin, out leftMax);
        ParseMinMax(cells[14], out minRandTime, out maxRandTime);
    }

    public float InitialTimeRand() => Rng.Range(minStartTime, maxStartTime);

    public float RandTime() => Rng.Range(minRandTime, maxRandTime);

    /// <summary>Draws how the next turn bends: x up and down, y to the sides.</summary>
    public Vector2 RotateTrack()
    {
        float side = Rng.Range(0f, 1f);
        // One draw decides between left, right and straight, with the chances laid end to end.
        // With left 0.3 and right 0.3, a draw of 0.2 bends left, 0.5 bends right and 0.8 gives 0.
        // The sum should stay within 1, or the right side loses part of its share.
        float y = side <= left ? Rng.Range(leftMin, leftMax) : side <= left + right ? Rng.Range(rightMin, rightMax) : 0f;
        float height = Rng.Range(0f, 1f);
        float x = height <= up ? Rng.Range(upMin, upMax) : height <= up + down ? Rng.Range(downMin, downMax) : 0f;
        return new Vector2(x, y);
    }

    /// <summary>
    /// The invariant culture reads "0.3" alike on systems that write a decimal comma. Malformed
    /// text throws.
    /// </summary>
    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
