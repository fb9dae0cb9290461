using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The list in which the player chooses the day, the month or the year of a date.</summary>
public sealed class DateColumn : Component
{
    private const float RowHeight = 38f;

    private readonly List<ActionButton> rows = [];
    private ScrollView list = null!;

    /// <summary>The line that was chosen; -1 for none.</summary>
    public int Value { get; private set; } = -1;

    public event Action<int>? Changed;

    /// <summary>Creates a column with a caption above the list.</summary>
    public static DateColumn Create(Transform parent, string captionId, string name)
    {
        DateColumn column = SceneObject.Ui(name, parent).Add<DateColumn>();
        Texts.Add(column.Transform, "", Look.Second, Palette.Text2, Align.Center, "Caption").Strip(0f, 22f).Localize(captionId);
        column.list = ScrollList.Create(column.Transform, spacing: 4f, side: 0f, bottom: 6f).Filling(0f, 26f);
        return column;
    }

    /// <summary>Replaces the texts of the lines. The chosen line stays chosen.</summary>
    public void Fill(IReadOnlyList<string> texts)
    {
        for (int i = rows.Count; i < texts.Count; i++)
        {
            int index = i;
            ActionButton row = ActionButton.Create(list.Content!, "Line" + i, "", size: Look.Body).Sized(80f, RowHeight);
            row.Clicked += () => Choose(index);
            rows.Add(row);
        }
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Object.Active = i < texts.Count;
            if (i < texts.Count)
                rows[i].Text = texts[i];
        }
    }

    public void Choose(int index)
    {
        Show(index);
        Changed?.Invoke(index);
    }

    /// <summary>Marks a line as chosen without raising <see cref="Changed"/>.</summary>
    public void Show(int index)
    {
        if (Value >= 0 && Value < rows.Count)
            rows[Value].Kind = ButtonKind.Neutral;
        Value = index;
        if (index >= 0)
            rows[index].Kind = ButtonKind.Main;
    }

    /// <summary>Brings the chosen line into view.</summary>
    public void ScrollToChoice()
    {
        int count = rows.FindAll(static row => row.Object.Active).Count;
        list.VerticalPosition = count > 1 && Value >= 0 ? 1f - ((float)Value / (count - 1)) : 1f;
    }
}
