/*
 * Holds, for each kind of achievement, the texts and numbers of its steps. LoadContent makes one
 * empty AchievmentLevels for each name in the first line, and ReadRow then spreads a row over
 * them. The getters take the number of an AchievmentType as id and go through Of, so an id outside
 * the table reads from the shared empty levels.
 */
using System.Collections.Generic;

/// <summary>The table of achievements: three columns for each kind, a row for each step.</summary>
public sealed class AchievmentsContainer : ContentContainer
{
    private const int ColumnsOfKind = 3;
    private const int FirstColumn = 2;

    private static readonly AchievmentLevels none = new();
    private static AchievmentsContainer? instance;

    public readonly List<AchievmentLevels> achievments = [];

    private AchievmentsContainer()
    {
        contentName = "achievments";
        titleLines = 2;
    }

    public static AchievmentsContainer Instance => Loaded(instance ??= new AchievmentsContainer());

    public int GetAchievmentsCount() => achievments.Count;

    public int GetMaxLevel(int id) => Of(id).GetMaxLevel();

    public string GetDescription(int id, int level) => Of(id).GetDescription(level);

    public BigNumber GetAmountReq(int id, int level) => Of(id).GetAmountReq(level);

    public BigNumber GetAmountReqForDesc(int id, int level) => Of(id).GetAmountReqForDesc(level);

    public BigNumber GetReward(int id, int level) => Of(id).GetReward(level);

    /// <summary>The first line has one name for each kind, so its length is the number of kinds.</summary>
    protected override void LoadContent(string[] count, string[] lines)
    {
        // Without this, a second load would add the kinds again, and ReadRow would look for twice
        // as many columns.
        achievments.Clear();
        for (int i = 0; i < count.Length; i++)
            achievments.Add(new AchievmentLevels());
        base.LoadContent(count, lines);
    }

    protected override void ReadRow(Cells row)
    {
        var steps = new AchievmentData[achievments.Count];
        for (int i = 0; i < steps.Length; i++)
        {
            // Kind 0 has its text in column 2 and its numbers in 3 and 4; kind 1 begins at column
            // 5.
            int column = FirstColumn + (i * ColumnsOfKind);
            steps[i] = new AchievmentData(row.Text(column), row.Big(column + 1), row.Big(column + 2));
        }
        for (int i = 0; i < steps.Length; i++)
            PlacePrice(achievments[i].levels, row.Index, steps[i]);
    }

    private AchievmentLevels Of(int id) => id >= 0 && id < achievments.Count ? achievments[id] : none;
}
