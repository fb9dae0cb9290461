using Engine;

/// <summary>Makes columns, so that a screen lists its rows instead of their coordinates.</summary>
public static class Columns
{
    extension(Column)
    {
        /// <summary>
        /// Creates a column from this height down to the lower edge of the parent. Its children stand one below the other, as wide as the
        /// column. Lengths are as drawn.
        /// </summary>
        public static Column Create(Transform parent, float top = 0f, float spacing = 10f, float side = 14f)
        {
            Column column = SceneObject.Ui("Column", parent).Add<Column>().Filling(side, top, side);
            column.Spacing = Look.Px(spacing);
            column.StretchesAcross = true;
            return column;
        }
    }
}
