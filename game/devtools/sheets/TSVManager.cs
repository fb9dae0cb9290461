using System;
using System.IO;
using System.Text.Json;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Fetches the game's tables from spreadsheets, and knows which there are and when they were last fetched.</summary>
public sealed partial class TSVManager : MonoSingleton<TSVManager>
{
    public const string ResourcesConfigPath = "tsvcfg";
    public const string TSVFileExtension = ".txt";

    private const string ConfigName = ResourcesConfigPath + ".json";
    private const string Resources = "Quorvi/GoogleDriveAccess/Resources/";

    private static string externalTSVPath = "";

    private TSVFileList files = new();

    /// <summary>The list that comes with the project, if there is one.</summary>
    public static string DefaultEditorConfigPath => Path.Combine(Assets.Folder, Resources + ConfigName);

    public static string DefaultEditorTSVPath => Path.Combine(Assets.Folder, Resources + "TSV/");

    public static string DefaultExternalTSVPath => ToolFiles.Folder + "TSV/";

    /// <summary>Where fetched sheets go, with a slash at the end.</summary>
    public static string ExternalTSVPath
    {
        get => externalTSVPath.Length > 0 ? externalTSVPath : DefaultExternalTSVPath;
        set => externalTSVPath = value;
    }

    public static string ExternalConfigPath => ExternalTSVPath + ConfigName;

    public static TSVFileList Files => Instance.files;

    /// <summary>Throws <see cref="ArgumentException"/> for a name that leads to another folder.</summary>
    public static string GetTSVPath(string name, bool external) =>
        DataFolder.IsPlainName(name)
            ? (external ? ExternalTSVPath : DefaultEditorTSVPath) + name + TSVFileExtension
            : throw new ArgumentException($"'{name}' is no name of a sheet.");

    public static string GetUrlForTSV(string id, string gid) =>
        $"{ServiceAddresses.Export}?id={Uri.EscapeDataString(id)}&gid={Uri.EscapeDataString(gid)}&exportFormat=tsv";

    public override void Init()
    {
        base.Init();
        Load();
        AuthManager.Create();
        AuthManager.SetParent(Transform);
        Requester.Create();
        Requester.SetParent(Transform);
    }

    /// <summary>Reads the list: the developer's own, else the one that comes with the project, else one sheet to try.</summary>
    public void Load()
    {
        if (FileHelper.DoesFileExist(ExternalConfigPath) && Read(FileHelper.ReadAllText(ExternalConfigPath)))
            return;
        if (FileHelper.DoesFileExist(DefaultEditorConfigPath) && Read(FileHelper.ReadAllText(DefaultEditorConfigPath)))
            return;
        files = TSVFileList.MakeDefault();
        Save();
    }

    public void Save() => FileHelper.WriteAllText(ExternalConfigPath, files.ToJson());

    /// <summary>The text of a sheet: the fetched one, else the one that comes with the project; null if there is none.</summary>
    public string? ReadTSV(string internalName)
    {
        if (files[internalName] == null)
            return null;
        foreach (bool external in new[] { true, false })
        {
            string path = GetTSVPath(internalName, external);
            if (FileHelper.DoesFileExist(path))
                return FileHelper.ReadAllText(path);
        }
        return null;
    }

    /// <summary>A sheet as a table with named columns.</summary>
    public TSVData? LoadTSV(string internalName) =>
        ReadTSV(internalName) is { } text ? TSVData.GetDataFromTSVText(text, files[internalName]!.descriptorRow) : null;

    /// <summary>Deletes all fetched sheets and their list, but only if their folder is inside the game's data folder.</summary>
    public void ClearCache()
    {
        string folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(ExternalTSVPath));
        bool isOurs = DataFolder.Path is { } own && folder.StartsWith(own + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        if (!isOurs || new DirectoryInfo(folder).LinkTarget != null)
            return;
        FileHelper.ClearDirectory(folder);
        Load();
    }

    private bool Read(string document)
    {
        try
        {
            files = TSVFileList.FromJson(document);
            return true;
        }
        catch (JsonException e)
        {
            // Keep a copy of the developer's own list: the list that is used instead will overwrite it.
            FileHelper.BackupFile(ExternalConfigPath);
            Log.Warn(GetTag() + "A list of sheets is damaged and set aside: " + e.Message);
            return false;
        }
    }
}
