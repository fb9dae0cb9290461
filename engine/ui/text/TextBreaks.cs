namespace Engine;

/// <summary>Where a line may end.</summary>
internal static class TextBreaks
{
    /// <summary>Whether a line may end between two characters that follow each other.</summary>
    public static bool Between(char before, char after)
    {
        if (after is ' ' or '\n')
            return false;
        if (before is ' ' or '-' or '\u200B')
            return true;
        // Chinese and Japanese have no spaces, but a line never starts with a closing sign.
        return (IsIdeograph(before) || IsIdeograph(after)) && !IsClosing(after) && !IsOpening(before);
    }

    private static bool IsIdeograph(char c) => c is (>= '\u3040' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or '\u3001' or '\u3002' or (>= '\uFF01' and <= '\uFF5E');

    private static bool IsClosing(char c) => c is '、' or '。' or '」' or '』' or '）' or '！' or '？' or '：' or '；' or '，' or '．' or 'ー' or 'っ' or 'ッ' or 'ゃ' or 'ゅ' or 'ょ' or 'ャ' or 'ュ' or 'ョ'
        or ')' or '.' or ',' or '!' or '?' or ':' or ';' or '%';

    private static bool IsOpening(char c) => c is '「' or '『' or '（' or '(';
}
