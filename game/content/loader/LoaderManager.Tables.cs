using System.IO;
using Engine;

/// <summary>The developers' way to try a table out at once: packed into the running build, it holds from the next start on.</summary>
public sealed partial class LoaderManager
{
    /// <summary>Where the table tools report; there in developer builds only.</summary>
    public Label? debug;

    /// <summary>Packs a plain table text into the built-in folder and lists its hash.</summary>
    public void EncodeTextAssetsLocal(string name, string toEncode)
    {
        var tables = new PackedTables(Path.Combine(Assets.Folder, ContentManager.BuiltInFolder));
        if (tables.Pack(name, toEncode))
            Report($"HasKey {name}\n");
        Report($"hashList.Count {tables.Count}\n");
        tables.SaveList();
    }

    private void Report(string text)
    {
        if (Life.Alive(debug))
            debug.Text += text;
    }
}
