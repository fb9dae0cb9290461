using System.Collections.Generic;

/// <summary>The table that says how often the trophy comes.</summary>
public sealed class TrophyController : ContentContainer
{
    private static TrophyController? instance;

    private TrophyController() => contentName = "collect_item_periods";

    public static TrophyController Instance => Loaded(instance ??= new TrophyController());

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

    protected override void ReadRow(Cells row)
    {
        (float least, float most) = row.Range(2);
        showData.Add(new TrophyShowData(row.Float(1), least, most));
    }
}
