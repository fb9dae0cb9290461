using System;
using System.IO;

namespace Balance;

/// <summary>Finds the folder with the project's sources, for tools and tests that were built in it.</summary>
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
