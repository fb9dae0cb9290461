using System.Drawing;
using System.IO;
using System.Text;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Shows when this build was made. The time is in a file that <see cref="CreateFile"/> writes.</summary>
public sealed class BuildData : Component
{
    private const string Resource = "documents/BuildTime.txt";

    private static string buildText = "";

    public static string BuildTime => buildText;

    /// <summary>Writes the file with the build's time. No build calls this method yet.</summary>
    public static void CreateFile(string buildInfo) =>
        DataFolder.Replace(Path.Combine(Assets.Folder, Resource), Encoding.UTF8.GetBytes(buildInfo));

    public static void SaveFile()
    {
    }

    public static string GetSubVersion() => Clock.Now.ToLongTimeString();

    protected override void OnCreated()
    {
        buildText = Assets.Exists(Resource) ? Assets.Text(Resource) : "Not yet builded. Build project to generate version.";
        Object.Survive();
    }

    protected override void OnDevGui() => DevGui.Box(new RectangleF(0f, Screen.UiSize.Y - 40f, 400f, 38f), "ver:" + buildText);
}
