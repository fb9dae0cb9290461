using System;
using Engine;

/// <summary>The parent of messages over the road, between the race's panel and the player's car.</summary>
public sealed class RoadCalls : Component
{
    // In the units of the design, see Look.Px.
    private const float UsualHeight = 960f;
    private const float HighestOverMiddle = 275f;
    private const float Top = 200f;

    private bool isOverMenu;

    public static Transform Build(Transform parent) => SceneObject.Ui(nameof(RoadCalls), parent).Filling().Add<RoadCalls>().Transform;

    protected override void OnCreated() => Fit();

    protected override void OnResized() => Fit();

    protected override void OnStep()
    {
        if (isOverMenu != MenuPanel.instance.isShow)
            Fit();
    }

    /// <summary>Makes the messages smaller in a short window, and moves them below the panel unless the menu is open.</summary>
    private void Fit()
    {
        isOverMenu = World.One<MenuPanel>() is { isShow: true };
        float height = Screen.UiSize.Y / Look.Unit;
        float scale = MathF.Min(1f, height / UsualHeight);
        Motion.Scale(this, scale);
        Rect.Shift = Look.Px(0f, isOverMenu ? 0f : -MathF.Max(0f, Top + (HighestOverMiddle * scale) - (height / 2f)));
    }
}
