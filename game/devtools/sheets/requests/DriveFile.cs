using System;
using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Quorvi.GoogleDriveAccess;

/// <summary>A file or folder at the document service.</summary>
public sealed record DriveFile(string id = "", string kind = "", string title = "", string mimeType = "", DateTime modifiedDate = default)
{
    [JsonIgnore]
    public bool IsFolder => mimeType == "application/vnd.google-apps.folder";

    public override string ToString() => $"[File: kind={kind}, title={title}]";
}

/// <summary>The service's answer to a request for all files.</summary>
public sealed record DriveFileList(string kind = "", List<DriveFile>? items = null)
{
    public override string ToString() => ListExtensions.ToPrintableString(items ?? []);
}

[JsonSerializable(typeof(DriveFileList))]
internal sealed partial class DriveFileListJson : JsonSerializerContext;
