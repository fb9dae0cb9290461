/*
 * Keeps a number within Min and Max, shows it and reports its changes. The two buttons and outside
 * callers go through the setter of Value, which clamps, writes the label and raises Changed.
 */
using System;
using System.Globalization;
using Engine;

/// <summary>A whole number between a minus and a plus button.</summary>
public sealed class Stepper : Component
{
    private Label label = null!;

    public event Action<int>? Changed;

    public int Min { get; set; }

    public int Max { get; set; } = int.MaxValue;

    public int Value
    {
        get;
        set
        {
            // The inner Math.Max keeps Math.Clamp from throwing when Max is below Min; Min wins
            // then. With a Max of 10, the plus button at 10 asks for 11, gets 10 and raises
            // nothing.
            int wanted = Math.Clamp(value, Min, Math.Max(Min, Max));
            if (wanted == field)
                return;
            field = wanted;
            label.Text = wanted.ToString(CultureInfo.InvariantCulture);
            Changed?.Invoke(wanted);
        }
    }

    public static Stepper Create(Transform parent, int value, int min = 0, int max = int.MaxValue, string name = "Stepper")
    {
        SceneObject o = SceneObject.Ui(name, parent);
        o.Rect.Size = Look.Px(172f, 50f);
        Stepper stepper = o.Add<Stepper>();
        stepper.label = Texts.Add(o.Transform, value.ToString(CultureInfo.InvariantCulture), Look.Section, align: Align.Center).Filling(52f, 0f, 52f, 0f);
        stepper.Min = min;
        stepper.Max = max;
        // Comes after the label and the limits, because the setter uses them. When the clamped
        // value is 0, the setter returns early and the text given to the label above stays.
        stepper.Value = value;
        ActionButton.Square(o.Transform, "Minus", "minus").Held(Align.Left, 0f, 0f, 50f, 50f).Clicked += () => stepper.Value--;
        ActionButton.Square(o.Transform, "Plus", "plus").Held(Align.Right, 0f, 0f, 50f, 50f).Clicked += () => stepper.Value++;
        return stepper;
    }
}
