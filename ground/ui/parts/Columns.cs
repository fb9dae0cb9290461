using Engine;

/// <summary>Makes columns, so that a screen lists its rows instead of their coordinates.</summary>
public static class Columns
{
    extension(Column)
    {
        /// <summary>
        /// Creates a column that begins <paramref name="top"/> below the upper edge of the parent and ends at its lower edge. Its children stand
        /// one below the other, as wide as the column. Lengths are in the units of the design (see <see cref="Look.Px(float)"/>).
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
