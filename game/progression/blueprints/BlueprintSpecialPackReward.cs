using Engine;
using Quorvi.Localization;

/// <summary>A line of what is in a pack for one car.</summary>
public sealed class BlueprintSpecialPackReward : Component
{
    /// <summary>Blueprints of that car.</summary>
    public const int Sure = 0;

    /// <summary>Blueprints of any car.</summary>
    public const int ByLuck = 1;

    public int rewardId;

    private Label text = null!;
    private Image? icon;

    /// <param name="icon">Shows the car.</param>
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
