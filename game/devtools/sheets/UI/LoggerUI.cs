using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>Marks the place of the log on the panel.</summary>
public sealed class LoggerUI : Component;
