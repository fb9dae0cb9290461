using System;
using System.Text.Json.Serialization;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Whether a sheet is being fetched.</summary>
public enum FileUpdateStatus
{
    Ready = 0,
    Working = 1,
    Error = 2,
}

/// <summary>One sheet: where it is at the service, and when it was last fetched.</summary>
public sealed class TSVFile
{
    public string displayName = " ";

    /// <summary>The document at the service.</summary>
    public string id = " ";

    /// <summary>The sheet in the document.</summary>
    public string gid = " ";

    /// <summary>Local time of the last download, or null if there was none.</summary>
    public DateTime? modifiedDate;

    /// <summary>The line with the names of the columns, counted from 1; -1 stands for the usual one, the second.</summary>
    public int descriptorRow = -1;

    /// <summary>Its key in the list, and the name of its table.</summary>
    [JsonIgnore]
    public string internalName = "";

    [JsonIgnore]
    public FileUpdateStatus status;

    [JsonIgnore]
    public float progress;

    public TSVFile()
    {
    }

    public TSVFile(string internalName, string id, string gid)
    {
        displayName = this.internalName = internalName;
        this.id = id;
        this.gid = gid;
    }

    public override string ToString() =>
        $"[TSVFile: displayName={displayName}, internalName={internalName}, id={id}, gid={gid}, modifiedDate={modifiedDate}]";
}
