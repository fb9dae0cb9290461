namespace Engine;

/// <summary>Rules for where a line may end.</summary>
internal static class TextBreaks
{
    private const string Closing = "、。，．・：；！？）」』】〉》〕｝］％’”…‥〜～ーっッゃゅょャュョぁぃぅぇぉァィゥェォゎヮヵヶ々゛゜).,!?:;%]}";
    private const string Opening = "（「『【〈《〔｛［‘“([{";

    private const char NoBreakSpace = '\u00A0';

    /// <summary>Whether a line may end between two characters that follow each other.</summary>
    public static bool Between(char before, char after)
    {
        if (after is ' ' or '\n' or NoBreakSpace || before is NoBreakSpace)
            return false;
        if (before is ' ' or '-' or '\u200B')
            return true;
        if (!IsIdeograph(before) && !IsIdeograph(after))
            return false;
        // Katakana is used for foreign words: don't break inside them.
        if (IsKatakana(before) && IsKatakana(after))
            return false;
        // Chinese and Japanese have no spaces, so a line may end nearly anywhere. A number stays beside the thing that it counts.
        return !Closing.Contains(after) && !Opening.Contains(before) && !char.IsAsciiDigit(before);
    }

    /// <summary>Whether readers would pause between two characters. In Japanese, a phrase mostly ends where hiragana ends.</summary>
    public static bool IsPause(char before, char after) =>
        before is ' ' or '-' or '\u200B' or '、' or '。' or '，' or '！' or '？' or '：' || (IsHiragana(before) && !IsHiragana(after));

    /// <summary>Whether no line may end between two characters, even in a word that is too long for a line.</summary>
    public static bool AreOne(char before, char after) => before is >= 'เ' and <= 'ไ' || Closing.Contains(after);

    private static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u309F';

    private static bool IsKatakana(char c) => c is (>= '\u30A1' and <= '\u30FA') or 'ー';

    private static bool IsIdeograph(char c) => c is (>= '\u3001' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uFF01' and <= '\uFF5E');
}
