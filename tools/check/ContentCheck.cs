/*
 * Runs the content checks in order and gathers what they find in one list of problems. Run starts
 * with CheckTables, then goes on to the game's readers, the languages and the places where texts
 * are used. Some steps depend on how many problems the list holds by then, so the order of the
 * calls matters.
 */
using System.Collections.Generic;
using Balance;
using Engine;

namespace Check;

/// <summary>Looks for mistakes in the game's content, such as tables, texts and fonts.</summary>
public static class ContentCheck
{
    /// <summary>Returns all problems, most of them with file and line.</summary>
    public static List<string> Run() => Run(new Repository(SourceFolder.Root));

    internal static List<string> Run(Repository files)
    {
        Log.Echo = false;
        List<string> problems = CheckTables(files);
        GameReaders.Check(files, problems);
        if (problems.Count == 0)
            ShopRules.Check(problems);
        // Taken before the languages are checked, so that a problem in a text doesn't count
        // against the tables and readers here.
        bool isSound = problems.Count == 0;
        Language english = CheckLanguages(files, problems);
        TextUse.Check(files, english, problems);
        SavedKeys.Check(files, problems);
        SceneTexts.Check(english, isSound, problems);
        return problems;
    }

    internal static List<string> CheckTables(Repository files)
    {
        var problems = new List<string>();
        List<Table> tables = files.ReadTables();
        var promises = new Promises(files, tables);
        foreach (Table table in tables)
            table.CheckCells(problems);
        promises.Check(problems);
        MadeFiles.Check(files, problems);
        int before = problems.Count;
        Documents.Check(files, problems);
        // Only new problems from Documents.Check skip these two; earlier ones in tables don't.
        // CarRules, for one, parses a JSON document itself and would throw if it were malformed.
        if (problems.Count == before)
        {
            CarRules.Check(files, tables, problems);
            EventRules.Check(files, tables, problems);
        }
        SponsorRules.Check(tables, problems);
        CrewRules.Check(files, tables, problems);
        return problems;
    }

    /// <summary>Checks all languages, and returns English, which has every text.</summary>
    internal static Language CheckLanguages(Repository files, List<string> problems)
    {
        List<Language> languages = Language.ReadAll(files, problems);
        Language.CheckOffer(files, languages, problems);
        var fonts = new Fonts(files);
        foreach (Language language in languages)
        {
            // The first language is the standard for the others, and it is compared with itself as
            // well.
            language.CompareWith(languages[0], problems);
            language.CheckMarkup(problems);
            language.CheckLetters(fonts, problems);
        }
        return languages[0];
    }
}
