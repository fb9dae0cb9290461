using Engine;
using Quorvi.Localization;

/// <summary>One line in the list of what a pack for one car contains.</summary>
public sealed class BlueprintSpecialPackReward : Component
{
    /// <summary>The line shows the blueprints of the pack's own car.</summary>
    public const int Sure = 0;

    /// <summary>The line shows the random blueprints, which may be of any car.</summary>
    public const int ByLuck = 1;

    public int rewardId;

    private Label text = null!;
    private Image? icon;

    /// <param name="icon">The image in which <see cref="Init"/> shows the pack's car.</param>
    public static BlueprintSpecialPackReward Create(Transform parent, int rewardId, Color color, Image? icon = null)
    {
        Label text = Texts.Add(parent, "", Look.Second, color);
        var line = text.Object.Add<BlueprintSpecialPackReward>();
        (line.rewardId, line.text, line.icon) = (rewardId, text, icon);
        return line;
    }

    public void Init(BlueprintSpecialPack pack)
    {
        icon?.Picture = SpriteHolder.instance.GetCarIcon(pack.guaranteeBpId);
        SetReward(NumberText.Of(rewardId == Sure ? pack.guaranteeBpAmount : pack.randomBpCount));
    }

    public void SetReward(string amount) => text.Localize(rewardId == Sure ? "blueprints_count_car" : "random_blueprints", amount);
}
