using System.Collections.Generic;
using Engine;

namespace Check;

/// <summary>Proves that the content of the game is sound: its tables, languages, fonts and the texts of all screens.</summary>
public static class ContentCheck
{
    /// <summary>What is wrong, with file and line; nothing for sound content.</summary>
    public static List<string> Run()
    {
        Log.Echo = false;
        var problems = new List<string>();
        Repository files = Repository.Find();

        List<Table> tables = files.ReadTables();
        foreach (Table table in tables)
            table.CheckCells(problems);
        List<Language> languages = Language.ReadAll(files, problems);
        Language.CheckOffer(languages, problems);
        Promises.Check(files, tables, languages[0], problems);
        GameReaders.Check(files, problems);

        var fonts = new Fonts(files);
        foreach (Language language in languages)
        {
            language.CompareWith(languages[0], problems);
            language.CheckLetters(fonts, problems);
        }
        TextUse.Check(files, languages[0], problems);
        SceneTexts.Check(languages[0], problems);
        return problems;
    }
}
