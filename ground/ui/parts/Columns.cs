using Engine;

/// <summary>Makes columns, so that a screen lists its rows instead of their coordinates.</summary>
public static class Columns
{
    extension(Column)
    {
        /// <summary>Creates a column that fills its parent below <paramref name="top"/>. Lengths are in the units of the design.</summary>
        public static Column Create(Transform parent, float top = 0f, float spacing = 10f, float side = 14f)
        {
            Column column = SceneObject.Ui("Column", parent).Add<Column>().Filling(side, top, side);
            column.Spacing = Look.Px(spacing);
            column.StretchesAcross = true;
            return column;
        }
    }
}
