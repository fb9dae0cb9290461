using System.Collections.Generic;

/// <summary>The table of the events' texts and pictures. An event finds its row by <see cref="LiveOpsConfig.id"/>.</summary>
public sealed class LiveOpsSO : ContentContainer
{
    private static LiveOpsSO? instance;

    public readonly List<LiveOpsConfigData> configs = [];

    private LiveOpsSO() => contentName = "live_ops_looks";

    public static LiveOpsSO Instance => Loaded(instance ??= new LiveOpsSO());

    public LiveOpsConfigData? Find(string id)
    {
        foreach (LiveOpsConfigData look in configs)
        {
            if (look.name == id)
                return look;
        }
        return null;
    }

    protected override void ReadRow(Cells row) => configs.Add(new LiveOpsConfigData(
        row.Text(0), row.Text(1), row.Text(2), row.Text(3), row.Text(4), row.Text(5)));
}
