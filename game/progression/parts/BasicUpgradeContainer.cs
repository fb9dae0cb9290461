/*
 * Reads the table of part levels once and answers lookups of cost and gear score by part and
 * level. Prepare can start the read early on another thread; Load starts it if nobody has, and
 * waits for it. The lookups need a finished Load, because the table is null until then.
 */
using System.Collections.Generic;
using System.Threading.Tasks;
using Engine;

/// <summary>Loads and holds the table of part levels.</summary>
public sealed class BasicUpgradeContainer : BaseSOContainer
{
    private const string Asset = "ScriptableObjects/BasicUpgradeDataSO.tsv";

    private static BasicUpgradeContainer? instance;
    private static Task<BasicUpgradeDataSO>? reading;

    public BasicUpgradeDataSO? basicUpgradeData;

    public static BasicUpgradeContainer Instance => instance ??= new BasicUpgradeContainer();

    /// <summary>Starts to read the table on another thread.</summary>
    public static void Prepare() => reading ??= Task.Run(static () => Assets.Once(Asset, static () => SpareAssets.Read(Asset, BasicUpgradeDataSO.Parse)));

    public override void Load()
    {
        if (basicUpgradeData != null)
            return;
        Prepare();
        // Blocks the caller until the read is done; if the read failed, its exception is thrown
        // here.
        basicUpgradeData = reading!.GetAwaiter().GetResult();
        init = true;
    }

    public List<BasicUpgradeData> GetUpgradesData() => basicUpgradeData!.basicUpgrades;

    /// <summary>
    /// Parse adds the parts in the order of the enum, so the type's value serves as the index.
    /// </summary>
    public BasicUpgradeData GetUpgradesData(BasicUpgradeType type) => GetUpgradesData()[(int)type];

    public BigNumber GetTotalCost(BasicUpgradeType type, int level) => GetUpgradesData(type).GetTotalCost(level);

    public BigNumber GetGearScore(BasicUpgradeType type, int level) => GetUpgradesData(type).GetGearScore(level);
}
