using Engine;
using Quorvi.Localization;

/// <summary>The friends' page of a game that drives on its own: the player's row, his car in the evening sun, and how friends meet.</summary>
public sealed class LonelyRoad : Component
{
    private const float Top = 88f;
    private const float RowHeight = 66f;
    private const float PictureHeight = 300f;
    private const float HillsHeight = 250f;

    private Image car = null!;
    private FriendElement? own;

    public static LonelyRoad Build(Transform window)
    {
        NightHills.Create(window).LowerStrip(0f, HillsHeight);
        SceneObject page = SceneObject.Ui(nameof(LonelyRoad), window).Filling(top: Top);
        var road = page.Add<LonelyRoad>();
        Transform card = InvitationPicture.Create(page.Transform).Held(Align.Top, 0f, RowHeight + 16f, 516f, PictureHeight).Transform;
        Label line = Texts.Add(card, "", Look.Section, name: "Line").At(22f, 18f, 270f, 130f);
        line.Align = Align.TopLeft;
        line.Wraps = line.Bold = true;
        line.Localize("friends_no_server");
        road.car = Pictures.Icon(card, "car-profile", name: "Car").Held(Align.BottomRight, 22f, 18f, 270f, 170f);
        return road;
    }

    /// <summary>Name, stage, car and paint may be others than last time.</summary>
    protected override void OnEnabled()
    {
        if (car == null)
            return;
        own?.Object.Destroy();
        own = FriendElement.CreateOwn(Transform).Held(Align.Top, 0f, 0f, 516f, RowHeight);
        car.Picture = SpriteHolder.instance.GetCarIcon(CarManager.Instance.GetCurrentCarID());
    }
}
