using System.Collections.Generic;
using System.Globalization;

/// <summary>The table of when the trophy comes.</summary>
public sealed class TrophyController : ContentContainer
{
    private static TrophyController? instance;

    private TrophyController() => contentName = "collect_item_periods";

    public static TrophyController Instance => instance ??= new TrophyController();

    public List<TrophyShowData> showData { get; } = [];

    /// <summary>The shortest and the longest wait at this time of the session; 0 and 0 where no row applies yet.</summary>
    public (float Min, float Max) GetMinMaxTime()
    {
        float now = Time.Instance.timeSinceStartup;
        (float, float) found = (0f, 0f);
        foreach (TrophyShowData row in showData)
        {
            if (now >= row.sessionTime)
                found = (row.minTime, row.maxTime);
        }
        return found;
    }

    protected override void LoadContent(string[] count, string[] lines)
    {
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            string[] wait = cells[2].Split(';');
            showData.Add(new TrophyShowData(Number(cells[1]), Number(wait[0]), Number(wait[1])));
        }
    }

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
