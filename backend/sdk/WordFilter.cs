namespace Tomoshibi.Backend;

/// <summary>Words that nobody should have to read, and addresses.</summary>
static class WordFilter
{
    static readonly string[] words = ["ばか", "馬鹿", "あほ", "阿呆", "死ね", "しね", "ころす", "殺す", "http:", "https:"];

    public static bool IsRefused(string text) => Array.Exists(words, word => text.Contains(word, StringComparison.OrdinalIgnoreCase));
}
