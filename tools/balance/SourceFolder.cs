using System;
using System.IO;

namespace Balance;

/// <summary>Where the project's sources lie, seen from a tool or test that was built in it.</summary>
public static class SourceFolder
{
    public static string Assets => Path.Combine(Root, "assets");

    public static string Root
    {
        get
        {
            for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            {
                if (File.Exists(Path.Combine(folder.FullName, "PassingLane.slnx")))
                    return folder.FullName;
            }
            throw new DirectoryNotFoundException("Run this from within the project's folder.");
        }
    }
}
