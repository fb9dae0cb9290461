using System;
using System.Collections.Generic;
using System.IO;
using Engine;
using Quorvi.GoogleDriveAccess;

/// <summary>Lets developers try out a table: it is packed into the running build, and used from the next start on.</summary>
public sealed partial class LoaderManager
{
    private const float SecondsBetweenLooks = 10f;

    /// <summary>The label to which the table tools write. It exists only in the developers' panel for spreadsheets.</summary>
    public Label? debug;

    /// <summary>How many sheets are being downloaded.</summary>
    private int counter;

    /// <summary>Fetches all tables from their spreadsheets and packs them.</summary>
    public void Content() => StaticCoroutineAnchor.StartCoro(UpdateAllTSV());

    /// <summary>Packs a plain table text into the built-in folder and lists its hash.</summary>
    public void EncodeTextAssetsLocal(string name, string toEncode)
    {
        var tables = new PackedTables(Path.Combine(Assets.Folder, ContentManager.BuiltInFolder));
        if (tables.Pack(name, toEncode))
            Report($"HasKey {name}\n");
        Report($"hashList.Count {tables.Count}\n");
        tables.SaveList();
    }

    private IEnumerator<Wait> UpdateAllTSV()
    {
        foreach ((string internalName, _) in TSVManager.Files)
        {
            // "Clear cache" may have replaced the list meanwhile. If this sheet is no longer on it, the wait below would never end.
            if (TSVManager.Files[internalName] == null)
                continue;
            counter++;
            TSVManager.DownloadTSV(internalName, () => OnSuccess(internalName), () => OnFailure(internalName));
            Report($"Init  {internalName}\n");
            while (counter != 0)
                yield return new WaitForSeconds(SecondsBetweenLooks);
        }
        yield return new WaitForSeconds(1f);
    }

    private void OnSuccess(string internalName)
    {
        try
        {
            if (internalName.Length > 2 && TSVManager.Instance.ReadTSV(internalName) is { } table)
            {
                TSVManager.Instance.SaveToProject(internalName);
                EncodeTextAssetsLocal(internalName, table);
            }
            Report($"OnSuccess {internalName}\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Report($"{internalName}: {e.Message}\n");
        }
        counter--;
    }

    private void OnFailure(string internalName)
    {
        counter--;
        Report($"OnFailure {internalName}\n");
    }

    private void Report(string text)
    {
        if (Life.Alive(debug))
            debug.Text += text;
    }
}
