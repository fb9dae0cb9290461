using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;

namespace Check;

/// <summary>Lets the game read every table, and reports the warnings and errors that it logs.</summary>
internal static partial class GameReaders
{
    /// <summary>The tables that no <see cref="ContentContainer"/> has as its contentName, and how the game loads them. Add yours here.</summary>
    private static readonly Dictionary<string, Action> others = new()
    {
        ["collect_item_rewards"] = static () => AdRewardContainer.Instance.Load(),
        ["collect_item_rewards_session"] = static () => AdRewardContainer.Instance.Load(),
        ["ITEMS"] = static () => ItemsDataManager.GetItemsList(),
        ["TRANSACTIONS"] = static () => TransactionsDataManager.GetTransactionsList(),
        ["IAPS"] = static () => IAPDataManager.GetIAPProductsList(),
        ["envirnoment_modules"] = static () => EnvirnomentContainer.Instance.Load(),
    };

    /// <summary>The names of the members by which the game's classes give their single instance.</summary>
    private static readonly string[] accessors = ["get_Instance", "get_instance", "GetInstance"];

    public static void Check(Repository files, List<string> problems)
    {
        Headless.Start(typeof(GameController).Assembly);
        string name = "";
        Log.Written += (level, message) =>
        {
            string problem = Place(name, message.Split('\n')[0]);
            if (level != LogLevel.Info && !problems.Exists(told => IsSame(told, problem)))
                problems.Add(problem);
        };

        var read = new HashSet<string>();
        foreach (Type type in ((Type[])[typeof(ContentContainer), typeof(CarShapes), typeof(GameController)]).SelectMany(static floor => floor.Assembly.GetTypes()))
        {
            if (!type.IsSubclassOf(typeof(ContentContainer)) || type.IsAbstract)
                continue;
            ContentContainer table = Single(type);
            name = table.contentName;
            if (!read.Add(name))
                continue;
            table.Load();
            if (!table.init)
                problems.Add($"assets/tables/{name}.tsv: {type.Name} finds no such table");
        }
        foreach ((string table, Action load) in others)
        {
            name = table;
            read.Add(name);
            load();
        }
        foreach (Func<int> shapes in (Func<int>[])[static () => CarShapes.All.Count, static () => Scenery.All.Count, static () => Plants.Names.Count])
        {
            try
            {
                shapes();
            }
            catch (InvalidDataException e)
            {
                problems.Add("assets/" + e.Message);
            }
        }
        foreach (string file in Directory.GetFiles(files.Tables, "*.tsv"))
        {
            if (!read.Contains(Path.GetFileNameWithoutExtension(file)))
                problems.Add($"assets/tables/{Path.GetFileName(file)}: nothing in the game reads it");
        }
    }

    /// <summary>Whether two messages report the same problem. The game and the other checks describe a wrong cell in different words.</summary>
    private static bool IsSame(string told, string problem)
    {
        string row = Row().Match(problem).Value;
        string cell = Quoted().Match(problem).Groups[1].Value;
        return told == problem || (row.Length > 0 && told.StartsWith(row, StringComparison.Ordinal) && told.IndexOf(cell, row.Length, StringComparison.Ordinal) >= 0);
    }

    /// <summary>Puts the table's path before a message. Messages about a row begin with file and line already.</summary>
    private static string Place(string table, string message) =>
        message.Contains(".tsv:", StringComparison.Ordinal) ? "assets/tables/" + message : $"assets/tables/{table}.tsv: {message}";

    private static ContentContainer Single(Type type)
    {
        foreach (string accessor in accessors)
        {
            if (type.GetMethod(accessor, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic, []) is { } method && method.Invoke(null, null) is ContentContainer single)
                return single;
        }
        return (ContentContainer)Activator.CreateInstance(type, nonPublic: true)!;
    }

    [GeneratedRegex(@"^\S+\.tsv:\d+:")]
    private static partial Regex Row();

    [GeneratedRegex("'([^']*)'")]
    private static partial Regex Quoted();
}
