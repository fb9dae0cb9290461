using Engine;
using Quorvi.Localization;

public sealed partial class BasicUpgradeItem
{
    public const float RowHeight = 84f;
    private const float ButtonRoom = 154f;

    /// <summary>Light that fades towards the button.</summary>
    private static readonly Surface flashSurface = new()
    {
        Run = FillRun.Right,
        Fill = [Color.White, Color.White.Fade(0.1f)],
        Corner = Surfaces.Row.Corner,
    };

    /// <summary>Builds a row for the list; the part it stands for is set by <see cref="Init"/>.</summary>
    public static BasicUpgradeItem Build(Transform? list)
    {
        SceneObject o = SceneObject.Ui("Upgrade", list);
        var row = o.Add<BasicUpgradeItem>().Sized(514f, RowHeight);
        row.face = o.Add<Shape>();
        row.face.Surface = Surfaces.Row;
        row.upgradeAnimation = Pictures.Surface(o.Transform, flashSurface, "Flash").Filling();
        row.upgradeAnimation.Color = Color.Clear;
        // This group is dimmed until the part is bought. The buy button is outside, so that it stays bright.
        SceneObject what = SceneObject.Ui("What", o.Transform).Filling(right: ButtonRoom);
        row.fadeElement = what.Add<UiGroup>();
        row.fadeElement.FadesAsOne = false;
        row.icon = IconTile.Create(what.Transform, "part-engine").At(13f, 11f, 58f, 58f);
        row.title = Texts.Add(what.Transform, "", Look.Name).At(84f, 9f, 272f, 22f).Localize("");
        row.gearScore = Texts.Add(what.Transform, "", Look.Second, Palette.Text2).At(84f, 32f, 96f, 18f);
        row.gearScoreToUpgrade = Texts.Add(what.Transform, "", Look.Second, Palette.MintText).At(182f, 32f, 178f, 18f);
        row.milestoneIconsController = MilestoneIconsController.Build(what.Transform).At(84f, 54f, 200f, 16f);
        row.commonLevel = Texts.Add(what.Transform, "", Look.Caption, Palette.Text2).At(271f, 54f, 34f, 16f);
        row.rareLevel = Texts.Add(what.Transform, "", Look.Caption, Palette.Text2).At(308f, 54f, 48f, 16f);
        row.buyButton = ActionButton.Create(o.Transform, "Buy", "", ButtonKind.Step).Held(Align.Right, 13f, 0f, 134f, 56f);
        // A tap just beside the button counts for the button, not for the row.
        TapRoom.Around(row.buyButton, 12f, (RowHeight - 56f) / 2f);
        row.upgradeButtonSound = Sounds.Add(o, "upgrade", GameMixer.Instance.Interface);
        row.milestoneButtonSound = Sounds.Add(o, "milestone", GameMixer.Instance.Interface);

        // A tap anywhere else on the row shows the part's milestones.
        what.Add<Button>().Clicked += row.ShowInfo;
        return row;
    }
}
