using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>Marks the log at the bottom of <see cref="SpreadsheetPanel"/>. The mark has no effect yet.</summary>
public sealed class LoggerUI : Component;
